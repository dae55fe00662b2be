#include "host/lib/Salvik/VoiceInput.h"
#include "pane/PaneTest.h"
#include "playwindow/controller/CameraVoiceTalk/CameraVoiceTalkController.h"

namespace
{

using Type = CLiveViewMenuMgr::LiveViewActionType;

struct Silence : Salvik::VoiceInput
{
};

TEST_F(PaneTest, ATalkFromTheMenuShowsInThePaneAndEndsWithTheLiveView)
{
    Salvik::setVoiceInputs([](auto&&...) { return std::make_unique<Silence>(); });
    delete pane;
    pane = new CStreamPlayWindowWithTask({Type::TwoWayAudio, Type::IpVoiceTalk}, {}, &cameras, nullptr,
                                         &window, true, 1, false);
    pane->resize(640, 380);
    pane->show();
    ASSERT_TRUE(play("cam-201"));
    auto* camera = pane->GetPreviewCamera();
    auto& talks = *CCameraVoiceTalkController::Instance();
    QAction* entry = pane->GetMenu()->GetAction(Type::TwoWayAudio);
    ASSERT_TRUE(waitFor([&] { return entry->isEnabled(); }));
    const QString start = entry->text();
    entry->trigger();
    EXPECT_TRUE(waitFor([&] { return entry->text() != start; }));
    EXPECT_TRUE(talks.IsTalkingWith(camera, true));

    pane->StopLiveView();
    EXPECT_TRUE(waitFor([&] { return !talks.IsTalkingWith(camera, true); }));
    EXPECT_EQ(entry->text(), start);
    Salvik::setVoiceInputs(nullptr);
}

} // namespace
