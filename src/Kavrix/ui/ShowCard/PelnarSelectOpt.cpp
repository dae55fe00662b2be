#include "PelnarSelectOpt.h"

#include "Kavrix/ui/Style.h"
#include "ui_PelnarSelectOpt.h"

namespace Kavrix
{

namespace
{

int screenSizeType = 0;

int pixelSize()
{
    constexpr int sizes[] = {7, 9, 10, 12, 18};
    return sizes[screenSizeType >= 0 && screenSizeType <= 3 ? screenSizeType : 4];
}

} // namespace

void SetScreenSizeType(int tier) { screenSizeType = tier; }

CPelnarSelectOpt::CPelnarSelectOpt(QWidget* parent)
    : QWidget(parent), ui(std::make_unique<Ui::PelnarSelectOpt>())
{
    ui->setupUi(this);
    setAttribute(Qt::WA_StyledBackground);
    QFont font = ui->labelSelectTitle->font();
    font.setFamily(QStringLiteral("微软雅黑"));
    font.setPixelSize(pixelSize());
    ui->labelSelectTitle->setFont(font);
    ui->labelSelectContent->setFont(font);
}

CPelnarSelectOpt::~CPelnarSelectOpt() = default;

void CPelnarSelectOpt::SetData(const QStringList& data)
{
    if (data.size() < 2) return;
    const bool hasSwatch = data.size() > 2;
    ui->labelSelectTitle->setText(data[0]);
    ui->labelSelectColor->setVisible(hasSwatch);
    if (hasSwatch) {
        ui->labelSelectContent->setText(data[1]);
        ui->labelSelectColor->setStyleSheet("background-color:" + data[2] + ';');
    } else {
        showElided(data[1]);
    }
}

void CPelnarSelectOpt::showElided(const QString& content)
{
    const QFontMetrics metrics(ui->labelSelectContent->font());
    const int room = width() / 2;
    if (metrics.horizontalAdvance(content) <= room) {
        ui->labelSelectContent->setText(content);
        return;
    }
    ui->labelSelectContent->setText(metrics.elidedText(content, Qt::ElideRight, room));
    // A tooltip that looks like markup would be shown as markup.
    ui->labelSelectContent->setToolTip("<p>" + content.toHtmlEscaped() + "</p>");
}

void CPelnarSelectOpt::SetSelected(bool selected)
{
    setStyleProperty(*ui->labelSelectTitle, "bAID", selected);
    setStyleProperty(*ui->labelSelectContent, "bAID", selected);
}

} // namespace Kavrix
