#include "HostSwitches.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void AcsHostCfg::fields(Fields& f)
{
    // A backup that can only be off counts as not found, as if the device had none.
    const bool present = f.reading() && f.has("enableRS485Backup");
    f("enableRS485Backup", enableRS485Backup, Unrecorded);
    if (present && enableRS485Backup.opt != "false") foundKeys.add("enableRS485Backup");
    f("showCapPic", showCapPic)("showCardNo", showCardNo);
    f("showUserInfo", showUserInfo)("overlayUserInfo", overlayUserInfo)("voicePrompt", voicePrompt);
    f("uploadCapPic", uploadCapPic)("saveCapPic", saveCapPic)("inputCardNo", inputCardNo);
    f("wifiDetect", wifiDetect)("enable3G4G", enable3G4G)("protocol", protocol);
    f("QRCodeEnabled", QRCodeEnabled);
}

} // namespace protocol
