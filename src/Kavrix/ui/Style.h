#pragma once

class QWidget;

namespace Kavrix
{

/** Sets a property that style sheets select on, and lets the widget take its new look. */
void setStyleProperty(QWidget& widget, const char* name, bool value);

} // namespace Kavrix
