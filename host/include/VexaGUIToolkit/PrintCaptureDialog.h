#pragma once

#include "Dialog.h"

class QPrinter;

namespace VexaGUIToolkit
{

/** Shows a picture as it will be printed, with its camera and time, and prints it or saves it as a PDF file. */
class CPrintCaptureDialog : public CBaseDialogWithBottom
{
    Q_OBJECT
public:
    explicit CPrintCaptureDialog(QWidget* parent = nullptr);

    void SetName(const QString& name) { cameraName = name; }
    void SetPixmapPath(const QString& path) { picturePath = path; }
    void SetTime(const QString& time) { takenAt = time; }
    /** Shows what was set. */
    void LoadPrint();
    /** False when the printer takes no page. */
    bool Print(QPrinter& printer) const;

private:
    void choosePrinter();

    QString cameraName;
    QString picturePath;
    QString takenAt;
    QLabel* heading;
    QLabel* preview;
};

} // namespace VexaGUIToolkit
