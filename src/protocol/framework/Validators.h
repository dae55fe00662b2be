#pragma once

#include "JSONStruct.h"

#include <set>

/** The checks that a request makes in its Validate. Each tests one thing and, when it fails, tells so in the error
 *  text. Those marked "keeps" leave the text alone when they succeed; the others empty it first. */
namespace protocol
{

bool CheckNotEmpty(std::string& error, const std::string& field, const std::string& value);

bool CheckFieldExist(std::string& error, const IJSONStruct& message, const std::string& key,
                     bool report = true);
bool CheckFieldsExist(std::string& error, const IJSONStruct& message, const std::vector<std::string>& keys);
bool CheckAnyFieldExist(std::string& error, const IJSONStruct& message);

/** The whole value, in the local code page, matches the regular expression. */
bool CheckFormat(std::string& error, const std::string& field, const std::string& value,
                 const std::string& pattern);
/** No character that file names can't hold. Keeps. */
bool CheckInvalidChar(std::string& error, const std::string& field, const std::string& value);
/** Not empty, fit for a file name, and at most 32 bytes in the local code page. */
bool CheckName(std::string& error, const std::string& field, const std::string& value);

bool CheckValueInSet(std::string& error, const std::string& field, int value, const std::set<int>& allowed);
bool CheckValueInSet(std::string& error, const std::string& field, const std::string& value,
                     const std::set<std::string>& allowed);

bool CheckListNotEmpty(std::string& error, const std::string& field, const std::vector<std::string>& list);
bool CheckListNotEmpty(std::string& error, const std::string& field, const std::vector<int>& list);

/** What commands to resources have in common: one of the words in "cmd", and a list of what it is meant for. */
template <class Element>
bool CheckCommand(std::string& error, const IJSONStruct& message, const std::string& cmd,
                  const std::set<std::string>& words, const std::string& listKey,
                  const std::vector<Element>& list)
{
    return CheckFieldExist(error, message, "cmd") && CheckNotEmpty(error, "cmd", cmd) &&
           CheckValueInSet(error, "cmd", cmd, words) && CheckFieldExist(error, message, listKey) &&
           CheckListNotEmpty(error, listKey, list);
}

/** Keeps. */
bool CheckRange(std::string& error, const std::string& field, int value, int min, int max);
bool CheckRange(std::string& error, const std::string& field, signed char value, signed char min,
                signed char max);

} // namespace protocol
