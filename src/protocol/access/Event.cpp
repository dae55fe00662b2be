#include "Event.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void AcsEventCond::fields(Fields& f)
{
    f("searchID", searchID, Unrecorded)("searchResultPosition", searchResultPosition, Unrecorded);
    f("maxResults", maxResults, Unrecorded)("major", major_)("minor", minor_)("startTime", startTime);
    f("endTime", endTime)("cardNo", cardNo)("name", name)("picEnable", picEnable);
    f("beginSerialNo", beginSerialNo)("endSerialNo", endSerialNo)("employeeNoString", employeeNoString);
}

void Info::fields(Fields& f)
{
    f("major", major_)("minor", minor_)("time", time)("netUser", netUser)("remoteHostAddr", remoteHostAddr);
    f("cardNo", cardNo)("cardType", cardType)("whiteListNo", whiteListNo)("reportChannel", reportChannel);
    f("cardReaderKind", cardReaderKind)("cardReaderNo", cardReaderNo)("doorNo", doorNo);
    f("verifyNo", verifyNo)("alarmInNo", alarmInNo)("alarmOutNo", alarmOutNo)("caseSensorNo", caseSensorNo);
    f("RS485No", RS485No)("multiCardGroupNo", multiCardGroupNo)("accessChannel", accessChannel);
    f("deviceNo", deviceNo)("distractControlNo", distractControlNo)("employeeNoString", employeeNoString);
    f("localControllerID", localControllerID)("InternetAccess", InternetAccess)("type", type);
    f("MACAddr", MACAddr)("swipeCardType", swipeCardType)("serialNo", serialNo);
    f("channelControllerID", channelControllerID)("channelControllerLampID", channelControllerLampID);
    f("channelControllerIRAdaptorID", channelControllerIRAdaptorID);
    f("channelControllerIREmitterID", channelControllerIREmitterID)("userType", userType, Unrecorded);
    f("currentVerifyMode", currentVerifyMode)("filename", filename)("picture", picture);
    f("attendanceStatus", attendanceStatus)("statusValue", statusValue)("Mask", Mask);
    f("ThermometryUnit", ThermometryUnit)("IsAbnomalTemperature", IsAbnomalTemperature)("fX", fX)("fY", fY);
    f("FaceTemp", FaceTemp)("PictureQRCodeInfo", PictureQRCodeInfo);
    f("PictureVisibleLightData", PictureVisibleLightData)("PictureThermalData", PictureThermalData);
    f("RecordStartTime", RecordStartTime)("RecordEndTime", RecordEndTime)("RecordStatus", RecordStatus);
}

void AcsEventSearch::fields(Fields& f)
{
    SearchResult::fields(f);
    f("InfoList", InfoList);
}

void EventPeriodCond::fields(Fields& f)
{
    SearchRequest::fields(f);
    f("startTime", startTime)("endTime", endTime);
}

void IDCardInfoEventCond::fields(Fields& f)
{
    SearchRequest::fields(f);
    f("majorEventType", majorEventType)("subEventType", subEventType)("startTime", startTime);
    f("endTime", endTime);
}

} // namespace protocol
