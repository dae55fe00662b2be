#pragma once

#include "Speaker.h"

#include <atomic>
#include <mutex>

namespace Salvik
{

/** Lets a preview be heard while it is open. Streams may play from any thread. */
class Sound
{
public:
    static constexpr int fullVolume = 0xffff;

    /** False when no speaker works. */
    bool open();
    /** False when it wasn't open. */
    bool close();
    bool isOpen() const;
    /** Returns at once. */
    void play(Sorvik::Samples samples);

    std::atomic<int> volume = 0x8000;

private:
    mutable std::mutex mutex;
    std::unique_ptr<Speaker> speaker;
};

} // namespace Salvik
