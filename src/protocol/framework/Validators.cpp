#include "Validators.h"

#include <Keel/StringUtil.h>

#include <regex>

namespace protocol
{

namespace
{

using Keel::StringUtil::FormatString;

/** Empties the text, or fills it with what the failed check says. */
bool result(std::string& error, bool holds, const std::string& message)
{
    error = holds ? std::string() : message;
    return holds;
}

std::string emptyMessage(const std::string& field)
{
    return FormatString("%s can't be empty!", field.c_str());
}

std::string unknownMessage(const std::string& field)
{
    return FormatString("Unknown %s value.", field.c_str());
}

} // namespace

bool CheckNotEmpty(std::string& error, const std::string& field, const std::string& value)
{
    return result(error, !value.empty(), emptyMessage(field));
}

bool CheckFieldExist(std::string& error, const IJSONStruct& message, const std::string& key, bool report)
{
    const std::string text = report ? FormatString("%s field not exist!", key.c_str()) : std::string();
    return result(error, message.foundKeys.contains(key), text);
}

bool CheckFieldsExist(std::string& error, const IJSONStruct& message, const std::vector<std::string>& keys)
{
    error.clear();
    return std::all_of(keys.begin(), keys.end(),
                       [&](const std::string& key) { return CheckFieldExist(error, message, key); });
}

bool CheckAnyFieldExist(std::string& error, const IJSONStruct& message)
{
    return result(error, !message.foundKeys.empty(), "no field exist!");
}

bool CheckFormat(std::string& error, const std::string& field, const std::string& value,
                 const std::string& pattern)
{
    // The standard library's matcher calls itself for every character, so a long value could exhaust the stack.
    constexpr std::size_t longest = 1024;

    if (!CheckNotEmpty(error, field, value)) return false;
    const std::regex expression(pattern);
    const std::string local = Keel::UTF8ToLocal(value);
    const bool matches = local.size() <= longest && std::regex_match(local, expression);
    return result(error, matches, FormatString("%s not match format!", field.c_str()));
}

bool CheckInvalidChar(std::string& error, const std::string& field, const std::string& value)
{
    if (Keel::StringUtil::StringEraseInvalidChar(value) == value) return true;
    error = FormatString("%s contain invalid char [/:*?“<>|].", field.c_str());
    return false;
}

bool CheckName(std::string& error, const std::string& field, const std::string& value)
{
    constexpr int longest = 32;
    if (!CheckNotEmpty(error, field, value) || !CheckInvalidChar(error, field, value)) return false;
    return result(error, Keel::UTF8ToLocal(value).size() <= longest,
                  FormatString("%s length is greater than %d.", field.c_str(), longest));
}

bool CheckValueInSet(std::string& error, const std::string& field, int value, const std::set<int>& allowed)
{
    return result(error, allowed.contains(value), unknownMessage(field));
}

bool CheckValueInSet(std::string& error, const std::string& field, const std::string& value,
                     const std::set<std::string>& allowed)
{
    return result(error, allowed.contains(value), unknownMessage(field));
}

bool CheckListNotEmpty(std::string& error, const std::string& field, const std::vector<std::string>& list)
{
    return result(error, !list.empty(), emptyMessage(field));
}

bool CheckListNotEmpty(std::string& error, const std::string& field, const std::vector<int>& list)
{
    return result(error, !list.empty(), emptyMessage(field));
}

bool CheckRange(std::string& error, const std::string& field, int value, int min, int max)
{
    if (value >= min && value <= max) return true;
    error = value < min ? FormatString("%s is lesser than %d.", field.c_str(), min)
                        : FormatString("%s is greater than %d.", field.c_str(), max);
    return false;
}

bool CheckRange(std::string& error, const std::string& field, signed char value, signed char min,
                signed char max)
{
    return CheckRange(error, field, int{value}, int{min}, int{max});
}

} // namespace protocol
