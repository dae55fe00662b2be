#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** How a device answered a request. It is read from the text of the answer, and written as text again. */
struct JsonResponseStatus : SerializationIgnoreItemFeatures
{
    explicit JsonResponseStatus(const std::string& text = {}) { Parse(text); }

    /** False, with the members left as they were, when the text is no JSON object. */
    bool Parse(const std::string& text);
    /** Text with line breaks; empty when there is no memory for it. */
    std::string ToJsonString() const;

    std::string requestURL;
    std::int32_t statusCode = 0;
    std::string statusString;
    std::string subStatusCode;
    std::int32_t errorCode = 0;
    std::string errorMsg;

private:
    void fields(Fields& f);
};

} // namespace protocol
