#include "host/world/World.h"

#include <Keel/Error.h>
#include <Tessly/Requests.h>

#include <gmock/gmock.h>

using namespace testing;

namespace
{

class Platform : public Test
{
protected:
    void SetUp() override { site.reset(); }

    world::World& site = world::World::instance();
};

} // namespace

TEST_F(Platform, ListsDoorDevicesAlone)
{
    protocol::DeviceQueryCondition query;
    query.deviceCategoryFilterList = {102, 19};
    protocol::DeviceResponseListData reply;
    ASSERT_TRUE(tsly::CGetAllDeviceInfo::request(reply, query));
    ASSERT_EQ(reply.deviceResponseList.size(), 2u);
    EXPECT_EQ(reply.deviceResponseList[0].alias, "Car Park Gate");
    EXPECT_EQ(reply.deviceResponseList[0].doorList.size(), 1u);
    query.deviceCategoryFilterList.clear();
    ASSERT_TRUE(tsly::CGetAllDeviceInfo::request(reply, query));
    EXPECT_EQ(reply.deviceResponseList.size(), 15u);
}

TEST_F(Platform, TellsWhenAChannelIsGone)
{
    const auto camera = site.camera("cam-101");
    protocol::ChannelInfoData reply;
    ASSERT_TRUE(tsly::CGetChannelInfoComm::request(reply, camera->GetDeviceID(), camera->GetElementCode()));
    EXPECT_EQ(reply.channelInfo.name, camera->GetElementName());
    site.removeCamera("cam-101");
    EXPECT_FALSE(tsly::CGetChannelInfoComm::request(reply, camera->GetDeviceID(), camera->GetElementCode()));
    EXPECT_EQ(Keel::Error::GetLastError(), (Keel::Error::ErrorCode{17, 4514}));
}

TEST_F(Platform, OpensALinkedDoor)
{
    const auto link = site.camera("cam-203")->GetLinkageDoorInfo();
    protocol::DoorControl request;
    request.cmd = "OPEN";
    request.guidList = {link.strDoorGuid};
    protocol::DoorControlRspData reply;
    EXPECT_TRUE(tsly::CDoorControlComm::request(reply, request, link.strDeviceId));
    ASSERT_EQ(reply.doorControlRsp.doorControlResultList.size(), 1u);
    EXPECT_EQ(reply.doorControlRsp.doorControlResultList[0].code, "17-0");
    EXPECT_EQ(site.areas()[1].doors[0].state, "OPEN");

    request.guidList = {"0a7be0c4-8d2f-4f39-b0a4-000000000000"};
    EXPECT_FALSE(tsly::CDoorControlComm::request(reply, request, link.strDeviceId));
    EXPECT_EQ(reply.doorControlRsp.doorControlResultList[0].code, "50-7");
}

TEST_F(Platform, WorksIntercomLocks)
{
    const auto camera = site.camera("cam-201");
    std::string device = camera->GetDeviceID();
    protocol::ResourceControl request;
    request.command = "OPEN";
    EXPECT_FALSE(tsly::DialLogComm::resourceControlGateway(request, device)) << "a camera has no lock";
    world::DeviceAbility intercom;
    intercom.locks = {"online", "offline"};
    intercom.doorCommands = {"open", "close"};
    camera->device().setAbility(intercom);
    EXPECT_TRUE(tsly::DialLogComm::resourceControlGateway(request, device));
    EXPECT_EQ(camera->device().lockCommand(0), "OPEN");
    request.resourceNo = 1;
    EXPECT_FALSE(tsly::DialLogComm::resourceControlGateway(request, device));

    protocol::RemoteControlDoor capability;
    ASSERT_TRUE(tsly::DialLogComm::getOrapiControlGatewayCap(capability, device));
    EXPECT_EQ(capability.cmd.opt, "open,close");
}

TEST_F(Platform, ShowsASwitchedAlarmOutputInTheNextQuery)
{
    const std::string device = site.camera("cam-101")->GetDeviceID();
    protocol::AlarmOutputInfoData reply;
    const auto& outputs = reply.alarmOutputInfo.alarmOutputParamList;
    ASSERT_TRUE(tsly::CAlarmoutputComm::requestSingleDeviceAlarmoutput(reply, device));
    ASSERT_FALSE(outputs.empty());
    EXPECT_FALSE(outputs.back().state);

    protocol::AlarmOutputControl command;
    command.enable = true;
    EXPECT_TRUE(tsly::CAlarmoutputComm::requestControl(device, outputs.back().guid, command));
    ASSERT_TRUE(tsly::CAlarmoutputComm::requestSingleDeviceAlarmoutput(reply, device));
    EXPECT_TRUE(outputs.back().state);
    EXPECT_FALSE(outputs.front().state);
    EXPECT_FALSE(tsly::CAlarmoutputComm::requestControl(device, "none", command));
}
