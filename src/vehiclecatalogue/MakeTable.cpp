// Turns the list of vehicle names into the rows that the catalogue is compiled from: MakeTable names.tsv rows.inc
#include <Keel/StringUtil.h>

#include <cstdio>
#include <fstream>
#include <iostream>

int main(int, char** argv)
{
    std::ifstream names(argv[1]);
    std::ofstream rows(argv[2]);
    int line = 0;
    for (std::string row; std::getline(names, row);) {
        ++line;
        const auto tab = row.find('\t');
        std::size_t digits = 0;
        const unsigned long code = tab == 8 ? std::stoul(row.substr(0, tab), &digits, 16) : 0;
        const std::string name = Keel::UTF8ToLocal(row.substr(tab + 1));
        if (digits != 8 || name.empty() || name.size() > 255) {
            std::cerr << argv[1] << ":" << line << ": expected eight hexadecimal digits, a tab and a name\n";
            return 1;
        }
        rows << "{0x" << std::hex << code << ", \"";
        for (unsigned char byte : name) {
            char octal[5];
            std::snprintf(octal, sizeof octal, "\\%03o", byte);
            rows << octal;
        }
        rows << "\"},\n";
    }
    return rows.flush() && line ? 0 : 1;
}
