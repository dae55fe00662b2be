#include "Waiting.h"
#include "host/app/SinglePane.h"
#include "host/world/World.h"

#include <QLabel>
#include <QLineEdit>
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
    const auto typesKey = [&] { return window.focusWidget()->objectName() == "m_pLineEditStreamKey"; };
    EXPECT_TRUE(waitFor(typesKey));

    // The key was asked for between the two presses of a double click.
    const QPoint place = cameras.visualItemRect(cameras.currentItem()).center();
    QTest::mouseClick(cameras.viewport(), Qt::LeftButton, {}, place);
    EXPECT_TRUE(typesKey());
    cameras.setFocus();
    QTest::mouseDClick(cameras.viewport(), Qt::LeftButton, {}, place);
    ASSERT_TRUE(typesKey());

    auto& key = static_cast<QLineEdit&>(*window.focusWidget());
    QTest::keyClicks(&key, "Wrong4Key\r");
    EXPECT_TRUE(waitFor([&] { return key.selectedText() == "Wrong4Key"; }));
}
