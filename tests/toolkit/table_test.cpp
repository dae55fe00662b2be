/*
 * Shows a real table with a single cell, plays mouse clicks, a tooltip event and edits on it, and
 * checks the emitted signals, the model and pictures grabbed from the viewport. The fixture fills
 * the cell and shows the table, so that the cell has a place to click on. A test then adds the
 * delegate and the roles it needs and works out where to click from visualRect() and PixmapRect().
 * The signals come synchronously with the events, so their results are compared without waiting.
 */
#include "Waiting.h"

#include <VexaGUIToolkit/ComboBox.h>
#include <VexaGUIToolkit/TableView.h>
#include <VexaGUIToolkit/Theme.h>

#include <QApplication>
#include <QHelpEvent>
#include <QStandardItemModel>
#include <QTest>
#include <QToolTip>

#include <gtest/gtest.h>

#include <cmath>

using namespace VexaGUIToolkit;

namespace
{

class Table : public testing::Test
{
protected:
    Table()
    {
        model.setItem(0, 0, new QStandardItem("North gate"));
        table.setModel(&model);
        table.resize(300, 100);
        table.show();
    }
    QModelIndex cell() const { return model.index(0, 0); }

    // Declared before the table and therefore destroyed after it, so the table has its model for
    // as long as it lives.
    QStandardItemModel model;
    CTableView table;
};

// Relative luminance as WCAG defines it: the parts of the colour, from 0 to 1, are made linear and
// then weighted. The weights add up to 1, so black gives 0 and white gives 1.
double luminance(const QColor& colour)
{
    const auto linear = [](double part) {
        return part <= 0.03928 ? part / 12.92 : std::pow((part + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * linear(colour.redF()) + 0.7152 * linear(colour.greenF()) +
           0.0722 * linear(colour.blueF());
}

TEST_F(Table, TellsWhichPixmapWasClicked)
{
    table.setItemDelegate(new CRightToLeftPixmapDelegate(&table));
    for (CItemDataRole role : {RightPixmapRole, LeftPixmapRole}) model.setData(cell(), QPixmap(24, 24), role);
    // The role is there but its pixmap is null, so a click at its place has to count as one on the
    // text. That is why DisplayTextRole is expected in the middle of the list below.
    model.setData(cell(), QPixmap(), AreaRightPixmapRole);
    QList<int> parts;
    QObject::connect(&table, &CTableView::SignalClicked, &table,
                     [&](const QModelIndex&, CItemDataRole part) { parts << part; });
    const QRect rect = table.visualRect(cell());
    for (CItemDataRole role : {RightPixmapRole, AreaRightPixmapRole, LeftPixmapRole})
        QTest::mouseClick(table.viewport(), Qt::LeftButton, {},
                          CRightToLeftPixmapDelegate::PixmapRect(cell(), rect, role).center());
    EXPECT_EQ(parts, (QList<int>{RightPixmapRole, DisplayTextRole, LeftPixmapRole}));
}

TEST_F(Table, ThePixmapOfALeftAlignedCellIsDrawnAndClickedAtTheLeft)
{
    table.setItemDelegate(new CRightToLeftPixmapDelegate(&table));
    QPixmap red(24, 24);
    red.fill(Qt::red);
    // Without a text, no letters can cover the pixel that is read at the end.
    model.item(0)->setText({});
    model.item(0)->setTextAlignment(Qt::AlignLeft);
    model.setData(cell(), red, RightPixmapRole);
    const QRect rect = table.visualRect(cell());
    // A point 16 pixels from the edge hits a pixmap 24 wide as long as that begins no more than 16
    // pixels from the edge.
    const QPoint atLeft(rect.left() + 16, rect.center().y()), atRight(rect.right() - 16, rect.center().y());
    QList<int> parts;
    QObject::connect(&table, &CTableView::SignalClicked, &table,
                     [&](const QModelIndex&, CItemDataRole part) { parts << part; });
    for (const QPoint& place : {atLeft, atRight})
        QTest::mouseClick(table.viewport(), Qt::LeftButton, {}, place);
    EXPECT_EQ(parts, (QList<int>{RightPixmapRole, DisplayTextRole}));
    EXPECT_EQ(table.viewport()->grab().toImage().pixelColor(atLeft), QColor(Qt::red));
}

TEST_F(Table, WhatHoldsNothingCanBeReadInTheChosenRow)
{
    ApplyTheme(*qApp);
    table.setItemDelegate(new CRightToLeftPixmapDelegate(&table));
    model.setData(cell(), ThemeColor("disabled"), Qt::ForegroundRole);
    table.setCurrentIndex(cell());
    const QImage row = table.viewport()->grab(table.visualRect(cell())).toImage();
    // The letters are lighter than the row, and their smoothed edges lie between both colours. The
    // brightest pixel is therefore the nearest to the true colour of the text.
    double brightest = 0;
    for (int y = 0; y < row.height(); ++y)
        for (int x = 0; x < row.width(); ++x)
            brightest = std::max(brightest, luminance(row.pixelColor(x, y)));
    // The contrast ratio of WCAG, which asks for at least 4.5 for text of normal size. If the
    // background had a luminance of 0.05, the text would need 4.5 * 0.10 - 0.05 = 0.40.
    EXPECT_GE((brightest + 0.05) / (luminance(ThemeColor("accentSoft")) + 0.05), 4.5);

    // The cell is still the chosen one here. Two colours have to give two pictures, or the
    // delegate would be replacing more than the disabled colour.
    const auto look = [&](const QColor& colour) {
        model.setData(cell(), colour, Qt::ForegroundRole);
        return table.viewport()->grab().toImage();
    };
    EXPECT_NE(look(ThemeColor("danger")), look(ThemeColor("text"))) << "other colours stay";
}

TEST_F(Table, SaysWhatItLacksOrThatASearchFoundNothing)
{
    const auto picture = [&] { return table.viewport()->grab().toImage(); };
    model.removeRows(0, 1);
    const QImage blank = picture();
    table.SetEmptyText("No tags yet");
    const QImage lacking = picture();
    EXPECT_NE(lacking, blank);
    // Removing the row has left the column, so section 0 can still hold the search words. The text
    // for an empty table stays set, so a changed picture can only come from the words.
    model.setHeaderData(0, Qt::Horizontal, QStringList{"crash"}, SearchWordsRole);
    EXPECT_NE(picture(), lacking);
}

TEST_F(Table, ADoubleClickOpensALongChoiceOfTwelveRows)
{
    ApplyTheme(*qApp);
    QStringList speeds;
    for (int speed = 1; speed <= 160; ++speed) speeds << QString::number(speed);
    model.setData(cell(), speeds, EditorOptionsRole);
    table.setItemDelegate(new CTableDelegate(&table));
    table.setEditTriggers(QAbstractItemView::DoubleClicked);
    const QPoint place = table.visualRect(cell()).center();
    QTest::mouseClick(table.viewport(), Qt::LeftButton, {}, place);
    // Without its release, which comes when the list is open.
    QTest::mousePress(table.viewport(), Qt::LeftButton, {}, place);
    // The event is handled before sendEvent() returns, so the editor can be looked for right after
    // it.
    QMouseEvent second(QEvent::MouseButtonDblClick, place, Qt::LeftButton, Qt::LeftButton, {});
    QCoreApplication::sendEvent(table.viewport(), &second);
    auto* choice = table.findChild<CComboBox*>();
    ASSERT_TRUE(choice);
    const QAbstractItemView& list = *choice->view();
    ASSERT_TRUE(waitFor([&] { return list.isVisible(); }));
    // The release that belongs to the double click, at a place outside the list. It must not be
    // taken for a click beside the list, which would close it.
    QTest::mouseRelease(list.window(), Qt::LeftButton, {}, QPoint(-5, -5));
    EXPECT_TRUE(list.isVisible());
    // Whole rows only, since the division drops the rest: with rows 20 high, a viewport of 240 to
    // 259 pixels gives 12.
    EXPECT_EQ(list.viewport()->height() / list.sizeHintForRow(0), 12);
}

TEST_F(Table, APixmapInADisabledTableLooksAndStaysUnusable)
{
    table.setItemDelegate(new CRightToLeftPixmapDelegate(&table));
    QPixmap red(24, 24);
    red.fill(Qt::red);
    model.setData(cell(), red, RightPixmapRole);
    model.setData(cell(), "Clear", RightPixmapTextRole);
    const QPoint place =
        CRightToLeftPixmapDelegate::PixmapRect(cell(), table.visualRect(cell()), RightPixmapRole).center();
    // Disabled comes first, while no tip has been shown yet. The other way round, the tip "Clear"
    // could still be standing when the empty one is expected.
    for (const bool enabled : {false, true}) {
        table.setEnabled(enabled);
        const QColor shown = table.viewport()->grab().toImage().pixelColor(place);
        EXPECT_EQ(shown == QColor(Qt::red), enabled);
        QHelpEvent help(QEvent::ToolTip, place, table.viewport()->mapToGlobal(place));
        QApplication::sendEvent(table.viewport(), &help);
        EXPECT_EQ(QToolTip::text().toStdString(), enabled ? "Clear" : "");
    }
}

/** What stands in the cell isn't lost when it is none of the options, and a choice brings all its values along. */
TEST_F(Table, ACellIsEditedByAChoiceThatKeepsWhatItHeld)
{
    const int numberRole = 368;
    const auto option = [&](const QString& text, int number) {
        return CMultiPairData{{Qt::DisplayRole, text}, {numberRole, number}};
    };
    // Neither option has the number 33, so the cell holds something that can't be chosen from the
    // list.
    model.setData(cell(), 33, numberRole);
    const QList<CMultiPairData> options{option("Gate", 1), option("Quay", 2)};
    model.setData(cell(), QVariant::fromValue(options), EditorOptionsRole);
    table.setItemDelegate(new CTableDelegate(&table));
    QList<QString> finished;
    QObject::connect(&table, &CTableView::SignalEditingFinished, &table,
                     [&](const QModelIndex& index) { finished << index.data().toString(); });

    table.edit(cell());
    auto* choice = table.findChild<CComboBox*>();
    ASSERT_TRUE(choice);
    EXPECT_EQ(choice->currentText(), "North gate");
    QTest::keyClick(choice, Qt::Key_Escape);
    EXPECT_EQ(cell().data(numberRole), 33);
    // The view gets rid of a closed editor with deleteLater(). Unless that is carried out here,
    // findChild() could return the old combo box below.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);

    table.edit(cell());
    choice = table.findChild<CComboBox*>();
    ASSERT_TRUE(choice);
    // "Quay" is the second option but has index 2, because what the cell held takes a place of its
    // own before the options.
    choice->setCurrentIndex(2);
    // Qt emits activated() when a user chooses, not when code sets the index, so the test has to
    // emit it.
    emit choice->activated(2);
    EXPECT_EQ(cell().data(), "Quay");
    EXPECT_EQ(cell().data(numberRole), 2);
    // The signal is expected after Escape too, with the text unchanged. A receiver can't conclude
    // from it that something new was chosen.
    EXPECT_EQ(finished, (QList<QString>{"North gate", "Quay"}));
}

} // namespace
