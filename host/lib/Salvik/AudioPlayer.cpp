#include "AudioPlayer.h"

#include "Errors.h"
#include "Recording.h"
#include "Settings.h"

#include <Halvine/SystemStatusMonitor.h>

#include <QDateTime>
#include <QFile>

namespace Salvik
{

void AudioPlayer::setSource(Source next)
{
    stop();
    source = std::move(next);
}

bool AudioPlayer::start()
{
    stop();
    if (source.elementId.empty()) return errors::refuse(errors::noCamera);
    tell(AudioStarted);
    if (!output.open()) tell(AudioNotPlayed, errors::noSpeaker);
    stream = std::make_unique<CameraSound>(
        source.cameraId, [this](const auto& samples) { hear(samples); },
        [this](const auto& state) { report(state); });
    return true;
}

void AudioPlayer::stop()
{
    if (!stream) return;
    stream.reset();
    stopRecord();
    output.close();
    everHeard = false;
    tell(AudioStopped);
}

void AudioPlayer::hear(const Sorvik::Samples& samples)
{
    output.play(samples);
    record(samples);
    float level = Sorvik::levelOf(samples);
    if (levelCallback) levelCallback(&level, levelUser);
}

void AudioPlayer::report(const Keel::Error::ErrorCode& state)
{
    if (state != Keel::Error::ErrorCode{})
        tell(everHeard ? AudioBroken : AudioNotObtained, state);
    else if (std::exchange(everHeard, true))
        tell(AudioReconnected);
}

bool AudioPlayer::startRecord()
{
    if (!stream) return errors::refuse(errors::notPlaying);
    if (!Halvine::CSystemStatusMonitor::IsRecordSapceEnough()) return errors::refuse(errors::diskFull);
    std::lock_guard lock(mutex);
    if (recording) return true;
    Recording next;
    next.path = claimFile(settings::recordFolder(), source.name, "m4a");
    if (!next.path.empty())
        next.file =
            Sorvik::FilmCopy::create(next.path, nullptr, QDateTime::currentMSecsSinceEpoch(), true, true);
    if (!next.file) {
        QFile::remove(QString::fromStdString(next.path));
        return false;
    }
    next.began = next.spaceChecked = Clock::now();
    recording = std::move(next);
    tell(AudioRecordStarted);
    return true;
}

void AudioPlayer::record(const Sorvik::Samples& samples)
{
    std::lock_guard lock(mutex);
    if (!recording) return;
    const auto now = Clock::now();
    if (now - recording->spaceChecked > std::chrono::seconds(1)) {
        recording->spaceChecked = now;
        if (!Halvine::CSystemStatusMonitor::IsRecordSapceEnough()) {
            tell(AudioDiskFull, errors::diskFull);
            finish();
            return;
        }
    }
    const auto end = std::chrono::duration_cast<std::chrono::milliseconds>(now - recording->began).count();
    recording->hasSound |= !samples.empty();
    if (!recording->file->add(samples, end)) finish();
}

void AudioPlayer::stopRecord()
{
    std::lock_guard lock(mutex);
    if (recording) finish();
}

bool AudioPlayer::isRecording() const
{
    std::lock_guard lock(mutex);
    return recording.has_value();
}

void AudioPlayer::finish()
{
    const bool whole = recording->file->finish();
    const auto error = whole ? Keel::Error::ErrorCode{4, 0} : Keel::Error::GetLastError();
    if (recording->hasSound)
        tell(AudioRecordFinished, error, recording->path);
    else {
        QFile::remove(QString::fromStdString(recording->path));
        tell(AudioRecordFinished, whole ? errors::nothingHeard : error);
    }
    recording.reset();
}

void AudioPlayer::tell(int state, const Keel::Error::ErrorCode& error, const std::string& path)
{
    notifier.tell({state, source.elementId, path, error.first, error.second});
}

} // namespace Salvik
