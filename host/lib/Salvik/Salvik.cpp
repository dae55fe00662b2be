#include <Salvik/Salvik.h>

#include "Errors.h"
#include "Settings.h"
#include "host/world/World.h"
#include "host/world/scene/VideoFeed.h"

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
    return true;
}

void UninitSalvik() { localData = nullptr; }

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
    if (mode != 1) return 0;
    const auto digest = QCryptographicHash::hash(QByteArray::fromStdString(text), QCryptographicHash::Sha256);
    result = digest.toHex().toStdString();
    return 1;
}

bool TrackEx(vexacore::ICamera* camera, unsigned command, int number)
{
    constexpr unsigned stopMemoryCruise = 35;
    const auto steered = camera ? world::World::instance().camera(camera->GetElementID()) : nullptr;
    if (!steered || command != stopMemoryCruise) {
        Keel::Error::SetLastError(steered ? errors::notSupported : errors::noCamera);
        return false;
    }
    // A cruise that has ended meanwhile needs no stopping.
    static_cast<world::PtzStatus*>(steered->GetPTZStatus())->memoryCruise.compare_exchange_strong(number, 0);
    return true;
}

bool CRuvexDataMgr::CheckStreamKey(const std::string& streamGuid, const std::string& key)
{
    const auto feed = world::feedOf(streamGuid.substr(0, streamGuid.rfind('/')));
    return feed && feed->requiredKey == key;
}

} // namespace Salvik
