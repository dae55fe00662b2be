#pragma once

#include "protocol/framework/JSONStruct.h"

#include <Keel/Error.h>

#include <memory>
#include <rapidjson/document.h>

/** The text of an error code, such as "17-0". */
std::string ErrorCode2Str(const Keel::Error::ErrorCode& code);

/** The characters of a string value, and "" for every other value. */
const char* JsonStringOrEmpty(const rapidjson::Value& value);

namespace protocol
{

/** Reads an error code back; what can't be read gives 0-0 and a line in the log. */
Keel::Error::ErrorCode Str2ErrorCode(const std::string& text);

/** The envelope {"code", "msg", "data"} around the reply to a request. The data object is shared with the caller, who
 *  finds the parsed reply in it; there may be none. */
struct ReturnData
{
    explicit ReturnData(std::shared_ptr<IJSONStruct> data) : data(std::move(data)) {}

    /** False when the text is no JSON, or when it has a code that can't be read; the rest is taken over then. */
    bool Parse(const std::string& text);
    /** The envelope as text with line breaks; empty when there is no memory for it. */
    std::string ToJsonString() const;

    Keel::Error::ErrorCode code;
    std::string msg;
    std::shared_ptr<IJSONStruct> data;
};

/** A message that reads and writes RapidJSON values. */
struct IRJStruct
{
    virtual void parse(const rapidjson::Value& value) = 0;
    virtual rapidjson::Value& ToJson(rapidjson::Value& value,
                                     rapidjson::Document::AllocatorType& allocator) const = 0;

protected:
    ~IRJStruct() = default;
};

/** The same envelope for such messages. Its keys are read in their exact letter case only. */
struct RJReturnData
{
    explicit RJReturnData(std::shared_ptr<IRJStruct> data) : data(std::move(data)) {}

    bool parse(const std::string& text);
    /** The envelope as text without white space. */
    std::string ToJsonString() const;

    Keel::Error::ErrorCode code;
    std::string msg;
    std::shared_ptr<IRJStruct> data;
};

} // namespace protocol
