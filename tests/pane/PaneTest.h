/*
 * Sets up one live view pane in a window before the simulated site and lets tests judge it by
 * grabbed pixels and label texts. The constructor resets the site, points snapshots and recordings
 * at a temporary folder, starts the two video libraries and only then makes the pane; the
 * destructor goes the opposite way. The pane finds its cameras through a plugin that it gets by
 * address, so plugin, local data and window must outlive it. Tests start a stream and then ask the
 * pixel counters what has arrived.
 */
#pragma once

#include "Microphone.h"
#include "Waiting.h"
#include "host/world/LocalData.h"
#include "host/world/World.h"
#include "playwindow/PlayWindow.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/controller/LiveView/LiveViewControllerPlugin.h"
#include "playwindow/ui/LiveView/StateStrip/LiveViewEventTip.h"
#include "playwindow/ui/LiveView/StreamPlayWindowWithTask.h"

#include <Halvine/InformationMgr.h>
#include <Ostrel/LocalDataManager.h>
#include <Salvik/Salvik.h>
#include <Salvik/VideoSurface.h>
#include <VexaGUIToolkit/Singleton.h>
#include <VexaGUIToolkit/Theme.h>

#include <QLabel>
#include <QPushButton>
#include <QScreen>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

struct SiteCameras : CLiveViewControllerPlugin
{
    /** Stands in for the camera of its id. */
    vexacore::IElement* task = nullptr;

    vexacore::IElement* FindElement(const std::string& id) override
    {
        if (task && task->GetElementID() == id) return task;
        return world::World::instance().camera(id).get();
    }
};

/** A pane before the simulated site, seen as the user sees it: by its pixels and its texts. */
class PaneTest : public testing::Test
{
protected:
    /** The panes offer these entries besides the usual ones. */
    explicit PaneTest(const LivePane::LiveViewActions& more = {}) : more(more)
    {
        /* The initialiser of a local static runs once in a process, so translations and theme are
           installed for the first test only, though each test builds a new fixture. */
        static const bool themed = [] {
            VexaGUIToolkit::installTranslations(*qApp);
            VexaGUIToolkit::ApplyTheme(*qApp);
            return true;
        }();
        Q_UNUSED(themed);
        /* All tests of the process share this one site. What an earlier test changed, such as a
           camera put offline, has to go first. */
        world::World::instance().reset();
        auto* config = static_cast<world::VideoConfig*>(localData.GetVideoSystemConfig());
        /* Works on a copy and sets it back whole, so the settings besides the two paths keep their
           values. */
        auto video = config->settings();
        video.snapshotPath = video.recordPath = folder.path().toStdString();
        config->set(video);
        VexaPlayWindow::InitPlayWindow(nullptr, &localData);
        Salvik::InitSalvik(nullptr, &localData);
        pane = makePane();
        window.resize(640, 380);
        window.show();
        /* ASSERT_ macros can't be used in a constructor, so a failure here is recorded and the
           test still runs. */
        EXPECT_TRUE(QTest::qWaitForWindowExposed(&window));
    }

    ~PaneTest() override
    {
        /* Goes first, while the libraries, the plugin and the window are still there. A test that
           deleted the pane itself must leave null here, which delete accepts. */
        delete pane;
        information().CloseAll();
        Salvik::UninitSalvik();
        VexaPlayWindow::UninitPlayWindow();
    }

    CStreamPlayWindowWithTask* makePane()
    {
        using Action = CLiveViewMenuMgr::LiveViewActionType;
        /* The usual actions come first, then those that the derived test handed to the
           constructor. */
        auto* made = new CStreamPlayWindowWithTask(
            LivePane::LiveViewActions{Action::LiveView, Action::Screenshot, Action::CaptureModes,
                                      Action::CustomCapture, Action::PrintSnapshot, Action::SendCapture,
                                      Action::Recording, Action::PtzControl, Action::DigitalZoom,
                                      Action::Sound} +
                more,
            {VexaPlayWindow::PlaybackMenuParam::Screenshot}, &cameras, nullptr, &window, true, 1, false);
        made->SetDisplayRatio(VexaPlayWindow::PictureRatio);
        made->resize(640, 380);
        made->show();
        return made;
    }

    static Halvine::CInformationMgr& information()
    {
        return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    }
    static world::World& site() { return world::World::instance(); }

    /** What stands on the screen where the pane is; with PANEL_SHOTS set, also a file in that folder. */
    QImage look(const char* name = nullptr)
    {
        QCoreApplication::processEvents();
        /* On xcb the window's rectangle is taken from the screen itself, so the display gets 100
           ms to catch up. Elsewhere the widget is rendered without a screen. */
        const bool realScreen = QGuiApplication::platformName() == "xcb";
        if (realScreen) QTest::qWait(100);
        const QImage picture = (realScreen ? window.screen()->grabWindow(0, window.x(), window.y(),
                                                                         window.width(), window.height())
                                           : window.grab())
                                   .toImage();
        /* For look("idle") on the offscreen platform the file is offscreen-idle.png. Without a
           name nothing is written. */
        if (name && qEnvironmentVariableIsSet("PANEL_SHOTS"))
            picture.save(qEnvironmentVariable("PANEL_SHOTS") + "/" + QGuiApplication::platformName() + "-" +
                         name + ".png");
        return picture;
    }
    /** How much of the pane's middle isn't black, in percent. A street at night has some 90, a message under 10. */
    int litPart()
    {
        /* Cuts 120 pixels off each side and 80 off top and bottom of the 640 by 380 window.
           Grayscale8 has one byte a pixel, so a line can be counted byte by byte. */
        const QImage middle = look().copy(120, 80, 400, 220).convertToFormat(QImage::Format_Grayscale8);
        int lit = 0;
        for (int y = 0; y < middle.height(); ++y)
            lit += std::count_if(middle.constScanLine(y), middle.constScanLine(y) + middle.width(),
                                 [](uchar gray) { return gray > 16; });
        /* Rounds down: 879 lit pixels of 88,000 still give 0, so isDark() puts up with a little
           less than one percent. */
        return 100 * lit / (middle.width() * middle.height());
    }
    bool showsPicture() { return litPart() > 60; }
    bool isDark() { return litPart() == 0; }

    /** Whether a colour is in the picture, such as one that a street doesn't have. */
    static bool holds(const QImage& picture, QRgb colour)
    {
        /* RGB32 pixels have an alpha of 255, so the colour must be opaque, as qRgb() makes it, and
           it has to match exactly. */
        const QImage pixels = picture.convertToFormat(QImage::Format_RGB32);
        for (int y = 0; y < pixels.height(); ++y) {
            const auto* line = reinterpret_cast<const QRgb*>(pixels.constScanLine(y));
            if (std::find(line, line + pixels.width(), colour) != line + pixels.width()) return true;
        }
        return false;
    }

    void hover(bool inside)
    {
        /* The event goes straight to the pane and is handled before this returns. The real pointer
           stays where it is. */
        QEvent event(inside ? QEvent::Enter : QEvent::Leave);
        QCoreApplication::sendEvent(pane, &event);
    }
    template <class T = QWidget>
    T* child(const char* name) const
    {
        return pane->findChild<T*>(name);
    }
    QString tip() const { return pane->findChild<CLiveViewEventTip*>()->GetTip(); }
    QString titleText() const { return child<QLabel>("m_pWndLabel")->text(); }

    bool play(const std::string& id)
    {
        /* A stream that was started has no picture yet, so success also needs a first frame. If
           the start is refused, nothing is waited for. */
        return pane->StartLiveView(id, 100) && waitFor([&] { return !surface()->shownFrame().isNull(); });
    }
    Salvik::VideoSurface* surface() const { return pane->findChild<Salvik::VideoSurface*>(); }

    const LivePane::LiveViewActions more;
    QTemporaryDir folder;
    Microphone microphone;
    ostrel::CLocalDataManagerDelegate localData;
    SiteCameras cameras;
    /* Declared after what the pane uses, so it is destroyed before that, together with any pane
       that is still its child. */
    QWidget window;
    CStreamPlayWindowWithTask* pane = nullptr;
};
