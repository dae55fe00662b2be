#include "CardReader.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void Action::fields(Fields& f) { f("doorNo", doorNo)("cardReaderNo", cardReaderNo); }

void CardReaderCfgPer::fields(Fields& f)
{
    f("enable", enable)("okLedPolarity", okLedPolarity)("errorLedPolarity", errorLedPolarity);
    f("buzzerPolarity", buzzerPolarity)("swipeInterval", swipeInterval)("pressTimeout", pressTimeout);
    f("enableFailAlarm", enableFailAlarm)("maxReadCardFailNum", maxReadCardFailNum);
    f("enableTamperCheck", enableTamperCheck)("offlineCheckTime", offlineCheckTime);
    f("fingerPrintCheckLevel", fingerPrintCheckLevel)("useLocalController", useLocalController);
    f("localControllerID", localControllerID)("localControllerReaderID", localControllerReaderID);
    f("cardReaderChannel", cardReaderChannel)("fingerPrintImageQuality", fingerPrintImageQuality);
    f("fingerPrintContrastTimeOut", fingerPrintContrastTimeOut);
    f("fingerPrintRecogizeInterval", fingerPrintRecogizeInterval);
    f("fingerPrintMatchFastMode", fingerPrintMatchFastMode);
    f("fingerPrintModuleSensitive", fingerPrintModuleSensitive);
    f("fingerPrintModuleLightCondition", fingerPrintModuleLightCondition);
    f("faceMatchThresholdN", faceMatchThresholdN)("faceQuality", faceQuality);
    f("faceRecogizeTimeOut", faceRecogizeTimeOut)("faceRecogizeInterval", faceRecogizeInterval);
    f("cardReaderFunction", cardReaderFunction)("cardReaderDescription", cardReaderDescription);
    f("faceImageSensitometry", faceImageSensitometry)("livingBodyDetect", livingBodyDetect);
    f("faceMatchThreshold1", faceMatchThreshold1)("buzzerTime", buzzerTime);
    f("faceMatch1SecurityLevel", faceMatch1SecurityLevel);
    f("faceMatchNSecurityLevel", faceMatchNSecurityLevel)("envirMode", envirMode);
    f("liveDetLevelSet", liveDetLevelSet)("liveDetAntiAttackCntLimit", liveDetAntiAttackCntLimit);
    f("enableLiveDetAntiAttack", enableLiveDetAntiAttack)("supportDelFPByID", supportDelFPByID);
    f("fingerPrintCapacity", fingerPrintCapacity)("fingerPrintNum", fingerPrintNum);
    f("defaultVerifyMode", defaultVerifyMode)("faceRecogizeEnable", faceRecogizeEnable);
    f("FPAlgorithmVersion", FPAlgorithmVersion)("cardReaderVersion", cardReaderVersion);
    f("enableReverseCardNo", enableReverseCardNo)("independSwipeIntervals", independSwipeIntervals);
    f("maskFaceMatchThresholdN", maskFaceMatchThresholdN);
}

} // namespace protocol
