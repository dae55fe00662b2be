#include "InputPresetInfoDlg.h"

#include "ui_InputPresetInfoDlg.h"

#include <QScreen>

CInputPresetInfoDlg::CInputPresetInfoDlg(QWidget* panel, int proposed)
    : CBaseDialogWithBottom(panel), form(std::make_unique<Ui::CInputPresetInfoClass>())
{
    form->setupUi(GetSetUpUiWidget());
    SetTitle(tr("AddPreset"));
    setFixedSize(324, 160);
    for (int i = 0; i < mostPresets; ++i)
        form->m_pPresetComboBox->addItem(tr("Preset") + QString("%1").arg(i + 1, 2, 10, QChar('0')), i);
    form->m_pPresetComboBox->setCurrentIndex(proposed);
    form->m_pPresetComboBox->setFocus();
    connect(this, &CBaseDialogWithBottom::cancelClicked, this, &QDialog::reject);
    connect(this, &CBaseDialogWithBottom::confirmClicked, this, [this] {
        accept();
        emit ClickedOKSig(form->m_pPresetComboBox->currentData().toInt());
    });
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
