#include "ReaderSettings.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/Values.h"

namespace protocol
{

void FallbackOptionLeaf::Parse(const cJSON* node)
{
    TolerantOptionLeaf::Parse(node);
    if (!node || !opt.empty()) return;
    opt = textOf(*node);
    foundKeys.add("opt");
}

void CardReaderCfg::fields(Fields& f)
{
    f("cardReaderType", cardReaderType)("okLedPolarity", okLedPolarity);
    f("errorLedPolarity", errorLedPolarity)("buzzerLedPolarity", buzzerLedPolarity);
    f("swipeInterval", swipeInterval)("pressTimeout", pressTimeout)("enableFailAlarm", enableFailAlarm);
    f("maxReadCardFailNum", maxReadCardFailNum)("enableTamperCheck", enableTamperCheck);
    f("QRCodeEnabled", QRCodeEnabled)("offlineCheckTime", offlineCheckTime);
    f("fingerPrintCheckLevel", fingerPrintCheckLevel)("cardReaderChannel", cardReaderChannel);
    f("fingerPrintImageQuality", fingerPrintImageQuality);
    f("fingerPrintContrastTimeOut", fingerPrintContrastTimeOut);
    f("fingerPrintRecogizeInterval", fingerPrintRecogizeInterval);
    f("fingerPrintMatchFastMode", fingerPrintMatchFastMode);
    f("fingerPrintModuleSensitive", fingerPrintModuleSensitive);
    f("fingerPrintModuleLightCondition", fingerPrintModuleLightCondition);
    f("faceMatchThresholdN", faceMatchThresholdN)("faceQuality", faceQuality);
    f("faceRecogizeTimeOut", faceRecogizeTimeOut)("faceRecogizeInterval", faceRecogizeInterval);
    f("cardReaderFunction", cardReaderFunction)("envirMode", envirMode)("liveDetLevelSet", liveDetLevelSet);
    f("enableLiveDetAntiAttack", enableLiveDetAntiAttack)("cardReaderDescription", cardReaderDescription);
    f("isSupportOfflineSendPermission", isSupportOfflineSendPermission, TextFlagAsText);
    f("faceImageSensitometryl", faceImageSensitometryl)("livingBodyDetect", livingBodyDetect);
    f("faceMatchThreshold1", faceMatchThreshold1)("buzzerTime", buzzerTime);
    f("liveDetAntiAttackCntLimit", liveDetAntiAttackCntLimit);
    f("faceMatch1SecurityLevel", faceMatch1SecurityLevel);
    f("faceMatchNSecurityLevel", faceMatchNSecurityLevel)("supportDelFPByID", supportDelFPByID);
    f("defaultVerifyMode", defaultVerifyMode)("fingerPrintCapacity", fingerPrintCapacity);
    f("fingerPrintNum", fingerPrintNum)("enableFingerPrintNum", enableFingerPrintNum);
    f("faceRecogizeEnable", faceRecogizeEnable)("independSwipeIntervals", independSwipeIntervals);
}

} // namespace protocol
