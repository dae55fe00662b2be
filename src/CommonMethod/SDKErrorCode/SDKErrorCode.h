#pragma once

/** Why a call of the device library failed, as the pair of numbers that the client's error texts go by. */
namespace comm_method
{

/**
 * The calling thread's last failure: module 72 with the code of the device's own error model, or module 50 with
 * the library's error number. Read it at once after the call that failed.
 */
void getLastSDKError(int& module, int& code, bool log);

/** Whether the client has a text of its own for the code of a device's error model. */
bool isModelErrorCode(int modelCode);

} // namespace comm_method
