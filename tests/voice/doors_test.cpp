/*
 * Gives commands to doors, locks and camera tracking through DeviceTasks, as a pane does, and
 * compares the reported result with what reached the device. The fixture resets the shared world
 * and then takes its camera, whose device can be given abilities and failures. Most door tests go
 * through noteOf, which waits for the work and returns the text the user would see.
 */
#include "Waiting.h"
#include "host/world/World.h"
#include "playwindow/controller/LiveView/CameraDevice.h"
#include "playwindow/controller/LiveView/DoorTasks.h"
#include "playwindow/logical/DeviceTasks.h"

#include <VexaGUIToolkit/Theme.h>

#include <QApplication>
#include <QTest>
#include <gmock/gmock.h>

using namespace testing;
using namespace VexaPlayWindow;
using namespace VexaPlayWindow::CameraDevice;

namespace
{

class Doors : public Test
{
protected:
    static void SetUpTestSuite() { VexaGUIToolkit::installTranslations(*qApp); }

    /** The note that the user gets when the work is done as a pane does it. */
    template <class Work>
    static std::string noteOf(Work work)
    {
        DeviceTasks tasks;
        QString note;
        // A failure with a text gets the prefix, and a failure without one gives an empty note.
        // This is how a test sees that the user is told nothing.
        tasks.run(std::move(work), [&](const DoorReport& report) {
            note = (report.success || report.text.isEmpty() ? "" : "Failed: ") + report.text;
        });
        EXPECT_TRUE(waitFor([&] { return tasks.outstanding() == 0; }));
        return note.toStdString();
    }
    void setLocks(std::vector<std::string> locks)
    {
        // The ability is built anew, so all but the locks goes back to its default.
        world::DeviceAbility ability;
        ability.locks = std::move(locks);
        camera->device().setAbility(ability);
    }
    std::string work(int lock, DoorCommand command) { return noteOf(OperateLock(*camera, lock, command)); }

    world::World& site = world::World::instance();
    // The comma makes the reset happen before the camera is fetched, so that the camera belongs to
    // the fresh world. It relies on site being declared first.
    std::shared_ptr<world::Camera> camera = (site.reset(), site.camera("cam-203"));
};

} // namespace

TEST_F(Doors, ALinkedDoorTellsHowItsCommandWent)
{
    auto door = camera->GetLinkageDoorInfo();
    EXPECT_EQ(noteOf(OperateDoor{door, DoorCommand::KeepOpen}),
              "Door in City Centre: Car Park Gate – keep open: done");
    EXPECT_EQ(site.areas()[1].doors[0].state, "ALWAYSOPEN");

    // A well-formed identifier that fits no door. The answer is that of a device that can't be
    // reached, and the name still comes from the door's own data.
    door.strDoorGuid = "0a7be0c4-8d2f-4f39-b0a4-000000000000";
    EXPECT_EQ(noteOf(OperateDoor{door, DoorCommand::Close}),
              "Failed: Door in City Centre: Car Park Gate – close: That did not work: the device is offline "
              "or does "
              "not answer");
    door.strDoorGuid.clear();
    EXPECT_THAT(noteOf(OperateDoor{door, DoorCommand::Open}), HasSubstr("open: That did not work"));
}

TEST_F(Doors, TheSecondLockIsAskedForBeforeItIsTold)
{
    // Each row has the states of the locks, the lock to open counted from 0, the note and the
    // command that reached the device. An empty command means that nothing was sent: that is so
    // for a state other than online, and for lock 1 where there is just one. The last row shows
    // that an offline second lock doesn't keep the first from opening.
    const struct
    {
        std::vector<std::string> locks;
        int lock;
        const char* note;
        const char* told;
    } cases[] = {
        {{"online", "online"}, 1, "Done", "OPEN"},
        {{"online", "offline"}, 1, "Failed: The lock is offline.", ""},
        {{"online", "broken"}, 1, "Failed: That did not work", ""},
        {{"online", ""}, 1, "Failed: That did not work", ""},
        {{"online"}, 1, "Failed: That did not work", ""},
        {{"online", "offline"}, 0, "Done", "OPEN"},
    };
    for (const auto& c : cases) {
        setLocks(c.locks);
        EXPECT_EQ(work(c.lock, DoorCommand::Open), c.note) << c.locks.back();
        EXPECT_EQ(camera->device().lockCommand(c.lock), c.told) << c.locks.back();
        // A command that reached a lock would still be found in the next row, so each row gets a
        // fresh world.
        camera = (site.reset(), site.camera("cam-203"));
    }
}

TEST_F(Doors, ANumberThatNoLockKnowsOpensNothing)
{
    // The lock is online, so the unknown command alone is to blame for the failure.
    setLocks({"online"});
    EXPECT_EQ(work(0, DoorCommand(7)), "Failed: That did not work");
    EXPECT_EQ(camera->device().lockCommand(0), "");
}

TEST_F(Doors, AnIntercomBehindTheGatewayIsReachedOverThePushProtocol)
{
    setLocks({"online"});
    camera->change([](auto& settings) {
        settings.device.iDeviceTypeCode = vexacore::CameraDeviceData::ReachedThroughGateway;
        settings.device.iDeviceCategory = 15;
    });
    EXPECT_EQ(work(0, DoorCommand::KeepClosed), "Done");
    EXPECT_EQ(camera->device().lockCommand(0), "ALWAYSCLOSE");
    // Offline, the camera has no login, and the work fails with an empty text instead of a
    // message.
    camera->setOnline(false);
    EXPECT_EQ(work(0, DoorCommand::Open), "") << "without a login there is nothing to tell";
}

TEST_F(Doors, TrackingIsSwitchedAwayFromTheWindow)
{
    const auto toggle = [&] {
        DeviceTasks tasks;
        // Empty until the answer comes, which keeps a wait that ran out apart from an answer. The
        // channel is copied into the work, so the work needs nothing from the window.
        std::optional<Tracking> result;
        tasks.run([channel = Channel(*camera)] { return toggleTracking(channel); },
                  [&](Tracking now) { result = now; });
        EXPECT_TRUE(waitFor([&] { return result.has_value(); }));
        return result.value_or(Tracking::Failed);
    };
    EXPECT_EQ(toggle(), Tracking::On);
    EXPECT_EQ(toggle(), Tracking::Off);
    // The same error means different things by the step that fails: when tracking is being set,
    // the zoom is named as the reason, but when its state can't even be read, the result is a
    // plain failure.
    camera->device().failNext({SDK_DEV_ZOOM_TOO_HIGH, SDK_DEV_SET_TRACK, 0x100103});
    EXPECT_EQ(toggle(), Tracking::ZoomedTooFar);
    camera->device().failNext({SDK_DEV_ZOOM_TOO_HIGH, SDK_DEV_GET_TRACK});
    EXPECT_EQ(toggle(), Tracking::Failed);
}

TEST_F(Doors, OnlyADeviceWithALoginTellsOfNetworkApplications)
{
    // The ability is missing by default, so the answer turns to true only through the ability set
    // below. The handle -1 stands for no login and gives false even then.
    EXPECT_FALSE(GetNetAppAbility(camera->GetLoginHandle(0)));
    world::DeviceAbility ability;
    ability.networkApplications = true;
    camera->device().setAbility(ability);
    EXPECT_TRUE(GetNetAppAbility(camera->GetLoginHandle(0)));
    EXPECT_FALSE(GetNetAppAbility(-1));
}
