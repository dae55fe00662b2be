/*
 * Shows a picture above a text that the user can edit, then hands the text and the attachments to
 * the desktop's mail program through xdg-email. Confirming starts that program and closes the
 * dialog; it doesn't wait to learn whether a mail was sent.
 */
#include <Halvine/SendEmailDlg.h>

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Functions.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QLabel>
#include <QPlainTextEdit>
#include <QVBoxLayout>

namespace Halvine
{

CSendEmailDlg::CSendEmailDlg(QWidget* parent, const QStringList& attachments, const QString& title,
                             const QString& content)
    : CBaseDialogWithBottom(parent),
      attachments(attachments),
      picture(new QLabel),
      text(new QPlainTextEdit(content))
{
    SetTitle(title);
    text->setTabChangesFocus(true);
    text->setFixedHeight(96);
    auto* column = new QVBoxLayout(GetSetUpUiWidget());
    column->setContentsMargins(24, 24, 24, 24);
    column->setSpacing(16);
    column->addWidget(picture);
    column->addWidget(text);
    connect(this, &CSendEmailDlg::confirmClicked, this, &CSendEmailDlg::openMailProgram);
    connect(this, &CSendEmailDlg::cancelClicked, this, &QDialog::reject);
}

void CSendEmailDlg::SetDefultContent(const QString& content) { text->setPlainText(content); }

void CSendEmailDlg::SetPicPath(const QString& path)
{
    picture->setPixmap(VexaGUIToolkit::ReadPicture(path, {480, 270}));
}

void CSendEmailDlg::openMailProgram()
{
    // The first line becomes the subject and stays in the body too: "Alarm", a line break and
    // "Door 2" give the subject "Alarm" and a body of both lines. A text that begins with a line
    // break gets no subject.
    const QString content = text->toPlainText();
    QStringList arguments{"--utf8"};
    // The program takes an empty text for a mistake.
    if (const QString subject = content.section('\n', 0, 0); !subject.isEmpty())
        arguments << "--subject" << subject;
    if (!content.isEmpty()) arguments << "--body" << content;
    for (const QString& path : attachments) arguments << "--attach" << path;

    // The callback captures nothing and names no parent, so it doesn't need this dialog to be
    // there still.
    VexaGUIToolkit::StartDesktopOpener("xdg-email", arguments, [] {
        VexaGUIToolkit::CUiSingleton<CInformationMgr>::Instance().ShowFailureAtScreenRightBottom(
            tr("NoMailProgram"), nullptr);
    });
    accept();
}

} // namespace Halvine
