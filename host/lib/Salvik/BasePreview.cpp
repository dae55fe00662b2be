#include <Salvik/BasePreview.h>

#include "../Sorvik/Thermometry.h"
#include "Errors.h"
#include "Player.h"
#include "host/world/World.h"

#include <algorithm>
#include <cstring>

namespace Salvik
{

int CRealStreamWrapper::GetHeader(char* buffer, int size) const
{
    // Recordings are complete files: the header only says that no more is needed to read them.
    static constexpr char header[40] = "MP4";
    const int length = std::min(size, int(sizeof header));
    std::memcpy(buffer, header, std::size_t(length));
    return length;
}

CBasePreview::CBasePreview() : player(std::make_unique<Player>()) {}

CBasePreview::~CBasePreview() = default;

void CBasePreview::SetSource(const std::string& elementId)
{
    if (elementId == player->elementId) return;
    player->stop();
    player->elementId = elementId;
}

void CBasePreview::RegisterObserver(CPreviewObserver* observer) { player->notifier.add(observer); }

void CBasePreview::AsyncUnregisterObserver(CPreviewObserver* observer) { player->notifier.remove(observer); }

bool CBasePreview::StartPreview(WId window, StreamType streamType, int, bool)
{
    return player->start(window, streamType);
}

void CBasePreview::StopPreview() { player->stop(); }

bool CBasePreview::IsPreview() const { return player->stream != nullptr; }

bool CBasePreview::Snapshot() { return player->snapshot(); }

std::string CBasePreview::GetLastSnapshotPath() const { return player->lastSnapshot; }

void CBasePreview::SetLastSnapshotPath(const std::string& path) { player->lastSnapshot = path; }

bool CBasePreview::StartRecord() { return player->startRecord(); }

void CBasePreview::StopRecord()
{
    if (player->stream) player->stream->recording.stop();
}

bool CBasePreview::IsRecord() const { return player->stream && player->stream->recording.isRunning(); }

bool CBasePreview::OpenSound() { return player->openSound(); }

void CBasePreview::CloseSound() { player->closeSound(); }

bool CBasePreview::IsOpenSound() const { return player->sound.isOpen(); }

bool CBasePreview::SetVolume(int volume)
{
    player->sound.volume = std::clamp(volume, 0, Sound::fullVolume);
    return true;
}

int CBasePreview::GetVolume() const { return player->sound.volume; }

int CBasePreview::GetPlayPort() const { return player->stream ? player->stream->about().port : -1; }

bool CBasePreview::GetPictureSize(int& width, int& height) const
{
    const auto frame = player->newestFrame();
    if (!frame) return false;
    width = frame->width;
    height = frame->height;
    return true;
}

void CBasePreview::Display(bool show)
{
    player->display.visible = show;
    if (player->surface && player->stream) player->surface->setLive(show);
}

void CBasePreview::RefreshPlay()
{
    if (player->surface) player->surface->update();
}

void CBasePreview::ClearAllBuffer()
{
    if (!player->surface || !player->stream) return;
    player->surface->setLive(false);
    player->surface->setLive(true);
}

bool CBasePreview::SetDisplayRegion(float left, float top, float right, float bottom)
{
    const QRectF region(QPointF(left, top), QPointF(right, bottom));
    player->display.setRegion(region & QRectF(0, 0, 1, 1));
    return true;
}

bool CBasePreview::SetRegion(const std::vector<Sorvik::Sharp>& shapes, int index)
{
    player->display.setShapes(shapes, index);
    return true;
}

bool CBasePreview::RegisterDrawFun(DrawFun function, void* user)
{
    player->display.setDrawFunction(function, user);
    return true;
}

bool CBasePreview::RegisterGoodsInfoDataFun(int, GoodsInfoDataFun function, void* user)
{
    player->display.setTargetFunction(function, user);
    return true;
}

bool CBasePreview::RegisterThermometricDataFun(int, ThermometricDataFun function, void* user)
{
    player->display.thermometry.set(function, user);
    return true;
}

bool CBasePreview::OpenShowRegion()
{
    if (!player->stream || Sorvik::thermometricRecord(player->elementId).empty())
        return errors::refuse(errors::notSupported);
    player->display.setMeasuredRegions(player->elementId);
    return true;
}

bool CBasePreview::CloseShowRegion()
{
    player->display.setMeasuredRegions({});
    return true;
}

bool CBasePreview::GetTemperatureData(Sorvik::TemperatureData& data, int, int, float x, float y)
{
    const auto measured = player->stream ? Sorvik::temperatureAt(player->elementId, x, y) : std::nullopt;
    if (!measured) return errors::refuse(errors::notSupported);
    data = *measured;
    return true;
}

bool CBasePreview::SetEnableShowShieldedArea(bool show, int)
{
    return player->showFindings(world::Finding::ShieldedArea, show);
}

bool CBasePreview::SetEnableShowWasteGasInfo(bool show, int)
{
    return player->showFindings(world::Finding::ExhaustGas, show);
}

bool CBasePreview::SetFirePointInfo(int kind, bool show)
{
    constexpr std::pair<int, world::Finding::Kind> kinds[] = {
        {1, world::Finding::FireRegion}, {4, world::Finding::HottestRegion}, {8, world::Finding::FireTarget}};
    const auto found = std::ranges::find(kinds, kind, &std::pair<int, world::Finding::Kind>::first);
    return found == std::end(kinds) ? errors::refuse(errors::notSupported)
                                    : player->showFindings(found->second, show);
}

bool CBasePreview::OpenSmartRule(bool open) { return player->showFindings(world::Finding::SmartRule, open); }

void CBasePreview::SetDeviceIsEagle(bool) {}

void CBasePreview::SetStreamType(StreamType streamType, bool restart)
{
    if (player->stream) player->stream->setStreamType(streamType, restart);
}

CBasePreview::StreamType CBasePreview::GetLastStreamTypeOfRealStream() const
{
    return player->stream ? player->stream->realStreamType() : 0;
}

std::string CBasePreview::GetRuvexStreamGUID() const
{
    return player->stream ? player->stream->about().guid : std::string();
}

std::string CBasePreview::GetRuvexSession() const
{
    const auto camera = world::World::instance().camera(player->elementId);
    const bool cloud =
        camera && camera->GetDeviceData().iAccessType == vexacore::CameraDeviceData::ConsumerCloud;
    return cloud ? GetRuvexStreamGUID() : std::string();
}

const CRealStreamWrapper& CBasePreview::GetRealStream() const { return player->wrapper; }

Sorvik::CPlayBase& CBasePreview::GetPlayer() { return player->base; }

} // namespace Salvik
