#include "Speaker.h"

#include <QAudioOutput>
#include <QThread>
#include <algorithm>
#include <future>
#include <mutex>

namespace Salvik
{
namespace
{

using Sorvik::sampleRate;
using Sorvik::Samples;

/** What waits before it is played, so that a late picture tears no hole into the sound. */
constexpr std::size_t cushion = sampleRate / 12;
/** When more than this waits, the sound has fallen behind the picture. */
constexpr std::size_t longest = sampleRate / 2;

/** The samples between a stream and the device. The device always gets what it asks for, or silence. */
class SampleQueue : public QIODevice
{
public:
    SampleQueue() { open(ReadOnly | Unbuffered); }

    void add(const Samples& samples)
    {
        std::lock_guard lock(mutex);
        if (waiting.size() > longest) waiting.erase(waiting.begin(), waiting.end() - cushion);
        waiting.insert(waiting.end(), samples.begin(), samples.end());
        flowing |= waiting.size() >= cushion;
    }

private:
    bool isSequential() const override { return true; }
    qint64 writeData(const char*, qint64) override { return -1; }
    qint64 readData(char* data, qint64 size) override
    {
        std::lock_guard lock(mutex);
        const auto wanted = std::size_t(size) / sizeof(std::int16_t);
        const auto given = flowing ? std::min(wanted, waiting.size()) : 0;
        const auto target = reinterpret_cast<std::int16_t*>(data);
        std::copy_n(waiting.begin(), given, target);
        std::fill(target + given, target + wanted, 0);
        waiting.erase(waiting.begin(), waiting.begin() + std::ptrdiff_t(given));
        flowing = given == wanted;
        return qint64(wanted * sizeof(std::int16_t));
    }

    std::mutex mutex;
    Samples waiting;
    bool flowing = false;
};

/** The computer's own. On a thread of its own, so that window and sound don't disturb each other. */
class Loudspeaker : public Speaker, private QThread
{
public:
    explicit Loudspeaker(const QAudioDeviceInfo& device) : device(device) { start(); }
    ~Loudspeaker() override
    {
        quit();
        wait();
    }

    bool works() { return working.get_future().get(); }
    void play(const Samples& samples) override { queue.add(samples); }

private:
    void run() override
    {
        QAudioOutput output(device, sampleFormat());
        output.setBufferSize(int(cushion * sizeof(std::int16_t)));
        output.start(&queue);
        const bool started = output.error() == QAudio::NoError;
        working.set_value(started);
        if (started) exec();
    }

    const QAudioDeviceInfo device;
    SampleQueue queue;
    std::promise<bool> working;
};

std::unique_ptr<Speaker> openLoudspeaker()
{
    const auto device = QAudioDeviceInfo::defaultOutputDevice();
    if (device.isNull()) return nullptr;
    auto speaker = std::make_unique<Loudspeaker>(device);
    return speaker->works() ? std::move(speaker) : nullptr;
}

SpeakerOpener& opener()
{
    static SpeakerOpener current = openLoudspeaker;
    return current;
}

} // namespace

QAudioFormat sampleFormat()
{
    QAudioFormat format;
    format.setCodec("audio/pcm");
    format.setSampleRate(sampleRate);
    format.setChannelCount(1);
    format.setSampleSize(16);
    format.setSampleType(QAudioFormat::SignedInt);
    return format;
}

void setSpeakers(SpeakerOpener next) { opener() = next ? std::move(next) : openLoudspeaker; }

std::unique_ptr<Speaker> openSpeaker() { return opener()(); }

} // namespace Salvik
