#include "Records.h"
#include "protocol/access/EventCount.h"
#include "protocol/access/ResponseStatus.h"
#include "protocol/access/SearchConditions.h"

#include <gtest/gtest.h>

using namespace protocol;

TEST(CapabilityRecords, KeepTheirOwnRules)
{
    records::check({
        {"MultiDoorInterlock",
         {R"({"maxMultiDoorInterlockGroup":" -12 groups","maxInterlockDoorNum":4.9,)"
          R"("minDelayTime":"1e3","maxDelayTime":"99999999999"})"},
         R"({"maxMultiDoorInterlockGroup":-12,"maxInterlockDoorNum":4,"minDelayTime":1,"maxDelayTime":2147483647})"},
        {"MultiDoorInterlock",
         {R"({"minDelayTime":"inf","maxDelayTime":"0x10"})"},
         R"("minDelayTime":0,"maxDelayTime":0})"},
        {"MultiDoorInterlock", {R"({"maxInterlockDoorNum":"4"})"}, R"("maxInterlockDoorNum":4,)"},
        {"WeekPlan", {}, R"("verifyType":{"opt":""},"purePwdVerifyEnable":"","TimeAccuracy":{)"},
        {"DoorCap", {R"({"LEADERCARD":"All","doorLock":true})"}, R"("doorLock":"","leaderCard":"All",)"},
        {"CredDownloadStatus", {}, R"({"cardReaderStatusList":[],"recvStatus":"0-0"})"},
        {"Card", {R"({"isSupportCardModify":"true"})"}, R"("isSupportCardModify":"true"})"},
        {"Card",
         {R"({"isSupportCardModify":"true"})", R"({"isSupportCardModify":"yes"})"},
         R"("isSupportCardModify":"true"})"},
        {"Card",
         {R"({"isSupportCardModify":"true"})", R"({"isSupportCardModify":"false"})"},
         R"("isSupportCardModify":false})"},
        {"AcsAbility",
         {R"({"isThroughDoorElevator":"true"})"},
         R"("isThroughDoorElevator":true,"isDoorSecurityModule":false})"},
        {"AcsAbility", {R"({"isDoorSecurityModule":true})"}, R"("isDoorSecurityModule":true})"},
        {"CommonAcsAbility", {R"({"alarmInNum":7.9})"}, R"("alarmInNum":7,)"},
        {"CommonAcsAbility",
         {R"({"isSupportUserInfo":1})", R"({"isSupportUserInfo":"true"})"},
         R"("isSupportUserInfo":false,)"},
    });
}

TEST(CapabilityRecords, CountOfEventsTellsNoFoundKeys)
{
    const Tree text(
        R"({"major":5,"cardNo":"7","maxResults":3,"EnabledGDPR":true,"AcsEventTotalNum":{"totalNum":12}})");
    EXPECT_TRUE(AcsEventTotalNumCond(text.get()).foundKeys.empty());
    EXPECT_EQ(AcsEventTotalNumCond(text.get()).cardNo, "7");
    EXPECT_EQ(AcsEventTotalNumData(text.get()).AcsEventTotalNum.totalNum, 12);
    EXPECT_EQ(SearchFaceByPer(text.get()).foundKeys.size(), 1u);
    EXPECT_EQ(
        print(Tree(SearchFaceByPer(text.get()).ToJsonString().c_str()).get()),
        R"({"searchResultPosition":0,"maxResults":3,"faceLibType":"","FDID":"","FPID":"","EnabledGDPR":true})");
}

TEST(ResponseStatus, TellsWhetherTheTextWasOne)
{
    JsonResponseStatus status(R"({"STATUSCODE":401,"subStatusCode":"unauthorized","errorMsg":"no"})");
    for (const char* text : {"", "{\"statusCode\":200", "[200]", "200"})
        EXPECT_FALSE(status.Parse(text)) << text;
    EXPECT_EQ(status.statusCode, 401);
    EXPECT_TRUE(status.Parse(R"({"errorCode":8})"));

    status.ignoreList = {"errorMsg"};
    EXPECT_EQ(
        print(Tree(status.ToJsonString().c_str()).get()),
        R"({"requestURL":"","statusCode":401,"statusString":"","subStatusCode":"unauthorized","errorCode":8})");
}
