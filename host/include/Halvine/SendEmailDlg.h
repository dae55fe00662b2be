#pragma once

#include <VexaGUIToolkit/Dialog.h>

#include <QStringList>

class QPlainTextEdit;

namespace Halvine
{

/** Lets the user write a few words to a picture and hands both to the computer's mail program, which sends them. */
class CSendEmailDlg : public VexaGUIToolkit::CBaseDialogWithBottom
{
    Q_OBJECT
public:
    CSendEmailDlg(QWidget* parent, const QStringList& attachments, const QString& title,
                  const QString& content);

    /** The paths of the files that go with the mail. */
    void SetListPicture(const QStringList& paths) { attachments = paths; }
    void SetDefultContent(const QString& content);
    /** The picture that the dialog shows. */
    void SetPicPath(const QString& path);

private:
    void openMailProgram();

    QStringList attachments;
    QLabel* picture;
    QPlainTextEdit* text;
};

} // namespace Halvine
