#pragma once

#include <QPoint>
#include <QString>

class QWidget;

namespace VexaGUIToolkit
{

/** A tip for a text from outside: Qt would take marks such as "<b>" for HTML, and load the pictures that it names. */
QString PlainTip(const QString& text);

/** A short text at a point of the screen. Always shown as plain text. */
class CToolTip
{
public:
    static void ShowText(const QPoint& globalPosition, const QString& text, QWidget* widget = nullptr);
    /** Tips open below their point and would cover the field that they speak of; this one stands above it. */
    static void ShowAbove(QWidget& field, const QString& text);
    static void HideText();
};

} // namespace VexaGUIToolkit
