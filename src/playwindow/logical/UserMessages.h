#pragma once

#include <Halvine/PermissionManager.h>
#include <Keel/Error.h>

#include <QPointer>
#include <QString>
#include <QWidget>

namespace VexaPlayWindow
{

/** How a window speaks to its user: texts, notes, errors and refused rights. It may outlive the window. GUI thread
 *  only. */
class UserMessages
{
public:
    using Permissions = Halvine::CPermissionManager;

    /** The context is the class name under which the texts are translated. */
    UserMessages(QWidget* window, const char* context) : window(window), context(context) {}

    QString text(const char* key) const;

    /** At the bottom right of the screen. */
    void note(const QString& message) const;
    /** The same, and in the list of events. */
    void noteEvent(const QString& message) const;
    /** The same two for what went wrong, which looks its part. */
    void noteFailure(const QString& message) const;
    void noteFailureEvent(const QString& message) const;
    /** Where a file was saved. */
    void noteFile(const QString& path) const;
    /** A note that shows the picture of this file. */
    void notePicture(const QString& path) const;
    /** Only in the list of events. */
    void listEvent(const QString& message) const;

    /** What failed, with what, and why: the last error unless another one is given. */
    void error(const QString& object, const char* what) const;
    void error(const QString& object, const char* what, const Keel::Error::ErrorCode& why) const;

    /** A refusal is shown to the user. The window may be gone when this returns. */
    bool allows(Permissions::CameraRight right, const std::string& cameraId) const;
    bool allows(Permissions::FunctionRight right) const;

    QWidget* parent() const { return window; }
    /** From now on nothing opens over the window, which is going. */
    void detach() { window = nullptr; }

private:
    QPointer<QWidget> window;
    const char* context;
};

} // namespace VexaPlayWindow
