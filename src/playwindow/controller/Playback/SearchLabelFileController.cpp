/*
 * Keeps the camera of the last tag search and lets tags be changed only while there is one. A
 * change goes to the library first, then report tells the user, and only a success is signalled. A
 * reset forgets the camera, after which changes are refused without a message.
 */
#include "SearchLabelFileController.h"

#include <Vexacore/Camera.h>

namespace VexaPlayWindow
{

CSearchLabelFileController::CSearchLabelFileController(QObject* parent)
    : CAbstractSearchFileController(parent, "SearchingTagFilesFailed")
{
    observe(search);
}

CSearchLabelFileController::~CSearchLabelFileController()
{
    // Must run while the searcher still exists and the overrides of this class can be reached.
    ResetSearch();
    leave(search);
}

bool CSearchLabelFileController::SearchLabelFiles(vexacore::ICamera* newCamera, const Files& files,
                                                  const std::string& text)
{
    // With no files to look in, the last search and its tags stay as they were.
    if (files.empty()) return false;
    ResetSearch();
    // Set after the reset, which forgets the camera, and before cameraName needs it for the
    // messages.
    camera = newCamera;
    return started(search, search.SearchLabelFiles(camera, files, text), cameraName().toStdString());
}

bool CSearchLabelFileController::GetFiles(Files& files)
{
    files.clear();
    return !IsSearching() && search.GetFiles(files);
}

QString CSearchLabelFileController::cameraName() const
{
    return camera ? QString::fromStdString(camera->GetElementName()) : QString();
}

bool CSearchLabelFileController::report(bool success, const char* done, const char* notDone)
{
    const UserMessages user = messages();
    if (success)
        user.note(cameraName() + ' ' + user.text(done));
    else
        user.error(cameraName(), notDone);
    return success;
}

std::uint32_t CSearchLabelFileController::InsertLabelFile(std::int64_t time, int streamHandle,
                                                          const std::string& name)
{
    if (!camera) return noTag;
    // A result of -1 turns into 0xFFFFFFFF, which is noTag.
    const auto index = static_cast<std::uint32_t>(search.InsertLabelFile(time, streamHandle, name));
    if (report(index != noTag, "TagAdded", "AddingTagFailed")) emit SignalInsertLabelFile(index);
    return index;
}

bool CSearchLabelFileController::DeleteLabelFile(std::uint32_t index)
{
    if (!camera || !report(search.DeleteLabelFiles(index), "TagDeleted", "FailedToDeleteTag")) return false;
    emit SignalDeleteLabelFile(index);
    return true;
}

bool CSearchLabelFileController::ModifyLabelFile(std::uint32_t index, const std::string& name)
{
    if (!camera || !report(search.ModifyLabelFile(index, name), "TagModified", "ModifyingTagFailed"))
        return false;
    emit SignalModifyLabelName(index, name);
    return true;
}

} // namespace VexaPlayWindow
