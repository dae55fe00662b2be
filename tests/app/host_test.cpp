/*
 * Tests the program from outside, as a process with a temporary home folder, and some of its parts
 * from inside. The Program tests start it with arguments and judge it by its exit code, its
 * output, the settings file and the pictures it leaves. The tests after them build a HostWindow or
 * draw alarms in the test's own process.
 */
#include "Waiting.h"
#include "host/app/AlarmFeed.h"
#include "host/app/HostWindow.h"

#include <QAbstractButton>
#include <QDirIterator>
#include <QImage>
#include <QJsonDocument>
#include <QJsonObject>
#include <QProcess>
#include <QScreen>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

#include <csignal>
#include <set>

namespace
{

/** The program itself, with a home folder of its own. */
class Program : public testing::Test
{
protected:
    // HOME decides where settings and pictures go, so a run neither reads nor changes those of the
    // user.
    Program()
    {
        auto environment = QProcessEnvironment::systemEnvironment();
        environment.insert("HOME", home.path());
        // The platform plug-in never frees its screens.
        environment.insert("ASAN_OPTIONS", "detect_leaks=0");
        program.setProcessEnvironment(environment);
    }

    int run(const QStringList& arguments)
    {
        program.start(PANEL_PROGRAM, arguments);
        return waitForEnd();
    }

    int waitForEnd()
    {
        program.waitForFinished(120000);
        errors = program.readAllStandardError();
        // A crash becomes -1, which cannot be taken for one of the expected codes 0, 1 and 2.
        return program.exitStatus() == QProcess::NormalExit ? program.exitCode() : -1;
    }

    // An absent or unreadable file gives an empty object, in which a setting compares as unequal
    // to the expected text.
    QJsonObject settings() const
    {
        QFile file(settingsPath());
        return file.open(QIODevice::ReadOnly) ? QJsonDocument::fromJson(file.readAll()).object()
                                              : QJsonObject();
    }

    QStringList pictures() const
    {
        // Screenshots are PNG files and so are not counted.
        QStringList paths;
        for (QDirIterator files(home.path(), {"*.jpg"}, QDir::Files, QDirIterator::Subdirectories);
             files.hasNext();)
            paths << files.next();
        return paths;
    }

    QString settingsPath() const { return home.filePath(".config/traffic-panel/client.json"); }

    QTemporaryDir home;
    QProcess program;
    QByteArray errors;
};

TEST_F(Program, ShowsTwoCamerasAndKeepsTheirAlarmsFromTheFirstStart)
{
    const QString screenshot = home.filePath("panel.png");
    ASSERT_EQ(run({"--size", "1280x720", "--screenshot", screenshot, "--after", "8", "--alarms", "300"}), 0)
        << errors.toStdString();
    EXPECT_EQ(QImage(screenshot).size(), QSize(1280, 720));
    EXPECT_EQ(settings()["9"], "cam-101,cam-201");
    EXPECT_EQ(settings()["1"], "2");
    ASSERT_FALSE(pictures().isEmpty());
    for (const QString& path : pictures())
        EXPECT_EQ(QImage(path).size(), QSize(1920, 1080)) << path.toStdString();
}

TEST_F(Program, AnotherSiteStartsWithCamerasOfItsOwnWherePanesWereInUse)
{
    QFile site(home.filePath("site.json"));
    ASSERT_TRUE(site.open(QIODevice::WriteOnly));
    site.write(R"({"areas": [{"id": "a", "name": "Harbour", "cameras": [{"id": "quay", "name": "Quay"}]}]})");
    site.close();
    // The site knows quay alone. When none of the stored cameras is known, the panes in use are
    // filled anew: of two, the first gets quay and the second stays empty, while for ",cam-201" it
    // is the second pane that gets it. With one known camera, as in "quay,cam-201", the list stays
    // as it is.
    const std::pair<const char*, const char*> cases[] = {
        {"cam-101,cam-201", "quay,"}, {",cam-201", ",quay"}, {",", ","}, {"quay,cam-201", "quay,cam-201"}};
    for (const auto& [stored, expected] : cases) {
        QDir().mkpath(QFileInfo(settingsPath()).path());
        QFile file(settingsPath());
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(QJsonDocument(QJsonObject{{"1", "2"}, {"4", "3"}, {"9", stored}}).toJson());
        file.close();
        ASSERT_EQ(
            run({"--site", site.fileName(), "--screenshot", home.filePath("panel.png"), "--after", "0"}), 0)
            << errors.toStdString();
        EXPECT_EQ(settings()["9"], expected) << stored;
        EXPECT_EQ(settings()["4"], "3");
    }
}

TEST_F(Program, ClosesItsWindowWhenASignalEndsIt)
{
    for (int signal : {SIGTERM, SIGINT, SIGHUP}) {
        // Pictures of the round before would end the wait below at once.
        QDir(home.filePath("Pictures")).removeRecursively();
        program.start(PANEL_PROGRAM, {"--size", "1280x720", "--alarms", "600"});
        ASSERT_TRUE(waitFor([&] { return !pictures().isEmpty(); })) << signal;
        // The file from the start is deleted while the program runs, so the settings read below
        // must have been written as it ended.
        ASSERT_TRUE(QFile::remove(settingsPath()));
        ASSERT_EQ(kill(pid_t(program.processId()), signal), 0);
        // A signal left to its default action would count as a crash and give -1.
        EXPECT_EQ(waitForEnd(), 0) << signal << ' ' << errors.toStdString();
        EXPECT_EQ(settings()["9"], "cam-101,cam-201") << signal;
    }
}

TEST_F(Program, EndsWithoutACrashWhenItsDisplayGoesAway)
{
    QProcess display;
    // Without a reset after its first client, which is the program when it measures the screen.
    display.start("Xvfb", {"-displayfd", "1", "-screen", "0", "1280x720x24", "-nolisten", "tcp", "-noreset"});
    ASSERT_TRUE(display.waitForReadyRead(60000));
    auto environment = program.processEnvironment();
    // Xvfb writes the number of the display it chose to its standard output, for example "99",
    // which becomes ":99" here.
    environment.insert("DISPLAY", ":" + display.readLine().trimmed());
    // As on a Wayland desktop, where Qt would look for a plug-in of that name first.
    environment.remove("QT_QPA_PLATFORM");
    environment.insert("XDG_SESSION_TYPE", "wayland");
    program.setProcessEnvironment(environment);
    program.start(PANEL_PROGRAM, {"--size", "1280x720", "--alarms", "600"});
    ASSERT_TRUE(waitFor([&] { return !pictures().isEmpty(); }));
    display.kill();
    display.waitForFinished();
    // Losing the display is an error, not a crash: exit code 1, not -1.
    EXPECT_EQ(waitForEnd(), 1) << errors.toStdString();
    EXPECT_THAT(errors.toStdString(), testing::Not(testing::HasSubstr("wayland")));
}

TEST_F(Program, ShowsOneCameraWithThePlayWindowLibraryAlone)
{
    const QString screenshot = home.filePath("pane.png");
    ASSERT_EQ(run({"--play-window", "--size", "1280x720", "--screenshot", screenshot, "--after", "6",
                   "--alarms", "300"}),
              0)
        << errors.toStdString();
    const QImage picture(screenshot);
    EXPECT_EQ(picture.size(), QSize(1280, 720));
    // Where a pane without a camera is black.
    EXPECT_GT(qGray(picture.pixel(580, 400)), 30);
    // The camera's alarm is named at the upper right of the pane.
    int red = 0;
    // Counts pixels of one exact red. The edges of letters are blended with what is behind them,
    // so a small share of these 235 x 50 pixels is enough.
    for (int y = 60; y < 110; ++y)
        for (int x = 700; x < 935; ++x) red += picture.pixel(x, y) == qRgb(245, 37, 44);
    EXPECT_GT(red, 20);
    EXPECT_TRUE(settings().isEmpty());
}

TEST_F(Program, RefusesWhatItDoesNotUnderstand)
{
    // Each message has to name the argument or file that was refused, and the exit code is 2.
    const std::pair<QStringList, const char*> cases[] = {
        {{"--size", "large"}, "--size"},
        {{"--alarms", "-1"}, "--alarms"},
        {{"--site", home.filePath("missing.json")}, "missing.json"},
        {{"surprise"}, "surprise"},
    };
    for (const auto& [arguments, named] : cases) {
        EXPECT_EQ(run(arguments), 2) << named;
        EXPECT_THAT(errors.toStdString(), testing::HasSubstr(named));
    }
}

TEST_F(Program, HelpsWithoutADisplay)
{
    auto environment = program.processEnvironment();
    for (const char* name : {"DISPLAY", "WAYLAND_DISPLAY", "QT_QPA_PLATFORM"}) environment.remove(name);
    program.setProcessEnvironment(environment);
    EXPECT_EQ(run({"--help"}), 0);
    // run() reads just the error output, so the help is still there to read.
    EXPECT_TRUE(program.readAllStandardOutput().contains("--alarms"));
}

TEST(HostWindow, StaysUsefulAndDrivesThePanelFromItsTitle)
{
    HostWindow window(PANEL_LIBRARY);
    window.resize(300, 200);
    // 300x200 grows to the least size of 1100x620, cut to what the screen offers: with 1024x768
    // available it is 1024x620.
    EXPECT_EQ(window.size(), QSize(1100, 620).boundedTo(window.screen()->availableSize()));
    window.resize(1280, 720);
    window.show();
    const auto click = [&](const char* name) {
        QTest::mouseClick(window.findChild<QAbstractButton*>(name), Qt::LeftButton);
    };
    const auto* settings = window.findChild<QWidget*>("TrafficSetupWnd");
    click("hostSettings");
    EXPECT_TRUE(settings->isVisible());
    // The settings are still open here, so that minimising has something to hide.
    click("hostMinimise");
    EXPECT_FALSE(settings->isVisible());
    EXPECT_TRUE(window.isMinimized());
    click("hostClose");
    EXPECT_FALSE(window.isVisible());
}

TEST(HostWindow, TellsWhyALibraryIsNoPanel)
{
    EXPECT_THROW(HostWindow("/missing/libKavrix.so"), std::runtime_error);
    // A library that has nothing to do with the panel is refused in the same way as a path that
    // leads nowhere.
    EXPECT_THROW(HostWindow("libQt5Core.so.5"), std::runtime_error);
}

TEST(AlarmFeed, DrawsEachKindOfAlarmWithItsPictures)
{
    const auto camera = world::World::instance().cameras().front();
    std::set<int> categories;
    for (unsigned number = 0; number < 3; ++number) {
        const TrafficAlarm alarm = drawAlarm(*camera, number, {640, 360});
        const auto& vehicle = alarm.vehicle;
        categories.insert(vehicle.AlarmType);
        // Type 1 and an event code above 100500 go together, in both directions.
        EXPECT_EQ(vehicle.AlarmType == 1, alarm.eventCode > 100500);
        EXPECT_EQ(QImage::fromData(QByteArray::fromStdString(vehicle.MixPic.binary->bytes)).size(),
                  QSize(640, 360));
        EXPECT_FALSE(QImage::fromData(QByteArray::fromStdString(vehicle.PlateSubPic.binary->bytes)).isNull());
    }
    // Three numbers in a row yield the three types, once each.
    EXPECT_EQ(categories, (std::set{1, 2, 3}));
}

} // namespace
