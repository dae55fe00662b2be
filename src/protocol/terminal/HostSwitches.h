#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

LEAF(EnableRS485Backup, "enableRS485Backup", OptionLeaf)
LEAF(ShowCapPic, "showCapPic", OptionLeaf)
LEAF(ShowCardNo, "showCardNo", OptionLeaf)
LEAF(ShowUserInfo, "showUserInfo", OptionLeaf)
LEAF(OverlayUserInfo, "overlayUserInfo", OptionLeaf)
LEAF(VoicePrompt, "voicePrompt", OptionLeaf)
LEAF(UploadCapPic, "uploadCapPic", OptionLeaf)
LEAF(SaveCapPic, "saveCapPic", OptionLeaf)
LEAF(InputCardNo, "inputCardNo", OptionLeaf)
LEAF(WifiDetect, "wifiDetect", OptionLeaf)
LEAF(Enable3G4G, "enable3G4G", OptionLeaf)
LEAF(QRCodeEnabled, "QRCodeEnabled", OptionLeaf)
LEAF(Protocol, "protocol", OptionLeaf)

/** The options of each switch of a host. */
struct AcsHostCfg : IInboundData
{
    MESSAGE(AcsHostCfg, "AcsHostCfg")

    EnableRS485Backup enableRS485Backup;
    ShowCapPic showCapPic;
    ShowCardNo showCardNo;
    ShowUserInfo showUserInfo;
    OverlayUserInfo overlayUserInfo;
    VoicePrompt voicePrompt;
    UploadCapPic uploadCapPic;
    SaveCapPic saveCapPic;
    InputCardNo inputCardNo;
    WifiDetect wifiDetect;
    Enable3G4G enable3G4G;
    protocol::QRCodeEnabled QRCodeEnabled;
    Protocol protocol;
};

} // namespace protocol
