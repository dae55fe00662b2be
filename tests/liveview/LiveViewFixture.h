/*
 * Gives each test a live view controller over a plain widget and a simulated site in its starting
 * state. The libraries are initialised once per process, while settings, site, log and notices are
 * put back before each test. The controller asks the fixture for cameras by their id, and its
 * events come back into heard and lastEvent. Tests start a preview and then poll heard through
 * waitForState().
 */
#pragma once

#include "Waiting.h"
#include "host/world/LocalData.h"
#include "host/world/World.h"
#include "playwindow/PlayWindow.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/controller/LiveView/LiveViewControllerPlugin.h"
#include "playwindow/menus/LiveViewMenuMgr.h"

#include <Brenlow/GroupManager.h>
#include <Halvine/InformationMgr.h>
#include <Ostrel/LocalDataManager.h>
#include <Salvik/PreviewICamera.h>
#include <Salvik/Salvik.h>
#include <Salvik/VideoSurface.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QCoreApplication>
#include <QDir>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

#include <optional>

/** A pane's live view before the simulated site: everything is real but the pane around it. */
class LiveView : public testing::Test, public CLiveViewControllerPlugin
{
protected:
    using Event = VexaPlayWindow::CLiveViewEvent;

    /** What the GUI thread heard: the camera's id and the event's number. */
    struct Heard
    {
        std::string camera;
        int state;
        bool operator==(const Heard&) const = default;
    };

    static void SetUpTestSuite()
    {
        // This runs once for each suite built on the fixture, so function statics keep the set-up
        // to a single time. The folder and both delegates live until the process ends, because the
        // libraries have been given their path and addresses.
        static const QTemporaryDir client;
        static brenlow::CGroupManagerDeletage groups;
        static ostrel::CLocalDataManagerDelegate localData;
        static const bool started = [] {
            qputenv("PANEL_DATA", client.path().toUtf8());
            VexaPlayWindow::InitPlayWindow(&groups, &localData);
            return Salvik::InitSalvik(nullptr, &localData);
        }();
        ASSERT_TRUE(started);
    }

    void SetUp() override
    {
        // Dots and underscores that belong to no file name.
        QDir(folder.path()).mkpath("north_ring.v2/day_1");
        world::VideoSettings settings;
        settings.snapshotPath = settings.recordPath = folder.filePath("north_ring.v2/day_1").toStdString();
        world::LocalData::instance().video.set(settings);
        world::World::instance().reset();
        world::World::instance().session.clear();
        // The notices belong to a singleton that outlives the test, so those of the test before
        // are closed here.
        information().CloseAll();

        pane.resize(320, 180);
        surface.setGeometry(pane.rect());
        menu.CreateMenu({Entry::LiveView, Entry::Screenshot, Entry::Recording, Entry::Sound});
        pane.show();
        open();
    }

    // Replaces the controller if there is one, destroying the old one first. With the pane as
    // context, Qt hands over events sent from another thread through the GUI thread's event loop:
    // nothing new from there reaches heard until that loop runs.
    void open()
    {
        controller.emplace(&pane, &surface, &menu, this);
        QObject::connect(&*controller, &CLiveViewController::SignalUpdateLiveViewState, &pane,
                         [this](const Event& event) {
                             heard.push_back({event.GetCameraId(), event.GetState()});
                             lastEvent = event;
                         });
    }

    vexacore::IElement* FindElement(const std::string& id) override
    {
        return world::World::instance().camera(id).get();
    }

    static std::shared_ptr<world::Camera> camera(const std::string& id)
    {
        return world::World::instance().camera(id);
    }
    static Halvine::CInformationMgr& information()
    {
        return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    }
    static QString text(const char* key) { return QCoreApplication::translate("CLiveViewController", key); }

    // Looks at everything heard since the last clear. A test that waits for the same state of the
    // same camera a second time has to clear heard first, or the old entry answers at once.
    bool hasHeard(int state, const std::string& id = "cam-101") const
    {
        return std::count(heard.begin(), heard.end(), Heard{id, state}) > 0;
    }
    bool waitForState(int state, const std::string& id = "cam-101")
    {
        return waitFor([&] { return hasHeard(state, id); });
    }
    bool play(const std::string& id = "cam-101")
    {
        return controller->StartPreview(id, vexacore::Stream::ChosenByPreview) &&
               waitForState(Event::FirstPicture, id);
    }
    /** The types of the operations that the user's log holds. */
    static std::vector<int> operations()
    {
        std::vector<int> types;
        for (const auto& operation : world::World::instance().session.operations())
            types.push_back(operation.type);
        return types;
    }
    QFileInfoList files(const char* pattern) const
    {
        return QDir(folder.filePath("north_ring.v2/day_1")).entryInfoList({pattern}, QDir::Files);
    }
    static bool isShown(const QStringList& texts, const QString& part)
    {
        return texts.join('\n').contains(part);
    }

    using Entry = CLiveViewMenuMgr::LiveViewActionType;

    QTemporaryDir folder;
    QWidget pane;
    // Declared after the pane and so destroyed before it. In the other order the pane would delete
    // its child, which is a member and not on the heap.
    Salvik::VideoSurface surface{&pane};
    CLiveViewMenuMgr menu{&pane};
    std::vector<Heard> heard;
    Event lastEvent;
    // Last on purpose: it is destroyed first, while the pane, surface and menu whose addresses it
    // was given still exist.
    std::optional<CLiveViewController> controller;
};
