#include "PeopleCounting.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void DirectionCount::fields(Fields& f)
{
    f("directionValue", directionValue)("originalPeopleNumber", originalPeopleNumber);
    f("accuratePeopleNumber", accuratePeopleNumber)("duplicatePeopleNumber", duplicatePeopleNumber);
    f("filteredOutPeopleNumber", filteredOutPeopleNumber);
}

void GenderCount::fields(Fields& f)
{
    f("genderValue", genderValue)("directionValue", directionValue);
    f("accuratePeopleNumber", accuratePeopleNumber)("duplicatePeopleNumber", duplicatePeopleNumber);
    f("filteredOutPeopleNumber", filteredOutPeopleNumber);
}

void AgeGroupCount::fields(Fields& f)
{
    f("ageGroupValue", ageGroupValue)("directionValue", directionValue);
    f("accuratePeopleNumber", accuratePeopleNumber)("duplicatePeopleNumber", duplicatePeopleNumber);
    f("filteredOutPeopleNumber", filteredOutPeopleNumber);
}

void GenderAgeGroupCount::fields(Fields& f)
{
    f("genderValue", genderValue)("ageGroupValue", ageGroupValue)("directionValue", directionValue);
    f("accuratePeopleNumber", accuratePeopleNumber)("duplicatePeopleNumber", duplicatePeopleNumber);
    f("filteredOutPeopleNumber", filteredOutPeopleNumber);
}

void CameraGroupPeopleCount::fields(Fields& f)
{
    f("groupID", groupID)("channelGUID", channelGUID)("channelNo", channelNo);
    f("DirectionCountingList", DirectionCountingList)("GenderCountingList", GenderCountingList);
    f("AgeGroupCountingList", AgeGroupCountingList);
    f("GenderAgeGroupCountingList", GenderAgeGroupCountingList);
}

} // namespace protocol
