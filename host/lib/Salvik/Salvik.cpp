/*
 * Ties the library to the client's local data and offers some small services beside it. InitSalvik
 * keeps the data manager, which the folder settings then ask for the video configuration; before
 * it, and after UninitSalvik, they fall back to the system's standard folders. The start also goes
 * through what earlier runs left unfinished.
 */
#include <Salvik/Salvik.h>

#include "Settings.h"
#include "Unfinished.h"
#include "host/world/scene/VideoFeed.h"

#include <Keel/UnfinishedFile.h>
#include <Salvik/PTZCtrlStream.h>
#include <Vexacore/LocalData.h>

#include <QCryptographicHash>
#include <QStandardPaths>

namespace Salvik
{
namespace
{

vexacore::ILocalDataManager* localData = nullptr;

vexacore::IVideoSystemConfig* videoConfig()
{
    return localData ? localData->GetVideoSystemConfig() : nullptr;
}

std::string standardFolder(QStandardPaths::StandardLocation location)
{
    return QStandardPaths::writableLocation(location).toStdString();
}

} // namespace

bool InitSalvik(void*, vexacore::ILocalDataManager* manager)
{
    localData = manager;
    Keel::UnfinishedFile::tellOfEach(&unfinished::addTemporary);
    if (auto* files = manager ? manager->GetLocalFile() : nullptr) unfinished::listLeftovers(*files);
    return true;
}

void UninitSalvik() { localData = nullptr; }

void RecordingGetsName(const std::string& path, const std::string& newPath)
{
    unfinished::addName(path, newPath);
}

std::string settings::pictureFolder()
{
    const auto config = videoConfig();
    return config ? config->GetSnapshotPath() : standardFolder(QStandardPaths::PicturesLocation);
}

std::string settings::recordFolder()
{
    const auto config = videoConfig();
    return config ? config->GetRecordPath() : standardFolder(QStandardPaths::MoviesLocation);
}

int SHAEncrypt(std::string& result, const std::string& text, int mode)
{
    // Any mode but 1 returns 0 and leaves the result as it was.
    if (mode != 1) return 0;
    const auto digest = QCryptographicHash::hash(QByteArray::fromStdString(text), QCryptographicHash::Sha256);
    // The 32 bytes become 64 lower-case hex digits.
    result = digest.toHex().toStdString();
    return 1;
}

bool TrackEx(vexacore::ICamera* camera, unsigned command, int number)
{
    CPTZCtrlStream stream;
    stream.SetStream(camera);
    return stream.TrackEx(command, number);
}

bool CRuvexDataMgr::CheckStreamKey(const std::string& streamGuid, const std::string& key)
{
    // The feed's id is what stands before the last slash: "a/b/1" asks for "a/b". Without a slash,
    // rfind gives npos and the whole text is the id.
    const auto feed = world::feedOf(streamGuid.substr(0, streamGuid.rfind('/')));
    return feed && feed->requiredKey == key;
}

} // namespace Salvik
