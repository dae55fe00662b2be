#pragma once

#include "JSONStruct.h"

#include <cjson/cJSON.h>

#include <concepts>
#include <list>

namespace protocol
{

/** How a field departs from the rule of its type. Words combine with |. */
struct Word
{
    enum Flag : unsigned
    {
        None = 0,
        KeepElements = 1 << 0,
        NeverWritten = 1 << 1,
        LeftOutWhenEmpty = 1 << 2,
        NotRecorded = 1 << 3,
        NumberMayBeText = 1 << 4,
        TextMayBeNumber = 1 << 5,
        FlagFromText = 1 << 6,
        FlagWrittenAsText = 1 << 7,
        NumberIs32Bit = 1 << 8
    };

    unsigned flags = None;
    const char* recordedAs = nullptr;
    const char* writtenAs = nullptr;
    const char* alsoReadAs = nullptr;

    constexpr bool has(Flag flag) const { return flags & flag; }
    constexpr Word operator|(const Word& other) const
    {
        return {flags | other.flags, recordedAs ? recordedAs : other.recordedAs,
                writtenAs ? writtenAs : other.writtenAs, alsoReadAs ? alsoReadAs : other.alsoReadAs};
    }
};

inline constexpr Word Regular{};
/** The list keeps its elements when it is read again. */
inline constexpr Word Append{Word::KeepElements};
/** Read, but never written. */
inline constexpr Word ReadOnly{Word::NeverWritten};
/** Left out of the output when it is empty or 0. */
inline constexpr Word OmitEmpty{Word::LeftOutWhenEmpty};
/** Not entered in the set of found keys. */
inline constexpr Word Unrecorded{Word::NotRecorded};
/** A number that may arrive as text. */
inline constexpr Word IntOrText{Word::NumberMayBeText};
/** A text that may arrive as a number. */
inline constexpr Word TextOrInt{Word::TextMayBeNumber};
/** The same for a number that is held to 32 bits. */
inline constexpr Word TextOrInt32{Word::TextMayBeNumber | Word::NumberIs32Bit};
/** A bool that arrives as "true" or "false"; any other value leaves it alone. Written as a JSON bool. */
inline constexpr Word TextFlag{Word::FlagFromText};
/** The same, written as the text "true" when set and as a JSON false when not. */
inline constexpr Word TextFlagAsText{Word::FlagFromText | Word::FlagWrittenAsText};
/** Entered in the set of found keys under another spelling. */
constexpr Word RecordedAs(const char* key) { return {.recordedAs = key}; }
/** Written under another key, which is also accepted on reading when the first one is absent. */
constexpr Word BuildAs(const char* key) { return {.writtenAs = key, .alsoReadAs = key}; }
/** Read from another key when its own is absent. */
constexpr Word OrReadAs(const char* key) { return {.alsoReadAs = key}; }

template <class T>
concept Message = std::derived_from<T, IJSONStruct>;

template <class T>
concept MessageList = Message<typename T::value_type> && requires(T list)
{
    list.emplace_back();
};

/** Adds what the children of an item hold: the elements of an array, or the members of an object. */
template <MessageList List>
void parseElements(const cJSON* item, List& list)
{
    // A list that is added to grows by itself: with room for just the new elements, each reading would move all.
    if constexpr (requires { list.reserve(0); })
        if (list.empty()) list.reserve(cJSON_GetArraySize(item));
    for (const cJSON* child = item ? item->child : nullptr; child; child = child->next)
        list.emplace_back().Parse(child);
}

/** One pass over the fields of a message, either reading them from a JSON object or writing them into one.
 *
 *  Reading walks the object once: a key is expected behind the one before it, and what was skipped on the way stays
 *  at hand for the keys that come out of order. Keys are compared without regard to letter case, and the first match
 *  in the document counts. Each key can be read once in a pass. */
class Fields
{
public:
    /** Reads from the object into the message whose found keys are given. */
    Fields(const cJSON& object, FoundKeys& found);
    /** Writes into the object what the ignore settings let through. */
    Fields(cJSON& object, const SerializationIgnoreItemFeatures& ignore);

    Fields& operator()(const char* key, std::int32_t& value, const Word& word = Regular);
    Fields& operator()(const char* key, std::uint32_t& value, const Word& word = Regular);
    Fields& operator()(const char* key, std::int64_t& value, const Word& word = Regular);
    Fields& operator()(const char* key, float& value, const Word& word = Regular);
    Fields& operator()(const char* key, double& value, const Word& word = Regular);
    Fields& operator()(const char* key, bool& value, const Word& word = Regular);
    Fields& operator()(const char* key, std::string& value, const Word& word = Regular);
    Fields& operator()(const char* key, IJSONStruct& value, const Word& word = Regular);
    Fields& operator()(const char* key, std::vector<std::int32_t>& list, const Word& word = Regular);
    Fields& operator()(const char* key, std::vector<bool>& list, const Word& word = Regular);
    Fields& operator()(const char* key, std::vector<std::string>& list, const Word& word = Regular);
    Fields& operator()(const char* key, std::list<std::string>& list, const Word& word = Regular);

    template <MessageList List>
    Fields& operator()(const char* key, List& list, const Word& word = Regular)
    {
        if (reading()) {
            if (!word.has(Word::KeepElements)) list.clear();
            parseElements(read(key, word), list);
        } else if (cJSON* array = beginArray(key, word, list.empty())) {
            for (const auto& element : list) addElement(array, element.Build());
            endArray(key, word, array);
        }
        return *this;
    }

    bool reading() const { return found; }
    /** Whether the object that is being read has the key, for a field that has not been read yet. */
    bool has(const char* key) const;
    /** For a field that no word describes: the item of the key, recorded as found; null when it is absent. */
    const cJSON* read(const char* key, const Word& word = Regular);
    /** For a field that no word describes: adds the item, or frees it when the key is ignored. */
    void write(const char* key, cJSON* item, const Word& word = Regular);
    /** Adds an item to an array that is being written. */
    static void addElement(cJSON* array, cJSON* item);

private:
    const cJSON* find(const char* key);
    bool skipped(const char* key, const Word& word, bool empty) const;
    cJSON* beginArray(const char* key, const Word& word, bool empty) const;
    void endArray(const char* key, const Word& word, cJSON* array);
    template <class Number>
    Fields& number(const char* key, Number& value, const Word& word, Number (*convert)(const cJSON&));
    template <class List, class Convert, class Create>
    Fields& values(const char* key, List& list, const Word& word, Convert convert, Create create);

    FoundKeys* found = nullptr;
    bool firstReading = false;
    const cJSON* next = nullptr;
    std::vector<const cJSON*> passedOver;

    cJSON* target = nullptr;
    const SerializationIgnoreItemFeatures* ignore = nullptr;
};

/** The writing functions for messages that build their tree by hand. */
void AddBoolUnlessIgnored(const SerializationIgnoreItemFeatures& ignore, cJSON* parent, const char* key,
                          bool value);
void AddNumberUnlessIgnored(const SerializationIgnoreItemFeatures& ignore, cJSON* parent, const char* key,
                            double value);
void AddStringUnlessIgnored(const SerializationIgnoreItemFeatures& ignore, cJSON* parent, const char* key,
                            const char* value);
void AddItemUnlessIgnored(const SerializationIgnoreItemFeatures& ignore, cJSON* parent, const char* key,
                          cJSON* item);

} // namespace protocol
