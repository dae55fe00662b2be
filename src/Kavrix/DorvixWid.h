#pragma once

#include <Ostrel/AIInterface.h>

namespace Kavrix
{

class KavrixDlg;

/** The panel as the dashboard holds it. */
class DorvixWid : public ostrel::IAIWidget
{
    Q_OBJECT

public:
    explicit DorvixWid(QWidget* parent = nullptr);

    void saveState() override;
    void readState() override;

public slots:
    void onConfigBtnClicked() override;
    void onMinmumBtnClicked() override;
    void onCloseBtnClicked() override;

private:
    KavrixDlg* dialog;
};

} // namespace Kavrix
