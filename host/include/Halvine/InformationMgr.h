#pragma once

#include <QDateTime>
#include <QObject>
#include <QPointer>
#include <QStringList>

#include <vector>

namespace Halvine
{

class ErrorBox;
class Note;

/**
 * Tells the user what happened: notes at the bottom right of the screen, which never take the focus, a box with
 * the last errors, and the event list. Reached through VexaGUIToolkit::CUiSingleton, on the GUI thread.
 */
class CInformationMgr : public QObject
{
    Q_OBJECT
public:
    struct Event
    {
        QDateTime time;
        QString text;
    };

    CInformationMgr();

    /** The text may be the path of a file that was saved. The other flags belong to looks that this host does not have. */
    void ShowInformationAtScreenRightBottom(const QString& text, QWidget* parent, bool isFile = false,
                                            bool = false, bool = false);
    /** The same for what went wrong, which looks its part. */
    void ShowFailureAtScreenRightBottom(const QString& text, QWidget* parent);
    /** A note that is also entered in the event list. */
    void ShowInfoAtRightBottomANDAddEvent(const QString& text, QWidget* parent);
    /** A note with the picture. */
    void ShowSnapshotAtScreenRightBottom(const QString& picturePath, QWidget* parent);
    /** Where something was saved. Kind 2: pictures, into a folder. */
    void ShowExportInfoAtScreenRightBottom(const QString& path, QWidget* parent, int kind);
    /** A line in the event list. */
    void ShowEventInformation(const QString& text);
    /** What went wrong, with which object, in doing what. Errors collect in one box until it is closed. */
    void ShowLastErrorInfo(const QString& error, const QString& objectName, const QString& unit,
                           QWidget* parent);

    /** The texts now on the screen, oldest first. */
    QStringList ShownNotes() const;
    /** Those of them that tell of a failure. */
    QStringList ShownFailures() const;
    QStringList ShownErrors() const;
    const std::vector<Event>& Events() const { return events; }
    void CloseAll();

signals:
    void SignalEventAdded(const QString& text);

private:
    /** The same message once more needs no second note. */
    bool renew(const QString& text);
    void showNote(Note* note);
    void placeNotes();

    std::vector<Note*> notes;
    QPointer<ErrorBox> errorBox;
    std::vector<Event> events;
};

} // namespace Halvine
