#include "ErrorBox.h"

#include <QLabel>
#include <QScrollArea>
#include <QScrollBar>
#include <QTime>
#include <QVBoxLayout>

namespace Halvine
{

namespace
{
constexpr std::size_t mostErrors = 50;
constexpr int mostLines = 6;
constexpr int textWidth = 400;
} // namespace

ErrorBox::ErrorBox(QWidget* parent) : CBaseDialog(parent), text(new QLabel), list(new QScrollArea)
{
    setAttribute(Qt::WA_DeleteOnClose);
    setAttribute(Qt::WA_ShowWithoutActivating);
    SetTitle(tr("Error"));
    text->setTextFormat(Qt::PlainText);
    text->setWordWrap(true);
    text->setMargin(8);
    text->setAlignment(Qt::AlignTop);
    list->setObjectName("errorList");
    list->setFocusPolicy(Qt::NoFocus);
    list->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    list->setWidgetResizable(true);
    list->setWidget(text);
    list->setFixedWidth(textWidth + 2 * list->frameWidth());
    // The newest error stands last.
    auto* const bar = list->verticalScrollBar();
    connect(bar, &QScrollBar::rangeChanged, bar, [bar](int, int end) { bar->setValue(end); });
    auto* column = new QVBoxLayout(GetSetUpUiWidget());
    column->setContentsMargins(12, 12, 12, 12);
    column->addWidget(list);
}

void ErrorBox::Add(const QString& error)
{
    std::erase_if(errors, [&](const Entry& entry) { return entry.error == error; });
    errors.push_back({QTime::currentTime().toString("HH:mm:ss"), error});
    if (errors.size() > mostErrors) errors.erase(errors.begin());
    QStringList lines;
    for (const Entry& entry : errors) lines << entry.time + "  " + entry.error;
    text->setText(lines.join('\n'));
    fitText();
}

/** As high as its text, up to some lines. It grows upwards, out of its corner. */
void ErrorBox::fitText()
{
    text->ensurePolished();
    const int most = mostLines * text->fontMetrics().lineSpacing() + 2 * text->margin();
    list->setFixedHeight(qMin(text->heightForWidth(textWidth), most) + 2 * list->frameWidth());
    GetSetUpUiWidget()->layout()->activate();
    const QPoint corner = geometry().bottomLeft();
    adjustSize();
    if (isVisible()) move(corner - QPoint(0, height() - 1));
}

void ErrorBox::setVisible(bool visible)
{
    if (visible && !isVisible()) place();
    // The other dialogs stand in the middle.
    QDialog::setVisible(visible);
}

/**
 * In the lower left corner: nobody has to close it to see his cameras, or the notes on the right. Window managers
 * respect only a place that a window has before it is shown.
 */
void ErrorBox::place()
{
    constexpr int margin = 16;
    const QWidget* owner = parentWidget();
    if (!owner) return;
    QRect place = geometry();
    place.moveBottomLeft(owner->geometry().bottomLeft() + QPoint(margin, -margin));
    move(place.topLeft());
    VexaGUIToolkit::KeepOnScreen(*this);
}

QStringList ErrorBox::Errors() const
{
    QStringList texts;
    for (const Entry& entry : errors) texts << entry.error;
    return texts;
}

} // namespace Halvine
