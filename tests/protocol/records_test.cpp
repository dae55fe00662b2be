#include "Records.h"
#include "protocol/alarm/IntelAlarm.h"
#include "protocol/download/Progress.h"

#include <gmock/gmock.h>

#include <fstream>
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

// Reading and writing share one list of fields, so that only a text from outside can tell a wrong key or default.
TEST(Records, WriteTheirDefaultsAsTheOtherSideKnowsThem)
{
    std::ifstream defaults(SAMPLES "defaults.tsv");
    std::size_t count = 0;
    for (std::string name, text; std::getline(std::getline(defaults, name, '\t'), text); ++count)
        EXPECT_EQ(records::rewrite(name), text) << name;
    EXPECT_GT(count, 900u);
}

namespace
{

/** What of a sample the written text lacks or tells otherwise; empty when all is there. */
std::string difference(const cJSON* sample, const cJSON* written, const std::string& place)
{
    if (!written) return place + " is missing";
    if (!sample->child) return cJSON_Compare(sample, written, true) ? "" : place + " is " + print(written);
    if (cJSON_IsArray(sample) && cJSON_GetArraySize(sample) != cJSON_GetArraySize(written))
        return place + " has " + std::to_string(cJSON_GetArraySize(written)) + " elements";
    int index = 0;
    for (const cJSON* item = sample->child; item; item = item->next, ++index) {
        const bool inList = cJSON_IsArray(sample);
        const cJSON* match = inList ? cJSON_GetArrayItem(written, index)
                                    : cJSON_GetObjectItemCaseSensitive(written, item->string);
        const std::string name = inList ? std::to_string(index) : item->string;
        if (std::string found = difference(item, match, place + '/' + name); !found.empty()) return found;
    }
    return {};
}

std::string difference(const std::string& sample, const std::string& written, const std::string& record)
{
    return difference(Tree(sample.c_str()).get(), Tree(written.c_str()).get(), record);
}

std::string sample(const std::string& record)
{
    std::ifstream file(SAMPLES + record + ".json");
    return {std::istreambuf_iterator<char>(file), {}};
}

} // namespace

TEST(Records, TakeOverWhatTheWireCarries)
{
    for (const char* record :
         {"IntelAlarmInfoStruct", "DeviceResponseListData", "AlertsInfo", "ChannelParamReq"}) {
        const std::string text = sample(record);
        ASSERT_FALSE(text.empty()) << record;
        EXPECT_EQ(difference(text, records::rewrite(record, {text}), record), "");
    }
}

// The values fill each type to its width, and the second reading shows which lists are added to and which are replaced.
// A third column is there where the text that is written differs from the one that was read.
TEST(Records, KeepFilledValuesAlsoWhenTheyAreReadAgain)
{
    std::ifstream rows(SAMPLES "filled.tsv");
    std::size_t count = 0;
    for (std::string row; std::getline(rows, row); ++count) {
        std::istringstream columns(row);
        std::string name, read, written;
        std::getline(std::getline(columns, name, '\t'), read, '\t');
        if (!std::getline(columns, written)) written = read;
        EXPECT_EQ(difference(written, records::rewrite(name, {read, read}), name), "");
    }
    EXPECT_GT(count, 900u);
}

// Two members that changed places would change back when they are written.
TEST(Records, FillTheMembersThatTheirKeysName)
{
    const protocol::IntelAlarmInfoStruct alarm(Tree(sample("IntelAlarmInfoStruct").c_str()).get());
    const auto& vehicle = alarm.IntelAlarmVehicleInfoList.at(0);
    const auto texts = {vehicle.Band,
                        vehicle.PlateType,
                        vehicle.Plate,
                        vehicle.ParkingNo,
                        vehicle.SceneName,
                        vehicle.bkPic.guid,
                        vehicle.PlateSubPic.guid,
                        vehicle.MixPic.guid};
    EXPECT_THAT(texts, testing::ElementsAre("Aldora", "Standard", "TR 55210", "B-17", "Main road", "pic-1",
                                            "pic-4", "pic-5"));
    const auto numbers = {vehicle.CarType,         vehicle.CarColor,      vehicle.CarColorDepth,
                          vehicle.PlateConfidence, vehicle.PlateColor,    vehicle.AlarmType,
                          vehicle.AIDType,         vehicle.LaneNo,        vehicle.CrossLine,
                          vehicle.CrossSpaces,     vehicle.AngledParking, vehicle.CarEnterState,
                          vehicle.AlarmValidity};
    EXPECT_THAT(numbers, testing::ElementsAre(24, 5, 1, 97, 2, 9, 64, 10, 11, 13, 14, 15, 88));
}

TEST(Records, FillTheMembersOfADownload)
{
    protocol::ProgressD download;
    download.Parse(
        Tree(R"({"notifyIndex":1,"guid":"g","name":"n","taskType":"t","updateType":"u","progress":2,)"
             R"("fileSize":3,"filePath":"p","firstErrorCode":4,"secondErrorCode":5,"component":"c"})")
            .get());
    const auto texts = {download.guid,       download.name,     download.taskType,
                        download.updateType, download.filePath, download.component};
    EXPECT_THAT(texts, testing::ElementsAre("g", "n", "t", "u", "p", "c"));
    const auto codes = {download.notifyIndex, download.progress, download.firstErrorCode,
                        download.secondErrorCode};
    EXPECT_THAT(codes, testing::ElementsAre(1, 2, 4, 5));
    EXPECT_EQ(download.fileSize, 3);
}
