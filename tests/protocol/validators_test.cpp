#include "Json.h"
#include "protocol/alarm/Picture.h"
#include "protocol/framework/Validators.h"

#include <gtest/gtest.h>

using namespace protocol;

namespace
{

std::string repeat(const std::string& text, int count)
{
    std::string result;
    while (count-- > 0) result += text;
    return result;
}

} // namespace

TEST(Validators, CountBytesOfTheLocalCodePage)
{
    const std::string wide = "门", letter = "a";
    std::string error;
    EXPECT_TRUE(CheckFormat(error, "name", repeat(letter, 62) + wide, "^.{1,64}$"));
    EXPECT_FALSE(CheckFormat(error, "name", repeat(letter, 63) + wide, "^.{1,64}$"));
    EXPECT_EQ(error, "name not match format!");
    EXPECT_FALSE(CheckFormat(error, "name", "", "^.{1,64}$"));
    EXPECT_EQ(error, "name can't be empty!");

    EXPECT_TRUE(CheckName(error, "name", repeat(wide, 16)));
    EXPECT_FALSE(CheckName(error, "name", repeat(wide, 16) + letter));
    EXPECT_EQ(error, "name length is greater than 32.");
    EXPECT_FALSE(CheckName(error, "name", "a/b"));
    EXPECT_EQ(error, "name contain invalid char [/:*?“<>|].");
}

TEST(Validators, RefuseAValueThatWouldExhaustTheStack)
{
    std::string error;
    EXPECT_FALSE(CheckFormat(error, "name", std::string(5'000'000, 'a'), "^(a|b)*$"));
}

TEST(Validators, RangesAndSets)
{
    std::string error = "kept";
    EXPECT_TRUE(CheckRange(error, "no", 10, 0, 10));
    EXPECT_EQ(error, "kept");
    EXPECT_FALSE(CheckRange(error, "no", -1, 0, 10));
    EXPECT_EQ(error, "no is lesser than 0.");
    EXPECT_FALSE(CheckRange(error, "no", 11, 0, 10));
    EXPECT_EQ(error, "no is greater than 10.");
    using Byte = signed char;
    EXPECT_FALSE(CheckRange(error, "no", static_cast<Byte>(200), Byte{0}, Byte{10}));
    EXPECT_EQ(error, "no is lesser than 0.");
    EXPECT_FALSE(CheckValueInSet(error, "cmd", "open", {"OPEN", "CLOSE"}));
    EXPECT_EQ(error, "Unknown cmd value.");
    EXPECT_TRUE(CheckValueInSet(error, "no", 2, {1, 2}));
    EXPECT_EQ(error, "");
}

TEST(Validators, AskForKeysAsTheMessageSpellsThem)
{
    const PictureRect rect(Tree(R"({"X":1})").get());
    std::string error;
    EXPECT_TRUE(CheckFieldExist(error, rect, "x"));
    EXPECT_FALSE(CheckFieldExist(error, rect, "y", false));
    EXPECT_EQ(error, "");
    EXPECT_FALSE(CheckFieldsExist(error, rect, {"x", "width", "y"}));
    EXPECT_EQ(error, "width field not exist!");
    EXPECT_TRUE(CheckAnyFieldExist(error, rect));
    EXPECT_FALSE(CheckAnyFieldExist(error, PictureRect()));
    EXPECT_EQ(error, "no field exist!");
}
