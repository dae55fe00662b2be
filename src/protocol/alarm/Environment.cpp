#include "Environment.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void WaterQualityReadings::readings(Fields& f)
{
    f("fChlorophyll", fChlorophyll)("fTotalNitrogen", fTotalNitrogen)("fTotalPhosphorus", fTotalPhosphorus);
    f("fSDD", fSDD)("fCOD_mn", fCOD_mn)("fCDOMAbsorptionCoefficient", fCDOMAbsorptionCoefficient);
    f("fNH3_N", fNH3_N)("fSuspendedMatterConcentrationTSM", fSuspendedMatterConcentrationTSM);
    f("fC550ExtinctionCoefficient", fC550ExtinctionCoefficient)("fTurbidity", fTurbidity);
    f("fWaterTemperature", fWaterTemperature)("fAirTemperature", fAirTemperature);
}

void WaterQualityAlarm::fields(Fields& f) { readings(f); }

void WaterQualityDataUpload::fields(Fields& f)
{
    readings(f);
    f("iConfidence", iConfidence)("iUpperExposure", iUpperExposure)("iLowerExposure", iLowerExposure);
    f("iConductivity", iConductivity)("fDissolvedOxygenSaturation", fDissolvedOxygenSaturation);
    f("fDissolvedOxygen", fDissolvedOxygen)("fChlorineResidual", fChlorineResidual)("fPH", fPH);
    f("fNO3_NStatus", fNO3_NStatus)("fCOD", fCOD)("iCyano", iCyano)("fCl", fCl);
    f("fKPlus", fKPlus)("fF", fF)("fOilInWater", fOilInWater);
    f("fSedimentConcentration", fSedimentConcentration)("fTOC", fTOC)("fBOD5", fBOD5);
    f("fSalinity", fSalinity)("iORP", iORP);
}

void WaterQualityDetectionInfo::fields(Fields& f)
{
    f("strSubEventType", strSubEventType)("WaterQualityAlarm", WaterQualityAlarm);
    f("WaterQualityDataUpload", WaterQualityDataUpload);
}

void WaterLevelInfo::fields(Fields& f)
{
    f("fWaterLevel", fWaterLevel)("fLiquidLevelDistance", fLiquidLevelDistance);
}

void WaterLevelDetectionInfo::fields(Fields& f)
{
    f("strSubEventType", strSubEventType)("WaterLevelAlarmInfo", WaterLevelAlarmInfo);
    f("WaterLevelUploadInfo", WaterLevelUploadInfo);
}

void VegetationDetectionInfo::fields(Fields& f)
{
    f("strDateTime", strDateTime)("strTriggerType", strTriggerType)("strIndex", strIndex);
    f("iSceneID", iSceneID)("iReflectivityType", iReflectivityType)("struPic", struPic);
    f("bVisibleImage", bVisibleImage);
}

} // namespace protocol
