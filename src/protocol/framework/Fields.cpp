#include "Fields.h"

#include "TextHelpers.h"
#include "Values.h"

#include <algorithm>
#include <clocale>
#include <cstring>
#include <strings.h>

namespace protocol
{

namespace
{

/** Without regard to letter case, and to the user's language: in Turkish, "I" and "i" are two letters. */
bool sameKey(const char* name, const char* key)
{
    if (!name || ((name[0] ^ key[0]) & ~0x20)) return false;
    static const locale_t plain = newlocale(LC_CTYPE_MASK, "C", nullptr);
    return std::strcmp(name, key) == 0 || strcasecmp_l(name, key, plain) == 0;
}

cJSON* createText(const std::string& text) { return cJSON_CreateString(text.c_str()); }

double doubleOf(const cJSON& item) { return item.valuedouble; }
float floatOf(const cJSON& item) { return static_cast<float>(item.valuedouble); }
bool flagOf(const cJSON& item) { return integerOf(item) == 1; }

/** Sets the flag from "true", true or 1, clears it from "false" or false, and leaves it alone otherwise. */
void readFlag(const cJSON& item, bool& flag)
{
    const char* text = textOf(item);
    if (flagOf(item) || !std::strcmp(text, "true")) flag = true;
    if (cJSON_IsFalse(&item) || !std::strcmp(text, "false")) flag = false;
}

} // namespace

Fields::Fields(const cJSON& object, FoundKeys& found)
    : found(&found), firstReading(found.empty()), next(object.child)
{
    if (firstReading) found.keys.reserve(cJSON_GetArraySize(&object));
}

Fields::Fields(cJSON& object, const SerializationIgnoreItemFeatures& ignore)
    : target(&object), ignore(&ignore)
{
}

const cJSON* Fields::find(const char* key)
{
    for (auto item = passedOver.begin(); item != passedOver.end(); ++item) {
        if (!sameKey((*item)->string, key)) continue;
        const cJSON* match = *item;
        passedOver.erase(item);
        return match;
    }
    for (const cJSON* item = next; item; item = item->next) {
        if (!sameKey(item->string, key)) continue;
        for (; next != item; next = next->next) passedOver.push_back(next);
        next = item->next;
        return item;
    }
    return nullptr;
}

bool Fields::has(const char* key) const
{
    const auto matches = [key](const cJSON* item) { return sameKey(item->string, key); };
    const cJSON* item = next;
    while (item && !matches(item)) item = item->next;
    return item || std::any_of(passedOver.begin(), passedOver.end(), matches);
}

const cJSON* Fields::read(const char* key, const Word& word)
{
    const cJSON* item = find(key);
    if (!item && word.alsoReadAs) item = find(word.alsoReadAs);
    if (item && !word.has(Word::NotRecorded)) {
        // A pass meets each key once, so only a message that is read again can know it already.
        if (const char* name = word.recordedAs ? word.recordedAs : key; firstReading)
            found->keys.push_back(name);
        else
            found->add(name);
    }
    return item;
}

bool Fields::skipped(const char* key, const Word& word, bool empty) const
{
    if (word.has(Word::NeverWritten) || (empty && word.has(Word::LeftOutWhenEmpty))) return true;
    return ignore->IsIgnored(word.writtenAs ? word.writtenAs : key);
}

void Fields::write(const char* key, cJSON* item, const Word& word)
{
    // The key is a literal of the field list and outlives the tree, so it is not copied.
    if (skipped(key, word, false) ||
        !cJSON_AddItemToObjectCS(target, word.writtenAs ? word.writtenAs : key, item))
        cJSON_Delete(item);
}

void Fields::addElement(cJSON* array, cJSON* item)
{
    if (!cJSON_AddItemToObjectCS(array, "", item)) cJSON_Delete(item);
}

cJSON* Fields::beginArray(const char* key, const Word& word, bool empty) const
{
    return skipped(key, word, empty) ? nullptr : cJSON_CreateArray();
}

void Fields::endArray(const char* key, const Word& word, cJSON* array) { write(key, array, word); }

template <class Number>
Fields& Fields::number(const char* key, Number& value, const Word& word, Number (*convert)(const cJSON&))
{
    if (!reading()) {
        if (!skipped(key, word, value == Number{}))
            write(key, cJSON_CreateNumber(static_cast<double>(value)), word);
    } else if (const cJSON* item = read(key, word)) {
        const bool text = word.has(Word::NumberMayBeText) && cJSON_IsString(item);
        value = text ? clampTo<Number>(std::strtoll(textOf(*item), nullptr, 10)) : convert(*item);
    }
    return *this;
}

Fields& Fields::operator()(const char* key, std::int32_t& value, const Word& word)
{
    return number(key, value, word, integerOf);
}

Fields& Fields::operator()(const char* key, std::uint32_t& value, const Word& word)
{
    return number(key, value, word, unsignedOf);
}

Fields& Fields::operator()(const char* key, std::int64_t& value, const Word& word)
{
    return number(key, value, word, longOf);
}

Fields& Fields::operator()(const char* key, float& value, const Word& word)
{
    return number(key, value, word, floatOf);
}

Fields& Fields::operator()(const char* key, double& value, const Word& word)
{
    return number(key, value, word, doubleOf);
}

Fields& Fields::operator()(const char* key, bool& value, const Word& word)
{
    if (!reading()) {
        if (skipped(key, word, !value)) return *this;
        const bool asText = value && word.has(Word::FlagWrittenAsText);
        write(key, asText ? cJSON_CreateString("true") : cJSON_CreateBool(value), word);
    } else if (const cJSON* item = read(key, word)) {
        if (word.has(Word::FlagFromText))
            readFlag(*item, value);
        else
            value = flagOf(*item);
    }
    return *this;
}

Fields& Fields::operator()(const char* key, std::string& value, const Word& word)
{
    if (!reading()) {
        if (!skipped(key, word, value.empty())) write(key, cJSON_CreateString(value.c_str()), word);
    } else if (const cJSON* item = read(key, word)) {
        if (word.has(Word::TextMayBeNumber) && !cJSON_IsString(item))
            value = std::to_string(word.has(Word::NumberIs32Bit) ? integerOf(*item) : longOf(*item));
        else
            value = textOf(*item);
    }
    return *this;
}

Fields& Fields::operator()(const char* key, IJSONStruct& value, const Word& word)
{
    if (!reading()) {
        if (!skipped(key, word, false)) write(key, value.Build(), word);
    } else if (const cJSON* item = read(key, word)) {
        value.Parse(item);
    }
    return *this;
}

template <class List, class Convert, class Create>
Fields& Fields::values(const char* key, List& list, const Word& word, Convert convert, Create create)
{
    if (reading()) {
        if (!word.has(Word::KeepElements)) list.clear();
        const cJSON* item = read(key, word);
        for (const cJSON* child = item ? item->child : nullptr; child; child = child->next)
            list.emplace_back(convert(*child));
    } else if (cJSON* array = beginArray(key, word, list.empty())) {
        for (const auto& element : list) addElement(array, create(element));
        endArray(key, word, array);
    }
    return *this;
}

Fields& Fields::operator()(const char* key, std::vector<std::int32_t>& list, const Word& word)
{
    return values(key, list, word, integerOf, cJSON_CreateNumber);
}

Fields& Fields::operator()(const char* key, std::vector<bool>& list, const Word& word)
{
    return values(key, list, word, flagOf, cJSON_CreateBool);
}

Fields& Fields::operator()(const char* key, std::vector<std::string>& list, const Word& word)
{
    return values(key, list, word, textOf, createText);
}

Fields& Fields::operator()(const char* key, std::list<std::string>& list, const Word& word)
{
    return values(key, list, word, textOf, createText);
}

void AddItemUnlessIgnored(const SerializationIgnoreItemFeatures& ignore, cJSON* parent, const char* key,
                          cJSON* item)
{
    if (ignore.IsIgnored(key) || !cJSON_AddItemToObject(parent, key, item)) cJSON_Delete(item);
}

void AddBoolUnlessIgnored(const SerializationIgnoreItemFeatures& ignore, cJSON* parent, const char* key,
                          bool value)
{
    if (!ignore.IsIgnored(key)) AddItemUnlessIgnored(ignore, parent, key, cJSON_CreateBool(value));
}

void AddNumberUnlessIgnored(const SerializationIgnoreItemFeatures& ignore, cJSON* parent, const char* key,
                            double value)
{
    if (!ignore.IsIgnored(key)) AddItemUnlessIgnored(ignore, parent, key, cJSON_CreateNumber(value));
}

void AddStringUnlessIgnored(const SerializationIgnoreItemFeatures& ignore, cJSON* parent, const char* key,
                            const char* value)
{
    if (!ignore.IsIgnored(key)) AddItemUnlessIgnored(ignore, parent, key, cJSON_CreateString(value));
}

} // namespace protocol
