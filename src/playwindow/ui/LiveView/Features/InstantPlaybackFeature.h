#pragma once

#include "playwindow/ui/LiveView/PaneContent.h"
#include "playwindow/ui/LiveView/PaneFeature.h"
#include "playwindow/ui/Playback/InstantPlaybackDisplayWnd.h"

#include <QPointer>

#include <cstdint>
#include <optional>

class CLiveViewPlaybackPlugin;
class LivePane;

/** Shows what the camera has just seen in the place of its live view, which waits behind it. */
class InstantPlaybackFeature : public QObject, public PaneFeature
{
    Q_OBJECT

public:
    using Actions = QList<VexaPlayWindow::PlaybackMenuParam::PlaybackActionType>;

    /** The menu of the playback offers the wanted actions. Without the owner's times, the device's clock counts. */
    InstantPlaybackFeature(LivePane& pane, Actions wanted, CLiveViewPlaybackPlugin* times);

    /** What the pane shows meanwhile. */
    std::unique_ptr<PaneContent> content();
    VexaPlayWindow::CInstantPlaybackDisplayWnd& window() const { return *display; }

    /** Shows what the camera saw so many seconds ago, or before another time, and what followed. Its live view
        waits behind that, and starts if it isn't on show. A zero channel has no recordings: the pane keeps what it
        shows. */
    void start(vexacore::ICamera& camera, int seconds, std::optional<std::int64_t> before = {});
    /** Takes a picture, begins or ends a clip, or returns to the live view, by the number of the menu's entry. Other
        numbers do nothing and count as done. */
    bool act(VexaPlayWindow::PlaybackMenuParam::PlaybackActionType type);
    /** Whether a playback that is over or broken makes room for the live view by itself. */
    void setReturnsByItself(bool wanted) { returnsByItself = wanted; }
    /** The live view asks for its key: a playback ends, and begins again once the user has given it. */
    void waitForLiveKey();

    std::vector<PaneAction> actions() override;
    void stopping() override;

private:
    class View;

    void connectPlayer();
    void follow(const VexaPlayWindow::CPlaybackRemoteEvent& event);
    /** With the same seconds and time. */
    void startAgain();
    /** When the user goes back from now, and between which times; nothing when that can't be known. */
    struct Times
    {
        std::int64_t begin, end, present;
    };
    std::optional<Times> askForTimes();
    void show();
    void stop();
    void returnToLiveView();
    /** The user's own wish: what is still told of the playback doesn't bring it back. */
    void leave();
    /** The playback is over. The live view comes back once the user doesn't work with it any more. */
    void returnWhenLeft();
    /** The user has been told why. */
    void fail();
    void showState();
    void askForKey();
    void waitForKey();

    LivePane& pane;
    CLiveViewPlaybackPlugin* times;
    VexaPlayWindow::CPlaybackMenuManager* menu;
    QPointer<VexaPlayWindow::CInstantPlaybackDisplayWnd> display;
    bool shown = false;
    bool returnsByItself = true;
    bool waitsForUser = false;
    /** Counts the replays that were asked for and taken back. */
    int lastWish = 0;
    static constexpr int unwanted = -1;
    int secondsBack = unwanted;
    /** Nothing when the replay went back from the present. */
    std::optional<std::int64_t> goneBackFrom;
    /** The playback begins again once the user has given the right key. */
    bool waitsForKey = false;
};
