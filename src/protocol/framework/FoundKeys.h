#pragma once

#include <string_view>
#include <vector>

namespace protocol
{

/** The keys that reading found in a message, in the spelling of the message class.
 *  It points to the literals of the field lists, so adding a key copies no text. */
class FoundKeys
{
public:
    void add(const char* key);
    bool contains(std::string_view key) const;
    bool empty() const { return keys.empty(); }
    std::size_t size() const { return keys.size(); }
    auto begin() const { return keys.begin(); }
    auto end() const { return keys.end(); }

private:
    friend class Fields;
    std::vector<const char*> keys;
};

} // namespace protocol
