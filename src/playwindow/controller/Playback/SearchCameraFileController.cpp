/*
 * Runs searches on one searcher for cameras and one for audio inputs, and remembers the element,
 * span and stream of the last one. A search notes its element and span before its outcome goes to
 * started, which decides whose events count. Searches by day keep a list of covered days, so that
 * an incremental one adds only what is missing. When files are cleared or a search doesn't
 * succeed, that list is emptied, and the next search by day begins with a reset. A third searcher
 * serves cloud sessions and touches none of this.
 */
#include "SearchCameraFileController.h"

#include <Keel/Log.h>
#include <Vexacore/AudioInput.h>

#include <QDateTime>

#include <algorithm>
#include <utility>

namespace VexaPlayWindow
{

namespace
{

QDate dayOf(std::int64_t time) { return QDateTime::fromSecsSinceEpoch(time).date(); }
std::int64_t startOf(const QDate& day) { return day.startOfDay().toSecsSinceEpoch(); }
// The second before the next midnight, not the start plus 86399, so that days of 23 or 25 hours at
// a clock change come out right.
std::int64_t endOf(const QDate& day) { return startOf(day.addDays(1)) - 1; }

Davrel::SearchCameraRecordFilesParam paramFor(vexacore::ICamera& camera, std::int64_t begin, std::int64_t end)
{
    Davrel::SearchCameraRecordFilesParam param{&camera, begin, end};
    param.streamType = camera.GetStreamSetting().iSearchStreamType == 1 ? 1 : 0;
    return param;
}

std::string sessionOf(const Davrel::CSearchFileCamera& searcher)
{
    std::string session;
    searcher.GetRuvexSession(session);
    return session;
}

} // namespace

CSearchCameraFileController::CSearchCameraFileController(QObject* parent)
    : CAbstractSearchFileController(parent, "SearchingTheFileFailed")
{
    observe(cameraSearch);
    observe(audioSearch);
    observe(cloudSearch);
}

CSearchCameraFileController::~CSearchCameraFileController()
{
    // Has to happen here and not in the base class, whose destructor could no longer reach the
    // overrides and searchers of this class.
    ResetSearch();
    leave(cameraSearch);
    leave(audioSearch);
    leave(cloudSearch);
}

void CSearchCameraFileController::note(vexacore::IElement& newElement, std::int64_t newBegin,
                                       std::int64_t newEnd)
{
    element = &newElement;
    begin = newBegin;
    end = newEnd;
}

void CSearchCameraFileController::forget()
{
    element = nullptr;
    begin = end = -1;
    streamType = 0;
    days.clear();
}

// Goes through the span day by day and takes the first unbroken run of uncovered days. With the
// 3rd and 4th covered and a span from the 1st to the 6th, it plans the 1st and 2nd; the same call
// again, once that search has succeeded, plans the 5th and 6th. The caller has checked that the
// begin isn't after the end. False means that each day is covered and nothing needs to start.
bool CSearchCameraFileController::planDays(vexacore::IElement& newElement, std::int64_t& newBegin,
                                           std::int64_t& newEnd, bool incremental,
                                           Davrel::CBaseSearchFile& searcher)
{
    const QDate first = dayOf(newBegin);
    const QDate last = dayOf(newEnd);
    // A search that still runs hasn't covered its days yet.
    if (!incremental || element != &newElement || days.isEmpty() || IsSearching()) ResetSearch();

    // The old list is moved out and rebuilt below, so days outside the span drop out of it.
    const auto isCovered = [covered = std::exchange(days, {})](const QDate& day) {
        return covered.contains(day);
    };
    QDate from;
    QDate to;
    for (QDate day = first; day <= last; day = day.addDays(1)) {
        const bool isNext = !isCovered(day) && (from.isNull() || to.addDays(1) == day);
        if (isNext) {
            to = day;
            if (from.isNull()) from = day;
        }
        // Planned days are entered before their search has run; failed empties the list if it
        // doesn't succeed.
        if (isNext || isCovered(day)) days << day;
    }
    if (from.isNull()) return false;

    // The searcher gets the whole span in full days, also when only a part of it is searched now.
    searcher.setDateTimeRange(startOf(first), endOf(last));
    // Without earlier results to add to, the span stays as the caller gave it, down to the second.
    if (incremental) {
        newBegin = startOf(from);
        newEnd = endOf(to);
    }
    return true;
}

bool CSearchCameraFileController::SearchRecordFilesByDay(vexacore::ICamera* camera, std::int64_t newBegin,
                                                         std::int64_t newEnd, bool incremental)
{
    if (!camera || newBegin > newEnd || !planDays(*camera, newBegin, newEnd, incremental, cameraSearch))
        return false;
    note(*camera, newBegin, newEnd);
    return search(paramFor(*camera, newBegin, newEnd));
}

bool CSearchCameraFileController::SearchAudioRecordFilesByDay(vexacore::IElement* input,
                                                              std::int64_t newBegin, std::int64_t newEnd,
                                                              bool incremental)
{
    // The order matters: planDays narrows the span before searchAudio gets it.
    return input && newBegin <= newEnd && planDays(*input, newBegin, newEnd, incremental, audioSearch) &&
           searchAudio(*input, newBegin, newEnd);
}

bool CSearchCameraFileController::SearchRecordFilesClear(vexacore::ICamera* camera, std::int64_t newBegin,
                                                         std::int64_t newEnd)
{
    if (!camera) return false;
    // The reset comes before note, as forget would wipe what note has stored.
    ResetSearch();
    note(*camera, newBegin, newEnd);
    return search(paramFor(*camera, newBegin, newEnd));
}

bool CSearchCameraFileController::SearchAudioRecordFiles(vexacore::IElement* input, std::int64_t newBegin,
                                                         std::int64_t newEnd)
{
    if (!input) return false;
    // There is no reset here, so no clear signals either. With the list empty, the next search by
    // day does one.
    days.clear();
    return searchAudio(*input, newBegin, newEnd);
}

bool CSearchCameraFileController::searchAudio(vexacore::IElement& input, std::int64_t newBegin,
                                              std::int64_t newEnd)
{
    note(input, newBegin, newEnd);
    return started(audioSearch, audioSearch.SearchRecordFiles({&input, newBegin, newEnd}),
                   input.GetElementName());
}

bool CSearchCameraFileController::SearchRecordFilesByCondition(vexacore::ICamera* camera,
                                                               std::int64_t newBegin, std::int64_t newEnd,
                                                               int fileType, int atmInfo, const QString& text,
                                                               int tradeType, std::uint32_t number)
{
    constexpr int lastTradeType = 10;
    if (!camera) return false;
    ResetSearch();
    note(*camera, newBegin, newEnd);
    Davrel::SearchCameraRecordFilesParam param = paramFor(*camera, newBegin, newEnd);
    param.fileType = fileType;
    param.atmInfo = Davrel::ATMInfoType(atmInfo);
    param.text = text.toStdString();
    // Numbers outside 1 to 10, such as 0 or 11, leave the trade as paramFor had it.
    if (tradeType >= 1 && tradeType <= lastTradeType) param.trade = Davrel::TradeType(tradeType);
    param.number = number;
    return search(param);
}

bool CSearchCameraFileController::search(const Davrel::SearchCameraRecordFilesParam& param)
{
    streamType = std::uint32_t(param.streamType);
    return started(cameraSearch, cameraSearch.SearchRecordFiles(param), param.element->GetElementName());
}

bool CSearchCameraFileController::openSession(vexacore::ICamera* camera, std::int64_t from, std::int64_t to,
                                              bool wait)
{
    if (!camera) return false;
    // The old session goes before a new one is opened. Nothing here calls started, so the search
    // that counts for handle stays the same.
    cloudSearch.FreeSession();
    const auto param = paramFor(*camera, from, to);
    return wait ? cloudSearch.SearchRuvexRecordFilesSync(param) : cloudSearch.SearchRecordFiles(param);
}

void CSearchCameraFileController::InterruptSearch()
{
    cameraSearch.InterruptSearch();
    audioSearch.InterruptSearch();
}

void CSearchCameraFileController::ClearFiles()
{
    cameraSearch.ClearFiles();
    audioSearch.ClearFiles();
    days.clear();
}

void CSearchCameraFileController::ClearFilesByTime(std::int64_t from, std::int64_t to)
{
    cameraSearch.ClearFilesByTime(from, to);
    audioSearch.ClearFilesByTime(from, to);
    // The span may cut through days, so none counts as covered any more and the next search by day
    // starts over.
    days.clear();
}

bool CSearchCameraFileController::isAudio() const
{
    return element && element->GetElementType() == vexacore::IAudioInput::elementType;
}

Davrel::CBaseSearchFile& CSearchCameraFileController::searcher()
{
    if (isAudio()) return audioSearch;
    return cameraSearch;
}

bool CSearchCameraFileController::GetFiles(Files& files)
{
    files.clear();
    return element && !IsSearching() && searcher().GetFiles(files);
}

bool CSearchCameraFileController::GetAudioFiles(Files& files)
{
    files.clear();
    return !IsSearching() && audioSearch.GetFiles(files);
}

std::uint64_t CSearchCameraFileController::CalculateTotalSizeByTime(std::int64_t from, std::int64_t to)
{
    return element ? searcher().CalculateTotalSizeByTime(from, to) : 0;
}

std::uint64_t CSearchCameraFileController::CalculateTotalSizeByTime(bool& flag, std::int64_t from,
                                                                    std::int64_t to)
{
    // The flag is left as it is for audio inputs and when there is no element.
    return element && !isAudio() ? cameraSearch.CalculateTotalSizeByTime(flag, from, to)
                                 : CalculateTotalSizeByTime(from, to);
}

bool CSearchCameraFileController::HasFilesInTime(std::int64_t from, std::int64_t to)
{
    Files files;
    return GetFiles(files) && std::ranges::any_of(files, [&](const Davrel::CPlaybackFile* file) {
               // Touching counts too: a file from 100 to 200 is in the span from 200 to 300.
               return file->GetFileBegTime() <= to && from <= file->GetFileEndTime();
           });
}

std::string CSearchCameraFileController::GetRuvexSession() const { return sessionOf(cameraSearch); }
std::string CSearchCameraFileController::GetRuvexSyncSession() const { return sessionOf(cloudSearch); }

} // namespace VexaPlayWindow
