/*
 * Gives each test a window with a real playback controller, its menu and signal spies, fed by the
 * simulated site. The libraries are set up once for the process, while site, archive, settings and
 * open information are put back before each test, because they are shared singletons. A test
 * usually calls play, which searches an hour of the past and waits for the started signal, and
 * then looks at the spies, the files in the temporary folder or the user's log.
 */
#pragma once

#include "Waiting.h"
#include "host/world/LocalData.h"
#include "host/world/World.h"
#include "host/world/recordings/Archive.h"
#include "playwindow/PlayWindow.h"
#include "playwindow/controller/Playback/InstantPlaybackController.h"
#include "tests/Microphone.h"

#include <Brenlow/GroupManager.h>
#include <Halvine/InformationMgr.h>
#include <Ostrel/LocalDataManager.h>
#include <Salvik/Salvik.h>
#include <Salvik/VideoSurface.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QDateTime>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

#include <memory>

/** A window that plays the recordings of the simulated site: everything is real but the pane around it. */
class Playback : public testing::Test
{
protected:
    using Controller = VexaPlayWindow::CInstantPlaybackController;
    using Menu = VexaPlayWindow::CPlaybackMenuManager;
    using Entry = Menu::Type;
    static constexpr int hour = 3600;

    /** A window with a playback of its own. */
    struct Window
    {
        Window()
        {
            pane.resize(320, 180);
            surface.setGeometry(pane.rect());
            QList<Entry> all;
            for (int type = 1; type <= 34; ++type) all << Entry(type);
            menu.CreateMenu(all);
            pane.show();
        }

        // The order of these members matters. Surface, menu and controller are built on the pane
        // and the spies on the controller; destruction runs the other way, so none of them
        // outlives what it points to.
        QWidget pane;
        Salvik::VideoSurface surface{&pane};
        Menu menu{&pane};
        std::unique_ptr<Controller> controller = std::make_unique<Controller>(&menu, &pane);
        QSignalSpy started{controller.get(), &Controller::SignalPlaybackStarted};
        QSignalSpy stopped{controller.get(), &Controller::SignalPlaybackStopped};
        QSignalSpy startFailed{controller.get(), &Controller::SignalSignalStartPlaybackFailed};
        QSignalSpy searchFailed{controller.get(), &Controller::SignalSearchCameraFileFailed};
        QSignalSpy ticked{controller.get(), &Controller::SignalUpdateOSDTime};
    };

    static void SetUpTestSuite()
    {
        // Static objects make this happen once, even when several suites derive from the fixture
        // and each runs this function. The folder is built first and so is removed last, after
        // both delegates are gone.
        static const QTemporaryDir client;
        static brenlow::CGroupManagerDeletage groups;
        static ostrel::CLocalDataManagerDelegate localData;
        static const bool ready = [] {
            // A spy can only store arguments whose type name is known to Qt, and the signals spell
            // this one as time_t.
            qRegisterMetaType<qint64>("time_t"); // for the spies
            // Set before both init calls, so that the path is in place whatever they read while
            // starting.
            qputenv("PANEL_DATA", client.path().toUtf8());
            VexaPlayWindow::InitPlayWindow(&groups, &localData);
            return Salvik::InitSalvik(nullptr, &localData);
        }();
        ASSERT_TRUE(ready);
    }

    void SetUp() override
    {
        world::VideoSettings settings;
        // All three kinds of output go to one folder, so files() finds snapshots, records and
        // downloads alike. The folder is new for each test, as the fixture object is.
        settings.snapshotPath = settings.recordPath = settings.downloadPath = folder.path().toStdString();
        world::LocalData::instance().video.set(settings);
        site().reset();
        site().session.clear();
        archive().reset();
        archive().delaySearches(0);
        information().CloseAll();
    }

    static world::World& site() { return world::World::instance(); }
    static world::Archive& archive() { return world::Archive::instance(); }
    static Halvine::CInformationMgr& information()
    {
        return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    }
    static std::shared_ptr<world::Camera> camera(const std::string& id = "cam-101")
    {
        return site().camera(id);
    }

    // The texts are joined by line breaks, so a part without a line break must lie within a single
    // text.
    static bool isShown(const QStringList& texts, const QString& part)
    {
        return texts.join('\n').contains(part);
    }

    /** Searches an hour of the past and plays from a time in it. */
    bool play(Window& window, std::int64_t from, const std::string& id = "cam-101")
    {
        // Counted before the start, since the signal may come during the call and the window may
        // have played before. Only a further signal ends the wait.
        const int before = window.started.count();
        // The start time is absolute, not an offset into the hour. The temporary shared pointer
        // lives to the end of the whole statement, so the camera stays alive during the wait as
        // well.
        return window.controller->StartPlaybackByTime(&window.pane, camera(id).get(), past, past + hour,
                                                      from) &&
               waitFor([&] { return window.started.count() > before; });
    }
    // Starts 100 seconds into a recording that began between six and seven file lengths ago.
    bool play() { return play(window, past + 100); }

    QFileInfoList files(const char* pattern) const
    {
        return QDir(folder.path()).entryInfoList({pattern}, QDir::Files);
    }
    static vexacore::LocalFileInfo listed(const QFileInfo& file)
    {
        return world::LocalData::instance().files.GetFileInfo(file.filePath().toStdString());
    }
    /** The types of the operations that the user's log holds. */
    static std::vector<int> operations()
    {
        std::vector<int> types;
        for (const auto& operation : site().session.operations()) types.push_back(operation.type);
        return types;
    }

    const QTemporaryDir folder;
    Microphone microphone;
    /** The begin of a recording. */
    const std::int64_t past =
        (QDateTime::currentSecsSinceEpoch() / world::Archive::fileSeconds - 6) * world::Archive::fileSeconds;
    // Declared last and so destroyed first: playback has ended before the folder with its files is
    // removed.
    Window window;
};
