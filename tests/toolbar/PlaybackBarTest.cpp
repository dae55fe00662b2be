#include "playbackcontrol/PlaybackFixture.h"
#include "playwindow/ui/LiveView/ToolBar/StreamPlayStateBarSupportTimeSlider.h"
#include "playwindow/ui/LiveView/ToolBar/StreamPlayToolBar.h"
#include "playwindow/ui/Playback/InstantPlaybackDisplayWnd.h"

#include <VexaGUIToolkit/MultiTimeSlider.h>

#include <QToolButton>

/** The bar under a playback that really runs. */
class PlaybackBar : public Playback
{
protected:
    PlaybackBar()
    {
        QList<Entry> all;
        for (int type = Entry::BackPlay; type <= Entry::SwitchToLiveView; ++type) all << Entry(type);
        menu.CreateMenu(all);
        pane.resize(640, 360);
        shown.resize(pane.size());
        bar.raise();
        bar.SetPlayback(shown.GetController());
        bar.SetToolBarType(PaneToolBar::Playback);
        bar.setGeometry(0, 360 - bar.GetToolBarHeight(), 640, bar.GetToolBarHeight());
        pane.show();
    }
    QToolButton* button(Entry entry) const
    {
        for (auto* button : bar.findChildren<QToolButton*>())
            if (button->isVisible() && button->toolTip() == menu.GetAction(entry)->text()) return button;
        return nullptr;
    }

    QWidget pane;
    Menu menu{&pane};
    VexaPlayWindow::CInstantPlaybackDisplayWnd shown{&menu, &pane};
    CLiveViewMenuMgr liveView{&pane};
    VexaPlayWindow::CStreamPlayStateBarSupportTimeSlider bar{liveView, &pane};
};

TEST_F(PlaybackBar, DrivesThePlaybackAndGoesWhereTheUserClicks)
{
    Controller& player = *shown.GetController();
    auto* const slider = bar.findChild<VexaGUIToolkit::CMultiTimeSlider*>();
    ASSERT_TRUE(shown.StartPlaybackByTime(camera().get(), past, past + hour, past + 100));
    ASSERT_TRUE(wait([&] { return player.GetOSDTime() > 0 && button(Entry::Pause); }));
    EXPECT_EQ(button(Entry::Play), nullptr);
    ASSERT_TRUE(wait([&] { return qAbs(slider->TimeAt(320) - (past + 100)) < 5; }));
    if (qEnvironmentVariableIsSet("PANEL_SHOTS"))
        pane.grab().save(qEnvironmentVariable("PANEL_SHOTS") + "/instant-640.png");

    const std::int64_t wanted = slider->TimeAt(500);
    QTest::mouseClick(slider, Qt::LeftButton, {}, {500, 10});
    EXPECT_TRUE(wait([&] { return qAbs(player.GetOSDTime() - wanted) < 5; }));

    QTest::mouseClick(button(Entry::Pause), Qt::LeftButton);
    EXPECT_TRUE(player.IsPause());
    ASSERT_TRUE(wait([&] { return button(Entry::Play); }));
    QTest::mouseClick(button(Entry::Play), Qt::LeftButton);
    EXPECT_FALSE(player.IsPause());
}
