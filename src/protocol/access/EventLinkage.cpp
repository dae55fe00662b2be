#include "EventLinkage.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ReaderCapturePicCapJson::fields(Fields& f) { f("size", size)("min", min)("max", max); }

void ReaderAlarmOutCapJson::fields(Fields& f)
{
    f("readerID", readerID)("alarmOut", alarmOut)("alarmOutClose", alarmOutClose);
}

void Event::fields(Fields& f)
{
    f("Index", Index)("mainEventName", mainEventName)("SubEventNameList", SubEventNameList);
}

void EventLinkage::fields(Fields& f)
{
    f("maxEventNum", maxEventNum)("supportMode", supportMode);
    f("isSupportMainDevBuzzer", isSupportMainDevBuzzer)("isSupportReaderBuzzer", isSupportReaderBuzzer);
    f("isSupportCapture", isSupportCapture)("isSupportAlarmOut", isSupportAlarmOut);
    f("isSupportDoor", isSupportDoor)("isSupportRecordVideo", isSupportRecordVideo);
    f("isSupportAlarmOutClose", isSupportAlarmOutClose)("isSupportAlarmInSetup", isSupportAlarmInSetup);
    f("isSupportAlarmInClose", isSupportAlarmInClose);
    f("isSupportMainDevStopBuzzer", isSupportMainDevStopBuzzer);
    f("isSupportReaderStopBuzzer", isSupportReaderStopBuzzer)("audioDisplayMode", audioDisplayMode);
    f("audioDisplayID", audioDisplayID)("isNotSupportOpenDoor", isNotSupportOpenDoor);
    f("isNotSupportCloseDoor", isNotSupportCloseDoor)("isNotSupportNormalOpen", isNotSupportNormalOpen);
    f("isNotSupportNormalClose", isNotSupportNormalClose)("isNotSupportAlarmout", isNotSupportAlarmout);
    f("isNotSupportCapturePic", isNotSupportCapturePic);
    f("isNotSupportMainDevBuzzer", isNotSupportMainDevBuzzer);
    f("isNotSupportReaderBuzzer", isNotSupportReaderBuzzer)("purePwdVerifyEnable", purePwdVerifyEnable);
    f("readerCapturePic", readerCapturePic)("readerCapturePicOpt", readerCapturePicOpt);
    f("readerAlarmout", readerAlarmout)("ReaderAlarmoutList", ReaderAlarmoutList)("EventList", EventList);
}

void ChanCtrlEventLinkAbility::fields(Fields& f)
{
    f("masterAlarmOutNum", masterAlarmOutNum)("slaveAlarmOutNum", slaveAlarmOutNum)("eventType", eventType);
}

} // namespace protocol
