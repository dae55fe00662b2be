#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** A time span of a search, and the vehicles looked for in it. */
struct TimeSpan : IInboundData
{
    MESSAGE(TimeSpan, "TimeSpan")

    std::string StartTime;
    std::string EndTime;
    std::int32_t LaneNumber = 0;
    std::string CarType;
    std::string IllegalType;
};

/** A search for recorded files and pictures. */
struct SearchRecPicFileParam : IInboundData
{
    MESSAGE(SearchRecPicFileParam, "SearchRecPicFileParam")

    std::string SearchID;
    std::vector<std::int32_t> TrackIDList;
    std::vector<TimeSpan> TimeSpanList;
    std::vector<std::string> ContentTypeList;
    std::string UploadState;
    std::string LockState;
    std::int32_t MaxResults = 8;
    std::int32_t searchResultPosition = 0;
    std::string Metadata;
};

/** What a search may ask for at once. */
struct CMSearchProfile : IInboundData
{
    MESSAGE(CMSearchProfile, "CMSearchProfile")

    std::string searchProfile;
    std::string textSearch;
    std::int32_t maxSearchTimespans = 1;
    std::int32_t maxSearchTracks = 1;
    std::int32_t maxSearchSources = 1;
    std::int32_t maxSearchMetadatas = 1;
    std::int32_t maxSearchMatchResults = 1;
    std::int32_t maxSearchTimeout = 5000;
    std::int32_t maxConcurrentSearches = 1;
};

/** The recording that a search found. */
struct MediaSegmentDescriptor : IInboundData
{
    MESSAGE(MediaSegmentDescriptor, "mediaSegmentDescriptor")

    std::string contenType;
    std::string codecType;
    std::string rateType;
    std::string playbackURI;
    std::string name;
    std::int32_t size = 0;
};

/** The metadata that a search found. */
struct MetadataMatches : IInboundData
{
    MESSAGE(MetadataMatches, "metadataMatches")

    std::string metadataDescriptor;
};

/** One match of a search. */
struct SearchMatchItem : IInboundData
{
    MESSAGE(SearchMatchItem, "searchMatchItem")

    std::string sourceID;
    std::int32_t trackID = 0;
    TimeSpan timeSpan;
    MediaSegmentDescriptor mediaSegmentDescriptor;
    MetadataMatches metadataMatches;
};

/** What a search found. */
struct CMSearchResult : IInboundData
{
    MESSAGE(CMSearchResult, "CMSearchResult")

    std::string searchID;
    std::string responseStatus;
    std::string responseStatusStrg;
    std::int32_t numOfMatches = 0;
    std::vector<SearchMatchItem> matchList;
};

} // namespace protocol
