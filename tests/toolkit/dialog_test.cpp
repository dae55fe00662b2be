/*
 * Drags a window by its title with mouse events made by hand, and checks that it follows the mouse
 * until the button is released.
 */
#include <VexaGUIToolkit/Dialog.h>

#include <QCoreApplication>
#include <QMouseEvent>

#include <gtest/gtest.h>

TEST(FancyTitle, TakesItsWindowAlongUntilItIsLetGo)
{
    QWidget window;
    window.setGeometry(100, 100, 300, 200);
    VexaGUIToolkit::CFancyTitle title(&window);
    title.setMouseTracking(true); // otherwise, Qt would keep the last move back
    window.show();
    const auto send = [&](QEvent::Type type, const QPoint& mouse, Qt::MouseButtons held) {
        // The title moves with its window, so the local point is worked out anew for each event.
        QMouseEvent event(type, title.mapFromGlobal(mouse), mouse, Qt::LeftButton, held, {});
        QCoreApplication::sendEvent(&title, &event);
    };
    // The press is 20 right of and 10 below the window's corner; a mouse at (700, 150) thus puts
    // the corner at (680, 140).
    send(QEvent::MouseButtonPress, {120, 110}, Qt::LeftButton);
    // Its middle leaves the screen.
    for (const QPoint& mouse : {QPoint(700, 150), QPoint(320, 160)}) {
        send(QEvent::MouseMove, mouse, Qt::LeftButton);
        EXPECT_EQ(window.geometry(), QRect(mouse - QPoint(20, 10), QSize(300, 200)));
    }
    send(QEvent::MouseButtonRelease, {320, 160}, Qt::NoButton);
    send(QEvent::MouseMove, {500, 300}, Qt::NoButton);
    EXPECT_EQ(window.geometry().topLeft(), QPoint(300, 150));
}
