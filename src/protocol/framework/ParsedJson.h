#pragma once

#include <cjson/cJSON.h>

#include <cstddef>
#include <memory_resource>
#include <string>

namespace protocol
{

/** A JSON text as a tree to read from. */
class ParsedJson
{
public:
    explicit ParsedJson(const std::string& text);
    ~ParsedJson();

    /** From now on, each tree lives in a few pieces of memory that go with its object. That makes reading long replies
     *  fast, because much of the time would otherwise go into freeing their items. It sets cJSON's allocator for the
     *  whole process, so the program may ask for it, but not a library that it loads. */
    static void KeepInFewPieces();

    /** Null when the text is no JSON. */
    const cJSON* root() const { return tree; }
    /** Where reading stopped, counted in bytes. */
    std::size_t end() const { return stoppedAt; }

private:
    std::pmr::monotonic_buffer_resource memory;
    /** Whether the tree lies there: the program may have given cJSON an allocator of its own. */
    bool inPieces = false;
    cJSON* tree;
    std::size_t stoppedAt = 0;
};

} // namespace protocol
