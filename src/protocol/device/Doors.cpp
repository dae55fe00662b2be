#include "Doors.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/Validators.h"

namespace protocol
{

void DoorStatusReq::fields(Fields& f) { f("guidList", guidList); }

bool DoorStatusReq::Validate(std::string& error) const
{
    return CheckFieldExist(error, *this, "guidList") && CheckListNotEmpty(error, "guidList", guidList);
}

void DoorStatus::fields(Fields& f) { f("guid", guid)("status", status); }

void DoorStatusRsp::fields(Fields& f) { f("doorStatusList", doorStatusList); }

void DoorStatusRspData::fields(Fields& f) { f("doorStatusRsp", doorStatusRsp); }

void DoorModification::fields(Fields& f) { f("name", name)("location", location); }

bool DoorModification::Validate(std::string& error) const
{
    if (!CheckAnyFieldExist(error, *this)) return false;
    return !foundKeys.contains("name") || CheckFormat(error, "name", name, "^.{1,32}$");
}

void CardReaderModification::fields(Fields& f) { f("name", name); }

bool CardReaderModification::Validate(std::string& error) const
{
    return CheckFieldExist(error, *this, "name") && CheckNotEmpty(error, "name", name);
}

void AcsManualCaptureParam::fields(Fields& f)
{
    f("pictureSize", pictureSize)("pictureQuality", pictureQuality);
}

} // namespace protocol
