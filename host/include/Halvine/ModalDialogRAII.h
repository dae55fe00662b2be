#pragma once

namespace Halvine
{

/** Marks the time in which a modal dialog is open, for a client that keeps pop-ups back meanwhile. This one has none that
 *  would disturb. */
class CModalDialogRAII
{
public:
    CModalDialogRAII() {}
    ~CModalDialogRAII() {}
    CModalDialogRAII(const CModalDialogRAII&) = delete;
    CModalDialogRAII& operator=(const CModalDialogRAII&) = delete;
};

} // namespace Halvine
