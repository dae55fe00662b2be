#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Asks for one page of what a search finds. */
struct SearchRequest : IInboundData
{
    std::string searchID;
    std::int32_t searchResultPosition = 0;
    std::int32_t maxResults = 0;

protected:
    void fields(Fields& f) override;
};

/** One page of what a search found; the records that derive from it hold the list. */
struct SearchResult : IInboundData
{
    std::string searchID;
    std::string responseStatusStrg;
    std::int32_t numOfMatches = 0;
    std::int32_t totalMatches = 0;

protected:
    void fields(Fields& f) override;
};

} // namespace protocol
