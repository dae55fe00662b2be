#pragma once

#include "Fields.h"

#include <map>

namespace protocol
{

/** A field that is held as an ordered map and travels as an array of entries, each a record with a member for the key
 *  and one for the value. Of entries with the same key the last one counts. */
template <Message Entry, class Key, class Value>
void mapOfEntries(Fields& f, const char* key, std::map<Key, Value>& map, Key Entry::*name,
                  Value Entry::*value)
{
    std::vector<Entry> entries;
    if (!f.reading()) {
        for (const auto& [itsName, itsValue] : map) {
            Entry& entry = entries.emplace_back();
            entry.*name = itsName;
            entry.*value = itsValue;
        }
    }
    f(key, entries);
    if (f.reading()) {
        map.clear();
        for (Entry& entry : entries) map[entry.*name] = std::move(entry.*value);
    }
}

} // namespace protocol
