#include "PelnarSelectOpt.h"

#include "Kavrix/ui/Style.h"
#include "ui_PelnarSelectOpt.h"

#include <VexaGUIToolkit/ToolTip.h>

#include <QResizeEvent>

namespace Kavrix
{

CPelnarSelectOpt::CPelnarSelectOpt(QWidget* parent)
    : QWidget(parent), ui(std::make_unique<Ui::PelnarSelectOpt>())
{
    ui->setupUi(this);
    setAttribute(Qt::WA_StyledBackground);
    ui->labelSelectColor->hide();
}

CPelnarSelectOpt::~CPelnarSelectOpt() = default;

void CPelnarSelectOpt::SetData(const QStringList& data)
{
    if (data.size() < 2) return;
    const bool hasSwatch = data.size() > 2;
    ui->labelSelectTitle->setText(data[0]);
    ui->labelSelectColor->setVisible(hasSwatch);
    if (hasSwatch) ui->labelSelectColor->setStyleSheet("background-color:" + data[2] + ';');
    content = data[1];
    showContent();
}

void CPelnarSelectOpt::resizeEvent(QResizeEvent* event)
{
    QWidget::resizeEvent(event);
    if (event->size().width() != event->oldSize().width()) showContent();
}

/** At least half the row, and what a short title leaves free. */
int CPelnarSelectOpt::roomBesideTitle() const
{
    const auto sides = [](const QLayout& layout) {
        return layout.contentsMargins().left() + layout.contentsMargins().right();
    };
    const int gaps = sides(*ui->horizontalLayout) + ui->horizontalLayout->spacing() +
                     sides(*ui->horizontalLayout_2) + 2 * ui->frame->frameWidth();
    const int swatch = ui->labelSelectColor->isHidden()
                           ? 0
                           : ui->labelSelectColor->width() + ui->horizontalLayout_2->spacing();
    const int free = width() - ui->labelSelectTitle->sizeHint().width() - swatch - gaps;
    return swatch ? free : qMax(free, width() / 2);
}

void CPelnarSelectOpt::showContent()
{
    const int room = roomBesideTitle();
    // The style sets the font.
    ui->labelSelectContent->ensurePolished();
    const QFontMetrics metrics(ui->labelSelectContent->font());
    if (metrics.horizontalAdvance(content) <= room) {
        ui->labelSelectContent->setText(content);
        ui->labelSelectContent->setToolTip({});
        return;
    }
    ui->labelSelectContent->setText(metrics.elidedText(content, Qt::ElideRight, room));
    ui->labelSelectContent->setToolTip(VexaGUIToolkit::PlainTip(content));
}

void CPelnarSelectOpt::SetSelected(bool selected)
{
    setStyleProperty(*ui->labelSelectTitle, "bAID", selected);
    setStyleProperty(*ui->labelSelectContent, "bAID", selected);
}

} // namespace Kavrix
