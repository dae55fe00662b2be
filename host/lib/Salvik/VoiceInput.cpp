/*
 * Gives talks their sound input and their speaker. An opener that can be replaced makes the input;
 * by default it tries the computer's microphone and falls back to a loopback. Loopbacks register
 * in one list for the process, and each talk speaker passes what it plays to them, so a hearer
 * runs either on the microphone's thread or on the one that plays.
 */
#include "VoiceInput.h"

#include "host/world/ObserverList.h"

#include <QAudioInput>
#include <QThread>

#include <cstring>
#include <future>

namespace Salvik
{
namespace
{

using Sorvik::Samples;

/** Hears what talks play, in place of a microphone. */
class Loopback : public VoiceInput
{
public:
    explicit Loopback(VoiceHearer hear) : hear(std::move(hear)) { all().add(this); }
    ~Loopback() override { all().remove(this); }

    static void play(const Samples& samples)
    {
        all().notify([&](Loopback& input) { input.hear(samples); });
    }

private:
    static world::ObserverList<Loopback>& all()
    {
        // Never destroyed: a talk may still run when the process ends.
        static auto* const inputs = new world::ObserverList<Loopback>;
        return *inputs;
    }

    const VoiceHearer hear;
};

class TalkSpeaker : public Speaker
{
public:
    void play(const Samples& samples) override
    {
        if (speaker) speaker->play(samples);
        Loopback::play(samples);
    }

private:
    // May be null, in which case the loopbacks still get the samples.
    const std::unique_ptr<Speaker> speaker = openSpeaker();
};

/** Takes what the sound device writes. */
class SampleSink : public QIODevice
{
public:
    explicit SampleSink(VoiceHearer hear) : hear(std::move(hear)) { open(WriteOnly | Unbuffered); }

private:
    bool isSequential() const override { return true; }
    qint64 readData(char*, qint64) override { return -1; }
    qint64 writeData(const char* data, qint64 size) override
    {
        // An odd last byte is dropped, though reported as taken: 5 bytes make 2 samples.
        Samples samples(std::size_t(size) / sizeof(std::int16_t));
        std::memcpy(samples.data(), data, samples.size() * sizeof(std::int16_t));
        hear(samples);
        return size;
    }

    const VoiceHearer hear;
};

/** The computer's own, on a thread of its own. */
class Microphone : public VoiceInput, private QThread
{
public:
    Microphone(const QAudioDeviceInfo& device, VoiceHearer hear) : device(device), sink(std::move(hear))
    {
        // All members exist by now, so the thread may use them at once.
        start();
    }
    ~Microphone() override
    {
        quit();
        // The thread uses the sink and the promise, so it must have ended before they are
        // destroyed.
        wait();
    }

    // Blocks until the thread has tried the device. Call it once only: a promise gives out its
    // future a single time.
    bool works() { return working.get_future().get(); }

private:
    void run() override
    {
        // Created here so that it belongs to this thread, whose event loop serves it, and is
        // destroyed here as well.
        QAudioInput input(device, sampleFormat());
        input.start(&sink);
        const bool started = input.error() == QAudio::NoError;
        working.set_value(started);
        if (started) exec();
    }

    const QAudioDeviceInfo device;
    SampleSink sink;
    std::promise<bool> working;
};

std::unique_ptr<VoiceInput> openMicrophone(VoiceHearer hear)
{
    const auto device = QAudioDeviceInfo::defaultInputDevice();
    if (!device.isNull()) {
        // The hearer is copied, as the loopback needs it if the microphone fails.
        auto microphone = std::make_unique<Microphone>(device, hear);
        if (microphone->works()) return microphone;
    }
    return std::make_unique<Loopback>(std::move(hear));
}

VoiceInputOpener& voiceInputOpener()
{
    static VoiceInputOpener current = openMicrophone;
    return current;
}

} // namespace

void setVoiceInputs(VoiceInputOpener next) { voiceInputOpener() = next ? std::move(next) : openMicrophone; }

std::unique_ptr<VoiceInput> openVoiceInput(VoiceHearer hear) { return voiceInputOpener()(std::move(hear)); }

std::unique_ptr<Speaker> openTalkSpeaker() { return std::make_unique<TalkSpeaker>(); }

} // namespace Salvik
