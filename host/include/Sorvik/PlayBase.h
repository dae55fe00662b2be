#pragma once

#include <atomic>

namespace Sorvik
{

/** What every player can do. */
class CPlayBase
{
public:
    /** A paused player keeps its stream, but looks at no further frame. */
    void pauseAnalyze(bool pause) { paused = pause; }
    bool isAnalyzePaused() const { return paused; }

private:
    std::atomic<bool> paused = false;
};

/** Whether this computer can do what a player may be asked for. */
struct PlayOther
{
    static bool isSupportFisheye(bool& supported, bool hardwareDecoding);
};

} // namespace Sorvik
