#pragma once

#include <QString>

namespace Kavrix
{

/** Where an alarm's picture goes below the save folder: folder and file name as one path without the extension.
 *  Both are made fit for a file system, and leave room for a number behind the name. */
QString pictureStem(const QString& savePath, const QString& dirName, const QString& fileName);

inline const QString pictureExtension = QStringLiteral(".jpg");

} // namespace Kavrix
