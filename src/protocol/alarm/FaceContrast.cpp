#include "FaceContrast.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ExtendInfo::fields(Fields& f) { f("tag", tag)("text", text); }

void IntelAlarmPeopleInfo::fields(Fields& f)
{
    f("Name", Name)("Sex", Sex)("Province", Province)("City", City)("CertType", CertType);
    f("CertNum", CertNum)("Birth", Birth)("Phone", Phone)("FDname", FDname)("FDID", FDID);
    f("FDThresh", FDThresh)("Prompt", Prompt)("ExtendInfoList", ExtendInfoList)("Pic", Pic);
}

void IntelAlarmFaceContrastInfo::fields(Fields& f)
{
    f("SnapFace", SnapFace)("SnapHuman", SnapHuman)("Similarity", Similarity);
    f("RecordDataIndex", RecordDataIndex)("Occurrences", Occurrences)("ContrastStatus", ContrastStatus);
    f("IntelAlarmPeopleInfo", IntelAlarmPeopleInfo)("ArmingType", ArmingType);
}

void IntelVCASmartAlarm::fields(Fields& f) { f("TargetType", TargetType)("bkPic", bkPic); }

} // namespace protocol
