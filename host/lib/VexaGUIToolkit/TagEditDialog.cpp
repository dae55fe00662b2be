/*
 * Asks for the name of a tag at a given time. The time and a suggested name are set from outside;
 * the return key and the confirm button both lead to save, which hands out the stored time with
 * the trimmed name.
 */
#include <VexaGUIToolkit/TagEditDialog.h>

#include <VexaGUIToolkit/LineEdit.h>
#include <VexaGUIToolkit/ToolTip.h>

#include <QFormLayout>
#include <QLabel>

namespace VexaGUIToolkit
{

CTagEditDialog::CTagEditDialog(QWidget* parent)
    : CBaseDialogWithBottom(parent), timeLabel(new QLabel), edit(new CLineEdit)
{
    constexpr int longestName = 64;
    setModal(true);
    edit->setMaxLength(longestName);
    auto* form = new QFormLayout(GetSetUpUiWidget());
    form->addRow(tr("Time"), timeLabel);
    form->addRow(tr("Name"), edit);
    edit->setFocus();
    connect(edit, &QLineEdit::returnPressed, this, &CTagEditDialog::save);
    connect(this, &CTagEditDialog::confirmClicked, this, &CTagEditDialog::save);
    connect(this, &CTagEditDialog::cancelClicked, this, &CTagEditDialog::reject);
}

void CTagEditDialog::SetTagTime(const QDateTime& newTime)
{
    time = newTime;
    timeLabel->setText(time.toString("yyyy-MM-dd hh:mm:ss"));
}

void CTagEditDialog::SetInputText(const QString& text)
{
    edit->setText(text);
    // Typing then replaces the suggested name at once.
    edit->selectAll();
}

void CTagEditDialog::save()
{
    const QString name = edit->text().trimmed();
    // Spaces alone count as empty, and the dialog stays open for another try.
    if (name.isEmpty()) return CToolTip::ShowAbove(*edit, tr("TheInputCannotBeEmpty"));
    accept();
    emit SignalSaveInput(time, name);
}

} // namespace VexaGUIToolkit
