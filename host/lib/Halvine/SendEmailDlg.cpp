#include <Halvine/SendEmailDlg.h>

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Functions.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QLabel>
#include <QPlainTextEdit>
#include <QProcess>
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
    const QString content = text->toPlainText();
    QStringList arguments{"--utf8"};
    // The program takes an empty text for a mistake.
    if (const QString subject = content.section('\n', 0, 0); !subject.isEmpty())
        arguments << "--subject" << subject;
    if (!content.isEmpty()) arguments << "--body" << content;
    for (const QString& path : attachments) arguments << "--attach" << path;

    // The mail may be written long after the pane or the client has closed, so nobody owns the program.
    auto* program = new QProcess;
    const auto ended = [program](bool success) {
        if (!success)
            VexaGUIToolkit::CUiSingleton<CInformationMgr>::Instance().ShowInformationAtScreenRightBottom(
                tr("NoMailProgram"), nullptr);
        program->deleteLater();
    };
    connect(program, qOverload<int, QProcess::ExitStatus>(&QProcess::finished), program,
            [ended](int code, QProcess::ExitStatus status) {
                ended(status == QProcess::NormalExit && code == 0);
            });
    connect(program, &QProcess::errorOccurred, program, [ended](QProcess::ProcessError error) {
        if (error == QProcess::FailedToStart) ended(false);
    });
    program->setStandardInputFile(QProcess::nullDevice());
    program->setStandardOutputFile(QProcess::nullDevice());
    program->setStandardErrorFile(QProcess::nullDevice());
    program->start("xdg-email", arguments);
    accept();
}

} // namespace Halvine
