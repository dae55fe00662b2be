#include "CardReader.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void CardReaderCfgCap::fields(Fields& f)
{
    f("cardReaderNo", cardReaderNo)("enable", enable)("okLedPolarity", okLedPolarity);
    f("errorLedPolarity", errorLedPolarity)("buzzerPolarity", buzzerPolarity);
    f("swipeInterval", swipeInterval)("pressTimeout", pressTimeout)("enableFailAlarm", enableFailAlarm);
    f("maxReadCardFailNum", maxReadCardFailNum)("enableTamperCheck", enableTamperCheck);
    f("offlineCheckTime", offlineCheckTime)("fingerPrintCheckLevel", fingerPrintCheckLevel);
    f("useLocalController", useLocalController)("localControllerID", localControllerID);
    f("localControllerReaderID", localControllerReaderID)("cardReaderChannel", cardReaderChannel);
    f("fingerPrintImageQuality", fingerPrintImageQuality);
    f("fingerPrintContrastTimeOut", fingerPrintContrastTimeOut);
    f("fingerPrintRecogizeInterval", fingerPrintRecogizeInterval);
    f("fingerPrintMatchFastMode", fingerPrintMatchFastMode);
    f("fingerPrintModuleSensitive", fingerPrintModuleSensitive);
    f("fingerPrintModuleLightCondition", fingerPrintModuleLightCondition);
    f("faceMatchThresholdN", faceMatchThresholdN)("faceQuality", faceQuality);
    f("faceRecogizeTimeOut", faceRecogizeTimeOut)("faceRecogizeInterval", faceRecogizeInterval);
    f("cardReaderFunction", cardReaderFunction)("cardReaderDescription", cardReaderDescription);
    f("isSupportOfflineSendPermission", isSupportOfflineSendPermission, TextFlagAsText);
    f("faceImageSensitometry", faceImageSensitometry)("livingBodyDetect", livingBodyDetect);
    f("faceMatchThreshold1", faceMatchThreshold1)("buzzerTime", buzzerTime);
    f("faceMatch1SecurityLevel", faceMatch1SecurityLevel);
    f("faceMatchNSecurityLevel", faceMatchNSecurityLevel)("envirMode", envirMode);
    f("liveDetLevelSet", liveDetLevelSet)("liveDetAntiAttackCntLimit", liveDetAntiAttackCntLimit);
    f("enableLiveDetAntiAttack", enableLiveDetAntiAttack)("supportDelFPByID", supportDelFPByID);
    f("fingerPrintCapacity", fingerPrintCapacity)("fingerPrintNum", fingerPrintNum);
    f("defaultVerifyMode", defaultVerifyMode)("FPAlgorithmVersionCap", FPAlgorithmVersionCap);
    f("cardReaderVersion", cardReaderVersion)("faceRecogizeEnable", faceRecogizeEnable);
    f("enableReverseCardNo", enableReverseCardNo)("independSwipeIntervals", independSwipeIntervals);
    f("maskFaceMatchThresholdN", maskFaceMatchThresholdN);
}

} // namespace protocol
