#include <Keel/UnfinishedFile.h>

#include <Keel/Error.h>

#include <QFile>

#include <cerrno>

namespace Keel
{

namespace
{

constexpr Error::ErrorCode cannotWrite{4, 1604};

} // namespace

std::unique_ptr<UnfinishedFile> UnfinishedFile::create(const std::function<std::string(int attempt)>& name)
{
    for (int attempt = 0;; ++attempt) {
        const std::string path = name(attempt);
        QFile place(QString::fromStdString(path + suffix));
        if (place.open(QIODevice::WriteOnly | QIODevice::NewOnly)) {
            std::unique_ptr<UnfinishedFile> file(new UnfinishedFile(path));
            // Looked up only now, because whoever held the name until a moment ago may have finished.
            if (!QFile::exists(QString::fromStdString(path))) return file;
        } else if (!place.exists()) {
            Error::SetLastError(cannotWrite);
            return nullptr;
        }
    }
}

UnfinishedFile::~UnfinishedFile()
{
    if (!finished) QFile::remove(QString::fromStdString(temporaryPath()));
}

bool UnfinishedFile::finish()
{
    if (!finished)
        finished = QFile::rename(QString::fromStdString(temporaryPath()), QString::fromStdString(finalPath));
    if (!finished) Error::SetLastError(cannotWrite);
    return finished;
}

} // namespace Keel
