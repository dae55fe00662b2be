#include "Target.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void IntelAlarmFaceInfo::fields(Fields& f)
{
    f("IsMatchedFace", IsMatchedFace)("NeedSaveBkImg", NeedSaveBkImg)("facePicID", facePicID)("age", age);
    f("StayDuration", StayDuration)("Sex", Sex)("Glass", Glass)("AgeGroup", AgeGroup)("Mask", Mask);
    f("Expression", Expression)("Beard", Beard)("Smile", Smile)("LivenessStatus", LivenessStatus);
    f("Race", Race)("Hat", Hat)("TemperatureEnabled", TemperatureEnabled);
    f("TemperatureAnomaly", TemperatureAnomaly)("TemperatureUnit", TemperatureUnit);
    f("Temperature", Temperature)("HighAlarmTemperature", HighAlarmTemperature)("bkPic", bkPic);
    f("SubPic", SubPic)("ThermalPic", ThermalPic);
}

void IntelAlarmHumanInfo::fields(Fields& f)
{
    f("MatchFace", MatchFace)("FaceFromSamePic", FaceFromSamePic)("NeedSaveBkImg", NeedSaveBkImg);
    f("ThreeWheel", ThreeWheel)("UpColor", UpColor)("DownColor", DownColor)("Sex", Sex)("Glass", Glass);
    f("Bag", Bag)("Things", Things)("Hat", Hat)("Mask", Mask)("LongShirt", LongShirt);
    f("TrousersType", TrousersType)("LongHair", LongHair)("Ride", Ride)("MultiRider", MultiRider);
    f("AgeGroup", AgeGroup)("bkPic", bkPic)("SubPic", SubPic);
}

void IntelAlarmNonMotorInfo::fields(Fields& f) { f("x", x); }

void IntelAlarmMEFInfo::fields(Fields& f) { f("time", time)("IMSI", IMSI)("IMEI", IMEI)("bandIdx", bandIdx); }

} // namespace protocol
