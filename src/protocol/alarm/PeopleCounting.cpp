#include "PeopleCounting.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void PeopleCounters::counters(Fields& f)
{
    f("accuratePeopleNumber", accuratePeopleNumber)("duplicatePeopleNumber", duplicatePeopleNumber);
    f("filteredOutPeopleNumber", filteredOutPeopleNumber);
}

void DirectionCount::fields(Fields& f)
{
    f("directionValue", directionValue)("originalPeopleNumber", originalPeopleNumber);
    counters(f);
}

void GenderCount::fields(Fields& f)
{
    f("genderValue", genderValue)("directionValue", directionValue);
    counters(f);
}

void AgeGroupCount::fields(Fields& f)
{
    f("ageGroupValue", ageGroupValue)("directionValue", directionValue);
    counters(f);
}

void GenderAgeGroupCount::fields(Fields& f)
{
    f("genderValue", genderValue)("ageGroupValue", ageGroupValue)("directionValue", directionValue);
    counters(f);
}

void CameraGroupPeopleCount::fields(Fields& f)
{
    f("groupID", groupID)("channelGUID", channelGUID)("channelNo", channelNo);
    f("DirectionCountingList", DirectionCountingList)("GenderCountingList", GenderCountingList);
    f("AgeGroupCountingList", AgeGroupCountingList);
    f("GenderAgeGroupCountingList", GenderAgeGroupCountingList);
}

} // namespace protocol
