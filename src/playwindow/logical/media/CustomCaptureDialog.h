#pragma once

#include <VexaGUIToolkit/Dialog.h>

class QLineEdit;

namespace VexaPlayWindow
{

/** Lets the user name a picture that was just taken. Cancelling deletes the picture, closing the dialog keeps it. */
class CCustomCaptureDialog : public VexaGUIToolkit::CBaseDialogWithBottom
{
    Q_OBJECT

public:
    explicit CCustomCaptureDialog(QWidget* parent);

    /** Shows the picture and proposes the name that it has. */
    void SetPicture(const QString& path);
    QString GetPicturePath() const { return picturePath; }

signals:
    /** The picture now lies at this path. */
    void named(const QString& path);

protected:
    void keyPressEvent(QKeyEvent* event) override;

private slots:
    void OnOKBtnClicked();
    void OnCancelBtnClicked();

private:
    bool rename(const QString& name);
    /** Tells why the name won't do; always false. */
    bool refuse(const QString& reason);

    QString picturePath;
    QLineEdit* nameEdit;
    QLabel* pictureLabel;
};

} // namespace VexaPlayWindow
