#include "Search.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void SearchRequest::fields(Fields& f)
{
    f("searchID", searchID)("searchResultPosition", searchResultPosition)("maxResults", maxResults);
}

void SearchResult::fields(Fields& f)
{
    f("searchID", searchID)("responseStatusStrg", responseStatusStrg);
    f("numOfMatches", numOfMatches)("totalMatches", totalMatches);
}

} // namespace protocol
