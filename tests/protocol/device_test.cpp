#include "Json.h"
#include "protocol/device/AddDevice.h"
#include "protocol/device/AlarmOutput.h"
#include "protocol/device/ChannelSettings.h"
#include "protocol/device/DeviceList.h"
#include "protocol/device/DeviceStatus.h"
#include "protocol/device/Doors.h"
#include "protocol/device/GateStatus.h"
#include "protocol/device/Partitions.h"
#include "protocol/device/Relays.h"
#include "protocol/device/StreamMediaServer.h"

#include <gtest/gtest.h>

using namespace protocol;

namespace
{

/** What Validate says about the text: the error, "valid", or "invalid" where the request is refused without a text. */
template <class Request>
std::string verdict(const std::string& text)
{
    std::string error = "before";
    if (Request(Tree(text.c_str()).get()).Validate(error))
        return error.empty() ? "valid" : "valid, yet " + error;
    return error.empty() ? "invalid" : error;
}

struct Case
{
    std::string (*verdict)(const std::string&);
    std::string text;
    const char* expected;
};

void check(const std::vector<Case>& cases)
{
    for (const Case& row : cases) EXPECT_EQ(row.verdict(row.text), row.expected) << row.text;
}

} // namespace

TEST(DeviceRequests, AddOneDeviceByEachMode)
{
    const auto add = [](const char* mode, const std::string& rest) {
        return Case{verdict<DeviceAddReq>,
                    R"({"username":"u","password":"p","addMode":)" + std::string(mode) + rest + "}", "valid"};
    };
    const auto fails = [](Case row, const char* expected) {
        row.expected = expected;
        return row;
    };
    const std::string one = R"(,"alias":"a","addressList":["10.0.0.1"])", two = R"(,"addressList":["1","2"])";
    const std::string serial = R"(,"shortSerialNo":"abc123")";
    const std::string domain = serial + R"(,"enableDDNS":true,"deviceInfo":)";
    check({
        {verdict<DeviceAddReq>, "{}", "invalid"},
        fails(add("1", one), "Unknown addMode value."),
        add("0", one + R"(,"port":8000)"),
        add("0", two + R"(,"port":8000)"),
        fails(add("0", one + R"(,"port":0)"), "port is lesser than 1."),
        fails(add("0", R"(,"alias":"a")"), "addressList can't be empty!"),
        fails(add("0", one + R"(,"isOffline":true,"offlineCameras":33)"),
              "offlineCameras is greater than 32."),
        {verdict<DeviceAddReq>, R"({"addMode":8,"alias":"a"})", "username can't be empty!"},
        add("3", one + R"(,"port":80,"deviceInfo":"d")"),
        fails(add("3", one + R"(,"port":8000,"deviceInfo":"d")"), "port is not match."),
        fails(add("3", two + R"(,"alias":"a","port":80,"deviceInfo":"d")"), "invalid"),
        {verdict<DeviceAddReq>, R"({"addMode":6,"alias":"a","deviceInfo":"d"})", "valid"},
        {verdict<DeviceAddReq>, R"({"addMode":9,"alias":"a"})", "deviceInfo can't be empty!"},
        {verdict<DeviceAddReq>, R"({"addMode":7,"shortSerialNo":"abc123"})", "valid"},
        fails(add("7", R"(,"shortSerialNo":"abc-123")"), "shortSerialNo not match format!"),
        add("7", domain + R"("abc123")"),
        add("7", domain + R"("gate-7")"),
        fails(add("7", domain + R"("gate-7-")"), "invalid"),
        fails(add("7", domain + R"("7-gate")"), "deviceInfo is lesser than 97."),
        fails(add("7", domain + R"("Gate-7")"), "deviceInfo not match format!"),
        fails(add("7", domain + R"("abc123","upnpMappingMode":1)"), "upnpMappingMode is lesser than 1."),
    });
}

TEST(DeviceRequests, TellTheFirstRuleThatFails)
{
    check({
        {verdict<ChannelExtra>, R"({"eagleEyeInfo":{"axisX":"10"}})", "valid"},
        {verdict<ChannelExtra>, R"({"fishEyeType":0})", "Unknown fishEyeType value."},
        {verdict<ChannelExtra>, R"({"fishEyeType":2,"eagleEyeInfo":{"type":3}})", "Unknown type value."},
        {verdict<ChannelExtra>, R"({"fishEyeType":5,"eagleEyeInfo":{"type":3}})",
         "Unknown fishEyeType value."},
        {verdict<DoorStatusReq>, "{}", "guidList field not exist!"},
        {verdict<DoorStatusReq>, R"({"guidList":[]})", "guidList can't be empty!"},
        {verdict<PartitionControl>, R"({"CMD":"clearAlarm","guidList":[1]})", "valid"},
        {verdict<PartitionControl>, R"({"cmd":"Away"})", "Unknown cmd value."},
        {verdict<ZoneControl>, "{}", "valid, yet before"},
        {verdict<RelayControl>, R"({"cmd":"open","noList":[2]})", "valid"},
        {verdict<RelayControl>, R"({"cmd":"close","noList":[]})", "noList can't be empty!"},
        {verdict<SmsGuidList>, "{}", "guidList can't be empty!"},
        {verdict<SmsModificationReq>, "{}", "no field exist!"},
        {verdict<SmsModificationReq>, R"({"port":1})", "valid"},
        {verdict<SmsModificationReq>, R"({"alias":"a","ip":""})", "ip can't be empty!"},
        {verdict<DoorModification>, "{}", "no field exist!"},
        {verdict<DoorModification>, R"({"location":"hall"})", "valid"},
        {verdict<DoorModification>, R"({"name":""})", "name can't be empty!"},
        {verdict<CardReaderModification>, R"({"location":"hall"})", "name field not exist!"},
        {verdict<CardReaderModification>, R"({"name":"reader"})", "valid"},
    });
}

TEST(DeviceRecords, RecordFoundKeysAsTheOtherSideExpects)
{
    const DeviceList devices(Tree(R"({"password":"p"})").get());
    EXPECT_TRUE(devices.foundKeys.contains("Password"));
    EXPECT_FALSE(devices.foundKeys.contains("password"));

    const DeviceStatusResponse report(Tree(R"({"doorState":[{"index":4}],"supportStatus":[]})").get());
    EXPECT_EQ(report.doorState.at(0).index, 4);
    EXPECT_EQ(report.foundKeys.size(), 1u);
    EXPECT_TRUE(report.foundKeys.contains("supportStatus"));
}

TEST(DeviceRecords, AlarmingZoneIsToldAsTextToo)
{
    SecurityCPZoneStatus zone(Tree("{}").get());
    EXPECT_EQ(zone.isAlarmingText, "");
    zone.Parse(Tree(R"({"isAlarming":true})").get());
    EXPECT_EQ(zone.isAlarmingText, "true");
    zone.Parse(Tree(R"({"isAlarming":2})").get());
    EXPECT_EQ(zone.isAlarmingText, "false");
}

// Two members that changed places would change back when they are written.
TEST(DeviceRecords, FillTheMembersOfAnAlarmOutput)
{
    const AlarmOutputParam output(
        Tree(R"({"id":3,"guid":"g","name":"n","state":true,"deviceGuid":"d","deviceIp":"10.0.0.7"})").get());
    EXPECT_EQ(output.id, 3);
    EXPECT_EQ(output.guid, "g");
    EXPECT_EQ(output.name, "n");
    EXPECT_TRUE(output.state);
    EXPECT_EQ(output.deviceGuid, "d");
    EXPECT_EQ(output.deviceIp, "10.0.0.7");
}
