#pragma once

#include "JSONStruct.h"

#include <cjson/cJSON.h>

#include <memory>

struct FreeJson
{
    void operator()(cJSON* tree) const { cJSON_Delete(tree); }
    void operator()(char* text) const { cJSON_free(text); }
};

/** A JSON tree that is being built, with its owner. */
using JsonTree = std::unique_ptr<cJSON, FreeJson>;

/** A tree as text with line breaks; empty when there is no tree, or no memory for the text. */
std::string JsonText(const cJSON* tree);
/** The same on one line, as messages travel. */
std::string CompactJsonText(const cJSON* tree);
std::string CompactJsonText(const protocol::IJSONStruct& message);
