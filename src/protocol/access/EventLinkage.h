#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

LEAF(SupportMode, "supportMode", OptionLeaf)
LEAF(IsSupportMainDevBuzzer, "isSupportMainDevBuzzer", OptionLeaf)
LEAF(IsSupportReaderBuzzer, "isSupportReaderBuzzer", OptionLeaf)
LEAF(IsSupportCapture, "isSupportCapture", OptionLeaf)
LEAF(IsSupportAlarmOut, "isSupportAlarmOut", OptionLeaf)
LEAF(IsSupportDoor, "isSupportDoor", OptionLeaf)
LEAF(IsSupportRecordVideo, "isSupportRecordVideo", OptionLeaf)
LEAF(IsSupportAlarmOutClose, "isSupportAlarmOutClose", OptionLeaf)
LEAF(IsSupportAlarmInSetup, "isSupportAlarmInSetup", OptionLeaf)
LEAF(IsSupportAlarmInClose, "isSupportAlarmInClose", OptionLeaf)
LEAF(IsSupportMainDevStopBuzzer, "isSupportMainDevStopBuzzer", OptionLeaf)
LEAF(IsSupportReaderStopBuzzer, "isSupportReaderStopBuzzer", OptionLeaf)
LEAF(AudioDisplayMode, "audioDisplayMode", OptionLeaf)
LEAF(AudioDisplayID, "audioDisplayID", RangeLeaf)
LEAF(ReaderCapturePic, "readerCapturePicOpt", OptionLeaf)
LEAF(ReaderAlarmOutIDCap, "readerAlarmout", RangeLeaf)
LEAF(AlarmOutCapJson, "alarmOut", RangeLeaf)
LEAF(AlarmOutCloseCapJson, "alarmOutClose", RangeLeaf)
LEAF(MasterAlarmOutNum, "masterAlarmOutNum", RangeLeaf)
LEAF(SlaveAlarmOutNum, "slaveAlarmOutNum", RangeLeaf)

/** How many pictures a card reader takes. */
struct ReaderCapturePicCapJson : IInboundData
{
    MESSAGE(ReaderCapturePicCapJson, "readerCapturePic")

    std::int32_t size = 0;
    std::int32_t min = 0;
    std::int32_t max = 0;
};

/** The alarm outputs of a card reader. */
struct ReaderAlarmOutCapJson : IInboundData
{
    MESSAGE(ReaderAlarmOutCapJson, "ReaderAlarmout")

    std::string readerID;
    AlarmOutCapJson alarmOut;
    AlarmOutCloseCapJson alarmOutClose;
};

/** A kind of event and the kinds below it. */
struct Event : IInboundData
{
    MESSAGE(Event, "Event")

    std::string Index;
    std::string mainEventName;
    std::vector<std::string> SubEventNameList;
};

/** What a device can do by itself when an event happens. */
struct EventLinkage : IInboundData
{
    MESSAGE(EventLinkage, "EventLinkage")

    std::string maxEventNum;
    SupportMode supportMode;
    IsSupportMainDevBuzzer isSupportMainDevBuzzer;
    IsSupportReaderBuzzer isSupportReaderBuzzer;
    IsSupportCapture isSupportCapture;
    IsSupportAlarmOut isSupportAlarmOut;
    IsSupportDoor isSupportDoor;
    IsSupportRecordVideo isSupportRecordVideo;
    IsSupportAlarmOutClose isSupportAlarmOutClose;
    IsSupportAlarmInSetup isSupportAlarmInSetup;
    IsSupportAlarmInClose isSupportAlarmInClose;
    IsSupportMainDevStopBuzzer isSupportMainDevStopBuzzer;
    IsSupportReaderStopBuzzer isSupportReaderStopBuzzer;
    AudioDisplayMode audioDisplayMode;
    AudioDisplayID audioDisplayID;
    std::string isNotSupportOpenDoor;
    std::string isNotSupportCloseDoor;
    std::string isNotSupportNormalOpen;
    std::string isNotSupportNormalClose;
    std::string isNotSupportAlarmout;
    std::string isNotSupportCapturePic;
    std::string isNotSupportMainDevBuzzer;
    std::string isNotSupportReaderBuzzer;
    std::string purePwdVerifyEnable;
    ReaderCapturePicCapJson readerCapturePic;
    ReaderCapturePic readerCapturePicOpt;
    ReaderAlarmOutIDCap readerAlarmout;
    std::vector<ReaderAlarmOutCapJson> ReaderAlarmoutList;
    std::vector<Event> EventList;
};

/** Which alarm outputs a channel controller can switch when an event happens. */
struct ChanCtrlEventLinkAbility : IInboundData
{
    MESSAGE(ChanCtrlEventLinkAbility, "ChanCtrlEventLinkAbility")

    MasterAlarmOutNum masterAlarmOutNum;
    SlaveAlarmOutNum slaveAlarmOutNum;
    std::string eventType;
};

} // namespace protocol
