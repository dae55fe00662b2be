#pragma once

#include <string>
#include <vector>

struct cJSON;

/** The non-empty pieces between the separators. */
void SplitString(std::vector<std::string>& pieces, const std::string& text, char separator);

/** The number that the text begins with; 0 when there is none. */
int StringToInt(const std::string& text);
std::string IntToString(int value);

/** A tree as text with line breaks; empty when there is no tree, or no memory for the text. */
std::string JsonText(const cJSON* tree);
