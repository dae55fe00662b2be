#include "VideoPainters.h"

#include <Salvik/BasePreview.h>

namespace VexaPlayWindow
{

VideoPainters::~VideoPainters() { halt(); }

void VideoPainters::start()
{
    if (paints.empty()) return;
    const auto paintAll = [](int, QPainter* painter, void* all) {
        for (const Paint& paint : static_cast<VideoPainters*>(all)->paints) paint(*painter);
    };
    preview.RegisterDrawFun(paintAll, this);
}

/** When the preview has taken the function away, it no longer runs. */
void VideoPainters::halt() { preview.RegisterDrawFun(nullptr, nullptr); }

VideoPainters::Painter::Painter(VideoPainters& all, Paint paint) : all(all)
{
    all.halt();
    place = all.paints.insert(all.paints.end(), std::move(paint));
    all.start();
}

VideoPainters::Painter::~Painter()
{
    all.halt();
    all.paints.erase(place);
    all.start();
}

} // namespace VexaPlayWindow
