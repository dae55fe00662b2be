#pragma once

#include <QTest>

/** Clicks on the place of a tool. The first one may put another tool there. */
inline void clickQuickly(const QWidget& tool, int clicks = 2)
{
    QWidget* const bar = tool.parentWidget();
    const QPoint place = tool.geometry().center();
    while (clicks-- > 0) {
        QTest::mouseClick(bar->childAt(place), Qt::LeftButton);
        QTest::lastMouseTimestamp -= QTest::mouseDoubleClickInterval;
    }
    QTest::lastMouseTimestamp += QTest::mouseDoubleClickInterval;
}
