#pragma once

#include "protocol/framework/JSONStruct.h"

#include <map>

namespace protocol
{

using LabelMap = std::map<std::string, std::string>;
using ChildLabelMap = std::map<std::string, LabelMap>;

/** One entry of a label map. */
struct ZeltoDescriptionLabel : IReturnData
{
    MESSAGE_FIELDS(ZeltoDescriptionLabel)

    std::string strKey;
    std::string strValue;
};

/** One entry of a child-label map. */
struct ZeltoDescriptionChildLabel : IReturnData
{
    MESSAGE_FIELDS(ZeltoDescriptionChildLabel)

    std::string strKey;
    LabelMap mapValueChild;
};

/** Description of a model: model text, type, labels. */
struct ZeltoDescription : IReturnData
{
    MESSAGE_FIELDS(ZeltoDescription)

    std::string model;
    std::int32_t type = 0;
    bool mutiProOld = false;
    LabelMap mapLabel;
    ChildLabelMap mapLabelChild;
};

/** Record of one model on a device. */
struct ZeltoModelParam : IReturnData
{
    MESSAGE_FIELDS(ZeltoModelParam)

    std::string deviceGuid;
    std::string MPID;
    std::string MPName;
    std::int32_t status = 0;
    std::vector<std::int32_t> engineList;
    std::vector<ZeltoDescription> descriptionList;
    std::string algorithmID;
    std::string name;
    std::string targetType;
    std::string descriptionUrl;
    std::string modelType;
    std::string analysisSourceType;
    std::string packageType;
    std::string version;
    std::int32_t enumType = 0;
    bool algSorting = false;
};

/** Record of a coordination model. */
struct ZeltoCoordinationModelParam : IReturnData
{
    MESSAGE_FIELDS(ZeltoCoordinationModelParam)

    std::string MPID;
    std::string MPName;
    std::string MPVersion;
    std::string PerformanceMPID;
    std::string SuperPrecisionMPID;
    std::int32_t ApplicationMode = -1;
};

/** The models of a device: model records and coordination model records. */
struct DeviceZeltoModelData : IReturnData
{
    MESSAGE_FIELDS(DeviceZeltoModelData)

    std::vector<ZeltoModelParam> ZeltoModelParamList;
    std::vector<ZeltoCoordinationModelParam> ZeltoCoordinationModelParamList;
};

/** The description of one model of one device. */
struct SingleZeltoDescription : ZeltoDescription
{
    MESSAGE_FIELDS(SingleZeltoDescription)

    std::string deviceGUID;
    std::string MPID;
    std::string CoordinationModelMPID;
    std::string algorithmID;
    std::string MPName;
};

/** Request that names a model. */
struct ModelIDReq : IInboundData
{
    MESSAGE(ModelIDReq, "modelIDReq")

    std::string modelID;
};

/** Request for the description of a model. */
struct ModelIDDescReq : IInboundData
{
    MESSAGE(ModelIDDescReq, "modelIDDescReq")

    std::string MPID;
    std::string modelID;
};

} // namespace protocol
