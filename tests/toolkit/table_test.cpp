#include <VexaGUIToolkit/ComboBox.h>
#include <VexaGUIToolkit/TableView.h>

#include <QStandardItemModel>
#include <QTest>

#include <gtest/gtest.h>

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

    QStandardItemModel model;
    CTableView table;
};

TEST_F(Table, TellsWhichPixmapWasClicked)
{
    table.setItemDelegate(new CRightToLeftPixmapDelegate(&table));
    for (CItemDataRole role : {RightPixmapRole, LeftPixmapRole}) model.setData(cell(), QPixmap(24, 24), role);
    model.setData(cell(), QPixmap(), AreaRightPixmapRole);
    QList<int> parts;
    QObject::connect(&table, &CTableView::SignalClicked, &table,
                     [&](const QModelIndex&, CItemDataRole part) { parts << part; });
    const QRect rect = table.visualRect(cell());
    for (CItemDataRole role : {RightPixmapRole, AreaRightPixmapRole, LeftPixmapRole})
        QTest::mouseClick(table.viewport(), Qt::LeftButton, {},
                          CRightToLeftPixmapDelegate::PixmapRect(rect, role).center());
    EXPECT_EQ(parts, (QList<int>{RightPixmapRole, DisplayTextRole, LeftPixmapRole}));
}

/** What stands in the cell isn't lost when it is none of the options, and a choice brings all its values along. */
TEST_F(Table, ACellIsEditedByAChoiceThatKeepsWhatItHeld)
{
    const int numberRole = 368;
    const auto option = [&](const QString& text, int number) {
        return CMultiPairData{{Qt::DisplayRole, text}, {numberRole, number}};
    };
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
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);

    table.edit(cell());
    choice = table.findChild<CComboBox*>();
    ASSERT_TRUE(choice);
    choice->setCurrentIndex(2);
    emit choice->activated(2);
    EXPECT_EQ(cell().data(), "Quay");
    EXPECT_EQ(cell().data(numberRole), 2);
    EXPECT_EQ(finished, (QList<QString>{"North gate", "Quay"}));
}

} // namespace
