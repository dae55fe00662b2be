/*
 * Passes a window's notes, errors and permission questions on to the shared managers, with that
 * window as the parent of whatever they show. The window is held in a QPointer, which reads as
 * null once the widget is destroyed or detach() was called. The note methods take text that is
 * ready to show, while error() takes a key and translates it through text().
 */
#include "UserMessages.h"

#include <Halvine/ErrorInfoMgr.h>
#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QCoreApplication>

namespace VexaPlayWindow
{

namespace
{

Halvine::CInformationMgr& information()
{
    return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
}

} // namespace

QString UserMessages::text(const char* key) const { return QCoreApplication::translate(context, key); }

void UserMessages::note(const QString& message) const
{
    information().ShowInformationAtScreenRightBottom(message, window);
}

void UserMessages::noteFailure(const QString& message) const
{
    information().ShowFailureAtScreenRightBottom(message, window);
}

void UserMessages::noteFailureEvent(const QString& message) const
{
    // Two calls do here what the information manager does in one for noteEvent().
    noteFailure(message);
    listEvent(message);
}

void UserMessages::noteEvent(const QString& message) const
{
    information().ShowInfoAtRightBottomANDAddEvent(message, window);
}

void UserMessages::noteFile(const QString& path) const
{
    information().ShowInformationAtScreenRightBottom(path, window, true);
}

void UserMessages::notePicture(const QString& path) const
{
    information().ShowSnapshotAtScreenRightBottom(path, window);
}

void UserMessages::listEvent(const QString& message) const { information().ShowEventInformation(message); }

void UserMessages::error(const QString& object, const char* what) const
{
    // The last error is read only now, so a call that sets another one between the failure and
    // this line changes the reason shown.
    information().ShowLastErrorInfo(Halvine::CErrorInfoMgr::GetErrorInfo(), object, text(what), window);
}

void UserMessages::error(const QString& object, const char* what, const Keel::Error::ErrorCode& why) const
{
    // An ErrorCode is a pair: the module comes first, the code second.
    information().ShowLastErrorInfo(Halvine::CErrorInfoMgr::GetErrorInfoByCode(why.first, why.second), object,
                                    text(what), window);
}

bool UserMessages::allows(Permissions::CameraRight right, const std::string& cameraId) const
{
    return Permissions::verityResPermission(Permissions::Camera, right, cameraId, window);
}

bool UserMessages::allows(Permissions::FunctionRight right) const
{
    return Permissions::verityFunPermission(Permissions::Function, right, window);
}

} // namespace VexaPlayWindow
