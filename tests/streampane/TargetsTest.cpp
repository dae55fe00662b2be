/*
 * Paints made-up targets into a picture in memory and reads single pixels back, to check where the
 * target labels stand, how their first row depends on the picture's height and which colour they
 * have. One helper builds a target, a second draws a list of them, and a third turns one column of
 * the picture into the rows where a colour starts or stops.
 */
#include "playwindow/ui/Overlay/TargetOverlayPainter.h"

#include <Sorvik/IntelInfo.h>

#include <QPainter>
#include <gtest/gtest.h>

#include <cstring>

namespace
{

constexpr QRgb own = qRgb(1, 2, 3);

Sorvik::TargetInfo target(float x, const char* text, std::uint32_t type = 20)
{
    // x is the middle of the target: 0.5 gives a box from 0.45 to 0.55. Its vertical middle is
    // 0.85, which is row 612 of a picture 720 high.
    Sorvik::TargetInfo made{.left = x - 0.05f, .top = 0.8f, .width = 0.1f, .height = 0.1f, .type = type};
    std::tie(made.red, made.green, made.blue) = std::tuple(1, 2, 3);
    made.textLength = std::uint8_t(std::strlen(text));
    std::memcpy(made.text, text, std::min(sizeof made.text, std::strlen(text)));
    return made;
}

QImage paint(const std::vector<Sorvik::TargetInfo>& targets, const QSize& size)
{
    QImage picture(size, QImage::Format_RGB32);
    picture.fill(Qt::gray);
    CTargetOverlayPainter labels;
    labels.SetWindowSize(size);
    QPainter painter(&picture);
    const Sorvik::FrameInfo frame{size.width(), size.height()};
    const Sorvik::IntelInfo info{std::uint32_t(targets.size()), targets.data()};
    labels.Draw(painter, &frame, &info);
    // A missing frame and missing info must each be put up with.
    labels.Draw(painter, nullptr, &info);
    labels.Draw(painter, &frame, nullptr);
    return picture;
}

/** Where labels begin and end in a column of the picture. */
std::vector<int> edges(const QImage& picture, int x, QRgb colour = own)
{
    std::vector<int> found;
    // Each row is compared with the one above, so a label adds two entries: its first row and the
    // first row below it. A label that began in row 0 would lack its first entry.
    for (int y = 1; y < picture.height(); ++y)
        if ((picture.pixel(x, y) == colour) != (picture.pixel(x, y - 1) == colour)) found.push_back(y);
    return found;
}

} // namespace

TEST(TargetLabels, StandInRowsThatCoverNoOther)
{
    // Blanks show the labels' colour alone. The column lies right of the leaders.
    const QImage picture =
        paint({target(0.5f, "    "), target(0.5f, "    "), target(0.2f, "    ")}, {1000, 720});
    const auto middle = edges(picture, 510), left = edges(picture, 210);
    ASSERT_EQ(middle.size(), 4u);
    EXPECT_EQ(middle[0], 25);
    EXPECT_EQ(middle[2], 64);
    ASSERT_EQ(left.size(), 2u);
    EXPECT_EQ(left[0], 32) << "a label that meets no other takes the first row";
    EXPECT_EQ(picture.pixel(500, 612), own) << "the pin in the target's middle";
}

TEST(TargetLabels, GrowWithThePicture)
{
    struct Case
    {
        int height;
        int step;
    };
    // The heights stand on both sides of each limit. From 2159 to 2160 the step falls from 48 back
    // to 24.
    for (const auto& [height, step] :
         {Case{500, 24}, {501, 32}, {1080, 32}, {1081, 48}, {2159, 48}, {2160, 24}}) {
        const QImage picture = paint({target(0.8f, " "), target(0.2f, "    ")}, {800, height});
        EXPECT_EQ(edges(picture, 165).front(), step) << height;
    }
}

TEST(TargetLabels, HaveTheColourOfTheirTypeAndReadNoMoreThanTheirText)
{
    const QRgb brown = qRgb(139, 87, 42);
    EXPECT_FALSE(edges(paint({target(0.5f, "  ", 0)}, {800, 600}), 405, brown).empty());
    auto broken = target(0.1f, "                      ");
    // The length now claims more than the blanks that were copied in, and the picture must still
    // equal that of the honest target.
    broken.textLength = 255;
    const auto whole = target(0.1f, "                      ");
    EXPECT_EQ(paint({broken}, {800, 600}), paint({whole}, {800, 600}));
}
