#include "Device.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void LoginFailedInfo::fields(Fields& f)
{
    f("supportLock", supportLock, Unrecorded)("retryLoginTime", retryLoginTime, Unrecorded);
    f("surplusLockTime", surplusLockTime, Unrecorded);
}

void DvrDeviceInfo::fields(Fields& f)
{
    f("charEncodeType", charEncodeType)("alarmInPortNum", alarmInPortNum);
    f("alarmOutPortNum", alarmOutPortNum)("chanNum", chanNum)("startChan", startChan);
    f("digitalChannelNumber", digitalChannelNumber)("zeroChanNum", zeroChanNum);
    f("voiceInChanNum", voiceInChanNum)("startDChan", startDChan)("startDTalkChan", startDTalkChan);
    f("iMultiStreamProto", iMultiStreamProto)("support", support)("support1", support1);
    f("support2", support2)("support3", support3)("support4", support4)("support5", support5);
    f("support6", support6)("support7", support7)("loginMode", loginMode)("passwordLevel", passwordLevel);
}

void DvrDeviceCfgInfo::fields(Fields& f)
{
    f("deviceType", deviceType)("deviceClass", deviceClass)("startIPAlarmInNo", startIPAlarmInNo);
    f("serialNumber", serialNumber)("deviceSoftwareVersion", deviceSoftwareVersion);
}

void DvrDeviceInfoTotal::fields(Fields& f)
{
    f("dvrDeviceInfo", dvrDeviceInfo)("dvrDeviceCfgInfo", dvrDeviceCfgInfo);
}

void DevTime::fields(Fields& f)
{
    f("milliSecond", milliSecond)("second", second)("minute", minute)("hour", hour)("day", day);
    f("month", month)("year", year)("weekDay", weekDay)("dst", dst)("gmt", gmt);
}

void OutDoorUnitInfo::fields(Fields& f)
{
    f("period", period)("buildingNumber", buildingNumber)("unitNumber", unitNumber);
}

void IntercomParamConfig::fields(Fields& f) { f("unitType", unitType)("isAutoReg", isAutoReg); }

void MatchNode::fields(Fields& f) { f("matchNode", matchNode); }

void GetAcsCap::fields(Fields& f) { f("matchNodeList", matchNodeList); }

} // namespace protocol
