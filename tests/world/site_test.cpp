#include "host/world/World.h"

#include <Brenlow/GroupManager.h>
#include <Keel/Singleton.h>
#include <Ostrel/AlarmTransfer.h>

#include <QCoreApplication>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <gmock/gmock.h>

#include <future>

using namespace testing;
using Change = vexacore::IGroupManagerObserver::Param;

namespace
{

struct Recorder : vexacore::IGroupManagerObserver
{
    void UpdateGroupManager(const Param& param) override
    {
        changes.emplace_back(param.change, param.elementId.empty() ? param.groupId : param.elementId);
    }
    std::vector<std::pair<Change::Change, std::string>> changes;
};

class Site : public Test
{
protected:
    void SetUp() override { site.reset(); }

    world::World& site = world::World::instance();
    brenlow::CGroupManagerDeletage groups;
};

} // namespace

TEST_F(Site, BuiltInSiteHasDevicesInSeveralStates)
{
    int offline = 0;
    for (const auto& camera : site.cameras()) {
        EXPECT_FALSE(camera->GetElementName().empty());
        EXPECT_FALSE(camera->GetElementCode().empty());
        EXPECT_EQ(camera->IsOnline(), camera->GetLoginHandle(0) >= 0) << camera->GetElementName();
        offline += !camera->IsOnline();
    }
    EXPECT_EQ(groups.GetAllGroups().size(), 4u);
    EXPECT_EQ(site.cameras().size(), 13u);
    EXPECT_EQ(offline, 2);
    EXPECT_TRUE(site.camera("cam-203")->GetLinkageDoorInfo().IsLinked());
    EXPECT_FALSE(site.camera("cam-303")->streamOpens());
}

TEST_F(Site, ComingAndGoingIsToldOnceAndLeavesOldPointersValid)
{
    Recorder recorder;
    groups.AddObserver(&recorder);
    ASSERT_TRUE(site.addArea("new", "New"));
    world::CameraSettings settings;
    settings.id = "cam-new";
    settings.areaId = "new";
    ASSERT_TRUE(site.addCamera(settings));
    EXPECT_FALSE(site.addCamera(settings)) << "the id is taken";
    vexacore::IElement* held = groups.FindElement("cam-new").get();
    site.camera("cam-new")->setOnline(false);
    site.removeCamera("cam-new");
    site.removeArea("new");
    groups.RemoveObserver(&recorder);
    site.addArea("unseen", "Unseen");

    EXPECT_THAT(recorder.changes,
                ElementsAre(Pair(Change::GroupAdded, "new"), Pair(Change::ElementAdded, "cam-new"),
                            Pair(Change::ElementChanged, "cam-new"), Pair(Change::ElementRemoved, "cam-new"),
                            Pair(Change::GroupRemoved, "new")));
    EXPECT_EQ(groups.FindElement("cam-new"), nullptr);
    EXPECT_EQ(held->GetElementID(), "cam-new");
}

TEST_F(Site, AnObserverIsOnlyLetGoWhenItsCallHasEnded)
{
    struct Slow : vexacore::IGroupManagerObserver
    {
        void UpdateGroupManager(const Param&) override
        {
            entered.set_value();
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
            ended = true;
        }
        std::promise<void> entered;
        std::atomic<bool> ended = false;
    } slow;
    groups.AddObserver(&slow);
    std::thread other([&] { site.addArea("slow", "Slow"); });
    slow.entered.get_future().wait();
    groups.RemoveObserver(&slow);
    EXPECT_TRUE(slow.ended);
    other.join();
}

TEST_F(Site, AnObserverMayLeaveFromItsOwnCall)
{
    struct Leaving : vexacore::IGroupManagerObserver
    {
        void UpdateGroupManager(const Param&) override
        {
            ++calls;
            brenlow::CGroupManagerDeletage().RemoveObserver(this);
        }
        int calls = 0;
    } leaving;
    groups.AddObserver(&leaving);
    site.addArea("a", "A");
    site.addArea("b", "B");
    EXPECT_EQ(leaving.calls, 1);
}

TEST_F(Site, AFileThatIsBrokenChangesNothing)
{
    const QTemporaryDir folder;
    for (const char* text :
         {"{", R"({"areas": [{"id": "x"}, {"id": "x"}]})", R"({"areas": [{"name": "no id"}]})", "{}",
          R"({"areas": []})", R"({"cameras": [{"id": "x"}]})"}) {
        QFile file(folder.filePath("site.json"));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(text);
        file.close();
        QString reason;
        EXPECT_FALSE(site.load(file.fileName(), &reason)) << text;
        EXPECT_FALSE(reason.isEmpty()) << text;
        EXPECT_EQ(site.areas().size(), 4u);
    }
}

TEST_F(Site, AnAlarmFromAnotherThreadArrivesOnTheGuiThread)
{
    ostrel::IntelAlarmEventInfo received;
    QThread* thread = nullptr;
    const QObject context;
    QObject::connect(&Keel::CSingleton<ostrel::AlarmTransfer>::Instance(),
                     &ostrel::AlarmTransfer::signalAlarmEventInfo, &context, [&](void* alarm) {
                         static_cast<ostrel::IAlarmObject*>(alarm)->CopyTo(received);
                         thread = QThread::currentThread();
                     });
    protocol::IntelAlarmVehicleInfo vehicle;
    vehicle.Plate = "TR-5521";
    std::thread([&] {
        EXPECT_TRUE(site.raiseTrafficAlarm("cam-301", 100405, vehicle, 5'000'000'000));
    }).join();
    EXPECT_EQ(thread, nullptr);
    QCoreApplication::processEvents();

    EXPECT_EQ(thread, qApp->thread());
    EXPECT_EQ(received.cameraCode, site.camera("cam-301")->GetElementCode());
    EXPECT_EQ(received.alarmTime, 5'000'000'000);
    EXPECT_EQ(received.sourceName, "South Motorway A4");
    ASSERT_EQ(received.intelAlarm.IntelAlarmVehicleInfoList.size(), 1u);
    EXPECT_EQ(received.intelAlarm.IntelAlarmVehicleInfoList[0].Plate, "TR-5521");
    EXPECT_FALSE(site.raiseTrafficAlarm("no such camera", 100405, vehicle, 0));
    site.camera("cam-301")->setOnline(false);
    EXPECT_FALSE(site.raiseTrafficAlarm("cam-301", 100405, vehicle, 0));
}
