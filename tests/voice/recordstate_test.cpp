/*
 * Tests the manager that watches the record state of registered device channels and signals its
 * changes. The fixture writes both of its signals into one list in order of arrival; a test
 * registers channels, changes the devices or the setting that shows the state, and compares the
 * list through hears.
 */
#include "Waiting.h"
#include "host/world/LocalData.h"
#include "host/world/World.h"
#include "playwindow/controller/LiveView/GetDeviceRecordStateManager.h"
#include "playwindow/logical/PlayWindowContext.h"

#include <Ostrel/LocalDataManager.h>

#include <QTest>
#include <gmock/gmock.h>

using namespace testing;
using namespace VexaPlayWindow;

namespace
{

class RecordState : public Test
{
protected:
    RecordState()
    {
        CPlayWindowContext::Instance().SetLocalDataManager(&localData);
        setShown(true);
        // The timer is reached as the manager's child and set to 10 ms, so that changes are
        // noticed quickly.
        manager.findChild<QTimer*>()->start(10);
        manager.findChild<QTimer*>()->setInterval(10);
        using Manager = CGetDeviceRecordStateManager;
        QObject::connect(&manager, &Manager::signalDeviceRecordStateChange,
                         [this](bool recording, int channel, const std::string& device) {
                             // Channel 1 of NR101 starting to record reads "NR101:1+". The slot
                             // runs inside the signal, so the registration below changes the
                             // manager's channels while it may still be going through them.
                             heard.push_back(device + ':' + std::to_string(channel) +
                                             (recording ? '+' : '-'));
                             // As a pane does that closes on the word.
                             manager.AddChannel(99, device);
                             manager.RemoveChannel(99, device);
                         });
        QObject::connect(&manager, &Manager::signalCameraShowChange,
                         [this](bool shown) { heard.push_back(shown ? "shown" : "hidden"); });
    }
    // The context was given a pointer to localData, which dies right after this body.
    ~RecordState() override { CPlayWindowContext::Instance().SetLocalDataManager(nullptr); }

    static void setShown(bool shown)
    {
        auto settings = world::LocalData::instance().video.settings();
        settings.showDeviceRecordState = shown;
        world::LocalData::instance().video.set(settings);
    }
    bool hears(const std::vector<std::string>& words)
    {
        const bool came = waitFor([&] { return heard.size() >= words.size(); });
        // The extra 100 ms, about ten periods of the timer, let a surplus word arrive and spoil
        // the comparison. If too few words came, the exchange below is skipped and heard keeps
        // them.
        QTest::qWait(100);
        return came && std::exchange(heard, {}) == words;
    }

    world::World& site = world::World::instance();
    // The comma resets the world before the first camera is fetched. Members are built in the
    // order of declaration, so those below start from the reset world too.
    std::shared_ptr<world::Camera> first = (site.reset(), site.camera("cam-101"));
    std::shared_ptr<world::Camera> second = site.camera("cam-102");
    ostrel::CLocalDataManagerDelegate localData;
    CGetDeviceRecordStateManager manager;
    std::vector<std::string> heard;
};

} // namespace

TEST_F(RecordState, EachChangeIsToldOnce)
{
    manager.AddChannel(1, "NR101");
    manager.AddChannel(512, "NR101");
    manager.AddChannel(513, "NR101");
    manager.AddChannel(1, "NR102");
    // Channel 2 records without being registered, and 513 is registered without recording, so two
    // words are due.
    for (const int channel : {1, 2, 512}) first->device().setRecording(channel, true);
    EXPECT_TRUE(hears({"NR101:1+", "NR101:512+"}));
    EXPECT_TRUE(manager.GetRecordState(1, "NR101"));
    EXPECT_FALSE(manager.GetRecordState(2, "NR101")) << "nobody registered it";

    setShown(false);
    EXPECT_TRUE(hears({"hidden", "NR101:1-", "NR101:512-"}));
    EXPECT_FALSE(manager.IsStarted());
    setShown(true);
    EXPECT_TRUE(hears({"shown", "NR101:1+", "NR101:512+"}));

    first->setOnline(false);
    EXPECT_TRUE(hears({"NR101:1-", "NR101:512-"}));
}

TEST_F(RecordState, AChannelStaysAsLongAsOnePaneShowsIt)
{
    first->device().setRecording(1, true);
    // Registrations are counted: two adds and one remove leave one, and the state stays known
    // until the second remove.
    for (int panes = 0; panes < 2; ++panes) manager.AddChannel(1, "NR101");
    ASSERT_TRUE(hears({"NR101:1+"}));
    manager.RemoveChannel(1, "NR101");
    EXPECT_TRUE(manager.GetRecordState(1, "NR101"));
    manager.RemoveChannel(1, "NR101");
    EXPECT_FALSE(manager.GetRecordState(1, "NR101"));
    for (const auto& [channel, device] : {std::pair(0, "NR101"), {1, ""}}) {
        manager.AddChannel(channel, device);
        EXPECT_FALSE(manager.GetRecordState(channel, device));
    }
}
