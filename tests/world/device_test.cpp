#include "host/world/World.h"

#include <Keel/Util.h>
#include <Morvant/Abilities.h>

#include <QCryptographicHash>
#include <gmock/gmock.h>

using namespace testing;

namespace
{

class SdkDevice : public Test
{
protected:
    static std::shared_ptr<world::Camera> camera(const std::string& id)
    {
        return world::World::instance().camera(id);
    }

    std::shared_ptr<world::Camera> bridge = (world::World::instance().reset(), camera("cam-101"));
    int login = bridge->GetLoginHandle(0);
};

} // namespace

TEST_F(SdkDevice, KeepsWhatIsWritten)
{
    SDK_DEV_TRACK_CFG track{};
    std::uint32_t returned = 0;
    ASSERT_TRUE(SDK_DEV_GetDVRConfig(login, 3228, 1, &track, sizeof track, &returned));
    EXPECT_EQ(track.dwSize, 68u);
    EXPECT_EQ(returned, 68u);
    EXPECT_EQ(track.byEnable, 0);
    track.byEnable = 1;
    ASSERT_TRUE(SDK_DEV_SetDVRConfig(login, 3229, 1, &track, sizeof track));
    track.byEnable = 0;
    ASSERT_TRUE(SDK_DEV_GetDVRConfig(login, 3228, 1, &track, sizeof track, nullptr));
    EXPECT_EQ(track.byEnable, 1);
    ASSERT_TRUE(SDK_DEV_GetDVRConfig(login, 3228, 2, &track, sizeof track, nullptr));
    EXPECT_EQ(track.byEnable, 0) << "another channel";
}

TEST_F(SdkDevice, TellsWhyARequestFailed)
{
    SDK_DEV_TRACK_CFG track{};
    const auto read = [&](int handle, std::uint32_t command = 3228, std::uint32_t size = sizeof track) {
        return SDK_DEV_GetDVRConfig(handle, command, 1, &track, size, nullptr);
    };
    EXPECT_FALSE(read(-1));
    EXPECT_EQ(SDK_DEV_GetLastError(), 47u);
    EXPECT_FALSE(read(login, 9999));
    EXPECT_EQ(SDK_DEV_GetLastError(), 23u);
    EXPECT_FALSE(read(login, 3228, 10));
    EXPECT_EQ(SDK_DEV_GetLastError(), 17u);

    bridge->device().failNext({3505, 3229});
    bridge->device().failNext({23, 0, 0x100103});
    EXPECT_FALSE(read(login));
    int modelCode = -1;
    int deviceCode = -1;
    SDK_DEV_GetLastErrorModelCode(&modelCode, &deviceCode);
    EXPECT_EQ(modelCode, 0x100103);
    EXPECT_EQ(deviceCode, -1);
    EXPECT_TRUE(read(login)) << "the other failure waits for its command";
    EXPECT_FALSE(SDK_DEV_SetDVRConfig(login, 3229, 1, &track, sizeof track));
    EXPECT_EQ(SDK_DEV_GetLastError(), 3505u);

    bridge->setOnline(false);
    EXPECT_EQ(bridge->GetLoginHandle(0), -1);
    EXPECT_FALSE(read(login));
    EXPECT_EQ(SDK_DEV_GetLastError(), 7u);
}

TEST_F(SdkDevice, StreamsThermometryRulesUntilStopped)
{
    struct Received
    {
        std::mutex mutex;
        std::condition_variable changed;
        std::vector<SDK_KIT_MANUAL_THERMOMETRY> rules;
    } received;
    Morvant::JsonStatus answer;
    std::uint32_t status = 0;
    ASSERT_TRUE(Morvant::JsonConfigApp::SetMaunalClickThermomtry(answer, {0.25F, 0.5F}, status, login, 1));
    ASSERT_TRUE(Morvant::JsonConfigApp::SetMaunalClickThermomtry(answer, {0.75F, 0.5F}, status, login, 1));

    SDK_DEV_THERMOMETRY_COND condition{sizeof condition, 1, 0, {}};
    const auto callback = [](std::uint32_t, void* buffer, std::uint32_t length, void* user) {
        auto& target = *static_cast<Received*>(user);
        ASSERT_EQ(length, 1240u);
        std::lock_guard lock(target.mutex);
        target.rules.push_back(*static_cast<SDK_KIT_MANUAL_THERMOMETRY*>(buffer));
        target.changed.notify_all();
    };
    const int handle =
        SDK_DEV_StartRemoteConfig(login, 6706, &condition, sizeof condition, callback, &received);
    ASSERT_GE(handle, 0);
    {
        std::unique_lock lock(received.mutex);
        ASSERT_TRUE(received.changed.wait_for(lock, std::chrono::seconds(5),
                                              [&] { return received.rules.size() >= 2; }));
        EXPECT_NE(received.rules[0].byDataType, SDK_KIT_MANUAL_THERMOMETRY::LastOfBatch);
        EXPECT_EQ(received.rules[1].byDataType, SDK_KIT_MANUAL_THERMOMETRY::LastOfBatch);
        EXPECT_FLOAT_EQ(received.rules[1].struPoint.fX, 0.75F);
    }
    EXPECT_TRUE(SDK_DEV_StopRemoteConfig(handle));
    EXPECT_FALSE(SDK_DEV_StopRemoteConfig(handle));

    condition.dwRuleID = 1;
    SDK_DEV_STD_CONTROL control{&condition, sizeof condition, {}};
    EXPECT_TRUE(SDK_DEV_STDControl(login, 6778, &control));
    EXPECT_EQ(bridge->device().thermometryRules().size(), 1u);
}

TEST_F(SdkDevice, AcceptsOnlyTheRightStreamKey)
{
    const auto encrypted = camera("cam-303");
    const auto check = [&](const std::string& key) {
        const std::string challenge = Keel::GuidUtil::CreateGuid();
        const auto text = QByteArray::fromStdString(challenge.substr(0, 32) + key);
        const Morvant::CheckInfoCfg info{
            challenge, QCryptographicHash::hash(text, QCryptographicHash::Sha256).toHex().toStdString()};
        Morvant::ResponseStatus answer;
        std::uint32_t status = 0;
        return Morvant::ConfigCapXML::SetCheckInfoCfg(info, answer, status, encrypted->GetLoginHandle(0));
    };
    EXPECT_TRUE(check("Lantern7"));
    EXPECT_FALSE(check("lantern7"));
    EXPECT_EQ(SDK_DEV_GetLastError(), 1111u);
    encrypted->SaveStreamKey("Lantern7");
    EXPECT_TRUE(encrypted->streamOpens());
}
