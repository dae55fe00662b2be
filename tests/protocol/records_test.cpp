#include "Records.h"

#include <gtest/gtest.h>

#include <sstream>

namespace records
{

std::map<std::string, Rewrite>& all()
{
    static std::map<std::string, Rewrite> functions;
    return functions;
}

std::string rewrite(const std::string& name, const Texts& texts)
{
    const auto record = all().find(name);
    return record == all().end() ? "no class " + name : record->second(texts);
}

void check(const std::vector<Case>& cases)
{
    for (const Case& row : cases) {
        const std::string written = rewrite(row.record, row.texts);
        EXPECT_NE(written.find(row.written), std::string::npos) << row.record << " wrote " << written;
    }
}

bool add(const std::string& names, std::initializer_list<Rewrite> functions)
{
    std::istringstream stream(names);
    std::string name;
    for (Rewrite function : functions) {
        std::getline(stream >> std::ws, name, ',');
        if (!all().emplace(name, function).second) ADD_FAILURE() << name << " is listed twice";
    }
    return true;
}

} // namespace records

namespace
{

/** Gives every value of the tree another one than its default, and every empty list an element. */
void fill(cJSON* item, int& count)
{
    ++count;
    if (cJSON_IsNumber(item)) cJSON_SetNumberValue(item, count);
    if (cJSON_IsFalse(item)) item->type = cJSON_True;
    if (cJSON_IsString(item) && item->valuestring != std::string("true")) {
        cJSON_free(item->valuestring);
        const std::string text = "text " + std::to_string(count);
        item->valuestring = static_cast<char*>(cJSON_malloc(text.size() + 1));
        text.copy(item->valuestring, text.size() + 1);
        item->valuestring[text.size()] = '\0';
    }
    if (cJSON_IsArray(item) && !item->child) cJSON_AddItemToArray(item, cJSON_CreateObject());
    for (cJSON* child = item->child; child; child = child->next) fill(child, count);
}

std::string filled(const std::string& text)
{
    const Tree tree(text.c_str());
    int count = 1;
    fill(tree.get(), count);
    return print(tree.get());
}

} // namespace

// Lists get their elements one level a round, so a few rounds fill a record to its depth.
TEST(Records, EveryRecordReadsBackAllThatItWrites)
{
    for (const auto& [name, rewrite] : records::all()) {
        std::string text, written = rewrite({});
        for (int round = 0; round < 10 && text != written; ++round) {
            text = filled(written);
            written = rewrite({text});
        }
        EXPECT_EQ(text, written) << name;
    }
}
