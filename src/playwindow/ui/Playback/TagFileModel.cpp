#include "TagFileModel.h"

#include <VexaGUIToolkit/ItemView.h>

#include <QDateTime>

#include <algorithm>
#include <iterator>

namespace VexaPlayWindow
{

namespace
{

using Model = CBaseTagFileModel;

struct Column
{
    Model::FileColumnType type;
    const char* header;
    int width;
    const char* button = nullptr;
};

// clang-format off
constexpr Column columnTable[] = {
    {Model::Index, "Index", 60},
    {Model::TagName, "TagName", 160},
    {Model::Time, "Time", 160},
    {Model::Edit, "Edit", 60, ":/VexaCore/Toolbar/Images/Public/Control/Toolbar/Edit.png"},
    {Model::Remove, "Remove", 60, ":/VexaCore/Toolbar/Images/Public/Control/Toolbar/Delete.png"},
    {Model::Location, "Location", 60, ":/VexaCore/Toolbar/Images/Public/Control/Toolbar/Switch.png"},
};
// clang-format on

const Column& planOf(Model::FileColumnType type)
{
    return *std::ranges::find(columnTable, type, &Column::type);
}

QStandardItem* makeCell(Model::FileColumnType type, const Davrel::CPlaybackFile& tag)
{
    auto* cell = new QStandardItem;
    cell->setEditable(false);
    cell->setData(qint64(tag.GetFileBegTime()), Model::TimeRole);
    if (type == Model::TagName) cell->setText(QString::fromStdString(tag.GetFileName()));
    if (type == Model::Time)
        cell->setText(QDateTime::fromSecsSinceEpoch(tag.GetFileBegTime()).toString("yyyy-MM-dd hh:mm:ss"));
    // Below its heading.
    cell->setTextAlignment(Qt::AlignLeft | Qt::AlignVCenter);
    if (const char* button = planOf(type).button)
        cell->setData(QPixmap(button), VexaGUIToolkit::RightPixmapRole);
    return cell;
}

} // namespace

CBaseTagFileModel::CBaseTagFileModel(const QList<FileColumnType>& columns, CSearchLabelFileController* search,
                                     QObject* parent)
    : QStandardItemModel(0, columns.size(), parent), search(search)
{
    for (int column = 0; column < columns.size(); ++column) {
        const Column& plan = planOf(columns[column]);
        setHeaderData(column, Qt::Horizontal, tr(plan.header));
        setHeaderData(column, Qt::Horizontal, int(Qt::AlignLeft | Qt::AlignVCenter), Qt::TextAlignmentRole);
        setHeaderData(column, Qt::Horizontal, plan.type, ColumnTypeRole);
        setHeaderData(column, Qt::Horizontal, plan.width, WidthRole);
    }
    if (!search) return;

    using Search = CSearchLabelFileController;
    connect(search, &Search::SignalSearchFileStart, this, &CBaseTagFileModel::reload);
    connect(search, &Search::SignalClearSearch, this, &CBaseTagFileModel::reload);
    connect(search, &Search::SignalSearchFileComplete, this, &CBaseTagFileModel::reload);
    connect(search, &Search::SignalInsertLabelFile, this, [this](unsigned index) {
        Search::Files tags;
        if (!this->search->GetFiles(tags) || index >= tags.size()) return reload();
        insertTag(int(index), *tags[index]);
        updateNumbers();
    });
    connect(search, &Search::SignalModifyLabelName, this, &CBaseTagFileModel::renameTag);
    connect(search, &Search::SignalDeleteLabelFile, this, [this](unsigned index) {
        removeRow(int(index));
        updateNumbers();
    });
    reload();
}

CBaseTagFileModel::FileColumnType CBaseTagFileModel::columnType(int column) const
{
    return FileColumnType(headerData(column, Qt::Horizontal, ColumnTypeRole).toInt());
}

int CBaseTagFileModel::GetColumnByType(FileColumnType type) const
{
    for (int column = 0; column < columnCount(); ++column)
        if (columnType(column) == type) return column;
    return -1;
}

/** Empty while a search runs. */
void CBaseTagFileModel::reload()
{
    removeRows(0, rowCount());
    CSearchLabelFileController::Files tags;
    if (search) search->GetFiles(tags);
    for (const Davrel::CPlaybackFile* tag : tags) insertTag(rowCount(), *tag);
    updateNumbers();
}

void CBaseTagFileModel::insertTag(int row, const Davrel::CPlaybackFile& tag)
{
    QList<QStandardItem*> cells;
    for (int column = 0; column < columnCount(); ++column) cells << makeCell(columnType(column), tag);
    insertRow(row, cells);
}

void CBaseTagFileModel::renameTag(unsigned index, const std::string& name)
{
    const int column = GetColumnByType(TagName);
    if (column >= 0) setData(this->index(int(index), column), QString::fromStdString(name));
}

void CBaseTagFileModel::updateNumbers()
{
    const int column = GetColumnByType(Index);
    for (int row = 0; column >= 0 && row < rowCount(); ++row)
        setData(index(row, column), QString::number(row + 1));
}

} // namespace VexaPlayWindow
