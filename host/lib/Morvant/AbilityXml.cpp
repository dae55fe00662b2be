/*
 * Parses the XML in which devices describe their abilities. Answer owns the document and finds
 * elements below its root; the small readers turn attributes into text, lists, numbers and ranges,
 * and the ability constructors put these together. A missing element is a null pointer, which
 * reads like an element without attributes, so the constructors need no checks of their own.
 */
#include "protocol/framework/TextHelpers.h"

#include <Morvant/PTZAbilities.h>
#include <libxml/parser.h>

#include <charconv>
#include <memory>

namespace Morvant
{
namespace
{

/** A device's answer. It has no elements when it isn't XML, or when it declares entities of its own: no device
 *  needs them, and they could grow without end. Nor when it is far longer than any device's: a few megabytes of
 *  attributes take libxml2 many minutes. */
class Answer
{
public:
    // The limit is tested before parsing and also keeps the size well within the int that libxml2
    // takes.
    explicit Answer(const std::string& xml)
        : document(xml.size() > longest
                       ? nullptr
                       : xmlReadMemory(xml.data(), static_cast<int>(xml.size()), nullptr, nullptr,
                                       XML_PARSE_NONET | XML_PARSE_NOERROR | XML_PARSE_NOWARNING),
                   xmlFreeDoc)
    {
    }
    // Finds the first direct child of the root with that name, not deeper ones. The node belongs
    // to the document and mustn't be used after the Answer is gone.
    const xmlNode* operator[](const char* name) const
    {
        // A document type declaration is where entities would be declared, so its presence alone
        // rejects the document.
        if (!document || document->intSubset) return nullptr;
        const xmlNode* element = xmlFirstElementChild(xmlDocGetRootElement(document.get()));
        while (element && !xmlStrEqual(element->name, BAD_CAST name))
            element = xmlNextElementSibling(const_cast<xmlNode*>(element));
        return element;
    }

private:
    static constexpr std::size_t longest = 100'000;
    std::unique_ptr<xmlDoc, decltype(&xmlFreeDoc)> document;
};

// Empty only if the attribute is missing; an attribute that is there without a value gives an
// empty string.
std::optional<std::string> text(const xmlNode* element, const char* name)
{
    const std::unique_ptr<xmlChar, decltype(xmlFree)> value(xmlGetNoNsProp(element, BAD_CAST name), xmlFree);
    if (!value) return {};
    return reinterpret_cast<const char*>(value.get());
}

std::optional<std::vector<std::string>> texts(const xmlNode* element, const char* name)
{
    const auto joined = text(element, name);
    if (!joined) return {};
    std::vector<std::string> pieces;
    SplitString(pieces, *joined, ',');
    return pieces;
}

// One bad piece voids the whole list, so callers never get part of it.
std::optional<std::vector<int>> numbers(const xmlNode* element, const char* name)
{
    const auto pieces = texts(element, name);
    if (!pieces) return {};
    std::vector<int> values;
    for (const std::string& piece : *pieces) {
        const char* const end = piece.data() + piece.size();
        int value = 0;
        // The number must reach the end of its piece: "12" passes, while "12x" stops at the x and
        // is refused, as are an empty piece and a number too large for int.
        if (std::from_chars(piece.data(), end, value) != std::from_chars_result{end, std::errc()}) return {};
        values.push_back(value);
    }
    return values;
}

// A list isn't cut down to its first value: "5" gives 5, but "5,6" gives nothing.
std::optional<int> number(const xmlNode* element, const char* name)
{
    const auto values = numbers(element, name);
    if (!values || values->size() != 1) return {};
    return values->front();
}

// "1,8" gives the range from 1 to 8. The order of the two isn't checked.
std::optional<Range> range(const xmlNode* element, const char* name)
{
    const auto values = numbers(element, name);
    if (!values || values->size() != 2) return {};
    return Range{values->front(), values->back()};
}

// Only the exact text "true" counts; "True", "1" and a missing attribute give false.
bool flag(const xmlNode* element, const char* name) { return text(element, name) == "true"; }

} // namespace

Track::Track(const _xmlNode* element) : bTrackEnable(flag(element, "enabled")) {}

// The temporary Answer lives until Track's constructor is done, and Track keeps no pointer to the
// element.
EventAbility::EventAbility(const std::string& xml) : struTrack(Answer(xml)["Track"]) {}

// Tells an element without attributes from a missing one: both give empty lists, but only the
// first is present.
OptElement<std::string>::OptElement(const _xmlNode* element)
    : present(element),
      opt(texts(element, "opt").value_or(std::vector<std::string>())),
      attri(texts(element, "attri").value_or(std::vector<std::string>()))
{
}

Preset::Preset(const _xmlNode* element)
    : bSupport(flag(element, "supported")),
      iMaxPresetNum(number(element, "most")),
      bPresetNamesAtOnce(flag(element, "namesAtOnce")),
      vecSpecialNo(numbers(element, "special"))
{
}

Patrol::Patrol(const _xmlNode* element)
    : iPatrolCount(number(element, "count")),
      iMaxPointCount(number(element, "points")),
      struDwellTime(range(element, "dwellTime")),
      iDefaultDwellTime(number(element, "usualDwellTime")),
      struSpeed(range(element, "speed")),
      iDefaultSpeed(number(element, "usualSpeed"))
{
}

// Missing or unreadable numbers become 0 here, whereas Preset and Patrol keep them as absent.
Pattern::Pattern(const _xmlNode* element)
    : bSupport(flag(element, "supported")),
      iMinPatternNo(number(element, "first").value_or(0)),
      iMaxPatternNo(number(element, "last").value_or(0))
{
}

PTZAbility::PTZAbility(const std::string& xml)
{
    // Kept in a local for all four lookups, so the text is parsed once and the elements stay valid
    // meanwhile.
    const Answer answer(xml);
    struPreset = Preset(answer["Preset"]);
    struPatrol = Patrol(answer["Patrol"]);
    struPattern = Pattern(answer["Pattern"]);
    struRemoveWiper = OptElement<std::string>(answer["RemoveWiper"]);
}

} // namespace Morvant
