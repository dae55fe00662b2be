#include <Keel/UnfinishedFile.h>

#include <Keel/Error.h>

#include <QFile>

#include <atomic>

namespace Keel
{

namespace
{
std::atomic<void (*)(const std::string&)> listener = nullptr;
}

void UnfinishedFile::tellOfEach(void (*next)(const std::string&)) { listener = next; }

std::unique_ptr<UnfinishedFile> UnfinishedFile::create(const std::function<std::string(int attempt)>& name)
{
    for (int attempt = 0;; ++attempt) {
        const std::string path = name(attempt);
        QFile place(QString::fromStdString(path + suffix));
        if (place.open(QIODevice::WriteOnly | QIODevice::NewOnly)) {
            std::unique_ptr<UnfinishedFile> file(new UnfinishedFile(path));
            // Looked up only now, because whoever held the name until a moment ago may have finished.
            if (QFile::exists(QString::fromStdString(path))) continue;
            if (const auto tell = listener.load()) tell(file->temporaryPath());
            return file;
        }
        if (!place.exists()) {
            Error::SetLastError(Error::writeFailure(place));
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
    QFile file(QString::fromStdString(temporaryPath()));
    if (!finished) finished = file.rename(QString::fromStdString(finalPath));
    if (!finished) Error::SetLastError(Error::writeFailure(file));
    return finished;
}

} // namespace Keel
