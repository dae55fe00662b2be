#include "Records.h"
#include "protocol/access/Event.h"

#include <gtest/gtest.h>

using namespace protocol;

TEST(AccessRecords, KeepTheirOwnRules)
{
    struct Case
    {
        const char* record;
        records::Texts texts;
        const char* written;
    };
    const std::vector<Case> cases{
        {"UserInfoCfg", {R"({"floorNumbers":[3,5]})"}, R"("checkUser":false,"floorNumbers":[3,5],"gender")"},
        {"UserInfoCfg", {R"({"callNumbers":["101",7]})"}, R"("checkUser":false,"callNumbers":["101",""],)"},
        {"UserInfoCfg", {R"({"floorNumbers":[3]})", "{}"}, R"("checkUser":false,"gender":""})"},
        {"UserInfoCapPer", {R"({"callNumbers":null})", "{}"}, R"("callNumbers":true})"},
        {"UserInfoCapPer", {R"({"callNumbers":{}})", R"({"callNumbers":false})"}, R"("callNumbers":false})"},
        {"UserInfoCapPer",
         {},
         R"("maxBelongGroup":0,"belongGroup":{"@min":0,"@max":0},"onlyVerify":{"@opt":[]},)"},
        {"OnlyVerify", {R"({"@opt":[true,0,1,"true"]})"}, R"({"@opt":[true,false,true,false]})"},
        {"UserRightWeekPlanAbility",
         {R"({"authenticationTimesEnabled":"true"})", R"({"authenticationTimesEnabled":"True"})"},
         R"("authenticationTimesEnabled":true,)"},
        {"UserRightWeekPlanAbility",
         {R"({"authenticationTimesEnabled":true})", R"({"authenticationTimesEnabled":"false"})"},
         R"("authenticationTimesEnabled":false,)"},
        {"Info", {R"({"FaceTemp":36.5})"}, R"("IsAbnomalTemperature":0,"fX":0,"fY":0,"FaceTemp":36.5,)"},
        {"EventLinkage", {}, R"("isSupportDoor":{"opt":""},"isSupportRecordVideo":{"opt":""},)"},
        {"AcsEventCondCap", {}, R"("startTime":{"min":0,"max":0},"endTime":{"@min":0,"@max":0},)"},
        {"CardNo", {R"({"@min":1,"@max":2})"}, R"({"min":0,"max":0})"},
        {"CardNoCapPer", {R"({"min":1,"max":2})"}, R"({"@min":0,"@max":0})"},
        {"AcsWorkStatus", {R"({"doorStatus":{"a":1,"b":"2"}})"}, R"("doorStatus":[1,0],)"},
    };
    for (const Case& row : cases) {
        const std::string written = records::rewrite(row.record, row.texts);
        EXPECT_NE(written.find(row.written), std::string::npos) << row.record << " wrote " << written;
    }
}

TEST(AccessRecords, DoNotCountPagingAmongWhatAnEventSearchAsksFor)
{
    const Tree text(R"({"searchID":"a","maxResults":3,"major":5})");
    EXPECT_EQ(AcsEventCond(text.get()).foundKeys.size(), 1u);
    EXPECT_EQ(AcsEventCond(text.get()).maxResults, 3);
    EXPECT_EQ(QRCodeEventCond(text.get()).foundKeys.size(), 2u);
}
