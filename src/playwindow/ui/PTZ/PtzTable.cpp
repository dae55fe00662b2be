/*
 * Turns the rows that a table model describes through rowAt into what the view asks for cell by
 * cell: colour, number, name, and pictures with their tips for up to three buttons. The table sets
 * the view up for such a model, with fixed columns for number and buttons and a name column that
 * stretches.
 */
#include "PtzTable.h"

#include <VexaGUIToolkit/ColorManager.h>
#include <VexaGUIToolkit/ToolTip.h>

#include <QHeaderView>
#include <QIcon>
#include <QPixmapCache>

using namespace VexaGUIToolkit;

namespace
{

QPixmap pictureOf(const char* file, bool dimmed)
{
    const QString path = QString(":/VexaCore/Menu/Images/Public/Menu/") + file;
    // The dimmed picture needs a key of its own, or whichever was drawn first would serve for
    // both.
    const QString key = path + (dimmed ? "/dimmed" : "");
    QPixmap picture;
    if (!QPixmapCache::find(key, &picture)) {
        picture = QIcon(path).pixmap(QSize(24, 24), dimmed ? QIcon::Disabled : QIcon::Normal);
        QPixmapCache::insert(key, picture);
    }
    return picture;
}

} // namespace

QVariant PtzTableModel::data(const QModelIndex& index, int role) const
{
    if (!index.isValid()) return {};
    const Row row = rowAt(index.row());
    if (role == Qt::ForegroundRole) {
        const CColorManager colours;
        if (row.look == Look::Running) return QColor(245, 37, 44);
        return row.look == Look::Usable ? colours.getModelOnlineColor(getSkinType())
                                        : colours.getModelOfflineColor(getSkinType());
    }
    if (index.column() == NumberColumn) {
        if (role == Qt::TextAlignmentRole) return int(Qt::AlignCenter);
        // Pads to two digits: 7 becomes 07, 123 stays as it is, and 0 leaves the cell blank.
        if (role == Qt::DisplayRole && row.number) return QString("%1").arg(row.number, 2, 10, QChar('0'));
        return {};
    }
    if (index.column() == NameColumn) {
        const bool isText = role == Qt::DisplayRole || role == Qt::EditRole;
        if (role == Qt::ToolTipRole) return PlainTip(row.name);
        return isText ? row.name : QVariant();
    }
    // From right to left, because the roles count upwards from the right picture: clear is at +0,
    // change at +1, call at +2. A button without a picture yields no value, by which
    // PresetPage::offers knows that it is missing.
    const Button* const buttons[] = {&row.clear, &row.change, &row.call};
    for (int place = 0; place < 3; ++place) {
        const Button& button = *buttons[place];
        if (!button.picture) continue;
        if (role == RightPixmapRole + place) return pictureOf(button.picture, button.dimmed);
        if (role == RightPixmapTextRole + place) return button.toolTip;
    }
    return {};
}

PtzTable::PtzTable(QWidget* parent) : CTableView(parent)
{
    setHeaderHidden(true);
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setEditTriggers(DoubleClicked | EditKeyPressed);
    setItemDelegate(new CRightToLeftPixmapDelegate(this));
}

void PtzTable::setModel(QAbstractItemModel* model)
{
    // Has to come first, since the header has no sections to set up before a model gives it
    // columns.
    CTableView::setModel(model);
    header()->setStretchLastSection(false);
    header()->setMinimumSectionSize(0);
    for (int column : {PtzTableModel::NumberColumn, PtzTableModel::OperationColumn})
        header()->setSectionResizeMode(column, QHeaderView::Fixed);
    header()->setSectionResizeMode(PtzTableModel::NameColumn, QHeaderView::Stretch);
    header()->resizeSection(PtzTableModel::NumberColumn, 40);
    header()->resizeSection(PtzTableModel::OperationColumn, 84);
}
