/*
 * Fills the dashboard's widget with a single dialog and passes the dashboard's calls on to it.
 */
#include "DorvixWid.h"

#include "ui/KavrixDlg.h"

#include <QGridLayout>
#include <QScreen>

namespace Kavrix
{

DorvixWid::DorvixWid(QWidget* parent) : IAIWidget(parent), dialog(new KavrixDlg(this))
{
    auto* layout = new QGridLayout(this);
    layout->setContentsMargins(0, 0, 0, 0);
    dialog->AdjustToScreen(screen()->availableGeometry(), screen()->geometry());
    layout->addWidget(dialog);
}

void DorvixWid::saveState()
{
    // Saving comes before stopping, so that the state is taken while this call hasn't yet stopped
    // anything.
    dialog->SaveState();
    dialog->StopAll();
}

void DorvixWid::readState()
{
    dialog->ReadState();
    dialog->update();
}

void DorvixWid::onConfigBtnClicked() { dialog->ShowSetupWnd(); }

void DorvixWid::onMinmumBtnClicked() { dialog->HideSetupWnd(); }

void DorvixWid::onCloseBtnClicked() { dialog->CloseWnd(); }

} // namespace Kavrix
