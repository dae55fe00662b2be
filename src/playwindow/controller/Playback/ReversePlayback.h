#pragma once

#include <VexaGUIToolkit/Singleton.h>
#include <Vexacore/Records.h>

#include <QSet>

namespace Davrel
{
class CPlaybackCamera;
}

namespace VexaPlayWindow
{

/** Who plays in reverse. That is hard work for the computer, so only one player of the client may. GUI thread
 * only. */
class CPlaybackAbilityManager : public VexaGUIToolkit::CUiSingleton<CPlaybackAbilityManager>
{
public:
    void AddReverseCamera(const Davrel::CPlaybackCamera* player) { players.insert(player); }
    void RemoveReverseCamera(const Davrel::CPlaybackCamera* player) { players.remove(player); }
    bool HasReverseCamera() const { return !players.isEmpty(); }
    /** Whether a camera of that playback kind can be driven together with others. */
    static bool IsSupportSynchronousPlayback(int playbackKind)
    {
        return playbackKind != vexacore::CameraDeviceData::ForwardOnly;
    }

private:
    QSet<const Davrel::CPlaybackCamera*> players;
};

} // namespace VexaPlayWindow
