/*
 * Stands for playing a local file by reading its first picture and its span of time. StartPlay
 * fills both, a snapshot saves that picture, and StopPlay clears them.
 */
#include <Sorvik/PlayLocalFile.h>

#include "media/PictureFile.h"
#include "media/VideoReader.h"
#include "media/WholeFilm.h"

#include <Keel/Error.h>

#include <QDateTime>
#include <QFileInfo>
#include <cmath>

namespace Sorvik
{

namespace
{
constexpr Keel::Error::ErrorCode cannotPlay{54, 16};
}

bool PlayOther::isSupportFisheye(bool& supported, bool)
{
    supported = false;
    return true;
}

bool CPlayLocalFile::StartPlay(const std::string& path, WId, const std::string&)
{
    // If the new file can't be read, nothing of the previous one is left.
    StopPlay();
    const std::atomic<bool> never = false;
    const auto reader = VideoReader::open(path, never);
    const auto frame = reader ? reader->read() : nullptr;
    if (!frame) {
        Keel::Error::SetLastError(cannotPlay);
        return false;
    }
    firstPicture = toImage(frame);
    const auto length = std::int64_t(std::lround(std::max(0., reader->duration())));
    // Negative if unknown. A file last changed at second 1000 that lasts 59.6 seconds then gets a
    // length of 60, a begin of 940 and an end of 1000.
    begin = reader->creationTime();
    // A file that doesn't tell its time was closed when its last picture was taken.
    if (begin < 0) begin = QFileInfo(QString::fromStdString(path)).lastModified().toSecsSinceEpoch() - length;
    end = begin + length;
    return true;
}

void CPlayLocalFile::StopPlay()
{
    firstPicture = {};
    begin = end = -1;
}

bool CPlayLocalFile::SnapshotByCBFunc(const std::string& picturePath, SnapshotType type)
{
    return savePicture(firstPicture, picturePath, type);
}

bool CPlayLocalFile::IsWholeFilm(const std::string& path)
{
    const bool whole = isWholeFilm(path);
    if (!whole) Keel::Error::SetLastError(cannotPlay);
    return whole;
}

} // namespace Sorvik
