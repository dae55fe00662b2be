#include "Vehicle.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void IntelAlarmVehicleInfo::fields(Fields& f)
{
    f("NeedSaveBkImg", NeedSaveBkImg)("MainBand", MainBand)("SubBand", SubBand)("CarModel", CarModel);
    f("Band", Band)("CarType", CarType)("CarColor", CarColor)("CarColorDepth", CarColorDepth);
    f("PlateType", PlateType)("Plate", Plate)("PlateConfidence", PlateConfidence)("PlateColor", PlateColor);
    f("Phone", Phone)("SafeBelt", SafeBelt)("SunShield", SunShield)("Hanging", Hanging);
    f("AlarmType", AlarmType)("AIDType", AIDType)("LaneNo", LaneNo)("CrossLine", CrossLine);
    f("CrossSpaces", CrossSpaces)("AngledParking", AngledParking)("CarEnterState", CarEnterState);
    f("AlarmValidity", AlarmValidity)("TriggerType", TriggerType)("ParkingNo", ParkingNo);
    f("SceneName", SceneName)("MonitorTaskID", MonitorTaskID)("ListType", ListType)("bkPic", bkPic);
    f("SubPic", SubPic)("PlatebkPic", PlatebkPic)("PlateSubPic", PlateSubPic)("MixPic", MixPic);
    f("HPNo", HPNo)("lane", lane)("parkingSpaceStatus", parkingSpaceStatus)("rate", rate);
    f("operationPeopleNum", operationPeopleNum)("operationStatus", operationStatus);
    f("motionStatus", motionStatus)("vehicleDoorStatus", vehicleDoorStatus)("stockStatus", stockStatus);
}

} // namespace protocol
