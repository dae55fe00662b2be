/*
 * Checks the short notes and the collected list of errors that the information manager shows: who
 * gets the focus, how repeats are handled, and how large the windows become. All tests work on the
 * same manager, so each one has to close its windows at the end. What is shown is read partly from
 * the manager and partly from the widgets themselves.
 */
#include "Waiting.h"

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Dialog.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QApplication>
#include <QDialog>
#include <QLabel>
#include <QLineEdit>
#include <QTest>
#include <QWindow>

#include <gtest/gtest.h>

namespace
{

Halvine::CInformationMgr& information()
{
    return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
}

class Information : public testing::Test
{
protected:
    // Windows left open would count in the next test, as the manager outlives the fixture.
    ~Information() override { information().CloseAll(); }
};

TEST_F(Information, NotesLeaveTheFocusWhereItIs)
{
    QLineEdit edit;
    edit.show();
    edit.activateWindow();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&edit));
    information().ShowInformationAtScreenRightBottom("Saved", &edit);
    // Gives the note time to take the focus, which might not happen at once.
    QTest::qWait(50);
    EXPECT_EQ(QApplication::activeWindow(), &edit);
    EXPECT_EQ(information().ShownNotes(), QStringList{"Saved"});
}

TEST_F(Information, ErrorsCollectInOneBoxWithoutRepeats)
{
    // Three messages, but the third equals the first, so two remain.
    for (const char* camera : {"Camera 1", "Camera 2", "Camera 1"})
        information().ShowLastErrorInfo("offline", camera, "Live view failed", nullptr);
    EXPECT_EQ(information().ShownErrors().size(), 2);
}

/** Without a window manager, only who asks for the keyboard gets it. */
TEST_F(Information, TheKeyboardGoesToADialogButNotToTheListOfErrors)
{
    if (qApp->platformName() != "xcb") GTEST_SKIP() << "runs as toolkit_x11";
    QWidget owner;
    owner.show();
    owner.activateWindow();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&owner));
    // Records every change of the focus, so that even a short visit to the list of errors is
    // noticed.
    QList<QWindow*> active;
    QObject::connect(qApp, &QGuiApplication::focusWindowChanged, &owner,
                     [&](QWindow* window) { active << window; });
    information().ShowLastErrorInfo("offline", "Camera 1", "Live view failed", &owner);
    const auto* const errors = owner.findChild<QDialog*>();
    // The list has to be on the screen before the dialog comes, or it would have had no chance to
    // take the keyboard.
    ASSERT_TRUE(QTest::qWaitForWindowExposed(errors->windowHandle()));
    VexaGUIToolkit::CBaseDialog dialog(&owner);
    dialog.show();
    // A window also calls itself active while its owner has the keyboard.
    EXPECT_TRUE(waitFor([&] { return qApp->focusWindow() == dialog.windowHandle(); }));
    EXPECT_FALSE(active.contains(errors->windowHandle()));
}

/** It lies over the user's cameras. */
TEST_F(Information, TheListOfErrorsIsAsHighAsItsTextAndGrowsUpwards)
{
    QWidget owner;
    owner.setGeometry(50, 50, 700, 600);
    QRect place;
    const auto grow = [&](const QString& camera) {
        information().ShowLastErrorInfo("offline", camera, "Live view failed", &owner);
        // exchange stores the new place and returns the old one. On the first call that is a null
        // rectangle with height 0, so grow() returns the full height; later it returns only the
        // increase. The lower edge must stay where it was.
        const QRect before = std::exchange(place, owner.findChild<QDialog*>()->geometry());
        EXPECT_TRUE(before.isNull() || before.bottom() == place.bottom());
        return place.height() - before.height();
    };
    EXPECT_LT(grow("Camera 1"), 120);
    EXPECT_GT(grow("Camera 2"), 0);
    // Brings the list to eight cameras, each with an entry of its own.
    for (int camera = 3; camera < 9; ++camera) grow(QString("Camera %1").arg(camera));
    EXPECT_EQ(grow("Camera 9"), 0) << "from here on, it scrolls";
}

TEST_F(Information, AFloodOfNotesStaysShort)
{
    // Forty notes come in, and the repeated one alternates with new ones, so it never directly
    // follows itself. At most four may stay, with the newest last.
    for (int i = 0; i < 20; ++i) {
        information().ShowInformationAtScreenRightBottom("Disk full", nullptr);
        information().ShowInformationAtScreenRightBottom(QString::number(i), nullptr);
    }
    EXPECT_LE(information().ShownNotes().size(), 4);
    EXPECT_EQ(information().ShownNotes().last(), "19");
}

TEST_F(Information, ANoteShowsALongPathWhole)
{
    information().ShowInformationAtScreenRightBottom(
        "Not opened: "
        "/pictures/North_Bridge_2026-12-25/North_Bridge_Violation_Wrong_way_20261225005011_612.jpg",
        nullptr);
    const auto windows = QApplication::topLevelWidgets();
    const auto note = std::find_if(windows.begin(), windows.end(),
                                   [](const QWidget* window) { return window->objectName() == "note"; });
    ASSERT_NE(note, windows.end());
    // The last label in a note holds its text; the first holds the picture.
    const QLabel& text = *(*note)->findChildren<QLabel*>().last();
    // The path has no spaces to break at. The label must be high enough for the wrapped text at
    // its width, and wide enough for the longest piece that can't be broken.
    EXPECT_GE(text.height(), text.heightForWidth(text.width()));
    EXPECT_GE(text.width(), text.minimumSizeHint().width());
}

TEST_F(Information, AFailureDoesNotLookLikeASuccess)
{
    const auto shownPicture = [] {
        // A closed note may still be among the top-level widgets, so only a visible one counts.
        for (const QWidget* window : QApplication::topLevelWidgets())
            if (window->objectName() == "note" && window->isVisible())
                return window->findChildren<QLabel*>().first()->pixmap(Qt::ReturnByValue).toImage();
        return QImage();
    };
    information().ShowInformationAtScreenRightBottom("Saved", nullptr);
    const QImage success = shownPicture();
    // Without this, the picture of the first note could be found again.
    information().CloseAll();
    information().ShowFailureAtScreenRightBottom("Not saved", nullptr);
    EXPECT_NE(shownPicture(), success);
    // The same failure again must not add a second note.
    information().ShowFailureAtScreenRightBottom("Not saved", nullptr);
    EXPECT_EQ(information().ShownNotes().size(), 1);
}

TEST_F(Information, ANoteCanBeAnEventAsWell)
{
    // Other tests may have left events in the shared manager, so only the increase is checked.
    const std::size_t before = information().Events().size();
    information().ShowInfoAtRightBottomANDAddEvent("Camera 1 is back", nullptr);
    ASSERT_EQ(information().Events().size(), before + 1);
    EXPECT_EQ(information().Events().back().text, "Camera 1 is back");
}

} // namespace
