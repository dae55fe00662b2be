#include "Kavrix/logic/KavrixListener.h"

#include "Kavrix/ui/KavrixDlg.h"
#include "host/world/World.h"
#include "playwindow/controller/LiveView/StreamPlayWindowAlarmListener.h"

#include <Keel/Singleton.h>

#include <QCoreApplication>

#include <gmock/gmock.h>

using namespace testing;

namespace
{

struct Alarm : ostrel::IAlarmObject
{
    Alarm(int code, std::initializer_list<int> categories) : code(code), categories(categories) {}

    void CopyTo(ostrel::IntelAlarmEventInfo& info) const override
    {
        info.eventCode = code;
        for (int category : categories)
            info.intelAlarm.IntelAlarmVehicleInfoList.emplace_back().AlarmType = category;
    }

    int code;
    std::vector<int> categories;
};

class Listener : public Test
{
protected:
    Listener()
    {
        QObject::connect(&listener, &Kavrix::KavrixListener::signalNewAlarmComing, [this] { ++passed; });
        listener.StartListen(true);
    }

    int passing(Alarm alarm)
    {
        passed = 0;
        emit Keel::CSingleton<ostrel::AlarmTransfer>::Instance().signalAlarmEventInfo(
            static_cast<ostrel::IAlarmObject*>(&alarm));
        return passed;
    }

    Kavrix::KavrixListener listener;
    int passed = 0;
};

TEST_F(Listener, LetsThroughWhatTheAlarmTypeAsksFor)
{
    struct Case
    {
        int alarmType, code, category;
        bool passes;
    };
    const Case cases[] = {
        {2, 100400, 2, false}, {2, 100401, 2, true},  {2, 100420, 3, true}, {2, 100421, 2, false},
        {3, 100500, 1, false}, {3, 100501, 2, true},  {3, 100502, 1, true}, {3, 100503, 1, false},
        {2, 100501, 1, false}, {0, 100405, 3, false}, {0, 100405, 2, true}, {0, 100405, 1, true},
        {1, 100405, 2, false}, {1, 100405, 3, true},  {3, 100405, 1, true}, {3, 100405, 2, false},
        {3, 100405, 3, false}, {7, 100405, 2, false}, {7, 100405, 4, true},
    };
    for (const Case& each : cases) {
        listener.SetAlarmType(each.alarmType);
        EXPECT_EQ(passing({each.code, {each.category}}), each.passes)
            << each.alarmType << ' ' << each.code << ' ' << each.category;
    }
}

TEST_F(Listener, LooksAtTheFirstVehicleOnly)
{
    listener.SetAlarmType(0);
    EXPECT_EQ(passing({100405, {2, 3}}), 1);
    EXPECT_EQ(passing({100405, {3, 2}}), 0);
    EXPECT_EQ(passing({100405, {}}), 0);
}

TEST_F(Listener, HearsEachAlarmOnceAndNoneAfterItStopped)
{
    listener.SetAlarmType(0);
    listener.StartListen(true);
    EXPECT_EQ(passing({100405, {2}}), 1);
    listener.StartListen(false);
    EXPECT_EQ(passing({100405, {2}}), 0);
    emit Keel::CSingleton<ostrel::AlarmTransfer>::Instance().signalAlarmEventInfo(nullptr);
}

TEST(Panel, ItsPanesRememberWhichCamerasAreInAlarm)
{
    const Kavrix::KavrixDlg panel;
    const auto& alarms = VexaPlayWindow::CStreamPlayWindowAlarmListener::Instance();
    world::World& site = world::World::instance();
    constexpr auto wrongWay = vexacore::Alarm::AlarmType(100403);
    for (const bool on : {true, false}) {
        site.setAlarm("cam-102", wrongWay, on, "Wrong way");
        QCoreApplication::processEvents();
        EXPECT_EQ(alarms.IsCameraInAlarmOfType(site.camera("cam-102").get(), wrongWay), on);
    }
}

} // namespace
