/*
 * Copies a film into an AVI file, on the caller's thread or on a worker. Starting anew and
 * changing the paths both stop and join an earlier worker first, so the paths don't change under
 * it.
 */
#include <Sorvik/FormatConverter.h>

#include "media/Remuxer.h"

#include <QFile>

namespace Sorvik
{

CFormatConverter::~CFormatConverter() { stopConvert(); }

void CFormatConverter::inputHeader(const char* data, int size)
{
    header.assign(data, std::size_t(std::max(0, size)));
}

bool CFormatConverter::startConvert(bool background)
{
    stopConvert();
    stopping = false;
    progress = 0;
    if (!background) return convert();
    // The observer hears the result on this thread, and nothing once stopping is set. It must not
    // start or stop the conversion from there, as the worker would join itself.
    worker = std::thread([this] {
        const bool done = convert();
        if (stopping || !observer) return;
        CFormatConvertObserver::Param param;
        param.kind = done ? CFormatConvertObserver::Finished : CFormatConvertObserver::Failed;
        param.targetPath = target;
        param.sourcePath = source;
        observer->UpdateConvertState(param);
    });
    return true;
}

void CFormatConverter::stopConvert()
{
    stopping = true;
    if (worker.joinable()) worker.join();
}

bool CFormatConverter::convert()
{
    const bool done = copyToAvi(source, target, progress, stopping);
    if (done)
        progress = 100;
    else
        QFile::remove(QString::fromStdString(target));
    return done;
}

void CAVIConverter::setConvertParam(const std::string& sourcePath, const std::string& targetPath)
{
    stopConvert();
    source = sourcePath;
    target = targetPath;
}

} // namespace Sorvik
