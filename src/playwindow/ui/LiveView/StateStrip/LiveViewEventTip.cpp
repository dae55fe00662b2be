/*
 * Lays a message over the parent widget, shortened to fit. The whole text is kept apart from the
 * label, so that UpdateTip can shorten it afresh for each new size.
 */
#include "LiveViewEventTip.h"

#include "../StyleWhenShown.h"
#include "ui_LiveViewEventTip.h"

CLiveViewEventTip::CLiveViewEventTip(QWidget* parent)
    : QFrame(parent), ui(std::make_unique<Ui::LiveViewEventTip>())
{
    ui->setupUi(this);
    StyleWhenShown::set(ui->m_pLabel_Pic, "border-image: url(:/VexaCore/Icon/Images/Public/Icon/Error.svg);");
    StyleWhenShown::set(ui->m_pLabel_Info, "color: rgb(220, 220, 220);");
    hide();
}

CLiveViewEventTip::~CLiveViewEventTip() = default;

void CLiveViewEventTip::SetTip(const QString& text)
{
    // This also hides the frame, so it has to be shown again after each new text.
    ClearTip();
    if (text.isEmpty()) return;

    tip = text;
    ui->m_pLabel_Info->setToolTip(text);
    UpdateTip();
}

void CLiveViewEventTip::ClearTip()
{
    tip.clear();
    ui->m_pLabel_Info->clear();
    ui->m_pLabel_Info->setToolTip({});
    hide();
}

void CLiveViewEventTip::UpdateTip()
{
    if (tip.isEmpty()) {
        hide();
        return;
    }
    // Must come before the text is cut, which goes by the new width.
    setGeometry(parentWidget()->rect().adjusted(1, 1, -1, -1));
    const int textWidth = width() - 2 * ui->m_pLabel_Info->margin();
    ui->m_pLabel_Info->setText(ui->m_pLabel_Info->fontMetrics().elidedText(tip, Qt::ElideRight, textWidth));
}
