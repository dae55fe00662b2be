#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** The door and the card reader that an action is meant for. */
struct Action : IInboundData
{
    MESSAGE(Action, "Action")

    std::string doorNo;
    std::string cardReaderNo;
};

/** The settings of a card reader. */
struct CardReaderCfgPer : IInboundData
{
    MESSAGE(CardReaderCfgPer, "CardReaderCfg")

    bool enable = false;
    std::string okLedPolarity;
    std::string errorLedPolarity;
    std::string buzzerPolarity;
    std::int32_t swipeInterval = 0;
    std::int32_t pressTimeout = 0;
    bool enableFailAlarm = false;
    std::int32_t maxReadCardFailNum = 0;
    bool enableTamperCheck = false;
    std::int32_t offlineCheckTime = 0;
    std::int32_t fingerPrintCheckLevel = 0;
    bool useLocalController = false;
    std::int32_t localControllerID = 0;
    std::int32_t localControllerReaderID = 0;
    std::int32_t cardReaderChannel = 0;
    std::int32_t fingerPrintImageQuality = 0;
    std::int32_t fingerPrintContrastTimeOut = 0;
    std::int32_t fingerPrintRecogizeInterval = 0;
    std::int32_t fingerPrintMatchFastMode = 0;
    std::int32_t fingerPrintModuleSensitive = 0;
    std::string fingerPrintModuleLightCondition;
    std::int32_t faceMatchThresholdN = 0;
    std::int32_t faceQuality = 0;
    std::int32_t faceRecogizeTimeOut = 0;
    std::int32_t faceRecogizeInterval = 0;
    std::vector<std::string> cardReaderFunction;
    std::string cardReaderDescription;
    std::int32_t faceImageSensitometry = 0;
    bool livingBodyDetect = false;
    std::int32_t faceMatchThreshold1 = 0;
    std::int32_t buzzerTime = 0;
    std::int32_t faceMatch1SecurityLevel = 0;
    std::int32_t faceMatchNSecurityLevel = 0;
    std::string envirMode;
    std::string liveDetLevelSet;
    std::int32_t liveDetAntiAttackCntLimit = 0;
    bool enableLiveDetAntiAttack = false;
    bool supportDelFPByID = false;
    std::int32_t fingerPrintCapacity = 0;
    std::int32_t fingerPrintNum = 0;
    std::string defaultVerifyMode;
    std::int32_t faceRecogizeEnable = 0;
    std::string FPAlgorithmVersion;
    std::string cardReaderVersion;
    bool enableReverseCardNo = false;
    std::int32_t independSwipeIntervals = 0;
    std::int32_t maskFaceMatchThresholdN = 0;
};

} // namespace protocol
