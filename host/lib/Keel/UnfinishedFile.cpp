#include <Keel/UnfinishedFile.h>

#include <Keel/Error.h>

#include <QFile>

#include <atomic>
#include <cerrno>

#include <fcntl.h>
#include <unistd.h>

namespace Keel
{

namespace
{
std::atomic<void (*)(const std::string&)> listener = nullptr;

/** Makes a new, empty file. 0, or the errno: only that tells a taken name from a folder that takes no files, because
 *  the file that had the name may have gone on in the meantime. */
int makeFile(const std::string& path)
{
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0666);
    if (file < 0) return errno;
    close(file);
    return 0;
}

} // namespace

void UnfinishedFile::tellOfEach(void (*next)(const std::string&)) { listener = next; }

std::unique_ptr<UnfinishedFile> UnfinishedFile::create(const std::function<std::string(int attempt)>& name,
                                                       Writing writing)
{
    for (int attempt = 0;; ++attempt) {
        const std::string path = name(attempt);
        const int error = makeFile(path + suffix);
        if (error == EEXIST) continue;
        if (error) {
            Error::SetLastError(Error::writeFailure(error));
            return nullptr;
        }
        std::unique_ptr<UnfinishedFile> file(new UnfinishedFile(path));
        // Looked up only now, because whoever held the name until a moment ago may have finished.
        if (QFile::exists(QString::fromStdString(path))) continue;
        const auto tell = writing == Writing::TakesLong ? listener.load() : nullptr;
        if (tell) tell(file->temporaryPath());
        return file;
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
