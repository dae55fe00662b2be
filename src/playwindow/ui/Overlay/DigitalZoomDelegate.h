#pragma once

#include "DrawDelegate.h"
#include "playwindow/logical/ZoomRegion.h"

namespace VexaPlayWindow
{

/** Zooms into a playback: the user frames a part of the picture or turns the wheel; a click shows all of it
 * again. */
class CDigitalZoomDelegate : public CAbstractDrawDelegate
{
    Q_OBJECT

public:
    using CAbstractDrawDelegate::CAbstractDrawDelegate;

    int GetDelegateType() const override { return DigitalZoom; }
    /** The player shows the whole picture again. */
    void Reset() override;

signals:
    void SignalDigitalZoomChanged(bool bOpened);
    /** In fractions of the picture; four times -1 for all of it. */
    void SignalDigitalZoomRegion(float fLefPer, float fTopPer, float fRightPer, float fBottomPer);

protected:
    void attached() override;
    void detached() override;
    void dragged(const QPointF& point) override;
    void released(const QPointF& point) override;
    void givenUp() override { emit SignalDrawDigitalZoom({}); }
    void wheelTurned(const QPointF& point, int delta) override;
    QCursor cursor() const override;

private:
    void showWhole();
    /** Keeps to the region that is shown when the new one is too small to make out. */
    void show(const ZoomRegion& region);

    ZoomRegion shown;
};

} // namespace VexaPlayWindow
