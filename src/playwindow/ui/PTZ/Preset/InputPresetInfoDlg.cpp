#include "InputPresetInfoDlg.h"

#include "ui_InputPresetInfoDlg.h"

#include <VexaGUIToolkit/LineEdit.h>
#include <VexaGUIToolkit/ToolTip.h>

#include <QScreen>

CInputPresetInfoDlg::CInputPresetInfoDlg(QWidget* panel, std::optional<int> proposed)
    : CBaseDialogWithBottom(panel), form(std::make_unique<Ui::CInputPresetInfoClass>())
{
    constexpr int fileNameRule = 64;
    form->setupUi(GetSetUpUiWidget());
    SetTitle(tr("AddPreset"));
    setFixedSize(324, 160);
    form->m_pEditName->setValidator(new VexaGUIToolkit::CRegExpValidator(fileNameRule, this));
    for (int i = 0; i < mostPresets; ++i)
        form->m_pPresetComboBox->addItem(tr("Preset") + QString("%1").arg(i + 1, 2, 10, QChar('0')), i);
    form->m_pPresetComboBox->setCurrentIndex(proposed.value_or(0));
    for (QWidget* part : std::initializer_list<QWidget*>{form->labelName, form->m_pEditName})
        part->setVisible(!proposed);
    for (QWidget* part : std::initializer_list<QWidget*>{form->m_pPresetlabel, form->m_pPresetComboBox})
        part->setVisible(proposed.has_value());
    proposed ? form->m_pPresetComboBox->setFocus() : form->m_pEditName->setFocus();
    connect(this, &CBaseDialogWithBottom::cancelClicked, this, &QDialog::reject);
    connect(this, &CBaseDialogWithBottom::confirmClicked, this, &CInputPresetInfoDlg::confirm);
}

void CInputPresetInfoDlg::confirm()
{
    const QString name = form->m_pEditName->text().trimmed();
    if (form->m_pEditName->isVisible() && name.isEmpty())
        return VexaGUIToolkit::CToolTip::ShowAbove(*form->m_pEditName, tr("TheNameIsRequired"));
    emit ClickedOKSig(name, form->m_pPresetComboBox->currentData().toInt());
}

CInputPresetInfoDlg::~CInputPresetInfoDlg() = default;

void CInputPresetInfoDlg::showEvent(QShowEvent* event)
{
    constexpr int gap = 2;
    const QWidget& panel = *parentWidget();
    const QPoint corner = panel.mapToGlobal(QPoint());
    const int right = corner.x() + panel.width() + gap;
    const bool fits = right + width() <= panel.screen()->geometry().right() + 1;
    move(fits ? right : corner.x() - gap - width(), corner.y());
    CBaseDialogWithBottom::showEvent(event);
}
