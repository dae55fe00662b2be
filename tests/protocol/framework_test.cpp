#include "Json.h"
#include "protocol/alarm/Picture.h"
#include "protocol/alarm/ZeltoAlert.h"
#include "protocol/framework/Fields.h"
#include "protocol/framework/Leaves.h"
#include "protocol/platform/AppMarket.h"

#include <QProcess>
#include <QTemporaryDir>
#include <gtest/gtest.h>

#include <clocale>
#include <fstream>

using namespace protocol;

namespace
{

/** One field of every kind. */
struct Sample : IInboundData
{
    MESSAGE(Sample, "sample")

    std::int32_t number = -1;
    std::uint32_t high = 0;
    std::int64_t time = 0;
    bool flag = false;
    std::string text;
    PictureRect rect;
    std::vector<std::int32_t> numbers;
    std::vector<std::string> texts;
    std::vector<PictureRect> rects;
};

void Sample::fields(Fields& f)
{
    f("number", number)("high", high)("time", time)("flag", flag)("text", text)("rect", rect)(
        "numbers", numbers)("texts", texts)("rects", rects);
}

} // namespace

TEST(Framework, ReadsEveryKindOfFieldAndWritesItBack)
{
    const char* text = R"({"number":5,"high":4294967295,"time":1797900000000,"flag":true,"text":"a","rect":)"
                       R"({"x":1,"y":2.5,"width":3,"height":4},"numbers":[1,2],"texts":["b","c"],)"
                       R"("rects":[{"x":0,"y":0,"width":0,"height":9}]})";
    EXPECT_EQ(print(Sample(Tree(text).get())), text);
}

TEST(Framework, ReadsWrongTypesByRuleAndNeverFails)
{
    const Sample wrong(Tree(R"({"number":1e12,"high":-1,"flag":2,"text":5,"numbers":{"a":-3.9,"b":"7"},)"
                            R"("rects":[1,{"x":2}],"rect":"none"})")
                           .get());
    EXPECT_EQ(wrong.number, 2147483647);
    EXPECT_EQ(wrong.high, 4294967295u);
    EXPECT_FALSE(wrong.flag);
    EXPECT_EQ(wrong.text, "");
    EXPECT_EQ(wrong.numbers, (std::vector{-3, 0}));
    ASSERT_EQ(wrong.rects.size(), 2u);
    EXPECT_EQ(wrong.rects[1].x, 2);
    EXPECT_TRUE(wrong.foundKeys.contains("rect"));
}

TEST(Framework, KeepsWhatIsAbsentButEmptiesLists)
{
    Sample sample(Tree(R"({"number":5,"text":"a","numbers":[1]})").get());
    sample.Parse(nullptr);
    EXPECT_EQ(sample.numbers.size(), 1u);
    sample.Parse(Tree(R"({"NUMBER":6})").get());
    EXPECT_EQ(sample.number, 6);
    EXPECT_EQ(sample.text, "a");
    EXPECT_TRUE(sample.numbers.empty());
    EXPECT_EQ(sample.foundKeys.size(), 3u);
}

TEST(Framework, FirstMatchInTheDocumentCountsInAnyOrder)
{
    const Sample sample(
        Tree(R"({"TEXT":"first","rects":[],"extra":0,"text":"second","flag":1,"number":4})").get());
    EXPECT_EQ(sample.text, "first");
    EXPECT_TRUE(sample.flag);
    EXPECT_EQ(sample.number, 4);
}

TEST(Framework, FindsKeysInOtherCapitalsWhateverTheUsersLanguage)
{
    // In Turkish, "I" isn't the capital of "i". This language has no capitals at all, and needs no installation.
    const QTemporaryDir folder;
    const QString letters = folder.filePath("letters"), codes = folder.filePath("codes");
    std::ofstream(letters.toStdString()) << "LC_CTYPE\nEND LC_CTYPE\n";
    std::ofstream(codes.toStdString()) << "CHARMAP\nEND CHARMAP\n";
    QProcess::execute("localedef",
                      {"--force", "--quiet", "-i", letters, "-f", codes, folder.filePath("new")});
    const std::string before = std::setlocale(LC_CTYPE, nullptr);
    qputenv("LOCPATH", folder.path().toUtf8());
    const bool set = std::setlocale(LC_CTYPE, "new");
    qunsetenv("LOCPATH");
    ASSERT_TRUE(set);
    const Sample sample(Tree(R"({"HIGH":5})").get());
    const FelvoAppListData apps(Tree(R"({"APPLIST":[]})").get());
    std::setlocale(LC_CTYPE, before.c_str());
    EXPECT_EQ(sample.high, 5u);
    EXPECT_TRUE(apps.appList.empty());
}

TEST(Framework, ReadsTrueFromATreeThatWasNeverText)
{
    Sample sample;
    sample.flag = true;
    EXPECT_TRUE(Sample(Tree(sample.Build()).get()).flag);
}

TEST(Framework, IgnoreSettingsLeaveKeysOut)
{
    PictureRect rect(1, 2, 3, 4);
    rect.ignoreList = {"y"};
    EXPECT_EQ(print(rect), R"({"x":1,"width":3,"height":4})");
    rect.ignoreMode = 1;
    EXPECT_EQ(print(rect), R"({"y":2})");
    rect.ignoreMode = 2;
    EXPECT_EQ(print(rect), R"({"x":1,"y":2,"width":3,"height":4})");
}

TEST(Framework, CopiesShareThePictureBytes)
{
    AlarmPictureInfo picture;
    picture.binary->bytes = "jpeg";
    AlarmPictureInfo copy = picture;
    picture.Parse(Tree(R"({"guid":"1"})").get());
    EXPECT_EQ(copy.binary, picture.binary);
    const AlarmPictureInfo moved = std::move(copy);
    EXPECT_EQ(copy.binary, nullptr);
    EXPECT_EQ(moved.binary->bytes, "jpeg");
}

TEST(Framework, AMessageThatWasMovedAwayStillTellsWhatItFound)
{
    Sample sample(Tree(R"({"text":"a"})").get());
    Sample moved = std::move(sample);
    EXPECT_EQ(sample.text, "");
    EXPECT_TRUE(sample.foundKeys.contains("text"));
    sample = std::move(moved);
    EXPECT_EQ(sample.text, "a");
    EXPECT_TRUE(moved.foundKeys.contains("text"));
}

LEAF(Attributed, "attributed", AttributeRangeLeaf)
LEAF(Tolerant, "tolerant", TolerantRangeLeaf)

TEST(Framework, LeavesReadPlainAndAttributeKeys)
{
    const Tree both(R"({"min":1,"@min":2,"@max":3})");
    EXPECT_EQ(print(Tolerant(both.get())), R"({"min":1,"max":3})");
    EXPECT_TRUE(Tolerant(both.get()).foundKeys.contains("max"));
    EXPECT_EQ(print(Attributed(both.get())), R"({"@min":2,"@max":3})");
}

TEST(Framework, AListThatIsAddedToSeldomMovesItsElements)
{
    const Tree one(R"({"baseIdInfo":[{"baseId":1}]})");
    AlertInfoUniteInfo info;
    int moves = 0;
    for (int i = 0; i < 4000; ++i) {
        const auto* before = info.baseIdInfo.data();
        info.Parse(one.get());
        moves += info.baseIdInfo.data() != before;
    }
    EXPECT_EQ(info.baseIdInfo.size(), 4000u);
    EXPECT_LT(moves, 20);
}
