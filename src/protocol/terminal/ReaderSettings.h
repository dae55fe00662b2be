#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

/** Also takes a bare text in place of the object with the options. */
struct FallbackOptionLeaf : TolerantOptionLeaf
{
    void Parse(const cJSON* node) override;
};

LEAF(CardReaderType, "cardReaderType", TolerantOptionLeaf)
LEAF(OkLedPolarity, "okLedPolarity", TolerantOptionLeaf)
LEAF(ErrorLedPolarity, "errorLedPolarity", TolerantOptionLeaf)
LEAF(BuzzerLedPolarity, "buzzerLedPolarity", TolerantOptionLeaf)
LEAF(SwipeInterval, "swipeInterval", TolerantRangeLeaf)
LEAF(PressTimeout, "pressTimeout", TolerantRangeLeaf)
LEAF(MaxReadCardFailNum, "maxReadCardFailNum", TolerantRangeLeaf)
LEAF(OfflineCheckTime, "offlineCheckTime", TolerantRangeLeaf)
LEAF(FingerPrintCheckLevel, "fingerPrintCheckLevel", TolerantOptionLeaf)
LEAF(CardReaderChannel, "cardReaderChannel", TolerantOptionLeaf)
LEAF(FingerPrintImageQuality, "fingerPrintImageQuality", TolerantRangeLeaf)
LEAF(FingerPrintContrastTimeOut, "fingerPrintContrastTimeOut", TolerantRangeLeaf)
LEAF(FingerPrintRecogizeInterval, "fingerPrintRecogizeInterval", TolerantRangeLeaf)
LEAF(FingerPrintMatchFastMode, "fingerPrintMatchFastMode", TolerantRangeLeaf)
LEAF(FingerPrintModuleSensitive, "fingerPrintModuleSensitive", TolerantRangeLeaf)
LEAF(FingerPrintModuleLightCondition, "fingerPrintModuleLightCondition", TolerantOptionLeaf)
LEAF(FaceMatchThresholdN, "faceMatchThresholdN", TolerantRangeLeaf)
LEAF(FaceRecogizeTimeOut, "faceRecogizeTimeOut", TolerantRangeLeaf)
LEAF(FaceRecogizeInterval, "faceRecogizeInterval", TolerantRangeLeaf)
LEAF(CardReaderFunction, "cardReaderFunction", TolerantOptionLeaf)
LEAF(EnvirMode, "envirMode", TolerantOptionLeaf)
LEAF(LiveDetLevelSet, "liveDetLevelSet", TolerantOptionLeaf)
LEAF(EnableLiveDetAntiAttack, "enableLiveDetAntiAttack", FallbackOptionLeaf)
LEAF(CardReaderDescription, "cardReaderDescription", TolerantRangeLeaf)
LEAF(FaceImageSensitometryl, "faceImageSensitometryl", TolerantRangeLeaf)
LEAF(LivingBodyDetect, "livingBodyDetect", FallbackOptionLeaf)
LEAF(FaceMatchThreshold1, "faceMatchThreshold1", TolerantRangeLeaf)
LEAF(BuzzerTime, "buzzerTime", TolerantRangeLeaf)
LEAF(LiveDetAntiAttackCntLimit, "liveDetAntiAttackCntLimit", TolerantRangeLeaf)
LEAF(FaceMatch1SecurityLevel, "faceMatch1SecurityLevel", TolerantOptionLeaf)
LEAF(FaceMatchNSecurityLevel, "faceMatchNSecurityLevel", TolerantOptionLeaf)
LEAF(SupportDelFPByID, "supportDelFPByID", TolerantOptionLeaf)
LEAF(DefaultVerifyMode, "defaultVerifyMode", TolerantOptionLeaf)
LEAF(FingerPrintCapacity, "fingerPrintCapacity", TolerantRangeLeaf)
LEAF(FingerPrintNum, "fingerPrintNum", TolerantRangeLeaf)
LEAF(EnableFingerPrintNum, "enableFingerPrintNum", TolerantOptionLeaf)
LEAF(FaceRecogizeEnable, "faceRecogizeEnable", TolerantOptionLeaf)
LEAF(IndependSwipeIntervals, "independSwipeIntervals", TolerantRangeLeaf)

/** What a card reader accepts for each of its settings. */
struct CardReaderCfg : IInboundData
{
    MESSAGE(CardReaderCfg, "CardReaderCfg")

    CardReaderType cardReaderType;
    OkLedPolarity okLedPolarity;
    ErrorLedPolarity errorLedPolarity;
    BuzzerLedPolarity buzzerLedPolarity;
    SwipeInterval swipeInterval;
    PressTimeout pressTimeout;
    std::string enableFailAlarm;
    MaxReadCardFailNum maxReadCardFailNum;
    std::string enableTamperCheck;
    std::string QRCodeEnabled;
    OfflineCheckTime offlineCheckTime;
    FingerPrintCheckLevel fingerPrintCheckLevel;
    CardReaderChannel cardReaderChannel;
    FingerPrintImageQuality fingerPrintImageQuality;
    FingerPrintContrastTimeOut fingerPrintContrastTimeOut;
    FingerPrintRecogizeInterval fingerPrintRecogizeInterval;
    FingerPrintMatchFastMode fingerPrintMatchFastMode;
    FingerPrintModuleSensitive fingerPrintModuleSensitive;
    FingerPrintModuleLightCondition fingerPrintModuleLightCondition;
    FaceMatchThresholdN faceMatchThresholdN;
    FaceQuality faceQuality;
    FaceRecogizeTimeOut faceRecogizeTimeOut;
    FaceRecogizeInterval faceRecogizeInterval;
    CardReaderFunction cardReaderFunction;
    EnvirMode envirMode;
    LiveDetLevelSet liveDetLevelSet;
    EnableLiveDetAntiAttack enableLiveDetAntiAttack;
    CardReaderDescription cardReaderDescription;
    bool isSupportOfflineSendPermission = false;
    FaceImageSensitometryl faceImageSensitometryl;
    LivingBodyDetect livingBodyDetect;
    FaceMatchThreshold1 faceMatchThreshold1;
    BuzzerTime buzzerTime;
    LiveDetAntiAttackCntLimit liveDetAntiAttackCntLimit;
    FaceMatch1SecurityLevel faceMatch1SecurityLevel;
    FaceMatchNSecurityLevel faceMatchNSecurityLevel;
    SupportDelFPByID supportDelFPByID;
    DefaultVerifyMode defaultVerifyMode;
    FingerPrintCapacity fingerPrintCapacity;
    FingerPrintNum fingerPrintNum;
    EnableFingerPrintNum enableFingerPrintNum;
    FaceRecogizeEnable faceRecogizeEnable;
    IndependSwipeIntervals independSwipeIntervals;
};

} // namespace protocol
