#include <VexaGUIToolkit/Buttons.h>
#include <VexaGUIToolkit/ComboBox.h>

#include <QListView>
#include <QStyledItemDelegate>

namespace VexaGUIToolkit
{

CToolPushButton::CToolPushButton(QWidget* parent) : QToolButton(parent)
{
    setToolButtonStyle(Qt::ToolButtonTextBesideIcon);
    setAutoRaise(true);
}

CComboBox::CComboBox(QWidget* parent) : QComboBox(parent)
{
    // The style's own pop-up and rows ignore the style sheet; these follow it.
    setView(new QListView(this));
    setItemDelegate(new QStyledItemDelegate(this));
    setMaxVisibleItems(12);
}

} // namespace VexaGUIToolkit
