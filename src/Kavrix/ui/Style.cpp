#include "Style.h"

#include <QStyle>
#include <QVariant>
#include <QWidget>

namespace Kavrix
{

void setStyleProperty(QWidget& widget, const char* name, bool value)
{
    const QVariant before = widget.property(name);
    widget.setProperty(name, value);
    // A widget that was never shown reads its style anyway.
    if (before == QVariant(value) || !widget.testAttribute(Qt::WA_WState_Polished)) return;
    widget.style()->unpolish(&widget);
    widget.style()->polish(&widget);
}

} // namespace Kavrix
