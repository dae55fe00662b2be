#include "PictureFile.h"

#include <Keel/Error.h>

#include <QSaveFile>

namespace Sorvik
{

bool savePicture(const QImage& picture, const std::string& path, SnapshotType type)
{
    QSaveFile file(QString::fromStdString(path));
    const char* const format = type == SnapshotType::Bmp ? "BMP" : "JPG";
    // Committing alone overlooks that the last bytes found no space.
    const bool saved =
        file.open(QIODevice::WriteOnly) && picture.save(&file, format, 90) && file.flush() && file.commit();
    if (!saved) Keel::Error::SetLastError(Keel::Error::writeFailure(file));
    return saved;
}

} // namespace Sorvik
