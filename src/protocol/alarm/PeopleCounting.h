#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** What each row of counts ends with. */
struct PeopleCounters
{
    std::int32_t accuratePeopleNumber = 0;
    std::int32_t duplicatePeopleNumber = 0;
    std::int32_t filteredOutPeopleNumber = 0;

protected:
    void counters(Fields& f);
};

/** One row of "DirectionCountingList". */
struct DirectionCount : IInboundData, PeopleCounters
{
    MESSAGE(DirectionCount, "DirectionCountingList")

    std::string directionValue;
    std::int32_t originalPeopleNumber = 0;
};

/** One row of "GenderCountingList". */
struct GenderCount : IInboundData, PeopleCounters
{
    MESSAGE(GenderCount, "GenderCountingList")

    std::string genderValue;
    std::string directionValue;
};

/** One row of "AgeGroupCountingList". */
struct AgeGroupCount : IInboundData, PeopleCounters
{
    MESSAGE(AgeGroupCount, "AgeGroupCountingList")

    std::string ageGroupValue;
    std::string directionValue;
};

/** One row of "GenderAgeGroupCountingList". */
struct GenderAgeGroupCount : IInboundData, PeopleCounters
{
    MESSAGE(GenderAgeGroupCount, "GenderAgeGroupCountingList")

    std::string genderValue;
    std::string ageGroupValue;
    std::string directionValue;
};

/** The counts of one camera group. */
struct CameraGroupPeopleCount : IInboundData
{
    MESSAGE(CameraGroupPeopleCount, "CameraGroupPeopleCounting")

    std::string groupID;
    std::string channelGUID;
    std::int32_t channelNo = 0;
    std::vector<DirectionCount> DirectionCountingList;
    std::vector<GenderCount> GenderCountingList;
    std::vector<AgeGroupCount> AgeGroupCountingList;
    std::vector<GenderAgeGroupCount> GenderAgeGroupCountingList;
};

} // namespace protocol
