#pragma once

namespace Halvine
{

/** Marks the time in which a modal dialog is open; the host keeps its own pop-ups back meanwhile. */
class CModalDialogRAII
{
public:
    CModalDialogRAII();
    ~CModalDialogRAII();
    CModalDialogRAII(const CModalDialogRAII&) = delete;
    CModalDialogRAII& operator=(const CModalDialogRAII&) = delete;

    static bool IsAnyOpen();
};

} // namespace Halvine
