#include "ReturnData.h"

#include "protocol/framework/JsonTree.h"
#include "protocol/framework/ParsedJson.h"
#include "protocol/framework/TextHelpers.h"
#include "protocol/framework/Values.h"

#include <Keel/Log.h>
#include <Keel/StringUtil.h>

#include <optional>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>
#include <sstream>

using Keel::Error::ErrorCode;
using Keel::StringUtil::FormatString;

std::string ErrorCode2Str(const ErrorCode& code)
{
    return IntToString(code.first) + "-" + IntToString(code.second);
}

const char* JsonStringOrEmpty(const rapidjson::Value& value)
{
    return value.IsString() ? value.GetString() : "";
}

namespace protocol
{

namespace
{

/** Two whole numbers with a hyphen between them; either may have a sign of its own. */
std::optional<ErrorCode> readErrorCode(const std::string& text)
{
    ErrorCode code;
    char hyphen = 0;
    std::istringstream stream(text);
    if (stream >> code.first >> hyphen >> code.second && hyphen == '-' && (stream >> std::ws).eof())
        return code;
    KEEL_LOG(Error, FormatString("Invalid return code. code: [%.64s].", text.c_str()));
    return std::nullopt;
}

bool readErrorCode(const std::string& text, ErrorCode& code)
{
    const std::optional<ErrorCode> read = readErrorCode(text);
    code = read.value_or(ErrorCode());
    return read.has_value();
}

} // namespace

ErrorCode Str2ErrorCode(const std::string& text) { return readErrorCode(text).value_or(ErrorCode()); }

bool ReturnData::Parse(const std::string& text)
{
    if (text.empty()) return false;
    const ParsedJson json(text);
    if (!json.root()) {
        // The text itself may hold passwords and keys.
        const char* reason = json.end() < text.size() ? "unexpected character" : "the text ends early";
        KEEL_LOG(Error, FormatString("A reply of %zu bytes is no JSON: %s at byte %zu.", text.size(), reason,
                                     json.end()));
        return false;
    }
    bool readable = true;
    if (const cJSON* item = cJSON_GetObjectItem(json.root(), "code"))
        readable = readErrorCode(textOf(*item), code);
    if (const cJSON* item = cJSON_GetObjectItem(json.root(), "msg")) msg = textOf(*item);
    if (const cJSON* item = cJSON_GetObjectItem(json.root(), "data"); item && data) data->Parse(item);
    return readable;
}

std::string ReturnData::ToJsonString() const
{
    const JsonTree root(cJSON_CreateObject());
    if (!root) return {};
    cJSON_AddStringToObject(root.get(), "code", ErrorCode2Str(code).c_str());
    cJSON_AddStringToObject(root.get(), "msg", msg.c_str());
    if (data) cJSON_AddItemToObject(root.get(), "data", data->Build());
    return JsonText(root.get());
}

bool RJReturnData::parse(const std::string& text)
{
    if (text.empty()) return false;
    rapidjson::Document root;
    // The recursive parser would exhaust the stack on deep nesting.
    root.Parse<rapidjson::kParseIterativeFlag>(text.c_str());
    if (root.HasParseError()) {
        KEEL_LOG(Error, FormatString("Parsing JSON fails.[ParseErrorCode=%d,ErrorOffset=%zu,length=%zu]",
                                     root.GetParseError(), root.GetErrorOffset(), text.size()));
        return false;
    }
    if (!root.IsObject()) return true;
    bool readable = true;
    const auto end = root.MemberEnd();
    if (const auto item = root.FindMember("code"); item != end)
        readable = readErrorCode(JsonStringOrEmpty(item->value), code);
    if (const auto item = root.FindMember("msg"); item != end) msg = JsonStringOrEmpty(item->value);
    if (const auto item = root.FindMember("data"); item != end && item->value.IsObject() && data)
        data->parse(item->value);
    return readable;
}

std::string RJReturnData::ToJsonString() const
{
    rapidjson::Document root(rapidjson::kObjectType);
    auto& allocator = root.GetAllocator();
    const std::string codeText = ErrorCode2Str(code);
    root.AddMember("code", rapidjson::Value(codeText.c_str(), allocator), allocator);
    root.AddMember("msg", rapidjson::Value(msg.c_str(), allocator), allocator);
    if (data) {
        rapidjson::Value value;
        data->ToJson(value, allocator);
        root.AddMember("data", value, allocator);
    }
    rapidjson::StringBuffer buffer;
    rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
    root.Accept(writer);
    return buffer.GetString();
}

} // namespace protocol
