#pragma once

#include "playwindow/logical/media/SavedMedia.h"

#include <ctime>
#include <map>

namespace Davrel
{
class CBasePlayback;
}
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
class PlaybackMedia
{
public:
    PlaybackMedia(Davrel::CBasePlayback& player, const UserMessages& messages);

    bool snapshot(const ShownElement& element);
    /** Takes a picture that is listed once the user has given it a name. */
    bool snapshotWithName(const ShownElement& element);
    bool printSnapshot(const ShownElement& element);
    void mailSnapshot(const ShownElement& element);

    bool startClip(const ShownElement& element);
    void clipStarted();
    /** Lists, logs and announces a clip, also when another element is played by now. */
    void addClip(const std::string& elementId, const Sorvik::VideoFileInfo& file);
    /** Ends a clip for which the drive has no room left. False when there was nothing to end. */
    bool stopClipOnFullDisk();

    bool step(const ShownElement& element);
    bool openSound(const ShownElement& element);

    void showError(const ShownElement& element, const char* what) const;
    /** The window is going: nothing opens any more. */
    void detach();

private:
    bool takePicture(const ShownElement& element);
    QString lastPicture() const;

    Davrel::CBasePlayback& player;
    UserMessages messages;
    SavedMedia saved;
    /** Whose clips were begun, by their ids. */
    std::map<std::string, ShownElement> clipped;
    std::time_t clipStart = 0;
};

} // namespace VexaPlayWindow
