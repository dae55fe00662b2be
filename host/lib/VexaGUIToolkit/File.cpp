/*
 * Joins text files of one folder in the order in which they are listed, with style sheets filled
 * in on the way.
 */
#include <VexaGUIToolkit/File.h>
#include <VexaGUIToolkit/Theme.h>

#include <Keel/Log.h>

#include <QDir>
#include <QFile>

namespace VexaGUIToolkit
{

QString CFile::ReadAll(const QStringList& names, const QString& folder)
{
    QString joined;
    for (const QString& name : names) {
        QFile file(QDir(folder).filePath(name));
        // A file that can't be opened is logged and left out, and the rest are still joined.
        if (!file.open(QIODevice::ReadOnly)) {
            KEEL_LOG(Warn, "Cannot read " + file.fileName().toStdString());
            continue;
        }
        const QString text = QString::fromUtf8(file.readAll());
        joined += name.endsWith(".qss") ? FillStyleSheet(text) : text;
    }
    return joined;
}

} // namespace VexaGUIToolkit
