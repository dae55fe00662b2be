#include "PelnarSelectOpt.h"

#include "Kavrix/ui/Style.h"
#include "ui_PelnarSelectOpt.h"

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
    ui->labelSelectContent->setText(data[1]);
    ui->labelSelectColor->setVisible(hasSwatch);
    if (hasSwatch) ui->labelSelectColor->setStyleSheet("background-color:" + data[2] + ';');
    shareWidth();
}

void CPelnarSelectOpt::resizeEvent(QResizeEvent* event)
{
    QWidget::resizeEvent(event);
    shareWidth();
}

/** The content may take half the row, or more beside a short title, which gets the rest. */
void CPelnarSelectOpt::shareWidth()
{
    const QMargins edges = ui->horizontalLayout->contentsMargins();
    const int title = ui->labelSelectTitle->sizeHint().width() + ui->horizontalLayout->spacing();
    const int besideTitle = width() - edges.left() - title - edges.right();
    ui->frame->setFixedWidth(qMin(ui->frame->sizeHint().width(), qMax(besideTitle, width() / 2)));
}

void CPelnarSelectOpt::SetSelected(bool selected)
{
    setStyleProperty(*ui->labelSelectTitle, "bAID", selected);
    setStyleProperty(*ui->labelSelectContent, "bAID", selected);
}

} // namespace Kavrix
