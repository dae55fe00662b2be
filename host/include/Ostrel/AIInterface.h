#pragma once

#include <QWidget>

namespace ostrel
{

/** A panel's widget, as the dashboard drives it. */
class IAIWidget : public QWidget
{
    Q_OBJECT
public:
    explicit IAIWidget(QWidget* parent = nullptr) : QWidget(parent) {}

    virtual void saveState() = 0;
    virtual void readState() = 0;
    virtual void onConfigBtnClicked() = 0;
    virtual void onMinmumBtnClicked() = 0;
    virtual void onCloseBtnClicked() = 0;
};

/** What a panel's library tells the dashboard about its panel. */
class IAIInterface
{
public:
    virtual ~IAIInterface() = default;

    virtual QString getObjectName() const = 0;
    virtual QString getAIName() const = 0;
    virtual QString getAIIconUrl() const = 0;
    virtual IAIWidget* getAIWidget(QWidget* parent) = 0;
    virtual QString getAIDllName() const = 0;
};

} // namespace ostrel
