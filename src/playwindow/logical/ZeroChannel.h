#pragma once

namespace VexaPlayWindow
{

/** The zoom of a device's composite channel, the one stream that shows several of its channels at once. */
class CZeroChannelImpl
{
public:
    CZeroChannelImpl(int loginHandle, int channel) : loginHandle(loginHandle), channel(channel) {}

    /** False when the device doesn't answer; the arguments then stay as they are. */
    bool GetZeroState(float& x, float& y, bool& zoomed, bool& statusClear) const;
    /** On failure module and code tell why. */
    bool SetZeroState(float x, float y, bool zoom, int& module, int& code) const;

private:
    int loginHandle;
    int channel;
};

} // namespace VexaPlayWindow
