#include "Sound.h"

#include <utility>

namespace Salvik
{

bool Sound::open()
{
    auto opened = openSpeaker();
    std::lock_guard lock(mutex);
    speaker = std::move(opened);
    return speaker != nullptr;
}

bool Sound::close()
{
    std::unique_lock lock(mutex);
    const auto closed = std::exchange(speaker, nullptr);
    // The device takes a moment to stop; the stream doesn't wait for it.
    lock.unlock();
    return closed != nullptr;
}

bool Sound::isOpen() const
{
    std::lock_guard lock(mutex);
    return speaker != nullptr;
}

void Sound::play(Sorvik::Samples samples)
{
    for (auto& sample : samples) sample = std::int16_t(sample * volume / fullVolume);
    std::lock_guard lock(mutex);
    if (speaker) speaker->play(samples);
}

} // namespace Salvik
