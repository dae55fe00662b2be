#pragma once

#include "protocol/framework/JSONStruct.h"

#include <cjson/cJSON.h>

#include <memory>

/** A JSON tree that frees itself. */
struct Tree : std::unique_ptr<cJSON, decltype(&cJSON_Delete)>
{
    explicit Tree(cJSON* node) : unique_ptr(node, cJSON_Delete) {}
    explicit Tree(const char* text) : Tree(cJSON_Parse(text)) {}
};

inline std::string print(const cJSON* tree)
{
    const std::unique_ptr<char, decltype(&cJSON_free)> text(cJSON_PrintUnformatted(tree), cJSON_free);
    return text ? text.get() : "";
}

inline std::string print(const protocol::IJSONStruct& message) { return print(Tree(message.Build()).get()); }
