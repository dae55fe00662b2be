#pragma once

#include "playwindow/logical/media/PictureTaker.h"

#include <Davrel/Playback.h>

#include <map>

namespace Sorvik
{
struct VideoFileInfo;
}

namespace VexaPlayWindow
{

/**
 * What a window takes from its playback besides the moving picture: snapshots, clips, single steps and sound.
 * The same for cameras and tasks. Tells the user what went wrong. GUI thread only.
 */
class PlaybackMedia : public PictureTaker<Davrel::CBasePlayback>
{
public:
    PlaybackMedia(Davrel::CBasePlayback& player, const UserMessages& messages);

    bool startClip(const ShownElement& element);
    /** Lists, logs and announces a clip that was begun at that second, also when another element is played by now. */
    void addClip(const std::string& elementId, const Sorvik::VideoFileInfo& file, std::int64_t start);
    /** Ends a clip for which the drive has no room left. False when there was nothing to end. */
    bool stopClipOnFullDisk();

    bool step(const ShownElement& element);
    bool openSound(const ShownElement& element);

    void showError(const ShownElement& element, const char* what) const;

private:
    /** Whose clips were begun, by their ids. */
    std::map<std::string, ShownElement> clipped;
};

} // namespace VexaPlayWindow
