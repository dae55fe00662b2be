#pragma once

#include "protocol/framework/JsonTree.h"

/** A JSON tree that frees itself, also from a text. */
struct Tree : JsonTree
{
    explicit Tree(cJSON* node) : JsonTree(node) {}
    explicit Tree(const char* text) : Tree(cJSON_Parse(text)) {}
};

inline std::string print(const cJSON* tree) { return CompactJsonText(tree); }
inline std::string print(const protocol::IJSONStruct& message) { return CompactJsonText(message); }
