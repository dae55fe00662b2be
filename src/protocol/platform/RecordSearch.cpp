#include "RecordSearch.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void TimeSpan::fields(Fields& f)
{
    f("StartTime", StartTime)("EndTime", EndTime)("LaneNumber", LaneNumber)("CarType", CarType);
    f("IllegalType", IllegalType);
}

void SearchRecPicFileParam::fields(Fields& f)
{
    f("SearchID", SearchID)("TrackIDList", TrackIDList)("TimeSpanList", TimeSpanList);
    f("ContentTypeList", ContentTypeList)("UploadState", UploadState)("LockState", LockState);
    f("MaxResults", MaxResults)("searchResultPosition", searchResultPosition)("Metadata", Metadata);
}

void CMSearchProfile::fields(Fields& f)
{
    f("searchProfile", searchProfile)("textSearch", textSearch);
    f("maxSearchTimespans", maxSearchTimespans, IntOrText)("maxSearchTracks", maxSearchTracks, IntOrText);
    f("maxSearchSources", maxSearchSources, IntOrText)("maxSearchMetadatas", maxSearchMetadatas, IntOrText);
    f("maxSearchMatchResults", maxSearchMatchResults, IntOrText);
    f("maxSearchTimeout", maxSearchTimeout, IntOrText);
    f("maxConcurrentSearches", maxConcurrentSearches, IntOrText);
}

void MediaSegmentDescriptor::fields(Fields& f)
{
    f("contenType", contenType)("codecType", codecType)("rateType", rateType)("playbackURI", playbackURI);
    f("name", name)("size", size, IntOrText);
}

void MetadataMatches::fields(Fields& f) { f("metadataDescriptor", metadataDescriptor); }

void SearchMatchItem::fields(Fields& f)
{
    f("sourceID", sourceID)("trackID", trackID, IntOrText)("timeSpan", timeSpan);
    f("mediaSegmentDescriptor", mediaSegmentDescriptor)("metadataMatches", metadataMatches);
}

void CMSearchResult::fields(Fields& f)
{
    f("searchID", searchID)("responseStatus", responseStatus)("responseStatusStrg", responseStatusStrg);
    f("numOfMatches", numOfMatches, IntOrText)("matchList", matchList);
}

} // namespace protocol
