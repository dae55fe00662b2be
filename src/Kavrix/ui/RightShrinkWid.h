#pragma once

#include <QWidget>

class QPushButton;

namespace Kavrix
{

/** The strip at the edge of the camera list, with the button that folds the list away. */
class CRightShrinkWid : public QWidget
{
    Q_OBJECT

public:
    explicit CRightShrinkWid(QWidget* parent = nullptr);

    /** Turns the button's arrow. */
    void SetShrinkIn(bool shrunk);

signals:
    void SignalShrinkBtnCk();

private:
    QPushButton* button;
};

} // namespace Kavrix
