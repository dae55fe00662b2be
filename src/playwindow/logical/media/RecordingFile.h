#pragma once

#include <QString>

#include <cstdint>
#include <optional>

namespace VexaPlayWindow
{

/** A recording as it lies on the disk, with the picture that lists show for it. */
struct RecordingFile
{
    QString path;
    QString cover;
    std::int64_t begin = -1;
    std::int64_t end = -1;
};

/**
 * Gives a finished recording its final name, which tells from when to when it lasts, and takes its cover
 * picture. Keeps the name that it has when it can't be renamed. Nothing when the file can't be played: the
 * last error then says why, and the file stays unless it is empty.
 */
std::optional<RecordingFile> finishRecording(const QString& path, const std::string& streamKey);

/** The recording's path with its times in the name: stem_1.mp4 becomes stem_BEGIN_END_1.mp4. */
QString nameWithTimes(const QString& path, std::int64_t begin, std::int64_t end);

/** The path with another extension, given with its dot. */
QString withExtension(const QString& path, const QString& extension);

} // namespace VexaPlayWindow
