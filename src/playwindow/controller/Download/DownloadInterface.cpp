/*
 * Turns the orders of the play windows into tasks and adds them to the download list. Orders for
 * cameras, audio inputs and analysis tasks go through addSearched, which checks, fills in a
 * missing name, creates the task and lets it look for recordings before it is added. Orders for a
 * known recording pass the same check but need no search, and picture orders only have their own
 * fields tested. A Refusal carries the step that failed back to the caller, which may log it or
 * drop it.
 */
#include "DownloadInterface.h"

#include <Halvine/PermissionManager.h>
#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <Keel/Util.h>

#include <QDateTime>

#include <algorithm>
#include <set>

namespace VexaPlayWindow
{

namespace
{

using Keel::StringUtil::FileNamePart;
using Keel::TimeUtil::TimeT2StrShortDatetime;

// Joins label, name and the current time with underscores. If FileNamePart leaves them as they
// are, "Gate 1" and "North Door" give "Gate_1_North_Door_" followed by the time. No file extension
// is added.
std::string generatedName(const vexacore::IElement& element)
{
    std::string name = FileNamePart(element.GetElementLabel()) + '_' + FileNamePart(element.GetElementName());
    // Runs before the time is appended, so only label and name lose their spaces.
    std::replace(name.begin(), name.end(), ' ', '_');
    return name + '_' + TimeT2StrShortDatetime(QDateTime::currentSecsSinceEpoch());
}

// Gives each order a GUID of its own, so two orders for the same file and span can still be told
// apart. The values are positional and have to follow the order of the fields in DownloadOrder.
DownloadOrder newOrder(const std::string& fileName, const std::string& component, std::int64_t begin,
                       std::int64_t end)
{
    return {Keel::GuidUtil::CreateGuid(), fileName, component, begin, end};
}

/** The record's own name, or one with its times and a number when an earlier record has that. */
std::string freeName(const DownloadRequestRecord& record, const std::set<std::string>& taken)
{
    // The camera must not be null; the caller has already dropped such records through the check.
    // With three records of one camera and span, all named "a.mp4", the first keeps its name, the
    // second ends in "_1.mp4", and the third finds that taken too and ends in "_2.mp4".
    std::string name = record.fileName;
    for (int number = 1; taken.contains(name); ++number)
        name = FileNamePart(record.camera->GetElementName()) + TimeT2StrShortDatetime(record.begin) + '-' +
               TimeT2StrShortDatetime(record.end) + '_' + std::to_string(number) + ".mp4";
    return name;
}

} // namespace

DownloadInterface::Refusal DownloadInterface::check(const vexacore::IElement* element, std::int64_t begin,
                                                    std::int64_t end)
{
    using Permissions = Halvine::CPermissionManager;
    // Has to come first, because the next step dereferences the element. An empty span is refused
    // as well: begin 100 and end 100 is Invalid.
    if (!element || begin >= end) return Refusal::Invalid;
    // The right asked for is the camera download right for every kind of element, audio inputs and
    // analysis tasks included.
    if (!Permissions::verityResPermission(Permissions::Camera, Permissions::Download, element->GetElementID(),
                                          parentWidget))
        return Refusal::Forbidden;
    return checkRecordSpace() ? Refusal::None : Refusal::Other;
}

// The answer holds for the moment only and reserves nothing; addSearched runs the check again for
// its orders.
bool DownloadInterface::canRecordListDownload(const vexacore::IElement* element, std::int64_t begin,
                                              std::int64_t end)
{
    return check(element, begin, end) == Refusal::None;
}

template <class Task, class Element, class... Arguments>
DownloadInterface::Refusal DownloadInterface::addSearched(Element* element, DownloadOrder order,
                                                          Arguments&&... arguments)
{
    const Refusal refusal = check(element, order.begin, order.end);
    if (refusal != Refusal::None) return refusal;
    // The check has ruled out a null element, and the name must be set before the order is moved
    // into the task.
    if (order.name.empty()) order.name = generatedName(*element);
    const auto task =
        CBaseDownloadTask::make<Task>(element, std::move(order), std::forward<Arguments>(arguments)...);
    // Called on the concrete type, so DownloadWithAudioTask's own version runs and can put the
    // search off. Without files the task is never added to the list.
    if (!task->hasDownloadFiles(parentWidget)) return Refusal::NoFiles;
    return add({task}) ? Refusal::None : Refusal::Other;
}

int DownloadInterface::addDownloadTask(vexacore::ICamera* camera, std::int64_t begin, std::int64_t end,
                                       const std::string& component, const std::string& fileName, bool option,
                                       const std::string& text)
{
    return addSearched<DownloadTask>(camera, newOrder(fileName, component, begin, end), option, text) ==
           Refusal::None;
}

void DownloadInterface::addDownloadAudioTask(vexacore::IAudioInput* input, std::int64_t begin,
                                             std::int64_t end, const std::string& component,
                                             const std::string& fileName)
{
    addSearched<DownloadAudioTask>(input, newOrder(fileName, component, begin, end));
}

// With a target in the options no search is made here; the task is added and searches when its
// download begins.
void DownloadInterface::addDownloadWithAudioTask(vexacore::ICamera* camera, std::int64_t begin,
                                                 std::int64_t end, const std::string& component,
                                                 const std::string& fileName,
                                                 const SoundtrackOptions& options)
{
    addSearched<DownloadWithAudioTask>(camera, newOrder(fileName, component, begin, end), options);
}

void DownloadInterface::addTaskVideoDownloadTask(vexacore::ITask* task, std::int64_t begin, std::int64_t end,
                                                 const std::string& component, const std::string& fileName)
{
    const Refusal refusal =
        addSearched<TaskVideoDownloadTask>(task, newOrder(fileName, component, begin, end));
    if (refusal == Refusal::None) return;
    // Other has no text of its own, so a lack of space or a failed add logs just the general line
    // below. The other refusals log their reason and then that line.
    const std::pair<Refusal, const char*> reasons[] = {
        {Refusal::Invalid, "the canTaskDownload input param is not availed"},
        {Refusal::Forbidden, "the canTaskDownload task has no permission"},
        {Refusal::NoFiles, "the canTaskDownload task not find video file"},
    };
    for (const auto& [reason, text] : reasons)
        if (reason == refusal) KEEL_LOG(Error, text);
    KEEL_LOG(Error, "the download task can not download video");
}

void DownloadInterface::addDownloadPicTask(const Davrel::PictureDownloadParam& pictures,
                                           const std::string& component)
{
    constexpr std::uint32_t nobody = 0xffffffff;
    // An order without user, pictures or folder is dropped silently.
    if (pictures.userId == nobody || pictures.pictures.empty() || pictures.saveFolder.empty()) return;
    // Pictures have no time span, hence -1 for both times, and the folder takes the place of the
    // file name.
    add({CBaseDownloadTask::make<DownloadPicTask>(pictures,
                                                  newOrder(pictures.saveFolder, component, -1, -1))});
}

void DownloadInterface::addDownlaodRecordTask(const DownloadRequestRecord& record,
                                              const RecordDownloadTaskOtherParam& options)
{
    // The task is created only after the check has passed, so the camera isn't null here.
    if (canRecordListDownload(record.camera, record.begin, record.end) &&
        add({CBaseDownloadTask::make<DownloadRecordTask>(
                record.camera, record.recording,
                newOrder(record.fileName, record.component, record.begin, record.end), record.fileSize,
                options)},
            options.fastProgress ? fastInterval : usualInterval))
        return;
    // Reached when the check refuses and also when the list doesn't take the task.
    KEEL_LOG(Info, "DownloadInterface::addDownlaodRecordTask,canRecordDownload false");
}

void DownloadInterface::addDownloadRecordListTask(const std::vector<DownloadRequestRecord>& records)
{
    std::vector<Task> tasks;
    // Holds the names given out in this call only; it knows nothing of earlier orders or of files
    // on the disk.
    std::set<std::string> taken;
    for (const DownloadRequestRecord& record : records) {
        // A refused record is skipped and the rest go on.
        if (!canRecordListDownload(record.camera, record.begin, record.end)) continue;
        const std::string name = freeName(record, taken);
        taken.insert(name);
        tasks.push_back(CBaseDownloadTask::make<DownloadRecordTask>(
            record.camera, record.recording, newOrder(name, record.component, record.begin, record.end),
            record.fileSize, RecordDownloadTaskOtherParam()));
    }
    // The remaining tasks are added together in one call; the list is empty if no record passed.
    add(tasks);
}

} // namespace VexaPlayWindow
