#pragma once

#include <functional>
#include <list>
#include <memory>

class QPainter;

namespace Salvik
{
class CBasePreview;
}

namespace VexaPlayWindow
{

/**
 * Everything that draws over the pictures of one preview, whatever stream it shows. The functions run on the preview's
 * drawing thread, in the window's pixels and in the order in which they came. GUI thread only.
 */
class VideoPainters
{
public:
    using Paint = std::function<void(QPainter&)>;

    explicit VideoPainters(Salvik::CBasePreview& preview) : preview(preview) {}
    VideoPainters(const VideoPainters&) = delete;
    VideoPainters& operator=(const VideoPainters&) = delete;
    ~VideoPainters();

    /** Paints as long as it lives. Once it is gone, its function no longer runs. */
    class Painter
    {
    public:
        Painter(VideoPainters& all, Paint paint);
        ~Painter();
        Painter(const Painter&) = delete;
        Painter& operator=(const Painter&) = delete;

    private:
        VideoPainters& all;
        std::list<Paint>::iterator place;
    };
    [[nodiscard]] std::unique_ptr<Painter> add(Paint paint)
    {
        return std::make_unique<Painter>(*this, std::move(paint));
    }

private:
    void start();
    void halt();

    Salvik::CBasePreview& preview;
    /** Changed only while the preview doesn't call. */
    std::list<Paint> paints;
};

} // namespace VexaPlayWindow
