/*
 * Describes the panel to the dashboard and creates it on demand; getAIInterface must run first,
 * because getAIWidget asks the object stored there.
 */
#include "KavrixInterface.h"

namespace Kavrix
{

QString KavrixInterface::getObjectName() const { return QStringLiteral("m_PelnarBtn"); }

QString KavrixInterface::getAIName() const { return QObject::tr("Pelnar"); }

QString KavrixInterface::getAIIconUrl() const { return QStringLiteral(":/Images/Images/Norvane/dorvix.png"); }

ostrel::IAIWidget* KavrixInterface::getAIWidget(QWidget* parent)
{
    // The QPointer turns null when Qt deletes the widget. While the widget lives, the parent
    // passed here has no effect.
    if (!widget) widget = new DorvixWid(parent);
    return widget;
}

QString KavrixInterface::getAIDllName() const { return QStringLiteral("Kavrix"); }

} // namespace Kavrix

namespace
{
Kavrix::KavrixInterface* current = nullptr;
}

ostrel::IAIInterface* getAIInterface() { return current = new Kavrix::KavrixInterface; }

ostrel::IAIWidget* getAIWidget(QWidget* parent) { return current ? current->getAIWidget(parent) : nullptr; }
