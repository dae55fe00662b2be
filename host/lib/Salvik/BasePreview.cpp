#include <Salvik/PreviewICamera.h>
#include <Salvik/PreviewITask.h>
#include <Salvik/Salvik.h>
#include <Sorvik/FormatConverter.h>
#include <Sorvik/PlayLocalFile.h>

// First state: the declarations stand, nothing plays yet.
namespace Salvik
{
class Player
{
public:
    Sorvik::CPlayBase base;
    CRealStreamWrapper stream;
    std::string source;
};
int CRealStreamWrapper::GetHeader(char*, int) const { return 0; }
CBasePreview::CBasePreview() : player(std::make_unique<Player>()) {}
CBasePreview::~CBasePreview() = default;
void CBasePreview::SetSource(const std::string& id) { player->source = id; }
void CBasePreview::RegisterObserver(CPreviewObserver*) {}
void CBasePreview::AsyncUnregisterObserver(CPreviewObserver*) {}
bool CBasePreview::StartPreview(WId, StreamType, int, bool) { return false; }
void CBasePreview::StopPreview() {}
bool CBasePreview::IsPreview() const { return false; }
bool CBasePreview::Snapshot() { return false; }
std::string CBasePreview::GetLastSnapshotPath() const { return {}; }
void CBasePreview::SetLastSnapshotPath(const std::string&) {}
bool CBasePreview::StartRecord() { return false; }
void CBasePreview::StopRecord() {}
bool CBasePreview::IsRecord() const { return false; }
bool CBasePreview::OpenSound() { return false; }
void CBasePreview::CloseSound() {}
bool CBasePreview::IsOpenSound() const { return false; }
bool CBasePreview::SetVolume(int) { return false; }
int CBasePreview::GetVolume() const { return 0; }
int CBasePreview::GetPlayPort() const { return -1; }
bool CBasePreview::GetPictureSize(int&, int&) const { return false; }
void CBasePreview::Display(bool) {}
void CBasePreview::RefreshPlay() {}
void CBasePreview::ClearAllBuffer() {}
bool CBasePreview::SetDisplayRegion(float, float, float, float) { return false; }
bool CBasePreview::SetRegion(const std::vector<Sorvik::Sharp>&, int) { return false; }
bool CBasePreview::RegisterDrawFun(DrawFun, void*) { return false; }
bool CBasePreview::RegisterGoodsInfoDataFun(int, GoodsInfoDataFun, void*) { return false; }
bool CBasePreview::RegisterThermometricDataFun(int, ThermometricDataFun, void*) { return false; }
bool CBasePreview::OpenShowRegion() { return false; }
bool CBasePreview::CloseShowRegion() { return false; }
bool CBasePreview::GetTemperatureData(Sorvik::TemperatureData&, int, int, float, float) { return false; }
bool CBasePreview::SetEnableShowShieldedArea(bool, int) { return false; }
bool CBasePreview::SetEnableShowWasteGasInfo(bool, int) { return false; }
bool CBasePreview::SetFirePointInfo(int, bool) { return false; }
bool CBasePreview::OpenSmartRule(bool) { return false; }
void CBasePreview::SetDeviceIsEagle(bool) {}
void CBasePreview::SetStreamType(StreamType, bool) {}
CBasePreview::StreamType CBasePreview::GetLastStreamTypeOfRealStream() const { return 0; }
std::string CBasePreview::GetRuvexStreamGUID() const { return {}; }
std::string CBasePreview::GetRuvexSession() const { return {}; }
const CRealStreamWrapper& CBasePreview::GetRealStream() const { return player->stream; }
Sorvik::CPlayBase& CBasePreview::GetPlayer() { return player->base; }
void CPreviewICamera::SetParam(vexacore::ICamera* value) { camera = value; }
bool CPreviewICamera::getCameraDeviceData(vexacore::CameraChannelData&, vexacore::CameraDeviceData&) const
{
    return false;
}
void CPreviewITask::SetParam(vexacore::ITask* value) { task = value; }
void CPreviewITask::SetParamWithAnalyzeChannel(vexacore::ITask* value, vexacore::IAnalyzeChannel*)
{
    task = value;
}
bool InitSalvik(void*, vexacore::ILocalDataManager*) { return true; }
void UninitSalvik() {}
void SetStorage(const Storage&) {}
Storage GetStorage() { return {}; }
int SHAEncrypt(std::string&, const std::string&, int) { return 0; }
bool TrackEx(vexacore::ICamera*, unsigned, int) { return false; }
bool CRuvexDataMgr::CheckStreamKey(const std::string&, const std::string&) { return false; }
} // namespace Salvik
namespace Sorvik
{
bool PlayOther::isSupportFisheye(bool& supported, bool) { return supported = false; }
bool CPlayLocalFile::StartPlay(const std::string&, WId, const std::string&) { return false; }
void CPlayLocalFile::StopPlay() {}
bool CPlayLocalFile::SnapshotByCBFunc(const std::string&, SnapshotType) { return false; }
CFormatConverter::~CFormatConverter() = default;
void CFormatConverter::inputHeader(const char*, int) {}
bool CFormatConverter::startConvert(bool) { return false; }
void CFormatConverter::stopConvert() {}
void CAVIConverter::setConvertParam(const std::string& from, const std::string& to)
{
    source = from;
    target = to;
}
} // namespace Sorvik
