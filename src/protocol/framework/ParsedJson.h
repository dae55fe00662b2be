#pragma once

#include <cjson/cJSON.h>

#include <cstddef>
#include <memory_resource>
#include <string>

namespace protocol
{

/** A JSON text as a tree to read from. The whole tree lives in a few pieces of memory that go with this object; that
 *  is what makes reading a long reply fast, because most of the time would otherwise go into freeing its items. */
class ParsedJson
{
public:
    explicit ParsedJson(const std::string& text);

    /** Null when the text is no JSON. */
    const cJSON* root() const { return tree; }
    /** Where reading stopped, counted in bytes. */
    std::size_t end() const { return stoppedAt; }

private:
    std::pmr::monotonic_buffer_resource memory;
    const cJSON* tree;
    std::size_t stoppedAt = 0;
};

} // namespace protocol
