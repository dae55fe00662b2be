#pragma once

#include "DorvixWid.h"

#include <QPointer>

namespace Kavrix
{

/** What the dashboard asks the library about its panel. */
class KavrixInterface : public ostrel::IAIInterface
{
public:
    QString getObjectName() const override;
    QString getAIName() const override;
    QString getAIIconUrl() const override;
    /** The panel; a new one under the parent if there is none, or none any more. */
    ostrel::IAIWidget* getAIWidget(QWidget* parent) override;
    QString getAIDllName() const override;

private:
    QPointer<DorvixWid> widget;
};

} // namespace Kavrix

extern "C" {
/** Makes the interface that getAIWidget asks from now on. It stays until the process ends. */
ostrel::IAIInterface* getAIInterface();
/** The panel; null before the first call of getAIInterface. */
ostrel::IAIWidget* getAIWidget(QWidget* parent);
}
