// Turns the list of vehicle names into the rows that the catalogue is compiled from: MakeTable names.tsv rows.inc
#include <Keel/StringUtil.h>

#include <charconv>
#include <cstdio>
#include <fstream>
#include <iostream>

namespace
{

/** The entry of one line; throws what is wrong with it. */
std::string entryOf(std::string line)
{
    if (line.ends_with('\r')) line.pop_back();
    unsigned code = 0;
    const char* const start = line.data();
    if (line.find('\t') != 8 || std::from_chars(start, start + 8, code, 16).ptr != start + 8)
        throw "expected eight hexadecimal digits, a tab and a name";
    const std::string text = line.substr(9), name = Keel::UTF8ToLocal(text);
    if (name.empty() || name.size() > 255) throw "the name is empty or longer than 255 bytes";
    if (Keel::LocalToUTF8(name) != text) throw "the name has characters that the catalogue's code page lacks";

    std::string entry = "{0x" + line.substr(0, 8) + ", \"";
    for (unsigned char byte : name) {
        char octal[5];
        std::snprintf(octal, sizeof octal, "\\%03o", byte);
        entry += octal;
    }
    return entry + "\"},\n";
}

} // namespace

int main(int, char** argv)
{
    std::ifstream names(argv[1]);
    std::ofstream rows(argv[2]);
    int number = 0;
    for (std::string line; std::getline(names, line);) {
        ++number;
        try {
            rows << entryOf(line);
        } catch (const char* problem) {
            std::cerr << argv[1] << ":" << number << ": " << problem << "\n";
            return 1;
        }
    }
    return rows.flush() && number ? 0 : 1;
}
