#pragma once

#include "host/lib/Salvik/Speaker.h"

#include <cmath>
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
        Salvik::setSpeakers([this] { return std::make_unique<Recorded>(*this); });
    }
    ~Microphone() { Salvik::setSpeakers(nullptr); }

    /** What was heard since the last call. */
    Sorvik::Samples take()
    {
        std::lock_guard lock(mutex);
        return std::exchange(heard, {});
    }

private:
    struct Recorded : Salvik::Speaker
    {
        explicit Recorded(Microphone& microphone) : microphone(microphone) {}
        void play(const Sorvik::Samples& samples) override
        {
            std::lock_guard lock(microphone.mutex);
            microphone.heard.insert(microphone.heard.end(), samples.begin(), samples.end());
        }
        Microphone& microphone;
    };

    std::mutex mutex;
    Sorvik::Samples heard;
};
