#pragma once

#include <QString>

namespace Halvine
{

/** Turns error pairs (module, code) into text for the user. 4-0 means no error and has none. */
class CErrorInfoMgr
{
public:
    static QString GetErrorInfoByCode(int module, int code);
    /** The text of the calling thread's last error. */
    static QString GetErrorInfo();
    /** The calling thread's last error; leaves the pair alone when there is none. */
    static void GetErrorCode(int& module, int& code);
};

} // namespace Halvine
