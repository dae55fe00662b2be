/*
 * Shows short notes stacked at the lower right of a screen, keeps a list of events and gathers
 * errors in one box. The open notes stand in one list, oldest first, which serves the renewing,
 * the limit, the stacking and the lists of shown texts. A note enters it through showNote and
 * leaves it through its Closed signal, after which the others move together.
 */
#include "ErrorBox.h"
#include "Note.h"

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Functions.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QCoreApplication>
#include <QIcon>
#include <QVariant>

namespace Halvine
{

namespace
{

constexpr std::size_t mostNotes = 4;
constexpr std::size_t mostEvents = 500;

QPixmap icon(const QString& path) { return QIcon(path).pixmap(20, 20); }

} // namespace

CInformationMgr::CInformationMgr()
{
    // The manager outlives the application object, its windows must not.
    qAddPostRoutine([] { VexaGUIToolkit::CUiSingleton<CInformationMgr>::Instance().CloseAll(); });
}

void CInformationMgr::ShowInformationAtScreenRightBottom(const QString& message, QWidget* parent, bool isFile,
                                                         bool, bool)
{
    // The finished text is what renew compares, so the same file saved twice in a short time gives
    // one note that stays longer.
    const QString text = isFile ? tr("FileSaved%1").arg(message) : message;
    if (!renew(text)) showNote(new Note(text, icon(":/VexaGUIToolkit/Images/Information.svg"), parent));
}

void CInformationMgr::ShowFailureAtScreenRightBottom(const QString& text, QWidget* parent)
{
    if (renew(text)) return;
    auto* note = new Note(text, icon(":/VexaGUIToolkit/Images/Error.svg"), parent);
    // This mark is all that tells a failure from other notes; ShownFailures looks for it.
    note->setProperty("failure", true);
    showNote(note);
}

void CInformationMgr::ShowInfoAtRightBottomANDAddEvent(const QString& text, QWidget* parent)
{
    ShowInformationAtScreenRightBottom(text, parent);
    ShowEventInformation(text);
}

void CInformationMgr::ShowSnapshotAtScreenRightBottom(const QString& picturePath, QWidget* parent)
{
    // There is no renew here, so each snapshot gets a note of its own.
    showNote(new Note(tr("PictureSaved").arg(picturePath),
                      VexaGUIToolkit::ReadPicture(picturePath, {128, 72}), parent));
}

void CInformationMgr::ShowExportInfoAtScreenRightBottom(const QString& path, QWidget* parent, int)
{
    ShowInformationAtScreenRightBottom(tr("PictureSaved").arg(path), parent);
}

void CInformationMgr::ShowEventInformation(const QString& text)
{
    // At 500 events the oldest makes room. The signal follows the storing, so a listener that
    // reads the list finds the new event in it.
    if (events.size() == mostEvents) events.erase(events.begin());
    events.push_back({QDateTime::currentDateTime(), text});
    emit SignalEventAdded(text);
}

void CInformationMgr::ShowLastErrorInfo(const QString& error, const QString& objectName, const QString& unit,
                                        QWidget* parent)
{
    // The parent counts only when the box is made; later errors join the same box, whatever parent
    // they bring.
    if (!errorBox) errorBox = new ErrorBox(parent ? parent->window() : nullptr);
    QStringList parts{objectName, unit, error};
    // Drops the empty parts, so that no separator stands alone: "Cam 1", "" and "Disk full" become
    // "Cam 1 · Disk full".
    parts.removeAll({});
    errorBox->Add(parts.join(" · "));
    errorBox->show();
}

bool CInformationMgr::renew(const QString& text)
{
    const auto shown = std::ranges::find(notes, text, &Note::Text);
    if (shown == notes.end()) return false;
    (*shown)->Renew();
    return true;
}

void CInformationMgr::showNote(Note* note)
{
    // close() emits Closed before it returns, and the handler below takes the note off the list,
    // so there are never more than four.
    if (notes.size() == mostNotes) notes.front()->close();
    notes.push_back(note);
    connect(note, &Note::Closed, this, [this, note] {
        std::erase(notes, note);
        // The note is still inside its own closeEvent here, so it can't be deleted at once.
        note->deleteLater();
        placeNotes();
    });
    placeNotes();
    note->show();
}

void CInformationMgr::placeNotes()
{
    // The newest stands lowest, where the eye already is.
    int height = 0;
    // Heights of 60 and 80 put the newest note's top 72 above the screen's bottom and the older
    // one's 160 above it, which leaves a gap of 8 between them.
    for (auto note = notes.rbegin(); note != notes.rend(); ++note) {
        (*note)->resize((*note)->width(), (*note)->heightForWidth((*note)->width()));
        height += (*note)->height() + 8;
        const QRect screen = (*note)->Screen();
        (*note)->move(screen.right() - (*note)->width() - 12, screen.bottom() - height - 4);
    }
}

QStringList CInformationMgr::ShownNotes() const
{
    QStringList texts;
    for (Note* note : notes) texts << note->Text();
    return texts;
}

QStringList CInformationMgr::ShownFailures() const
{
    QStringList texts;
    for (Note* note : notes)
        if (note->property("failure").toBool()) texts << note->Text();
    return texts;
}

QStringList CInformationMgr::ShownErrors() const { return errorBox ? errorBox->Errors() : QStringList(); }

void CInformationMgr::CloseAll()
{
    // The list is emptied before the notes are deleted, so that nothing can find a dying note in
    // it.
    qDeleteAll(std::exchange(notes, {}));
    delete errorBox;
}

} // namespace Halvine
