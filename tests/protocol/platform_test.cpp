#include "Records.h"
#include "protocol/component/Windows.h"
#include "protocol/platform/AppMarket.h"
#include "protocol/terminal/HostSwitches.h"
#include "protocol/terminal/ReaderSettings.h"

#include <gtest/gtest.h>

using namespace protocol;

TEST(PlatformRecords, KeepTheirOwnRules)
{
    const char* const apps =
        R"({"appList":[{"appName":"a","commodityId":"1024"},{"appName":"","commodityId":"7"}]})";
    const char* const hosts = R"([{"id":1,"url":"","protocolType":"","parameterFormatType":"")";
    records::check({
        {"AuthGroupCfg", {}, R"("enableOfflineVerifyMode":false,"GroupCombinationList":[]})"},
        {"AuthGroupCfg", {R"({"templateNo":3})"}, R"("templateNo":3,"GroupCombinationList")"},
        {"CMSearchProfile", {}, R"("maxSearchMatchResults":1,"maxSearchTimeout":5000,)"},
        {"CMSearchProfile", {R"({"maxSearchTimeout":"3000"})"}, R"("maxSearchTimeout":3000,)"},
        {"CMSearchProfile", {R"({"maxSearchTimeout":3000})"}, R"("maxSearchTimeout":3000,)"},
        {"ChanStatus", {}, R"("enable":-1,)"},
        {"FrameworkWindowMoveRequestData", {}, R"({"moveX":-1,"moveY":-1,"appID":""})"},
        {"FelvoAppListData", {R"([{"appName":"a","commodityId":1024.9},{"commodityId":"7"}])"}, apps},
        {"FelvoAppListData", {apps}, apps},
        {"FelvoAppListData", {apps, "[]"}, R"({"appList":[]})"},
        {"AppVersionListData", {R"([{"appId":"x"}])"}, R"("appId":"x"}]})"},
        {"CommodityAppIdData",
         {R"({"commodityAppId":1e15,"auditStatus":"1","packStatus":"2"})"},
         R"({"commodityAppId":1e+15,"enableFlag":""})"},
        {"VometEventHosts", {}, "[]"},
        {"VometEventHosts", {R"([{"id":1}])"}, hosts},
        {"UrlLen", {R"({"min":1,"max":1024})"}, R"({"max":1024})"},
        {"SystemConfigPageChangedRequestData", {R"({"id":"a"})"}, R"({"id ":""})"},
        {"SwipeInterval", {R"({"@min":7,"min":1,"@max":9})"}, R"({"min":1,"max":9})"},
        {"CardReaderCfg", {R"({"livingBodyDetect":"on,off"})"}, R"("livingBodyDetect":{"opt":"on,off"})"},
        {"CardReaderCfg", {R"({"faceQuality":{"@min":5}})"}, R"("faceQuality":{"min":0,"max":0})"},
        {"AcsHostCfg", {}, R"("protocol":{"opt":""},"QRCodeEnabled":{"opt":""}})"},
    });
}

TEST(PlatformRecords, FlagFromTextCanBeSetAndCleared)
{
    const char* const flag = R"({"isSupportOfflineSendPermission":)";
    CardReaderCfg reader;
    const std::pair<const char*, bool> steps[] = {{"\"true\"", true},   {"\"True\"", true}, {"null", true},
                                                  {"false", false},     {"\"yes\"", false}, {"1", true},
                                                  {"\"false\"", false}, {"true", true},     {"0", true}};
    for (const auto& [value, expected] : steps) {
        reader.Parse(Tree((std::string(flag) + value + "}").c_str()).get());
        EXPECT_EQ(reader.isSupportOfflineSendPermission, expected) << value;
    }
}

TEST(PlatformRecords, BackupThatCanOnlyBeOffIsNotFound)
{
    const auto found = [](const char* text) {
        return AcsHostCfg(Tree(text).get()).foundKeys.contains("enableRS485Backup");
    };
    EXPECT_FALSE(found(R"({"showCapPic":{}})"));
    EXPECT_FALSE(found(R"({"enableRS485Backup":{"opt":"false"}})"));
    EXPECT_TRUE(found(R"({"enableRS485Backup":{"opt":"true,false"}})"));
    EXPECT_TRUE(found(R"({"enableRS485Backup":{}})"));
}

TEST(PlatformRecords, OnlySomeCallsTellWhichKeysTheyFound)
{
    const Tree window(R"({"type":2,"ID":"main"})");
    const GetWndHandleRequestData silent(window.get());
    const ShowWndRequestData telling(window.get());
    EXPECT_EQ(silent.id, "main");
    EXPECT_TRUE(silent.foundKeys.empty());
    EXPECT_EQ(telling.id, "main");
    EXPECT_TRUE(telling.foundKeys.contains("id"));
}
