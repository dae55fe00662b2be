#include "ZeltoTarget.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void TargetObj::fields(Fields& f)
{
    f("id", id)("modelID", modelID)("type", type)("confidence", confidence)("valid", valid);
    f("visible", visible)("reliable", reliable)("rect", rect);
    const bool outlined = !f.reading() || f.has("polygon");
    f("polygon", polygon);
    if (!outlined) {
        polygon = {{0.44636, 0.58317}, {0.97171, 0.085769}, {0.970812, 0.918384}, {0.445462, 0.915785}};
    }
}

void TargetClassify::fields(Fields& f)
{
    f("attrType", attrType)("attrValue", attrValue)("attrConf", attrConf);
}

void TargetOCRClassify::fields(Fields& f) { f("OcrResult", OcrResult)("OcrConf", OcrConf); }

void TargetFaceCmpCustomInfo::fields(Fields& f) { f("CustomName", CustomName)("CustomValue", CustomValue); }

void TargetFaceCmpInfo::fields(Fields& f)
{
    f("Similarity", Similarity)("LibName", LibName)("Name", Name);
    f("FaceCmpCustomInfo", FaceCmpCustomInfo, Append);
}

void TargetFaceCmp::fields(Fields& f)
{
    f("Enable", Enable)("State", State)("FaceCmpInfo", FaceCmpInfo, Append);
}

void AIFaceAttribute::fields(Fields& f)
{
    f("Enable", Enable)("Glass", Glass)("Mask", Mask)("Hat", Hat)("Gender", Gender);
    f("FaceExpression", FaceExpression)("AgeStage", AgeStage);
}

void TargetProp::fields(Fields& f)
{
    f("modelID", modelID)("classify", classify)("ocrclassify", ocrclassify)("faceCmp", faceCmp);
    f("faceAttr", faceAttr);
}

void ZeltoTarget::fields(Fields& f) { f("obj", obj)("properties", properties); }

} // namespace protocol
