#pragma once

#include "PlaybackAbility.h"
#include "playwindow/menus/PlaybackMenuManager.h"

#include <QPointer>

namespace VexaPlayWindow
{

/** Where a playback stands, as far as the menu has to know it. */
struct PlaybackState
{
    /** There are recordings to play. */
    bool ready = false;
    /** Started, but no picture has come yet. */
    bool opening = false;
    bool playing = false;
    bool paused = false;
    bool singleFrame = false;
    bool reverse = false;
    bool transcoded = false;
    /** Several panes are driven together, by somebody else. */
    bool sync = false;
    /** The camera's stream is of a kind that plays at fewer speeds and can't be clipped. */
    bool limitedStream = false;
    /** What plays lies on network storage, where the device can't add tags. */
    bool onNetworkStorage = false;
    bool thermal = false;
    bool clipping = false;
    bool soundOpen = false;
    bool temperatureShown = false;
    bool panoramic = false;
    /** The menu's owner offers them. */
    bool hasOtherCameras = false;
    int speed = 0;
    PlaybackAbilityFlags ability;

    bool isHalted() const { return paused || singleFrame; }
    bool isMoving() const { return playing && !opening && !isHalted(); }
    bool canStart() const { return ready && !opening && (!isMoving() || reverse || transcoded); }
    bool canBeHeard() const { return playing && !opening && !reverse; }
};

/** Offers in a pane's playback menu what the playback allows, and shows there how it stands. Does nothing
 * without a menu. */
class PlaybackMenuState
{
public:
    void setManager(CPlaybackMenuManager* manager) { menu = manager; }
    CPlaybackMenuManager* manager() const { return menu; }
    void show(const PlaybackState& state);

private:
    QPointer<CPlaybackMenuManager> menu;
};

} // namespace VexaPlayWindow
