/*
 * Shows a picture file and renames it on the disk to what the user types. SetPicture() comes first
 * and sets the file that the buttons act on. Confirming goes through rename(), which either moves
 * the file and updates picturePath or shows a tooltip and leaves the dialog open. The named signal
 * follows only once the name is accepted.
 */
#include "CustomCaptureDialog.h"

#include <VexaGUIToolkit/Functions.h>
#include <VexaGUIToolkit/LineEdit.h>
#include <VexaGUIToolkit/ToolTip.h>

#include <QFile>
#include <QFileInfo>
#include <QGridLayout>
#include <QKeyEvent>
#include <QLabel>

namespace VexaPlayWindow
{

namespace
{

constexpr int longestName = 64;
constexpr int fileNameRule = 64;

/** As devices and the list of files count it. */
int lengthOf(const QString& name) { return int(VexaGUIToolkit::ConvertFromUnicode(name).size()); }

// A name that has the extension already stays as it is. Any other is shortened until both fit:
// with ".jpg", 64 plain Latin letters are cut to 60.
QString nameWithExtension(QString name, const QString& extension)
{
    if (name.endsWith(extension)) return name;
    // A low surrogate goes together with its high half, so that no broken character is left at the
    // end.
    while (lengthOf(name) + lengthOf(extension) > longestName)
        name.chop(name.size() > 1 && name.at(name.size() - 1).isLowSurrogate() ? 2 : 1);
    return name + extension;
}

} // namespace

CCustomCaptureDialog::CCustomCaptureDialog(QWidget* parent)
    : CBaseDialogWithBottom(parent), nameEdit(new VexaGUIToolkit::CLineEdit), pictureLabel(new QLabel)
{
    setFixedSize(491, 430);
    nameEdit->setObjectName("m_pEditName");
    nameEdit->setMinimumHeight(28);
    // This is what hasAcceptableInput() tests in rename().
    nameEdit->setValidator(new VexaGUIToolkit::CRegExpValidator(fileNameRule, this));
    pictureLabel->setObjectName("m_pLabelPic");
    pictureLabel->setAlignment(Qt::AlignCenter);

    // The layout makes its widget the parent of what is added, so the labels and the edit are
    // deleted with the dialog.
    auto* grid = new QGridLayout(GetSetUpUiWidget());
    grid->setContentsMargins(25, 30, 40, 15);
    grid->setSpacing(6);
    grid->addWidget(new QLabel(tr("Name")), 0, 0);
    grid->addWidget(nameEdit, 0, 1);
    grid->addWidget(new QLabel(tr("Picture")), 1, 0, Qt::AlignLeft | Qt::AlignTop);
    grid->addWidget(pictureLabel, 1, 1);
    grid->setRowStretch(1, 1);
    grid->setColumnStretch(1, 1);
    nameEdit->setFocus();

    connect(this, &CCustomCaptureDialog::confirmClicked, this, &CCustomCaptureDialog::OnOKBtnClicked);
    connect(this, &CCustomCaptureDialog::cancelClicked, this, &CCustomCaptureDialog::OnCancelBtnClicked);
}

void CCustomCaptureDialog::SetPicture(const QString& path)
{
    constexpr QSize shownSize(386, 260);
    picturePath = path;
    nameEdit->setText(QFileInfo(path).fileName());
    const QPixmap picture(path);
    // A file that can't be read gives a null pixmap, which clears the picture shown before. Any
    // other is stretched to the full size, whatever its proportions.
    pictureLabel->setPixmap(picture.isNull()
                                ? picture
                                : picture.scaled(shownSize, Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
}

bool CCustomCaptureDialog::refuse(const QString& reason)
{
    VexaGUIToolkit::CToolTip::ShowAbove(*nameEdit, reason);
    return false;
}

bool CCustomCaptureDialog::rename(const QString& name)
{
    if (name.isEmpty()) return refuse(tr("TheInputCannotBeEmpty"));
    if (lengthOf(name) > longestName) return refuse(tr("NoMoreThan%1CharactersCanBeInput").arg(longestName));
    if (!nameEdit->hasAcceptableInput()) return refuse(tr("TheNameCannotBeAFileName"));

    const QFileInfo taken(picturePath);
    // Folder and extension come from the present file: "gate" typed for /p/x.jpg gives
    // /p/gate.jpg.
    const QString path = taken.path() + '/' + nameWithExtension(name, '.' + taken.suffix());
    // QFile::rename doesn't replace an existing file, so it would fail on the picture's own path.
    // Typing "x" for x.jpg leads to just that and counts as success.
    if (path != picturePath && !QFile::rename(picturePath, path))
        return refuse(tr("TheImageFileAlreadyExistsPleaseEditTheName"));
    picturePath = path;
    return true;
}

void CCustomCaptureDialog::OnOKBtnClicked()
{
    // The proposed name holds the camera's, so it may be longer than what the user may type.
    const QString name = nameEdit->text().trimmed();
    if (name != QFileInfo(picturePath).fileName() && !rename(name)) return;
    // The dialog is closed before the signal, so whoever receives it finds it out of the way.
    accept();
    emit named(picturePath);
}

void CCustomCaptureDialog::OnCancelBtnClicked()
{
    QFile::remove(picturePath);
    reject();
}

void CCustomCaptureDialog::keyPressEvent(QKeyEvent* event)
{
    switch (event->key()) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
    case Qt::Key_Select:
        // The key ends here and doesn't reach the base class, so it confirms once.
        return OnOKBtnClicked();
    case Qt::Key_Exit:
        return OnCancelBtnClicked();
    default:
        CBaseDialogWithBottom::keyPressEvent(event);
    }
}

} // namespace VexaPlayWindow
