/*
 * Sends synthetic mouse and key events to the form for a playback position and checks the time,
 * signal and date that result. The fixture opens the form as a popup at 12:34:56 and finds its
 * time editor and line edit inside it. Most events go to the window handle, so Qt itself picks the
 * widget that gets them, and a test must place focus or cursor before it types.
 */
#include "Waiting.h"
#include "playwindow/menus/PlaybackMenuWidgets.h"

#include <QCalendarWidget>
#include <QLineEdit>
#include <QPushButton>
#include <QSignalSpy>
#include <QTimeEdit>

#include <gtest/gtest.h>

namespace
{

class PrecisePosition : public testing::Test
{
protected:
    PrecisePosition()
    {
        form.popup({});
        clock.setTime({12, 34, 56});
    }

    /** Within the form, the first place at which a click puts the cursor behind so many characters. */
    QPoint behind(int characters)
    {
        // Steps right one pixel at a time at half height until the cursor would land behind enough
        // characters. With 12:34:56 in the field, 4 stops in the minutes, behind 12:3. A number
        // above the length of the text is never reached, and the loop would not end.
        QPoint place(0, digits.height() / 2);
        while (digits.cursorPositionAt(place) < characters) ++place.rx();
        return digits.mapTo(&form, place);
    }
    void drag(const QPoint& from, const QPoint& to)
    {
        QTest::mousePress(form.windowHandle(), Qt::LeftButton, {}, from);
        // A move is sent only for a real drag; without it the press and release stay a plain
        // click.
        if (from != to) QTest::mouseMove(form.windowHandle(), to);
        QTest::mouseRelease(form.windowHandle(), Qt::LeftButton, {}, to);
    }
    void type(const char* text)
    {
        for (const char key : std::string(text)) QTest::keyClick(form.windowHandle(), key);
    }

    VexaPlayWindow::CPrecisePositionMenuWidget form{nullptr};
    // Looked up inside form, so form has to stay declared before it, and digits behind both.
    QTimeEdit& clock = *form.findChild<QTimeEdit*>();
    QLineEdit& digits = *clock.findChild<QLineEdit*>();
};

TEST_F(PrecisePosition, TypedDigitsTakeThePlaceOfWhatWasClicked)
{
    const QPoint frame = clock.mapTo(&form, QPoint(1, clock.height() / 2));
    const QPoint beside = digits.mapTo(&form, digits.rect().center() + QPoint(digits.width() / 3, 0));
    const QPoint minutes = behind(4);
    const QPoint lastDigit = behind(8);
    const struct
    {
        const char* what;
        QPoint from, to;
        const char* typed;
        QTime meant;
    } cases[] = {
        {"behind the digits", beside, beside, "081530", {8, 15, 30}},
        {"the frame before them", frame, frame, "081530", {8, 15, 30}},
        {"all of them, marked", behind(1), lastDigit, "081530", {8, 15, 30}},
        {"the minutes", minutes, minutes, "15", {12, 15, 56}},
        {"the minutes, by a hand that slid", minutes, lastDigit, "15", {12, 15, 56}},
        {"the right half of the last digit", lastDigit, lastDigit, "30", {12, 34, 30}},
    };
    for (const auto& each : cases) {
        clock.setTime({12, 34, 56});
        drag(each.from, each.to);
        type(each.typed);
        EXPECT_EQ(clock.time(), each.meant) << each.what;
    }
}

TEST_F(PrecisePosition, EnterGoesThereOnceAndLeavesTheFormForAnotherTime)
{
    QSignalSpy wanted(&form, &VexaPlayWindow::CPrecisePositionMenuWidget::SignalDateChanged);
    clock.setFocus();
    clock.selectAll();
    // The second time is typed without selecting again, so Enter must leave the editor ready to be
    // overwritten.
    for (const auto& [key, typed] : {std::pair(Qt::Key_Return, "081530"), {Qt::Key_Enter, "091011"}}) {
        type(typed);
        QTest::keyClick(form.windowHandle(), key);
        ASSERT_TRUE(waitFor([&] { return !wanted.isEmpty(); }));
        EXPECT_EQ(wanted.takeFirst().first().toDateTime().time(), QTime::fromString(typed, "hhmmss"));
    }
    for (QWidget* part : std::initializer_list<QWidget*>{&clock, form.findChild<QPushButton*>(),
                                                         form.findChild<QCalendarWidget*>()->focusProxy()}) {
        part->setFocus();
        QTest::keyPress(form.windowHandle(), Qt::Key_Return);
        // The last argument marks an automatic repeat, as from a key held down; it must not add a
        // second signal.
        QKeyEvent held(QEvent::KeyPress, Qt::Key_Return, {}, {}, true);
        QCoreApplication::sendEvent(part, &held);
        QCoreApplication::processEvents();
        EXPECT_EQ(wanted.count(), 1) << part->metaObject()->className();
        wanted.clear();
    }
    EXPECT_TRUE(form.isVisible());
}

TEST_F(PrecisePosition, DigitsThatAreTypedOverTheCalendarLeaveItsDate)
{
    const QDate day(2024, 5, 17);
    form.SetDateTime({day, {12, 34, 56}});
    auto& calendar = *form.findChild<QCalendarWidget*>();
    calendar.setFocus();
    // QCalendarWidget by default takes typed digits as a date of its own.
    type("081530");
    QTest::keyClick(form.windowHandle(), Qt::Key_Return);
    EXPECT_EQ(calendar.selectedDate(), day);
}

} // namespace
