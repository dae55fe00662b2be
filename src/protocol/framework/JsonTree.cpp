#include "JsonTree.h"

namespace
{

std::string printed(const cJSON* tree, char* (*print)(const cJSON*))
{
    const std::unique_ptr<char, FreeJson> text(tree ? print(tree) : nullptr);
    return text ? text.get() : std::string();
}

} // namespace

std::string JsonText(const cJSON* tree) { return printed(tree, cJSON_Print); }

std::string CompactJsonText(const cJSON* tree) { return printed(tree, cJSON_PrintUnformatted); }

std::string CompactJsonText(const protocol::IJSONStruct& message)
{
    return CompactJsonText(JsonTree(message.Build()).get());
}
