#pragma once

#include "host/lib/Salvik/Speaker.h"

#include <cmath>
#include <memory>
#include <mutex>
#include <utility>

/** How loud samples are: the amplitude of a sine wave that is as loud. */
inline double loudness(const Sorvik::Samples& samples)
{
    double energy = 0;
    for (const double sample : samples) energy += sample * sample;
    return samples.empty() ? 0 : std::sqrt(2 * energy / double(samples.size()));
}

/** Keeps what the previews play instead of playing it. */
class Microphone
{
public:
    Microphone()
    {
        Salvik::setSpeakers([room = room] { return std::make_unique<Recorded>(room); });
    }
    ~Microphone() { Salvik::setSpeakers(nullptr); }

    /** What was heard since the last call. */
    Sorvik::Samples take()
    {
        std::lock_guard lock(room->mutex);
        return std::exchange(room->heard, {});
    }

private:
    /** A talk that is being ended may still play after the test. */
    struct Room
    {
        std::mutex mutex;
        Sorvik::Samples heard;
    };
    struct Recorded : Salvik::Speaker
    {
        explicit Recorded(std::shared_ptr<Room> room) : room(std::move(room)) {}
        void play(const Sorvik::Samples& samples) override
        {
            std::lock_guard lock(room->mutex);
            room->heard.insert(room->heard.end(), samples.begin(), samples.end());
        }
        const std::shared_ptr<Room> room;
    };

    const std::shared_ptr<Room> room = std::make_shared<Room>();
};
