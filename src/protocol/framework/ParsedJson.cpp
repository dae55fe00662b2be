#include "ParsedJson.h"

#include <cstdlib>

namespace protocol
{

namespace
{

/** The one whose text this thread is reading. */
thread_local ParsedJson* beingRead = nullptr;

} // namespace

void ParsedJson::KeepInFewPieces()
{
    const auto allocate = [](std::size_t size) -> void* {
        if (!beingRead) return std::malloc(size);
        beingRead->inPieces = true;
        try {
            return beingRead->memory.allocate(size);
        } catch (const std::bad_alloc&) {
            return nullptr;
        }
    };
    const auto release = [](void* memory) {
        if (!beingRead) std::free(memory);
    };
    cJSON_Hooks hooks{allocate, release};
    cJSON_InitHooks(&hooks);
}

ParsedJson::ParsedJson(const std::string& text) : memory(text.size() + 1024)
{
    const char* end = text.c_str();
    beingRead = this;
    tree = cJSON_ParseWithOpts(text.c_str(), &end, false);
    beingRead = nullptr;
    if (end) stoppedAt = end - text.c_str();
}

ParsedJson::~ParsedJson()
{
    if (!inPieces) cJSON_Delete(tree);
}

} // namespace protocol
