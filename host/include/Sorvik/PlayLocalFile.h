#pragma once

#include "PlayBase.h"

#include <QImage>
#include <QWidget>
#include <cstdint>
#include <string>

namespace Sorvik
{

enum class SnapshotType
{
    Jpeg = 0,
    Bmp = 1,
};

/** Opens a video file on this computer to learn its times and to take a picture of it. Paths are UTF-8. */
class CPlayLocalFile : public CPlayBase
{
public:
    /** The window may be 0. False when the file can't be read; Keel::Error is 54-16 then. */
    bool StartPlay(const std::string& path, WId window, const std::string& key);
    void StopPlay();

    /** Seconds since 1970. */
    std::int64_t GetBegTime() const { return begin; }
    std::int64_t GetEndTime() const { return end; }

    /** Writes the file's first picture. False with the reason in Keel::Error. */
    bool SnapshotByCBFunc(const std::string& picturePath, SnapshotType type);

    /** Whether a file is a film that can be read up to the end that it states; if not, Keel::Error is 54-16. */
    static bool IsWholeFilm(const std::string& path);

private:
    QImage firstPicture;
    std::int64_t begin = -1;
    std::int64_t end = -1;
};

} // namespace Sorvik
