#include "TextHelpers.h"

#include <sstream>

void SplitString(std::vector<std::string>& pieces, const std::string& text, char separator)
{
    pieces.clear();
    std::istringstream stream(text);
    for (std::string piece; std::getline(stream, piece, separator);)
        if (!piece.empty()) pieces.push_back(piece);
}

int StringToInt(const std::string& text)
{
    int value = 0;
    std::istringstream(text) >> value;
    return value;
}

std::string IntToString(int value) { return std::to_string(value); }
