#include "InstantPlaybackController.h"

namespace VexaPlayWindow
{

namespace
{

bool isStartedByUser(const vexacore::IElement& element)
{
    constexpr int category = 100;
    constexpr int typeCode = 7;
    const auto* camera = dynamic_cast<const vexacore::ICamera*>(&element);
    if (!camera) return false;
    const vexacore::CameraDeviceData device = camera->GetDeviceData();
    return device.iDeviceCategory == category || device.iDeviceTypeCode == typeCode;
}

} // namespace

CInstantPlaybackController::CInstantPlaybackController(CPlaybackMenuManager* menu, QObject* parent)
    : CBaseCameraPlaybackController(parent), search(this), labels(this)
{
    using Search = CSearchCameraFileController;
    connect(&search, &Search::SignalSearchFileFailed, this,
            &CInstantPlaybackController::SignalSearchCameraFileFailed);
    connect(&search, &Search::SignalSearchFileInterrupt, this,
            &CInstantPlaybackController::SignalSearchCameraFileFailed);
    connect(&search, &Search::SignalSearchFileSucc, this, &CInstantPlaybackController::OnSearchFileSucc);
    connect(&search, &Search::SignalRuvexPlay, this, &CInstantPlaybackController::OnCameraRuvexPlay);
    connect(this, &CInstantPlaybackController::SignalPlayStateChanged, this,
            &CInstantPlaybackController::findLabels);
    SetPlaybackMenu(menu);
}

CInstantPlaybackController::~CInstantPlaybackController() { disconnect(&search, nullptr, this, nullptr); }

void CInstantPlaybackController::ResetPlayback()
{
    // The player goes first, because the files belong to the search.
    CBaseCameraPlaybackController::ResetPlayback();
    givenFiles.clear();
    labels.ResetSearch();
    search.ResetSearch();
    search.FreeRuvexSession();
}

bool CInstantPlaybackController::StartPlaybackByTime(QWidget* window, vexacore::IElement* newElement,
                                                     std::int64_t begin, std::int64_t end,
                                                     std::int64_t newPlayFrom)
{
    ResetPlayback();
    SetVideoWindow(window);
    playFrom = newPlayFrom;
    auto* camera = dynamic_cast<vexacore::ICamera*>(newElement);
    if (camera && begin <= end) return search.SearchRecordFilesByDay(camera, begin, end, false);
    emit SignalSearchCameraFileFailed();
    return false;
}

void CInstantPlaybackController::OnSearchFileSucc()
{
    Files files;
    if (search.GetFiles(files)) play(search.GetElement(), files);
}

/** What the device can do is known only after a while. */
void CInstantPlaybackController::findLabels()
{
    auto* camera = dynamic_cast<vexacore::ICamera*>(GetElement());
    if (camera && GetAbilityFlags().tags && labels.GetCamera() != camera)
        labels.SearchLabelFiles(camera, GetPlaybackFiles(), {});
}

bool CInstantPlaybackController::play(vexacore::IElement* newElement, const Files& files)
{
    bool success = SetPlaybackParams(newElement, files);
    if (success) {
        emit SignalSearchFileSucc();
        GetPlaybackCamera().SetRuvexSession(search.GetRuvexSession());
        success = (!givenFiles.empty() && isStartedByUser(*newElement)) || StartPlayback(playFrom);
    }
    if (!success) emit SignalSignalStartPlaybackFailed();
    return success;
}

bool CInstantPlaybackController::StartPlaybackByFiles(QWidget* window, vexacore::IElement* newElement,
                                                      const Files& files, std::int64_t newPlayFrom)
{
    std::vector<std::unique_ptr<Davrel::CPlaybackFile>> copies;
    for (const Davrel::CPlaybackFile* file : files) copies.push_back(file->Clone());
    ResetPlayback();
    SetVideoWindow(window);
    playFrom = newPlayFrom;
    givenFiles = std::move(copies);
    return play(newElement, GetPlaybackFiles());
}

CInstantPlaybackController::Files CInstantPlaybackController::GetPlaybackFiles()
{
    Files files;
    for (const auto& file : givenFiles) files.push_back(file.get());
    if (files.empty()) search.GetFiles(files);
    return files;
}

void CInstantPlaybackController::GetFilesTimeRange(std::int64_t& begin, std::int64_t& end)
{
    const Files files = GetPlaybackFiles();
    if (files.empty()) return;
    begin = files.front()->GetFileBegTime();
    end = files.back()->GetFileEndTime();
}

void CInstantPlaybackController::OnCameraRuvexPlay(int iType, int iErrorModule, int iErrorCode)
{
    GetPlaybackCamera().RuvexPlayCallback(iType, iErrorModule, iErrorCode);
    if (iType == 0) emit SignalRuvexPlayException(iErrorModule, iErrorCode);
}

} // namespace VexaPlayWindow
