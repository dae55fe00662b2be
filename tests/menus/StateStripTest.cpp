/*
 * Checks three kinds of overlay on a video pane: the strip of state icons, the tip for a message
 * and the alarm badge. The strip tests call ShowState, HideState and the setters on one strip,
 * then read back its label names, its geometry and the number of size signals. The tip and badge
 * tests build their own widgets and compare text, tool tip, geometry or grabbed images.
 */
#include "playwindow/ui/LiveView/StateStrip/AlarmStateLabels.h"
#include "playwindow/ui/LiveView/StateStrip/LiveViewEventTip.h"
#include "playwindow/ui/LiveView/StateStrip/StreamPlayStateBar.h"

#include <QSignalSpy>
#include <gtest/gtest.h>

namespace
{

struct StateStrip : testing::Test
{
    StateStrip()
    {
        pane.resize(400, 300);
        // Without a visible pane isVisible() would be false for the strip and its labels, whatever
        // the strip decides.
        pane.show();
    }

    QStringList shown() const
    {
        QStringList names;
        // Cuts the first six characters off the object name: m_pLabPlaybackSpeed becomes
        // PlaybackSpeed.
        for (const QLabel* label : strip.findChildren<QLabel*>())
            if (label->isVisible()) names << label->objectName().mid(6);
        return names;
    }

    // Declared first and so destroyed last; otherwise the pane would delete the strip, a member,
    // as its child.
    QWidget pane;
    CStreamPlayStateBar strip{1, &pane};
    QSignalSpy changed{&strip, &CStreamPlayStateBar::signalSizeChange};
};

} // namespace

TEST_F(StateStrip, ShowsWhatRunsInTheTopRightCorner)
{
    EXPECT_FALSE(strip.isVisible());
    strip.ShowState(CStreamPlayStateBar::ScheduleRecord);
    strip.ShowState(CStreamPlayStateBar::Sound);
    EXPECT_EQ(shown(), (QStringList{"RecordState", "VoiceState"}));
    // Two icons of 24 pixels, one pixel from the top and right edges: x is 351.
    EXPECT_EQ(strip.geometry(), QRect(400 - 1 - 48, 1, 48, 24));

    strip.SetRightOffset(20);
    EXPECT_EQ(strip.x(), 400 - 20 - 1 - 48);
    // A negative offset counts as 0.
    strip.SetRightOffset(-5);
    EXPECT_EQ(strip.x(), 400 - 1 - 48);

    strip.HideState(CStreamPlayStateBar::Sound);
    EXPECT_TRUE(strip.isVisible());
    strip.HideState(CStreamPlayStateBar::ScheduleRecord);
    EXPECT_FALSE(strip.isVisible());
    // Two shows and two hides; the offsets add no signal.
    EXPECT_EQ(changed.size(), 4);
}

TEST_F(StateStrip, AKindWithoutIconOnlyRefreshes)
{
    strip.ShowState(5);
    EXPECT_TRUE(strip.isVisible());
    EXPECT_TRUE(strip.IsAllHidden());
    EXPECT_EQ(changed.size(), 1);
}

TEST_F(StateStrip, ADisabledStripStaysAwayUntilItIsEnabled)
{
    strip.SetStateBarEnabled(false);
    strip.ShowState(CStreamPlayStateBar::Sound);
    EXPECT_FALSE(strip.isVisible());
    EXPECT_EQ(strip.width(), 0);
    EXPECT_EQ(changed.size(), 0);
    strip.SetStateBarEnabled(true);
    strip.ShowState(CStreamPlayStateBar::Sound);
    EXPECT_EQ(strip.width(), 24);
}

TEST_F(StateStrip, SpeedBelongsToPlayback)
{
    strip.SetPlaybackSpeed(0);
    EXPECT_TRUE(strip.IsAllHidden());

    strip.ShowState(CStreamPlayStateBar::Playback);
    const auto* speed = strip.findChild<QLabel*>("m_pLabPlaybackSpeed");
    // The step is a power of two: 4 gives 16x and -2 gives 1/4x.
    for (const auto& [step, text] : {std::pair(0, "1x"), {1, "2x"}, {4, "16x"}, {-2, "1/4x"}}) {
        strip.SetPlaybackSpeed(step);
        EXPECT_EQ(speed->text(), text);
        EXPECT_TRUE(speed->isVisible());
    }
    strip.SetPlaybackSpeed(5);
    EXPECT_FALSE(speed->isVisible());
    strip.SetPlaybackSpeed(1);
    strip.HideState(CStreamPlayStateBar::Playback);
    EXPECT_FALSE(strip.isVisible());
}

TEST(EventTip, ShortensALongMessageAndKeepsItAtHand)
{
    QWidget pane;
    pane.resize(300, 200);
    CLiveViewEventTip tip(&pane);
    const auto* text = tip.findChild<QLabel*>("m_pLabel_Info");

    const QString message = QString("The device refused the connection. ").repeated(5);
    tip.SetTip(message);
    // isHidden() tells the tip's own state; isVisible() would be false here anyway, since the pane
    // is not shown.
    EXPECT_TRUE(tip.isHidden()) << "the pane decides when it shows";
    EXPECT_TRUE(text->text().endsWith(QChar(0x2026)));
    EXPECT_EQ(text->toolTip(), message);

    pane.resize(4000, 200);
    tip.UpdateTip();
    EXPECT_EQ(text->text(), message);
    EXPECT_EQ(tip.geometry(), QRect(1, 1, 3998, 198));

    pane.resize(160, 90);
    tip.UpdateTip();
    // grab() settles the pending layout, so the geometry read next is current.
    tip.grab();
    EXPECT_TRUE(tip.rect().contains(text->geometry())) << "a small pane says it, too";
    EXPECT_GE(text->height(), text->sizeHint().height());

    tip.SetTip({});
    EXPECT_EQ(text->text() + text->toolTip() + tip.GetTip(), QString());
}

TEST(AlarmBadge, LiesOnTheVideo)
{
    QWidget pane;
    EXPECT_FALSE(CStreamAlarmStateBar(&pane).isWindow());
    EXPECT_FALSE(CStreamDeviceChannelRecordStateBar(&pane).isWindow());
}

TEST(AlarmBadge, PictureFollowsTheKindOfAlarm)
{
    CStreamAlarmStateBar badge(nullptr);
    // Both setters run before the grab, so images of different codes are made with the same text
    // and size.
    const auto picture = [&](int code) {
        badge.SetAlarmState(code, true, "Alarm");
        badge.SetLabelSize(24, false);
        return badge.grab().toImage();
    };
    const QImage target = picture(100501), perimeter = picture(209500), motion = picture(3),
                 other = picture(300000);
    EXPECT_EQ(perimeter, picture(1103));
    EXPECT_EQ(other, picture(4));
    for (const QImage& one : {perimeter, motion, other}) EXPECT_NE(target, one);
    EXPECT_NE(motion, other);

    badge.SetLabelSize(24, true);
    EXPECT_GT(badge.width(), 24 + 15);
    badge.show();
    badge.SetAlarmState(3, false, {});
    // Grabbing a badge that was switched off must not bring it back.
    badge.grab();
    EXPECT_TRUE(badge.isHidden());
}
