// Two live videos of full HD and 25 frames a second, in panes of that size and in two that share a full HD screen:
// what is shown, what is lost, and what a frame costs beside the bare work of getting the same picture ready. A dressed
// pane has its tool bar, its state strip, and labels on the vehicles.

#include "benchmarks/Measure.h"
#include "host/world/World.h"
#include "playwindow/PlayWindow.h"
#include "playwindow/controller/LiveView/LiveViewControllerPlugin.h"
#include "playwindow/ui/LiveView/StateStrip/StreamPlayStateBar.h"
#include "playwindow/ui/LiveView/StreamPlayWindow.h"
#include "playwindow/ui/LiveView/StreamPlayWindowWithTask.h"

#include <Brenlow/GroupManager.h>
#include <Ostrel/LocalDataManager.h>
#include <Salvik/Salvik.h>
#include <Salvik/VideoSurface.h>

#include <QApplication>
#include <QElapsedTimer>
#include <QGridLayout>
#include <QTemporaryDir>
#include <cmath>
#include <cstdio>
#include <numeric>

using namespace bench;

namespace
{

constexpr int seconds = 10;
constexpr int frames = seconds * 25;
constexpr double frameMs = 40;

/** Gets and scales the pictures that a pane shows, at the same time and pace, and does nothing else. */
class BareWork
{
public:
    BareWork(const std::string& camera, const QSize& size)
        : feed(*world::feedOf(camera)),
          size((size.width() + 1) & ~1, size.height()),
          thread([this] { run(); })
    {
    }
    ~BareWork()
    {
        ended = true;
        thread.join();
    }

    struct Cost
    {
        double ms = 0;
        int pictures = 0;
    };
    Cost cost() const
    {
        std::lock_guard lock(mutex);
        return spent;
    }

private:
    void run()
    {
        const auto source = openSource(feed);
        Sorvik::Scaler scaler;
        QImage picture(size, QImage::Format_RGB32);
        auto due = std::chrono::steady_clock::now();
        while (!ended) {
            const auto frame = source->next(feed);
            if (size != fullHd || Sorvik::asImage(frame).isNull()) scaler.scale(*frame, picture);
            {
                std::lock_guard lock(mutex);
                spent = {milliseconds(CLOCK_THREAD_CPUTIME_ID), spent.pictures + 1};
            }
            std::this_thread::sleep_until(due += std::chrono::milliseconds(int(frameMs)));
        }
    }

    const world::VideoFeed feed;
    /** Even, since scaling to an odd width takes six times as long. */
    const QSize size;
    std::atomic<bool> ended = false;
    mutable std::mutex mutex;
    Cost spent;
    std::thread thread;
};

struct Cameras : CLiveViewControllerPlugin
{
    vexacore::IElement* FindElement(const std::string& id) override
    {
        return world::World::instance().camera(id).get();
    }
};

std::unique_ptr<LivePane> makePane(Cameras& cameras, const QSize& picture, bool dressed)
{
    using Action = LivePane::ActionType;
    const LivePane::LiveViewActions actions{Action::LiveView, Action::Screenshot, Action::Recording,
                                            Action::PtzControl, Action::DigitalZoom};
    std::unique_ptr<LivePane> pane;
    if (dressed) {
        auto single = std::make_unique<CStreamPlayWindow>(actions, LivePane::PlaybackActions(), &cameras,
                                                          nullptr, nullptr, false, 0);
        single->SetLayoutPaneCount(1);
        pane = std::move(single);
    } else {
        pane = std::make_unique<CStreamPlayWindowWithTask>(LivePane::LiveViewActions(),
                                                           LivePane::PlaybackActions(), &cameras, nullptr,
                                                           nullptr, false, 0, false);
    }
    pane->resize(picture);
    pane->show();
    return pane;
}

/** A pane that counts the pictures which came more than half a frame late. */
struct Pane
{
    Cameras cameras;
    std::unique_ptr<LivePane> window;
    Salvik::VideoSurface* surface;
    QElapsedTimer sincePicture;
    int late = 0;

    Pane(const std::string& cameraId, const QSize& size, bool dressed)
        : window(makePane(cameras, size, dressed)), surface(window->GetSurface())
    {
        QObject::connect(surface, &Salvik::VideoSurface::framePainted, surface, [this] {
            late += sincePicture.isValid() && sincePicture.nsecsElapsed() / 1e6 > 1.5 * frameMs;
            sincePicture.start();
        });
        window->StartLiveView(cameraId, 100, false);
        if (dressed) {
            static_cast<CStreamPlayWindow&>(*window).SetTargetOverlayShown(true);
            window->StateBar().ShowState(CStreamPlayStateBar::Sound);
        }
        // The pane has a frame, and room for the tool bar.
        window->resize(window->size() + size - surface->size());
    }
};

/** Knows how long the GUI thread was away at most with one event. */
class TimedApplication : public QApplication
{
public:
    using QApplication::QApplication;

    bool notify(QObject* receiver, QEvent* event) override
    {
        if (busy.isValid()) return QApplication::notify(receiver, event);
        busy.start();
        const bool accepted = QApplication::notify(receiver, event);
        longest = std::max(longest, busy.nsecsElapsed() / 1e6);
        busy.invalidate();
        return accepted;
    }
    double takeLongest() { return std::exchange(longest, 0); }

private:
    QElapsedTimer busy;
    double longest = 0;
};

/** The mean of the cheaper half: other programs make the rest dearer. */
double undisturbed(std::vector<double> costs)
{
    std::ranges::sort(costs);
    const auto half = costs.begin() + std::ptrdiff_t(costs.size() / 2);
    return std::accumulate(costs.begin(), half, 0.0) / double(half - costs.begin());
}

void measure(const char* name, const std::string& address, const QSize& size, bool dressed = false)
{
    auto& site = world::World::instance();
    site.reset();
    const auto cameras = site.cameras();
    for (const auto& camera : {cameras[0], cameras[1]})
        camera->change([&](auto& settings) { settings.source = address; });

    const std::string ids[] = {cameras[0]->GetElementID(), cameras[1]->GetElementID()};
    Pane first(ids[0], size, dressed), second(ids[1], size, dressed);
    // Both sides run at once: they meet the same traffic, and other programs disturb them alike.
    BareWork firstBare(ids[0], size), secondBare(ids[1], size);
    wait(1000);
    if (first.surface->size() != size) std::puts("The picture has another size than the bare one:");

    struct Sum
    {
        int shown, dropped, barePictures;
        double bareMs, allMs;
    };
    const auto sum = [&] {
        const auto a = first.surface->videoScreen()->counts(), b = second.surface->videoScreen()->counts();
        const auto c = firstBare.cost(), d = secondBare.cost();
        return Sum{a.painted + b.painted, a.dropped + b.dropped, c.pictures + d.pictures, c.ms + d.ms,
                   milliseconds(CLOCK_PROCESS_CPUTIME_ID)};
    };
    first.late = second.late = 0;
    auto& application = *static_cast<TimedApplication*>(qApp);
    application.takeLongest();
    const Sum start = sum();
    Sum last = start;
    std::vector<double> shownCosts, bareCosts;
    for (int i = 0; i < 2 * seconds; ++i) {
        wait(500);
        const Sum now = sum();
        const double bareMs = now.bareMs - last.bareMs;
        shownCosts.push_back((now.allMs - last.allMs - bareMs) / std::max(1, now.shown - last.shown));
        bareCosts.push_back(bareMs / std::max(1, now.barePictures - last.barePictures));
        last = now;
    }
    const double perFrame = undisturbed(shownCosts), bare = undisturbed(bareCosts);
    std::printf("%-8s %4d x %4d %6d %8d %5d %11.2f %9.2f %6.2f %11.1f\n", name, size.width(), size.height(),
                last.shown - start.shown, last.dropped - start.dropped, first.late + second.late, perFrame,
                bare, perFrame / bare, application.takeLongest());
    std::fflush(stdout);
}

/** What a wall of panes costs the GUI thread until each plays. */
void openMany(int count)
{
    world::World::instance().reset();
    const auto cameras = world::World::instance().cameras();
    QElapsedTimer elapsed;
    elapsed.start();
    const double start = milliseconds(CLOCK_THREAD_CPUTIME_ID);
    std::vector<CStreamPlayWindowWithTask*> panes;
    Cameras plugin;
    QWidget wall;
    QGridLayout grid(&wall);
    const int columns = int(std::ceil(std::sqrt(count)));
    for (int i = 0; i < count; ++i) {
        panes.push_back(new CStreamPlayWindowWithTask({}, {}, &plugin, nullptr, &wall, true, 0, false));
        grid.addWidget(panes.back(), i / columns, i % columns);
    }
    wall.resize(fullHd);
    wall.show();
    for (int i = 0; i < count; ++i)
        panes[i]->StartLiveView(cameras[i % cameras.size()]->GetElementID(), 100, false);
    QApplication::processEvents();
    std::printf(
        "Opening %d panes holds the GUI thread for %lld ms and takes %.0f ms of its processor time.\n", count,
        elapsed.elapsed(), milliseconds(CLOCK_THREAD_CPUTIME_ID) - start);
}

} // namespace

int main(int argc, char** argv)
{
    if (!qEnvironmentVariableIsSet("DISPLAY")) qputenv("QT_QPA_PLATFORM", "offscreen");
    TimedApplication application(argc, argv);
    const QTemporaryDir folder;
    qputenv("PANEL_DATA", folder.path().toUtf8());
    brenlow::CGroupManagerDeletage groups;
    ostrel::CLocalDataManagerDelegate localData;
    VexaPlayWindow::InitPlayWindow(&groups, &localData);
    Salvik::InitSalvik(nullptr, &localData);

    openMany(64);
    std::printf("%-8s %-11s %6s %8s %5s %11s %9s %6s %11s\n", "source", "picture", "shown", "dropped", "late",
                "ms a frame", "bare ms", "ratio", "blocked ms");
    const auto film = makeFilm(folder.path(), frames);
    measure("dressed", film, fullHd, true);
    measure("dressed", film, fullHd / 2, true);
    // The right pane of the default window has an odd width.
    for (const auto& size : {fullHd, fullHd / 2, QSize(709, 399)}) {
        measure("drawn", {}, size);
        measure("file", film, size);
    }
}
