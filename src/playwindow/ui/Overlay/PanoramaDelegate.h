#pragma once

#include "DrawDelegate.h"

#include <Sorvik/EagleEyeCtrl.h>

namespace VexaPlayWindow
{

/** Steers a panoramic view: a drag turns it, the wheel and two fingers zoom it. */
class PanoramaDelegate : public CAbstractDrawDelegate
{
    Q_OBJECT

public:
    using CAbstractDrawDelegate::CAbstractDrawDelegate;

    int GetDelegateType() const override { return Panorama; }
    void Reset() override {}

signals:
    void moved(const Sorvik::EagleEyeTransform& movement);

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;
    void attached() override { GetWindow()->setAttribute(Qt::WA_AcceptTouchEvents); }
    void pressed(const QPointF& point) override { last = point; }
    void dragged(const QPointF& point) override;
    void wheelTurned(const QPointF& point, int delta) override;

private:
    QPointF last;
};

} // namespace VexaPlayWindow
