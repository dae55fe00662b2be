#pragma once

#include "protocol/access/Search.h"
#include "protocol/framework/Leaves.h"

namespace protocol
{

/** Asks for events of a device: by kind, time, person or serial number. */
struct AcsEventCond : SearchRequest
{
    MESSAGE(AcsEventCond, "AcsEventCond")

    std::int32_t major_ = 0;
    std::int32_t minor_ = 0;
    std::string startTime;
    std::string endTime;
    std::string cardNo;
    std::string name;
    bool picEnable = false;
    std::int32_t beginSerialNo = 0;
    std::int32_t endSerialNo = 0;
    std::string employeeNoString;
};

/** One event: what happened at which door or reader, who was there, and the pictures of it. */
struct Info : IInboundData
{
    MESSAGE(Info, "Info")

    std::int32_t major_ = 0;
    std::int32_t minor_ = 0;
    std::string time;
    std::string netUser;
    std::string remoteHostAddr;
    std::string cardNo;
    std::int32_t cardType = 0;
    std::int32_t whiteListNo = 0;
    std::int32_t reportChannel = 0;
    std::int32_t cardReaderKind = 0;
    std::int32_t cardReaderNo = 0;
    std::int32_t doorNo = 0;
    std::int32_t verifyNo = 0;
    std::int32_t alarmInNo = 0;
    std::int32_t alarmOutNo = 0;
    std::int32_t caseSensorNo = 0;
    std::int32_t RS485No = 0;
    std::int32_t multiCardGroupNo = 0;
    std::int32_t accessChannel = 0;
    std::int32_t deviceNo = 0;
    std::int32_t distractControlNo = 0;
    std::string employeeNoString;
    std::int32_t localControllerID = 0;
    std::int32_t InternetAccess = 0;
    std::int32_t type = 0;
    std::string MACAddr;
    std::int32_t swipeCardType = 0;
    std::int32_t serialNo = 0;
    std::int32_t channelControllerID = 0;
    std::int32_t channelControllerLampID = 0;
    std::int32_t channelControllerIRAdaptorID = 0;
    std::int32_t channelControllerIREmitterID = 0;
    std::string userType;
    std::string currentVerifyMode;
    std::string filename;
    std::string picture;
    std::int32_t attendanceStatus = 0;
    std::int32_t statusValue = 0;
    std::int32_t Mask = 0;
    std::int32_t ThermometryUnit = 0;
    std::int32_t IsAbnomalTemperature = 0;
    float fX = 0;
    float fY = 0;
    float FaceTemp = 0;
    std::string PictureQRCodeInfo;
    std::string PictureVisibleLightData;
    std::string PictureThermalData;
    std::string RecordStartTime;
    std::string RecordEndTime;
    std::string RecordStatus;
};

/** One page of found events. */
struct AcsEventSearch : SearchResult
{
    MESSAGE(AcsEventSearch, "AcsEvent")

    std::vector<Info> InfoList;
};

/** Asks for the events of one kind in a span of time. */
struct EventPeriodCond : SearchRequest
{
    std::string startTime;
    std::string endTime;

protected:
    void fields(Fields& f) override;
};

LEAF(FaceTemperatureEventCond, "FaceTemperatureEventCond", EventPeriodCond)
LEAF(QRCodeEventCond, "QRCodeEventCond", EventPeriodCond)

/** Asks for identity-card events. */
struct IDCardInfoEventCond : SearchRequest
{
    MESSAGE(IDCardInfoEventCond, "IDCardInfoEventCond")

    std::int32_t majorEventType = 0;
    std::int32_t subEventType = 0;
    std::string startTime;
    std::string endTime;
};

} // namespace protocol
