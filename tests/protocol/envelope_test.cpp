#include "Json.h"
#include "protocol/HTTP/ReturnData.h"
#include "protocol/alarm/IntelAlarm.h"
#include "protocol/alarm/Picture.h"
#include "protocol/framework/ParsedJson.h"
#include "protocol/framework/TextHelpers.h"

#include <gtest/gtest.h>

#include <future>
#include <random>

using namespace protocol;

namespace
{

struct Point : IRJStruct
{
    int x = 0;

    void parse(const rapidjson::Value& value) override
    {
        if (value.HasMember("x") && value["x"].IsInt()) x = value["x"].GetInt();
    }
    rapidjson::Value& ToJson(rapidjson::Value& value,
                             rapidjson::Document::AllocatorType& allocator) const override
    {
        return value.SetObject().AddMember("x", x, allocator);
    }
};

} // namespace

TEST(Envelope, ErrorCodesReadBack)
{
    const std::vector<std::pair<const char*, std::string>> cases{
        {"3-7", "3-7"}, {"0-0", "0-0"}, {"-1-2", "-1-2"}, {"-1--2", "-1--2"},      {"12", "0-0"},
        {"", "0-0"},    {"a-b", "0-0"}, {"1-2-3", "0-0"}, {"99999999999-1", "0-0"}};
    for (const auto& [text, read] : cases) EXPECT_EQ(ErrorCode2Str(Str2ErrorCode(text)), read) << text;
}

TEST(Envelope, SplitsWithoutEmptyPieces)
{
    std::vector<std::string> pieces{"old"};
    SplitString(pieces, "--a--b-", '-');
    EXPECT_EQ(pieces, (std::vector<std::string>{"a", "b"}));
    SplitString(pieces, "--", '-');
    EXPECT_TRUE(pieces.empty());
    EXPECT_EQ(StringToInt(" 12ab"), 12);
    EXPECT_EQ(StringToInt("ab"), 0);
}

TEST(Envelope, CarriesAMessage)
{
    const auto sent = std::make_shared<PictureRect>(1, 2, 3, 4);
    ReturnData reply(sent);
    reply.code = {17, 0};
    reply.msg = "done";
    const auto received = std::make_shared<PictureRect>();
    ReturnData read(received);
    EXPECT_TRUE(read.Parse(reply.ToJsonString()));
    EXPECT_EQ(read.code, reply.code);
    EXPECT_EQ(read.msg, "done");
    EXPECT_EQ(*received, *sent);

    EXPECT_TRUE(ReturnData(nullptr).Parse(R"({"CODE":"1-2","data":{}})"));
    EXPECT_EQ(print(Tree(ReturnData(nullptr).ToJsonString().c_str()).get()), R"({"code":"0-0","msg":""})");
}

TEST(Envelope, UnreadableCodeIsNoSuccess)
{
    for (const char* code : {"5", R"("5")", "null", R"("")"}) {
        const std::string text = std::string(R"({"code":)") + code + R"(,"msg":"m"})";
        ReturnData reply(nullptr);
        EXPECT_FALSE(reply.Parse(text));
        EXPECT_EQ(reply.msg, "m");
        RJReturnData other(nullptr);
        EXPECT_FALSE(other.parse(text));
        EXPECT_EQ(other.msg, "m");
    }
}

TEST(Envelope, LogsNoReplyText)
{
    testing::internal::CaptureStderr();
    const std::string text = R"({"data":{"password":"secret"},,})";
    EXPECT_FALSE(ReturnData(nullptr).Parse(text));
    EXPECT_FALSE(RJReturnData(nullptr).parse(text));
    const std::string log = testing::internal::GetCapturedStderr();
    EXPECT_NE(log.find("32 bytes"), std::string::npos) << log;
    EXPECT_EQ(log.find("secret"), std::string::npos) << log;
}

TEST(Envelope, SecondFormNeedsExactKeysAndAnObject)
{
    const auto point = std::make_shared<Point>();
    RJReturnData reply(point);
    EXPECT_TRUE(reply.parse(R"({"CODE":"1-2","data":[{"x":5}]})"));
    EXPECT_EQ(reply.code, Keel::Error::ErrorCode());
    EXPECT_EQ(point->x, 0);
    EXPECT_TRUE(reply.parse(R"({"code":"1-2","data":{"x":5}})"));
    EXPECT_EQ(reply.ToJsonString(), R"({"code":"1-2","msg":"","data":{"x":5}})");
    EXPECT_TRUE(reply.parse("[1]"));
}

// A client that loads the messages may have given cJSON an allocator of its own.
TEST(Envelope, FreesWhatTheProgramsOwnAllocatorGave)
{
    static int pieces = 0;
    cJSON_Hooks counting{[](std::size_t size) { return ++pieces, std::malloc(size); },
                         [](void* memory) { pieces -= memory != nullptr, std::free(memory); }};
    cJSON_InitHooks(&counting);
    EXPECT_TRUE(ReturnData(nullptr).Parse(R"({"code":"17-0","msg":"done"})"));
    cJSON_InitHooks(nullptr);
    EXPECT_EQ(pieces, 0);
}

TEST(Envelope, ThreadsReadAtTheSameTime)
{
    ParsedJson::KeepInFewPieces(); // as in the panel
    const std::string text =
        CompactJsonText(Tree(cJSON_CreateIntArray(std::vector(5000, 7).data(), 5000)).get());
    const auto read = [&] {
        int differ = 0;
        for (int i = 0; i < 500; ++i) differ += CompactJsonText(ParsedJson(text).root()) != text;
        return differ;
    };
    auto other = std::async(std::launch::async, read);
    EXPECT_EQ(read(), 0);
    EXPECT_EQ(other.get(), 0);
}

/** Bad input either reads by the rules or gives false. The sanitizers watch this test. */
TEST(Envelope, SurvivesDamagedReplies)
{
    ParsedJson::KeepInFewPieces();      // as in the panel
    testing::internal::CaptureStderr(); // a log line for each damaged text
    const auto alarm = std::make_shared<IntelAlarmInfoStruct>();
    alarm->IntelAlarmVehicleInfoList.resize(1);
    alarm->Zeltoworks.targets.resize(1);
    alarm->ZeltoworksEx.vsRuleInfos.resize(1);
    const std::string sound = ReturnData(alarm).ToJsonString();

    const std::vector<std::string> fragments{"\xff\xfe",
                                             "\xed\xa0\x80",
                                             "\"\\ud800\"",
                                             "1e999",
                                             "-1e308",
                                             "99999999999999999999",
                                             "[",
                                             "{",
                                             "]",
                                             "}",
                                             "null",
                                             "true",
                                             "{\"\":",
                                             "\"",
                                             "\\",
                                             ":",
                                             ",",
                                             std::string("\0", 1),
                                             std::string(5000, '[')};
    std::mt19937 random(7);
    const auto below = [&](std::size_t limit) { return random() % limit; };
    int read = 0;
    for (int round = 0; round < 3000; ++round) {
        std::string text = sound;
        for (std::size_t change = 0; change <= below(4); ++change) {
            const std::string& fragment = fragments[below(fragments.size())];
            text.replace(below(text.size()), below(30), fragment);
        }
        ReturnData reply(std::make_shared<IntelAlarmInfoStruct>());
        if (reply.Parse(text)) ++read;
        reply.ToJsonString();
        RJReturnData(std::make_shared<Point>()).parse(text);
    }
    for (const char* open : {"[", "{\"data\":", "{\"data\":["}) {
        std::string deep;
        for (int level = 0; level < 200'000; ++level) deep += open;
        EXPECT_FALSE(ReturnData(std::make_shared<IntelAlarmInfoStruct>()).Parse(deep));
        EXPECT_FALSE(RJReturnData(std::make_shared<Point>()).parse(deep));
    }
    testing::internal::GetCapturedStderr();
    EXPECT_GT(read, 0);
}

/** Every value of the alarm record's own text, replaced by one of a wrong type. */
TEST(Envelope, AlarmRecordTakesWrongTypes)
{
    IntelAlarmInfoStruct whole;
    whole.IntelAlarmVehicleInfoList.resize(1);
    whole.ZeltoworksEx.vsRuleInfos.resize(1);
    const std::string sound = print(whole);
    for (const char* wrong :
         {"null", "true", "1e300", "-1e300", "\"text\"", "[]", "{}", "[[1],{\"x\":[]}]"}) {
        for (std::size_t colon = sound.find(':'); colon != std::string::npos;
             colon = sound.find(':', colon + 1)) {
            const std::size_t end = sound.find_first_of(",{}[]", colon + 1);
            const std::string value = sound[end] == ',' || sound[end] == '}'
                                          ? sound.substr(end)
                                          : ",\"x\":" + sound.substr(colon + 1);
            const Tree tree((sound.substr(0, colon + 1) + wrong + value).c_str());
            ASSERT_TRUE(tree);
            const std::string written = print(IntelAlarmInfoStruct(tree.get()));
            EXPECT_EQ(print(IntelAlarmInfoStruct(Tree(written.c_str()).get())), written);
        }
    }
}
