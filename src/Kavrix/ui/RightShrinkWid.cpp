/*
 * Reports a click on the fold button as a signal and changes nothing itself; whoever folds the
 * list calls SetShrinkIn afterwards to match the button.
 */
#include "RightShrinkWid.h"

#include "Style.h"

#include <QPushButton>
#include <QVBoxLayout>

namespace Kavrix
{

CRightShrinkWid::CRightShrinkWid(QWidget* parent) : QWidget(parent, Qt::FramelessWindowHint)
{
    button = new QPushButton(this);
    button->setObjectName(QStringLiteral("m_pBtnShrink"));
    button->setFixedSize(12, 115);
    button->setFocusPolicy(Qt::NoFocus);
    connect(button, &QPushButton::clicked, this, &CRightShrinkWid::SignalShrinkBtnCk);

    auto* layout = new QVBoxLayout(this);
    layout->setContentsMargins(0, 0, 0, 0);
    layout->addWidget(button, 0, Qt::AlignVCenter);
}

void CRightShrinkWid::SetShrinkIn(bool shrunk)
{
    setStyleProperty(*button, "bShrinkIn", shrunk);
    // The tooltip names what the next click does, so a folded list offers ShowCameraList.
    button->setToolTip(shrunk ? tr("ShowCameraList") : tr("HideCameraList"));
}

} // namespace Kavrix
