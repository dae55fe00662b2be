#include "AnalyticsModels.h"

#include "protocol/framework/Entries.h"
#include "protocol/framework/Fields.h"

namespace protocol
{

namespace
{

void labels(Fields& f, const char* key, LabelMap& map)
{
    mapOfEntries(f, key, map, &ZeltoDescriptionLabel::strKey, &ZeltoDescriptionLabel::strValue);
}

} // namespace

void ZeltoDescriptionLabel::fields(Fields& f) { f("strKey", strKey)("strValue", strValue); }

void ZeltoDescriptionChildLabel::fields(Fields& f)
{
    f("strKey", strKey);
    labels(f, "mapValueChild", mapValueChild);
}

void ZeltoDescription::fields(Fields& f)
{
    f("model", model)("type", type)("mutiProOld", mutiProOld);
    labels(f, "mapLabel", mapLabel);
    mapOfEntries(f, "mapLabelChild", mapLabelChild, &ZeltoDescriptionChildLabel::strKey,
                 &ZeltoDescriptionChildLabel::mapValueChild);
}

void ZeltoModelParam::fields(Fields& f)
{
    f("deviceGuid", deviceGuid)("MPID", MPID)("MPName", MPName)("status", status)("engineList", engineList);
    f("descriptionList", descriptionList)("algorithmID", algorithmID)("name", name);
    f("targetType", targetType)("descriptionUrl", descriptionUrl)("modelType", modelType);
    f("analysisSourceType", analysisSourceType)("packageType", packageType)("version", version);
    f("enumType", enumType)("algSorting", algSorting);
}

void ZeltoCoordinationModelParam::fields(Fields& f)
{
    f("MPID", MPID)("MPName", MPName)("MPVersion", MPVersion)("PerformanceMPID", PerformanceMPID);
    f("SuperPrecisionMPID", SuperPrecisionMPID, BuildAs("strSuperPrecisionMPID"));
    f("ApplicationMode", ApplicationMode);
}

void DeviceZeltoModelData::fields(Fields& f)
{
    f("ZeltoModelParamList", ZeltoModelParamList);
    f("ZeltoCoordinationModelParamList", ZeltoCoordinationModelParamList, Append);
}

void SingleZeltoDescription::fields(Fields& f)
{
    f("deviceGUID", deviceGUID)("MPID", MPID)("CoordinationModelMPID", CoordinationModelMPID);
    f("algorithmID", algorithmID)("MPName", MPName);
    ZeltoDescription::fields(f);
}

void ModelIDReq::fields(Fields& f) { f("modelID", modelID); }

void ModelIDDescReq::fields(Fields& f) { f("MPID", MPID)("modelID", modelID); }

} // namespace protocol
