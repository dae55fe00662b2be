#pragma once

#include "host/world/Callback.h"
#include "host/world/scene/VideoFeed.h"

#include <Salvik/BasePreview.h>

#include <QImage>
#include <map>
#include <optional>

namespace Salvik
{

/** How a preview shows its pictures: which part of them, and what is drawn over it. Callable from any thread. */
class Display
{
public:
    /** In fractions of the picture; an empty region is the whole. */
    void setRegion(const QRectF& region);
    QRectF region() const;

    void setShapes(const std::vector<Sorvik::Sharp>& shapes, int index);
    /** When it returns, the function before this one no longer runs. */
    void setDrawFunction(CBasePreview::DrawFun function, void* user) { drawCall.set(function, user); }
    void setTargetFunction(CBasePreview::GoodsInfoDataFun function, void* user)
    {
        targetCall.set(function, user);
    }
    bool wantsTargets() const { return targetCall.isSet(); }
    /** What is to be seen in the next picture. */
    void setTargets(std::vector<Sorvik::TargetInfo> seen);
    /** What the camera's analysis marks, by its kind. An empty list hides that kind. */
    void setFindings(world::Finding::Kind kind, const std::vector<QRectF>& places);
    void forgetFindings();
    /** The thermal camera whose measured regions are drawn; empty for none. */
    void setMeasuredRegions(const std::string& camera);
    bool hasOverlay() const;
    /** For a picture of this size in the screen's own pixels. */
    void paintOverlay(QPaintDevice& target, const QSize& picture, double pixelRatio, int port);

    std::atomic<bool> visible = true;
    world::Callback<CBasePreview::ThermometricDataFun> thermometry;

private:
    mutable std::mutex mutex;
    QRectF part;
    std::map<int, std::vector<Sorvik::Sharp>> shapes;
    std::map<world::Finding::Kind, std::vector<QRectF>> findings;
    std::string measuring;
    std::vector<Sorvik::TargetInfo> targets;
    world::Callback<CBasePreview::DrawFun> drawCall;
    world::Callback<CBasePreview::GoodsInfoDataFun> targetCall;
};

} // namespace Salvik
