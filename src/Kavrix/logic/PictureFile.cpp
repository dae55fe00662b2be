#include "PictureFile.h"

#include <Keel/StringUtil.h>

namespace Kavrix
{

namespace
{

// A file system allows 255 bytes. The extension, a number and the mark of a half-written file come on top.
constexpr int maxNameBytes = 255 - 4 - 11 - 5;
// Time, plate and number stand at the end of a name and tell it apart from its neighbours.
constexpr int keptEnd = 60;

QString nameForFile(const QString& text)
{
    const QString name =
        QString::fromStdString(Keel::StringUtil::StringReplaceInvalidChar(text.toStdString()));
    const QByteArray bytes = name.toUtf8();
    if (bytes.size() <= maxNameBytes) return name;
    const QString end = name.right(keptEnd);
    const QString start = QString::fromUtf8(bytes.left(maxNameBytes - end.toUtf8().size()));
    // A character that was cut in two.
    return QString(start + end).remove(QChar::ReplacementCharacter);
}

} // namespace

QString pictureStem(const QString& savePath, const QString& dirName, const QString& fileName)
{
    return savePath + '/' + nameForFile(dirName) + '/' + nameForFile(fileName);
}

} // namespace Kavrix
