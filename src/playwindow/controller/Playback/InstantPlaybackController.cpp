/*
 * Plays a camera's recordings, either found by a search over a time range or handed over as files.
 * Two searchers take turns: search owns the files being played, and further looks for a time
 * outside them. StartPlaybackByTime() only starts a search, and its success signal leads through
 * playFound() to play(). searchesFor() works the same way with goToWanted(), which swaps the two
 * searchers if the wanted time was recorded. Files are passed around as plain pointers, so their
 * owner, givenFiles or a searcher, must not be reset while the player uses them.
 */
#include "InstantPlaybackController.h"

#include <QDateTime>

#include <algorithm>

namespace VexaPlayWindow
{

namespace
{

bool isStartedByUser(const vexacore::IElement& element)
{
    // One match is enough, either the category or the type code. An element that isn't a camera
    // never matches.
    constexpr int category = 100;
    constexpr int typeCode = 7;
    const auto* camera = dynamic_cast<const vexacore::ICamera*>(&element);
    if (!camera) return false;
    const vexacore::CameraDeviceData device = camera->GetDeviceData();
    return device.iDeviceCategory == category || device.iDeviceTypeCode == typeCode;
}

} // namespace

CInstantPlaybackController::CInstantPlaybackController(CPlaybackMenuManager* menu, QObject* parent)
    : CBaseCameraPlaybackController(parent),
      searchers{CSearchCameraFileController(this), CSearchCameraFileController(this)},
      labels(this)
{
    for (auto& searcher : searchers) connectSearch(searcher);
    connect(this, &CInstantPlaybackController::SignalPlayStateChanged, this,
            &CInstantPlaybackController::findLabels);
    // Whoever stops doesn't want to go on elsewhere any more.
    connect(this, &CInstantPlaybackController::SignalPlaybackStopped, this,
            [this] { further->ResetSearch(); });
    SetPlaybackMenu(menu);
}

CInstantPlaybackController::~CInstantPlaybackController()
{
    // Cut off first, so that no signal from a searcher reaches the lambdas while this object is
    // being taken apart.
    for (auto& searcher : searchers) disconnect(&searcher, nullptr, this, nullptr);
}

void CInstantPlaybackController::connectSearch(CSearchCameraFileController& searcher)
{
    using Search = CSearchCameraFileController;
    // The lambdas compare with search when the signal arrives, not when it is connected, because
    // goToWanted() swaps the roles.
    for (const auto failed : {&Search::SignalSearchFileFailed, &Search::SignalSearchFileInterrupt})
        connect(&searcher, failed, this, [this, &searcher] {
            if (&searcher == search)
                emit SignalSearchCameraFileFailed();
            else
                emit SignalPlayStateChanged(); // the user may have waited for it
        });
    connect(&searcher, &Search::SignalSearchFileSucc, this, [this, &searcher] {
        if (&searcher == search)
            playFound();
        else
            goToWanted();
    });
    connect(&searcher, &Search::SignalRuvexPlay, this, [this, &searcher](int type, int module, int code) {
        if (&searcher == search) tellSession(type, module, code);
    });
}

void CInstantPlaybackController::ResetPlayback()
{
    // The player goes first, because the files belong to the search.
    CBaseCameraPlaybackController::ResetPlayback();
    // The copies can go only now that the base class has let go of them.
    givenFiles.clear();
    labels.ResetSearch();
    for (auto& searcher : searchers) {
        searcher.ResetSearch();
        searcher.FreeRuvexSession();
    }
}

bool CInstantPlaybackController::StartPlaybackByTime(QWidget* window, vexacore::IElement* newElement,
                                                     std::int64_t begin, std::int64_t end,
                                                     std::int64_t newPlayFrom)
{
    ResetPlayback();
    SetVideoWindow(window);
    // Kept for playFound(), since the search answers later by signal.
    playFrom = newPlayFrom;
    auto* camera = dynamic_cast<vexacore::ICamera*>(newElement);
    // True means that the search has begun, not that anything is playing. A wrong element or a
    // reversed range is reported like a failed search.
    if (camera && begin <= end) return search->SearchRecordFilesByDay(camera, begin, end, false);
    emit SignalSearchCameraFileFailed();
    return false;
}

void CInstantPlaybackController::playFound()
{
    Files files;
    if (!search->GetFiles(files)) return;
    // Where nothing was recorded at first, it begins with what comes next.
    const auto next = std::ranges::find_if(
        files, [this](const Davrel::CPlaybackFile* file) { return playFrom < file->GetFileEndTime(); });
    // With playFrom 100, files 0 to 50 and 200 to 300 and a search up to 1000, playback begins at
    // 200. A playFrom of 250 lies inside the second file and stays. A file that begins at or after
    // the end of the search changes nothing.
    if (next != files.end() && (*next)->GetFileBegTime() < search->GetEndTime())
        playFrom = std::max(playFrom, (*next)->GetFileBegTime());
    play(search->GetElement(), files);
}

// True when a new search is under way and goToWanted() will deal with the time. False when there
// is no camera or the time lies in the range already searched.
bool CInstantPlaybackController::searchesFor(std::int64_t time)
{
    // The last wish counts.
    further->ResetSearch();
    auto* camera = dynamic_cast<vexacore::ICamera*>(search->GetElement());
    if (!camera) return false;
    // Without files both stay 0, which makes the range below empty for any present-day time, so a
    // search is started.
    std::int64_t begin = 0;
    std::int64_t end = 0;
    GetFilesTimeRange(begin, end);
    // What was recorded since then hasn't been found yet.
    if (std::min(begin, search->GetBeginTime()) <= time && time < end) return false;

    wanted = time;
    const QDate day = QDateTime::fromSecsSinceEpoch(time).date();
    // What happens around midnight lies on both sides of it.
    constexpr std::int64_t around = 2 * 3600;
    // For 01:00 the search begins at 23:00 of the day before, and for 23:30 it ends at 01:30 of
    // the next day. Around noon it covers just the day.
    further->SearchRecordFilesByDay(
        camera, std::min<std::int64_t>(day.startOfDay().toSecsSinceEpoch(), time - around),
        std::max<std::int64_t>(day.endOfDay().toSecsSinceEpoch(), time + around), false);
    return true;
}

void CInstantPlaybackController::goToWanted()
{
    Files files;
    further->GetFiles(files);
    const bool isRecorded = std::ranges::any_of(files, [this](const Davrel::CPlaybackFile* file) {
        return file->GetFileBegTime() <= wanted && wanted < file->GetFileEndTime();
    });
    // Nothing was recorded at that time, so the present search, its files and its session stay in
    // use.
    if (!isRecorded) {
        seekAndReport(wanted);
        return;
    }
    // From here on search owns the new files and further the old ones. The old ones are released
    // only after goOnIn() has moved the player to the new files, and their session goes last.
    std::swap(search, further);
    GetPlaybackCamera().SetRuvexSession(search->GetRuvexSession());
    emit SignalSearchFileSucc();
    goOnIn(files, wanted);
    labels.ResetSearch();
    further->ResetSearch();
    further->FreeRuvexSession();
}

/** What the device can do is known only after a while. */
void CInstantPlaybackController::findLabels()
{
    auto* camera = dynamic_cast<vexacore::ICamera*>(GetElement());
    // Runs at every change of the play state, so the comparison keeps it from searching again for
    // the same camera.
    if (camera && GetAbilityFlags().tags && labels.GetCamera() != camera)
        labels.SearchLabelFiles(camera, GetPlaybackFiles(), {});
}

bool CInstantPlaybackController::play(vexacore::IElement* newElement, const Files& files)
{
    bool success = SetPlaybackParams(newElement, files);
    if (success) {
        emit SignalSearchFileSucc();
        // The session has to be set before StartPlayback() is called.
        GetPlaybackCamera().SetRuvexSession(search->GetRuvexSession());
        // For given files of certain cameras, success means only that everything is prepared, and
        // StartPlayback() isn't called here.
        success = (!givenFiles.empty() && isStartedByUser(*newElement)) || StartPlayback(playFrom);
    }
    if (!success) emit SignalSignalStartPlaybackFailed();
    return success;
}

bool CInstantPlaybackController::StartPlaybackByFiles(QWidget* window, vexacore::IElement* newElement,
                                                      const Files& files, std::int64_t newPlayFrom)
{
    // Copied before the reset, because the files passed in may belong to this controller's own
    // search or to givenFiles, which the reset empties.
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
    // Given files take precedence over found ones. The pointers stay owned by givenFiles or by the
    // search and are valid only until that is reset.
    for (const auto& file : givenFiles) files.push_back(file.get());
    if (files.empty()) search->GetFiles(files);
    return files;
}

void CInstantPlaybackController::GetFilesTimeRange(std::int64_t& begin, std::int64_t& end)
{
    const Files files = GetPlaybackFiles();
    // Leaves begin and end as they were, so callers have to initialize them.
    if (files.empty()) return;
    begin = files.front()->GetFileBegTime();
    end = files.back()->GetFileEndTime();
}

void CInstantPlaybackController::tellSession(int type, int module, int code)
{
    // Every event goes to the playback camera, but only type 0 is also reported as an exception.
    GetPlaybackCamera().RuvexPlayCallback(type, module, code);
    if (type == 0) emit SignalRuvexPlayException(module, code);
}

} // namespace VexaPlayWindow
