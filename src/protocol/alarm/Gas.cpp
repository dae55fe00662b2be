#include "Gas.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void DangerousGasRealTimeData::fields(Fields& f)
{
    f("iCH4", iCH4)("iC2H4", iC2H4)("iCO", iCO)("iNH3", iNH3)("iC3H8", iC3H8);
    f("iAssociatedVideoPresetID", iAssociatedVideoPresetID);
}

void GPSInfo::fields(Fields& f)
{
    f("iLongitude", iLongitude)("iLatitude", iLatitude)("strDivisionEW", strDivisionEW);
    f("strDivisionNS", strDivisionNS);
}

void AlarmRegionList::fields(Fields& f)
{
    f("ruleID", ruleID)("concentration", concentration)("ruleName", ruleName);
}

void GasIntensityException::fields(Fields& f)
{
    f("iPresetID", iPresetID)("iLightIntensity", iLightIntensity);
    f("iVisibleLightChannelID", iVisibleLightChannelID)("iConcentration", iConcentration);
    f("strGasType", strGasType)("strPresetName", strPresetName)("strTriggerType", strTriggerType);
    f("cidCapPic", cidCapPic)("urlCapPic", urlCapPic)("cidThermalPic", cidThermalPic);
    f("urlThermalPic", urlThermalPic)("AlarmPictureInfo", AlarmPictureInfo);
    f("ThermalAlarmPictureInfo", ThermalAlarmPictureInfo)("struGPSInfo", struGPSInfo);
    f("vsRegion", vsRegion, Append);
}

void GasExceptionInfo::fields(Fields& f)
{
    f("strTime", strTime)("strChannelID", strChannelID)("strDeviceGuid", strDeviceGuid);
    f("struGasException", struGasException)("struDangerousGasRealTimeData", struDangerousGasRealTimeData);
}

} // namespace protocol
