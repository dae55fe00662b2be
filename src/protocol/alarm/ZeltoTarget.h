#pragma once

#include "protocol/alarm/Picture.h"

namespace protocol
{

/** The detected object of a target. */
struct TargetObj : IInboundData
{
    MESSAGE(TargetObj, "TargetObj")

    std::string modelID;
    std::int32_t id = 0;
    std::int32_t type = 0;
    std::int32_t confidence = 0;
    std::int32_t valid = 0;
    std::int32_t visible = 0;
    std::int32_t reliable = 0;
    PictureRect rect;
    /** The outline. An object that comes without one gets a fixed one. */
    std::vector<AlarmRegionPoint> polygon;
};

/** An attribute classification (which attribute, which value, with what confidence). */
struct TargetClassify : IInboundData
{
    MESSAGE(TargetClassify, "TargetClassify")
    TargetClassify(std::int32_t type, std::int32_t value, std::int32_t confidence)
        : attrType(type), attrValue(value), attrConf(confidence)
    {
    }

    std::int32_t attrType = 0;
    std::int32_t attrValue = 0;
    std::int32_t attrConf = 0;
};

/** An OCR reading of the target. */
struct TargetOCRClassify : IInboundData
{
    MESSAGE(TargetOCRClassify, "TargetOCRClassify")
    explicit TargetOCRClassify(std::int32_t confidence) : OcrConf(confidence) {}

    std::string OcrResult;
    std::int32_t OcrConf = -1;
};

/** One custom name/value pair of a face match. */
struct TargetFaceCmpCustomInfo : IInboundData
{
    MESSAGE(TargetFaceCmpCustomInfo, "TargetFaceCmpCustomInfo")

    std::string CustomName;
    std::string CustomValue;
};

/** One match of a face comparison: its similarity, the face library and the matched name, with custom
 *  name/value pairs. */
struct TargetFaceCmpInfo : IInboundData
{
    MESSAGE(TargetFaceCmpInfo, "TargetFaceCmpInfo")

    std::int32_t Similarity = 0;
    std::string LibName;
    std::string Name;
    std::vector<TargetFaceCmpCustomInfo> FaceCmpCustomInfo;
};

/** The comparison of the target's face against face libraries. */
struct TargetFaceCmp : IInboundData
{
    MESSAGE(TargetFaceCmp, "TargetFaceCmp")

    std::int32_t Enable = -1;
    std::int32_t State = -1;
    std::vector<TargetFaceCmpInfo> FaceCmpInfo;
};

/** The face attributes of the target. */
struct AIFaceAttribute : IInboundData
{
    MESSAGE(AIFaceAttribute, "AIFaceAttribute")

    std::int32_t Enable = -1;
    std::int32_t Glass = -1;
    std::int32_t Mask = -1;
    std::int32_t Hat = -1;
    std::int32_t Gender = -1;
    std::int32_t FaceExpression = -1;
    std::int32_t AgeStage = -1;
};

/** What one analysis model found out about a target. */
struct TargetProp : IInboundData
{
    MESSAGE(TargetProp, "TargetProp")

    std::string modelID;
    TargetClassify classify;
    TargetOCRClassify ocrclassify;
    TargetFaceCmp faceCmp;
    AIFaceAttribute faceAttr;
};

/** One target of an open-platform analysis: the detected object and the properties that the models attached
 *  to it. */
struct ZeltoTarget : IInboundData
{
    MESSAGE(ZeltoTarget, "ZeltoTarget")

    TargetObj obj;
    std::vector<TargetProp> properties;
};

} // namespace protocol
