/*
 * Builds a table from a list of column types and finds columns again by type, so that callers
 * needn't know their order. The type, width and check box setting of a column are kept in its
 * header under roles of their own. Coming and going rows start a timer, which numbers the whole
 * table afresh once they have settled.
 */
#include "FileModel.h"

#include <algorithm>
#include <iterator>

namespace VexaPlayWindow
{

namespace
{

struct Heading
{
    CBaseFileModel::FileColumnType type;
    const char* text;
    int width;
};

constexpr Heading headings[] = {
    {CBaseFileModel::CheckIndex, "Index", 60}, {CBaseFileModel::Index, "Index", 60},
    {CBaseFileModel::Camera, "Camera", 160},   {CBaseFileModel::TagName, "TagName", 160},
    {CBaseFileModel::Time, "Time", 160},       {CBaseFileModel::StartTime, "StartTime", 160},
    {CBaseFileModel::EndTime, "EndTime", 160}, {CBaseFileModel::Size, "Size", 80},
    {CBaseFileModel::Status, "Status", 120},   {CBaseFileModel::Edit, "Edit", 60},
    {CBaseFileModel::Remove, "Remove", 60},    {CBaseFileModel::Location, "Location", 60},
};

} // namespace

CBaseFileModel::CBaseFileModel(const QList<FileColumnType>& columns, QObject* parent)
    : QStandardItemModel(0, columns.size(), parent)
{
    for (int column = 0; column < columns.size(); ++column) {
        // The type is stored before anything else, because GetColumnByType, and with it
        // SetCheckable below, finds columns by it.
        setHeaderData(column, Qt::Horizontal, columns[column], ColumnTypeRole);
        setHeaderData(column, Qt::Horizontal, int(Qt::AlignLeft | Qt::AlignVCenter), Qt::TextAlignmentRole);
        const auto heading = std::ranges::find(headings, columns[column], &Heading::type);
        if (heading == std::end(headings)) continue;
        setHeaderData(column, Qt::Horizontal, tr(heading->text));
        setHeaderData(column, Qt::Horizontal, heading->width, WidthRole);
    }
    SetCheckable(true);
    numbering.setSingleShot(true);
    connect(&numbering, &QTimer::timeout, this, &CBaseFileModel::updateNumbers);
    // Each start sets the timer back, so a hundred rows added in a row are numbered once, when
    // control returns to the event loop. Numbering changes data but no rows, so it doesn't start
    // the timer again.
    for (const auto changed : {&QAbstractItemModel::rowsInserted, &QAbstractItemModel::rowsRemoved})
        connect(this, changed, &numbering, qOverload<>(&QTimer::start));
}

CBaseFileModel::FileColumnType CBaseFileModel::columnType(int column) const
{
    return FileColumnType(headerData(column, Qt::Horizontal, ColumnTypeRole).toInt());
}

int CBaseFileModel::GetColumnByType(FileColumnType type) const
{
    for (int column = 0; column < columnCount(); ++column)
        if (columnType(column) == type) return column;
    return -1;
}

void CBaseFileModel::SetCheckable(bool checkable)
{
    const int column = GetColumnByType(CheckIndex);
    if (column < 0) return;
    setHeaderData(column, Qt::Horizontal, checkable, CheckableRole);
    for (int row = 0; row < rowCount(); ++row) {
        QStandardItem* const cell = item(row, column);
        // A row may have been inserted without items.
        if (!cell) continue;
        cell->setCheckable(checkable);
        // Else the box could still be seen.
        if (!checkable) cell->setData({}, Qt::CheckStateRole);
    }
}

QModelIndex CBaseFileModel::GetFirstCheckedIndex() const
{
    const int column = GetColumnByType(CheckIndex);
    for (int row = 0; column >= 0 && row < rowCount(); ++row)
        if (index(row, column).data(Qt::CheckStateRole).toBool()) return index(row, column);
    return {};
}

void CBaseFileModel::updateNumbers()
{
    // A table may have one of these columns, both or neither; a missing one is -1 and its loop
    // doesn't run.
    for (const int column : {GetColumnByType(CheckIndex), GetColumnByType(Index)})
        for (int row = 0; column >= 0 && row < rowCount(); ++row) {
            setData(index(row, column), QString::number(row + 1));
            // Also kept as a number, since as text 10 would sort before 9.
            setData(index(row, column), row + 1, NumberRole);
        }
}

} // namespace VexaPlayWindow
