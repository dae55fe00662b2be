#include <VexaGUIToolkit/Buttons.h>
#include <VexaGUIToolkit/ComboBox.h>

#include <QListView>

namespace VexaGUIToolkit
{

CToolPushButton::CToolPushButton(QWidget* parent) : QToolButton(parent)
{
    setToolButtonStyle(Qt::ToolButtonTextBesideIcon);
    setAutoRaise(true);
}

CComboBox::CComboBox(QWidget* parent) : QComboBox(parent)
{
    // The style's own pop-up ignores the style sheet; a list view follows it.
    setView(new QListView(this));
}

} // namespace VexaGUIToolkit
