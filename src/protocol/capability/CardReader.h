#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

LEAF(CardReaderNoCap, "cardReaderNo", AttributeRangeLeaf)
LEAF(OkLedPolarityCap, "okLedPolarity", AttributeOptionLeaf)
LEAF(ErrorLedPolarityCap, "errorLedPolarity", AttributeOptionLeaf)
LEAF(BuzzerPolarityCap, "buzzerPolarity", AttributeOptionLeaf)
LEAF(SwipeIntervalCap, "swipeInterval", AttributeRangeLeaf)
LEAF(PressTimeoutCap, "pressTimeout", AttributeRangeLeaf)
LEAF(MaxReadCardFailNumCap, "maxReadCardFailNum", AttributeRangeLeaf)
LEAF(OfflineCheckTimeCap, "offlineCheckTime", AttributeRangeLeaf)
LEAF(FingerPrintCheckLevelCap, "fingerPrintCheckLevel", AttributeOptionLeaf)
LEAF(LocalControllerIDCap, "localControllerID", AttributeRangeLeaf)
LEAF(LocalControllerReaderIDCap, "localControllerReaderID", AttributeRangeLeaf)
LEAF(CardReaderChannelCap, "cardReaderChannel", AttributeOptionLeaf)
LEAF(FingerPrintImageQualityCap, "fingerPrintImageQuality", AttributeOptionLeaf)
LEAF(FingerPrintContrastTimeOutCap, "fingerPrintContrastTimeOut", AttributeRangeLeaf)
LEAF(FingerPrintRecogizeIntervalCap, "fingerPrintRecogizeInterval", AttributeRangeLeaf)
LEAF(FingerPrintMatchFastModeCap, "fingerPrintMatchFastMode", AttributeRangeLeaf)
LEAF(FingerPrintModuleSensitiveCap, "fingerPrintModuleSensitive", AttributeRangeLeaf)
LEAF(FingerPrintModuleLightConditionCap, "fingerPrintModuleLightCondition", AttributeOptionLeaf)
LEAF(FaceMatchThresholdNCap, "faceMatchThresholdN", AttributeRangeLeaf)
LEAF(FaceQualityCap, "faceQuality", AttributeRangeLeaf)
LEAF(FaceRecogizeTimeOutCap, "faceRecogizeTimeOut", AttributeRangeLeaf)
LEAF(FaceRecogizeIntervalCap, "faceRecogizeInterval", AttributeRangeLeaf)
LEAF(CardReaderFunctionCap, "cardReaderFunction", AttributeOptionLeaf)
LEAF(CardReaderDescriptionCap, "cardReaderDescription", AttributeRangeLeaf)
LEAF(FaceImageSensitometryCap, "faceImageSensitometry", AttributeRangeLeaf)
LEAF(FaceMatchThreshold1Cap, "faceMatchThreshold1", AttributeRangeLeaf)
LEAF(BuzzerTimeCap, "buzzerTime", AttributeRangeLeaf)
LEAF(FaceMatch1SecurityLevelCap, "faceMatch1SecurityLevel", AttributeOptionLeaf)
LEAF(FaceMatchNSecurityLevelCap, "faceMatchNSecurityLevel", AttributeOptionLeaf)
LEAF(EnvirModeCap, "envirMode", AttributeOptionLeaf)
LEAF(LiveDetLevelSetCap, "liveDetLevelSet", AttributeOptionLeaf)
LEAF(LiveDetAntiAttackCntLimitCap, "liveDetAntiAttackCntLimit", AttributeRangeLeaf)
LEAF(FingerPrintCapacityCap, "fingerPrintCapacity", AttributeRangeLeaf)
LEAF(FingerPrintNumCap, "fingerPrintNum", AttributeRangeLeaf)
LEAF(DefaultVerifyModeCap, "defaultVerifyMode", AttributeOptionLeaf)
LEAF(FPAlgorithmVersionCap, "FPAlgorithmVersionCap", AttributeRangeLeaf)
LEAF(CardReaderVersionCap, "cardReaderVersion", AttributeRangeLeaf)
LEAF(FaceRecogizeEnableCap, "faceRecogizeEnable", AttributeOptionLeaf)
LEAF(IndependSwipeIntervalsCap, "independSwipeIntervals", AttributeRangeLeaf)
LEAF(MaskFaceMatchThresholdNCap, "maskFaceMatchThresholdN", AttributeRangeLeaf)

/** What a card reader accepts for each of its settings. */
struct CardReaderCfgCap : IInboundData
{
    MESSAGE(CardReaderCfgCap, "CardReaderCfg")

    CardReaderNoCap cardReaderNo;
    std::string enable;
    OkLedPolarityCap okLedPolarity;
    ErrorLedPolarityCap errorLedPolarity;
    BuzzerPolarityCap buzzerPolarity;
    SwipeIntervalCap swipeInterval;
    PressTimeoutCap pressTimeout;
    std::string enableFailAlarm;
    MaxReadCardFailNumCap maxReadCardFailNum;
    std::string enableTamperCheck;
    OfflineCheckTimeCap offlineCheckTime;
    FingerPrintCheckLevelCap fingerPrintCheckLevel;
    std::string useLocalController;
    LocalControllerIDCap localControllerID;
    LocalControllerReaderIDCap localControllerReaderID;
    CardReaderChannelCap cardReaderChannel;
    FingerPrintImageQualityCap fingerPrintImageQuality;
    FingerPrintContrastTimeOutCap fingerPrintContrastTimeOut;
    FingerPrintRecogizeIntervalCap fingerPrintRecogizeInterval;
    FingerPrintMatchFastModeCap fingerPrintMatchFastMode;
    FingerPrintModuleSensitiveCap fingerPrintModuleSensitive;
    FingerPrintModuleLightConditionCap fingerPrintModuleLightCondition;
    FaceMatchThresholdNCap faceMatchThresholdN;
    FaceQualityCap faceQuality;
    FaceRecogizeTimeOutCap faceRecogizeTimeOut;
    FaceRecogizeIntervalCap faceRecogizeInterval;
    CardReaderFunctionCap cardReaderFunction;
    CardReaderDescriptionCap cardReaderDescription;
    bool isSupportOfflineSendPermission = false;
    FaceImageSensitometryCap faceImageSensitometry;
    std::string livingBodyDetect;
    FaceMatchThreshold1Cap faceMatchThreshold1;
    BuzzerTimeCap buzzerTime;
    FaceMatch1SecurityLevelCap faceMatch1SecurityLevel;
    FaceMatchNSecurityLevelCap faceMatchNSecurityLevel;
    EnvirModeCap envirMode;
    LiveDetLevelSetCap liveDetLevelSet;
    LiveDetAntiAttackCntLimitCap liveDetAntiAttackCntLimit;
    std::string enableLiveDetAntiAttack;
    std::string supportDelFPByID;
    FingerPrintCapacityCap fingerPrintCapacity;
    FingerPrintNumCap fingerPrintNum;
    DefaultVerifyModeCap defaultVerifyMode;
    protocol::FPAlgorithmVersionCap FPAlgorithmVersionCap;
    CardReaderVersionCap cardReaderVersion;
    FaceRecogizeEnableCap faceRecogizeEnable;
    std::string enableReverseCardNo;
    IndependSwipeIntervalsCap independSwipeIntervals;
    MaskFaceMatchThresholdNCap maskFaceMatchThresholdN;
};

} // namespace protocol
