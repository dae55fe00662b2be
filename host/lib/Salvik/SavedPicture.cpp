/*
 * Claims a file name before it writes the picture there.
 */
#include "SavedPicture.h"

#include "Recording.h"

#include <QFile>

namespace Salvik
{

std::string savePicture(const QImage& picture, const std::string& folder, const std::string& name,
                        Sorvik::SnapshotType type)
{
    const auto path = claimFile(folder, name, type == Sorvik::SnapshotType::Bmp ? "bmp" : "jpg");
    if (path.empty() || Sorvik::savePicture(picture, path, type)) return path;
    // The claimed file already exists, so a failed save would leave it behind.
    QFile::remove(QString::fromStdString(path));
    return {};
}

} // namespace Salvik
