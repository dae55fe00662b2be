/*
 * Converts a film into a temporary file that gets its final name only in take(). After start(),
 * the converter's notification records whether the film was finished and calls the callback. run()
 * wraps both steps in a wait that looks every 20 ms whether the result is still wanted.
 */
#include "AviConversion.h"

#include "RecordingFile.h"

#include <chrono>
#include <semaphore>

namespace VexaPlayWindow
{

AviConversion::AviConversion(const QString& film, const std::string& streamHeader,
                             const std::string& streamKey)
    : film(film)
{
    converter.RegisterObserver(this);
    converter.inputHeader(streamHeader.data(), int(streamHeader.size()));
    if (!streamKey.empty()) converter.setDecryptKey(streamKey);
}

bool AviConversion::start(std::function<void()> callback)
{
    target = Keel::UnfinishedFile::create([this](int attempt) {
        // Attempt 0 gives film.avi, attempt 1 film(2).avi.
        const QString number = attempt == 0 ? QString() : QString("(%1)").arg(attempt + 1);
        return withExtension(film, number + ".avi").toStdString();
    });
    if (!target) return false;
    // Set before the conversion starts, because UpdateConvertState() calls it from another thread.
    ended = std::move(callback);
    converter.setConvertParam(film.toStdString(), target->temporaryPath());
    return converter.startConvert(true);
}

std::optional<QString> AviConversion::take()
{
    // Testing whole first also keeps target from being used when start() found no place.
    if (!whole || !target->finish()) return {};
    return QString::fromStdString(target->path());
}

std::optional<QString> AviConversion::run(const std::function<bool()>& wanted)
{
    std::binary_semaphore done(0);
    if (!start([&done] { done.release(); })) return {};
    while (wanted() && !done.try_acquire_for(std::chrono::milliseconds(20))) {
    }
    // The callback refers to the local semaphore, so the converter is stopped before this returns.
    converter.stopConvert();
    return wanted() ? take() : std::nullopt;
}

void AviConversion::UpdateConvertState(const Param& param)
{
    // Set before the callback, so that a take() which follows it sees the result.
    whole = param.kind == Finished;
    ended();
}

} // namespace VexaPlayWindow
