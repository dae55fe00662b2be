/*
 * Asks for a number of seconds from 5 to 720 and closes with success only when the field holds
 * one. The validator restrains typing, and accept() checks again because unfinished input can
 * still stand there.
 */
#include "LightHouseConfig.h"

#include "ui_LightHouseConfig.h"

#include <VexaGUIToolkit/ToolTip.h>

namespace VexaPlayWindow
{

CLightHouseConfig::CLightHouseConfig(QWidget* parent)
    : CBaseDialogWithBottom(parent), form(std::make_unique<Ui::CLightHouseConfig>())
{
    form->setupUi(GetSetUpUiWidget());
    SetTitle(tr("One-touchPark"));
    auto* const edit = form->m_pLineEditTime;
    // From 5 to 720.
    const QRegularExpression seconds("[5-9]|[1-9][0-9]|[1-6][0-9][0-9]|7[0-1][0-9]|720");
    // A lone 1 is let through as the beginning of 10, but isn't acceptable yet.
    edit->setValidator(new QRegularExpressionValidator(seconds, this));
    edit->setToolTip(tr("Range%1To%2").arg(5).arg(720));
    edit->setText("5");
    edit->selectAll();
    edit->setFocus();
    // accept() is virtual, so confirming still runs the check below.
    connect(this, &CLightHouseConfig::confirmClicked, this, &QDialog::accept);
    connect(this, &CLightHouseConfig::cancelClicked, this, &QDialog::reject);
}

CLightHouseConfig::~CLightHouseConfig() = default;

int CLightHouseConfig::GetTime() const { return form->m_pLineEditTime->text().toInt(); }

void CLightHouseConfig::accept()
{
    auto* const edit = form->m_pLineEditTime;
    if (edit->hasAcceptableInput()) return CBaseDialogWithBottom::accept();
    VexaGUIToolkit::CToolTip::ShowAbove(*edit,
                                        edit->text().isEmpty() ? tr("CannotBeEmpty") : edit->toolTip());
}

} // namespace VexaPlayWindow
