#include "ErrorBox.h"

#include <VexaGUIToolkit/Buttons.h>

#include <QListWidget>
#include <QTime>
#include <QVBoxLayout>

namespace Halvine
{

namespace
{
constexpr int mostErrors = 50;
}

ErrorBox::ErrorBox(QWidget* parent) : CBaseDialog(parent), list(new QListWidget)
{
    setAttribute(Qt::WA_DeleteOnClose);
    setAttribute(Qt::WA_ShowWithoutActivating);
    SetTitle(tr("Error"));
    list->setObjectName("errorList");
    list->setWordWrap(true);
    list->setSelectionMode(QAbstractItemView::NoSelection);
    list->setFocusPolicy(Qt::NoFocus);
    auto* confirm = new VexaGUIToolkit::CCommandButton(tr("Close"));
    connect(confirm, &QPushButton::clicked, this, &QWidget::close);
    auto* column = new QVBoxLayout(GetSetUpUiWidget());
    column->setContentsMargins(16, 12, 16, 16);
    column->setSpacing(12);
    column->addWidget(list, 1);
    column->addWidget(confirm, 0, Qt::AlignRight);
    resize(440, 220);
}

void ErrorBox::Add(const QString& error)
{
    for (int row = 0; row < list->count(); ++row)
        if (list->item(row)->data(Qt::UserRole) == error) delete list->takeItem(row--);
    auto* item = new QListWidgetItem(QTime::currentTime().toString("HH:mm:ss") + "  " + error);
    item->setData(Qt::UserRole, error);
    list->addItem(item);
    if (list->count() > mostErrors) delete list->takeItem(0);
    list->scrollToBottom();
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
    QStringList errors;
    for (int row = 0; row < list->count(); ++row) errors << list->item(row)->data(Qt::UserRole).toString();
    return errors;
}

} // namespace Halvine
