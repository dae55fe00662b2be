#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(SearchID, "searchID", RangeLeaf)
LEAF(SearchResultPosition, "searchResultPosition", RangeLeaf)
LEAF(StartTime, "startTime", RangeLeaf)
LEAF(BeginSerialNo, "beginSerialNo", RangeLeaf)
LEAF(EndSerialNo, "endSerialNo", RangeLeaf)
LEAF(EmployeeNoString, "employeeNoString", RangeLeaf)

/** What a device accepts for each filter of an event search. */
struct AcsEventCondCap : IInboundData
{
    MESSAGE(AcsEventCondCap, "AcsEventCond")

    SearchID searchID;
    SearchResultPosition searchResultPosition;
    MaxResults maxResults;
    StartTime startTime;
    EndTime endTime;
    CardNo cardNo;
    NameRange name;
    std::string picEnable;
    BeginSerialNo beginSerialNo;
    EndSerialNo endSerialNo;
    EmployeeNoString employeeNoString;
};

/** The event search of a device. */
struct AcsEvent : IInboundData
{
    MESSAGE(AcsEvent, "AcsEvent")

    AcsEventCondCap AcsEventCond;
};

/** What a device tells about its events. */
struct AcsEventData : IInboundData
{
    MESSAGE(AcsEventData, "AcsEventData")

    protocol::AcsEvent AcsEvent;
};

} // namespace protocol
