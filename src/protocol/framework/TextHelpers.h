#pragma once

#include <string>
#include <vector>

/** The non-empty pieces between the separators. */
void SplitString(std::vector<std::string>& pieces, const std::string& text, char separator);

/** The number that the text begins with; 0 when there is none. */
int StringToInt(const std::string& text);
std::string IntToString(int value);
