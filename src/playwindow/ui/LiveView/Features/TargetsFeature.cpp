/*
 * Has the preview's player call a painter for each frame's targets, and remembers the wish so that
 * the next stream begins with it.
 */
#include "TargetsFeature.h"

#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/ui/LiveView/LivePane.h"

#include <Salvik/PreviewICamera.h>

bool TargetsFeature::show(bool wanted)
{
    if (wanted && !pane.GetPreviewCamera()) return false;
    const bool done = listen(wanted);
    // A refused registration isn't remembered, so started() won't repeat it. Switching off clears
    // the wish even if the player refuses.
    shown = wanted && done;
    return done;
}

bool TargetsFeature::listen(bool on)
{
    const auto draw = [](int, QPainter* picture, const Sorvik::FrameInfo* frame,
                         const Sorvik::IntelInfo* targets, void* labels) {
        static_cast<CTargetOverlayPainter*>(labels)->Draw(*picture, frame, targets);
    };
    auto& preview = *pane.GetLiveViewController()->Preview();
    return preview.RegisterGoodsInfoDataFun(preview.GetPlayPort(), on ? +draw : nullptr,
                                            on ? &painter : nullptr);
}
