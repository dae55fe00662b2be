#include "Waiting.h"
#include "host/app/SinglePane.h"
#include "host/world/World.h"

#include <QLabel>
#include <QTest>
#include <QTreeWidget>

#include <gtest/gtest.h>

TEST(SinglePane, TellsHowToGetACameraAndLetsTheUserTypeItsKeyAtOnce)
{
    // Otherwise it begins with the first camera that can be shown.
    for (const auto& camera : world::World::instance().cameras())
        camera->change([](world::CameraSettings& settings) { settings.online = false; });
    SinglePane window;
    window.show();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&window));
    const auto* const hint = window.findChild<QLabel*>("emptyHint");
    ASSERT_TRUE(hint);
    EXPECT_TRUE(hint->isVisible());
    EXPECT_FALSE(hint->text().isEmpty());

    const auto encrypted = world::World::instance().camera("cam-303");
    encrypted->change([](world::CameraSettings& settings) { settings.online = true; });
    auto& cameras = *window.findChild<QTreeWidget*>();
    cameras.setFocus();
    const QString name = QString::fromStdString(encrypted->GetElementName());
    cameras.setCurrentItem(cameras.findItems(name, Qt::MatchRecursive).front());
    EXPECT_TRUE(waitFor([&] { return window.focusWidget()->objectName() == "m_pLineEditStreamKey"; }));
}
