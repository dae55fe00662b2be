#include "ParsedJson.h"

#include <cstdlib>

namespace protocol
{

namespace
{

/** Where the text that this thread is reading puts its tree. */
thread_local std::pmr::memory_resource* treeMemory = nullptr;

void* allocate(std::size_t size)
{
    if (!treeMemory) return std::malloc(size);
    try {
        return treeMemory->allocate(size);
    } catch (const std::bad_alloc&) {
        return nullptr;
    }
}

void release(void* memory)
{
    if (!treeMemory) std::free(memory);
}

// Every other tree in the process still comes from malloc and goes to free, whoever made it.
[[maybe_unused]] const bool hooked = [] {
    cJSON_Hooks hooks{allocate, release};
    cJSON_InitHooks(&hooks);
    return true;
}();

} // namespace

ParsedJson::ParsedJson(const std::string& text) : memory(text.size() + 1024)
{
    const char* end = text.c_str();
    treeMemory = &memory;
    tree = cJSON_ParseWithOpts(text.c_str(), &end, false);
    treeMemory = nullptr;
    if (end) stoppedAt = end - text.c_str();
}

} // namespace protocol
