/*
 * Shows a snapshot with its camera and time, and prints them on a printer that the user chooses.
 * LoadPrint fills the labels from the fields, which must be set before; Print takes the text from
 * the heading but reads the picture from its file again, in full size. The dialog closes after a
 * successful print and stays open after a failed one.
 */
#include <VexaGUIToolkit/Functions.h>
#include <VexaGUIToolkit/PrintCaptureDialog.h>
#include <VexaGUIToolkit/ToolTip.h>

#include <QLabel>
#include <QPainter>
#include <QPrintDialog>
#include <QPrinter>
#include <QVBoxLayout>

namespace VexaGUIToolkit
{

CPrintCaptureDialog::CPrintCaptureDialog(QWidget* parent)
    : CBaseDialogWithBottom(parent), heading(new QLabel), preview(new QLabel)
{
    SetTitle(tr("PrintSnapshot"));
    // A camera name that looks like markup is shown as it is.
    heading->setTextFormat(Qt::PlainText);
    auto* column = new QVBoxLayout(GetSetUpUiWidget());
    column->setContentsMargins(24, 24, 24, 24);
    column->setSpacing(16);
    column->addWidget(heading);
    column->addWidget(preview);
    connect(this, &CPrintCaptureDialog::confirmClicked, this, &CPrintCaptureDialog::choosePrinter);
    connect(this, &CPrintCaptureDialog::cancelClicked, this, &QDialog::reject);
}

void CPrintCaptureDialog::LoadPrint()
{
    heading->setText(cameraName + '\n' + takenAt);
    preview->setPixmap(ReadPicture(picturePath, {480, 270}));
}

bool CPrintCaptureDialog::Print(QPrinter& printer) const
{
    const QImage picture(picturePath);
    QPainter painter;
    if (picture.isNull() || !painter.begin(&printer)) return false;
    // The dialog's own font is measured in the screen's pixels, which are specks on paper.
    QFont font = painter.font();
    font.setPointSize(12);
    painter.setFont(font);
    const QRect page = painter.viewport();
    QRect text;
    painter.drawText(page, Qt::AlignLeft | Qt::AlignTop | Qt::TextWordWrap, heading->text(), &text);
    // The heading may wrap, so the picture starts below the height it really took, plus one line.
    // A picture of 1920 x 1080 in a rest of 3000 x 1500 becomes 2666 x 1500.
    const QRect rest = page.adjusted(0, text.height() + painter.fontMetrics().height(), 0, 0);
    painter.drawImage(QRect(rest.topLeft(), picture.size().scaled(rest.size(), Qt::KeepAspectRatio)),
                      picture);
    return painter.end() && printer.printerState() != QPrinter::Error;
}

void CPrintCaptureDialog::choosePrinter()
{
    QPrinter printer(QPrinter::HighResolution);
    printer.setPageOrientation(QPageLayout::Landscape);
    // The pane may close while the question is open, and take both dialogs along.
    const QPointer<QPrintDialog> question = new QPrintDialog(&printer, this);
    const bool confirmed = question->exec() == Accepted;
    // A null pointer means that this dialog is gone too, so no member may be touched.
    if (!question) return;
    delete question;
    if (!confirmed) return;
    if (Print(printer))
        accept();
    else
        CToolTip::ShowText(mapToGlobal(QPoint()), tr("PrintingFailed"), this);
}

} // namespace VexaGUIToolkit
