#include "../Element.h"
#include "../Errors.h"
#include "Search.h"
#include "host/world/recordings/Sightings.h"

#include <Keel/Util.h>
#include <Vexacore/Camera.h>
#include <Vexacore/Task.h>

#include <QDateTime>

namespace Davrel
{
namespace
{

template <class Param>
Search::Finder finderOf(const std::string& camera, const Param& param)
{
    return [camera, span = world::Span{param.begin, param.end}, type = param.fileType](const auto&) {
        return findFiles(camera, span, type);
    };
}

std::int64_t secondsOf(const std::string& isoTime)
{
    return QDateTime::fromString(QString::fromStdString(isoTime), Qt::ISODate).toSecsSinceEpoch();
}

std::unique_ptr<CPlaybackFile> fileOf(const world::Tag& tag)
{
    return std::make_unique<CPlaybackFile>(std::uint64_t(tag.time), tag.name, CPlaybackFile::Tag, tag.time,
                                           tag.time + 1, CPlaybackFile::Scheduled);
}

/** Tags are told apart by time and name alone. False when there is one like this already. */
bool isNew(const std::vector<world::Tag>& tags, const world::Tag& tag)
{
    const bool known = std::ranges::any_of(
        tags, [&](const world::Tag& each) { return each.time == tag.time && each.name == tag.name; });
    return !known || errors::refuse(errors::sameTag);
}

/** Changes the tag behind a file in the archive; false when it isn't there or can't be written. */
bool changeTag(const std::string& camera, const CPlaybackFile& file,
               const std::function<void(std::vector<world::Tag>&, std::size_t)>& change)
{
    auto tags = world::Archive::instance().tags(camera);
    const auto found = std::ranges::find_if(tags, [&](const world::Tag& tag) {
        return tag.time == file.GetFileBegTime() && tag.name == file.GetFileName();
    });
    if (found == tags.end()) return errors::refuse(errors::nothingRecorded);
    change(tags, std::size_t(found - tags.begin()));
    return world::Archive::instance().setTags(camera, tags) || errors::refuse(errors::cannotWrite);
}

} // namespace

CBaseSearchFile::CBaseSearchFile() : search(std::make_unique<Search>(*this)) {}

CBaseSearchFile::~CBaseSearchFile() = default;

void CBaseSearchFile::RegisterObserver(CSearchObserver* observer) { search->notifier.add(observer); }

void CBaseSearchFile::AsyncUnregisterObserver(CSearchObserver* observer)
{
    search->notifier.remove(observer);
}

std::uint32_t CBaseSearchFile::GetSearchNumber() const { return search->number(); }

void CBaseSearchFile::InterruptSearch() { search->interrupt(); }

bool CBaseSearchFile::GetFiles(std::vector<CPlaybackFile*>& files) const
{
    search->copyTo(files);
    return true;
}

void CBaseSearchFile::ClearFiles()
{
    search->remove([](const auto&) { return true; });
}

void CBaseSearchFile::ClearFilesByTime(std::int64_t begin, std::int64_t end)
{
    search->remove([=](const CPlaybackFile& file) {
        return file.GetFileBegTime() >= begin && file.GetFileEndTime() <= end;
    });
}

void CBaseSearchFile::setDateTimeRange(std::int64_t begin, std::int64_t end)
{
    search->remove([=](const CPlaybackFile& file) {
        return file.GetFileEndTime() < begin || file.GetFileBegTime() > end;
    });
}

std::uint64_t CBaseSearchFile::CalculateTotalSizeByTime(std::int64_t begin, std::int64_t end) const
{
    return search->bytes({begin, end});
}

void CBaseSearchFile::DisableParams()
{
    InterruptSearch();
    ClearFiles();
    search->camera.clear();
}

bool CSearchFileCamera::SearchRecordFiles(const SearchCameraRecordFilesParam& param)
{
    openSession(param.element);
    const auto camera = param.element ? param.element->GetElementID() : std::string();
    return search->start(param.element, {param.begin, param.end}, finderOf(camera, param));
}

bool CSearchFileCamera::SearchRuvexRecordFilesSync(const SearchCameraRecordFilesParam& param)
{
    openSession(param.element);
    const auto camera = param.element ? param.element->GetElementID() : std::string();
    return search->finishNow(param.element, {param.begin, param.end}, finderOf(camera, param));
}

void CSearchFileCamera::openSession(const vexacore::ICamera* camera)
{
    const bool cloud =
        camera && camera->GetDeviceData().iAccessType == vexacore::CameraDeviceData::ConsumerCloud;
    session = cloud ? camera->GetElementID() + "/" + Keel::GuidUtil::CreateGuid() : std::string();
}

void CSearchFileCamera::GetRuvexSession(std::string& text) const { text = session; }

void CSearchFileCamera::FreeSession() { session.clear(); }

bool CSearchAduioRecord::SearchRecordFiles(const SearchAudioRecordFilesParam& param)
{
    const world::Span span{param.begin, param.end};
    const auto camera = param.element ? recordingCamera(*param.element) : std::string();
    return search->start(param.element, span, [camera, span](const auto&) {
        Search::Files files;
        for (const auto& file : findFiles(camera, span, 255))
            files.push_back(std::make_unique<CAudioContinuousFile>(
                file->GetFileIndex(), file->GetFileName(), file->GetFileType(), file->GetFileBegTime(),
                file->GetFileEndTime(), file->GetRecordType()));
        return files;
    });
}

bool CSearchFileTask::SearchRecordFiles(const SearchTaskRecordFilesParam& param)
{
    task = param.element;
    const auto id = task ? task->GetElementID() : std::string();
    return search->start(task, {param.begin, param.end}, finderOf(id, param));
}

void CSearchFileTask::DisableParams()
{
    CBaseSearchFile::DisableParams();
    task = nullptr;
}

bool CSearchFileTarget::SearchRecordFilesTarget(const SearchTargetRecordFilesParam& param)
{
    conditions = {param.condition};
    std::vector<world::Span> spans;
    for (const auto& time : param.times) spans.push_back({secondsOf(time.begin), secondsOf(time.end)});
    const world::Span first = spans.empty() ? world::Span{} : spans.front();
    const auto camera = param.camera ? param.camera->GetElementID() : std::string();
    return search->start(param.camera, first, [=, targets = param.condition.targets](const auto& cancelled) {
        Search::Files files;
        for (const auto& span : spans)
            for (const auto& file : findFiles(camera, span, 255))
                for (const auto& target : targets) {
                    const world::Span recorded{std::max(span.begin, file->GetFileBegTime()),
                                               std::min(span.end, file->GetFileEndTime())};
                    for (const auto& seen : world::sightings(camera, target, recorded, cancelled))
                        files.push_back(std::make_unique<CDVRContinuousFile>(
                            std::uint64_t(seen.begin), target, CPlaybackFile::Continuous, seen.begin,
                            seen.end, file->GetRecordType()));
                }
        return files;
    });
}

std::vector<CPlaybackFile*> CSearchFileTarget::GetSearchTargetFiles() const
{
    std::vector<CPlaybackFile*> files;
    GetFiles(files);
    return files;
}

bool CSearchLabelFile::SearchLabelFiles(vexacore::ICamera* camera, std::vector<CPlaybackFile*> files,
                                        const std::string& text)
{
    std::vector<world::Span> spans;
    for (const auto file : files) spans.push_back({file->GetFileBegTime(), file->GetFileEndTime()});
    const auto id = camera ? camera->GetElementID() : std::string();
    return search->start(camera, {}, [=](const auto&) {
        Search::Files found;
        for (const auto& tag : world::Archive::instance().tags(id)) {
            const bool inside =
                std::ranges::any_of(spans, [&](const auto& span) { return span.holds(tag.time); });
            if (inside && tag.name.find(text) != std::string::npos) found.push_back(fileOf(tag));
        }
        return found;
    });
}

std::uint64_t CSearchLabelFile::InsertLabelFile(std::int64_t time, int, const std::string& name)
{
    constexpr std::uint64_t failed = 0xffffffff;
    auto& archive = world::Archive::instance();
    if (archive.find(search->camera, {time, time}).empty()) {
        errors::refuse(errors::nothingRecorded);
        return failed;
    }
    auto tags = archive.tags(search->camera);
    const world::Tag tag{time, name};
    if (!isNew(tags, tag)) return failed;
    tags.push_back(tag);
    if (!archive.setTags(search->camera, tags)) {
        errors::refuse(errors::cannotWrite);
        return failed;
    }
    Search::Files added;
    added.push_back(fileOf(tag));
    const CPlaybackFile* const file = added.front().get();
    search->add(std::move(added));
    std::vector<CPlaybackFile*> files;
    GetFiles(files);
    return std::uint64_t(std::ranges::find(files, file) - files.begin());
}

CPlaybackFile* CSearchLabelFile::tagAt(std::uint64_t index) const
{
    std::vector<CPlaybackFile*> files;
    GetFiles(files);
    if (index < files.size()) return files[index];
    errors::refuse(errors::nothingRecorded);
    return nullptr;
}

bool CSearchLabelFile::DeleteLabelFiles(std::uint64_t index)
{
    const auto tag = tagAt(index);
    const auto drop = [](auto& tags, std::size_t place) { tags.erase(tags.begin() + std::ptrdiff_t(place)); };
    if (!tag || !changeTag(search->camera, *tag, drop)) return false;
    search->remove([tag](const CPlaybackFile& file) { return &file == tag; });
    return true;
}

bool CSearchLabelFile::ModifyLabelFile(std::uint64_t index, const std::string& name)
{
    const auto tag = tagAt(index);
    if (!tag || tag->GetFileName() == name) return tag;
    const world::Tag renamed{tag->GetFileBegTime(), name};
    const auto rename = [&](auto& tags, std::size_t place) { tags[place] = renamed; };
    if (!isNew(world::Archive::instance().tags(search->camera), renamed) ||
        !changeTag(search->camera, *tag, rename))
        return false;
    search->replace(*tag, fileOf(renamed));
    return true;
}

} // namespace Davrel
