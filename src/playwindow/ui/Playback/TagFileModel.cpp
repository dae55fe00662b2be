#include "TagFileModel.h"

#include <VexaGUIToolkit/ItemView.h>

#include <QDateTime>
#include <QLocale>

namespace VexaPlayWindow
{

namespace
{

const char* buttonOf(CBaseFileModel::FileColumnType type)
{
    switch (type) {
    case CBaseFileModel::Edit:
        return ":/VexaCore/Toolbar/Images/Public/Control/Toolbar/Edit.png";
    case CBaseFileModel::Remove:
        return ":/VexaCore/Toolbar/Images/Public/Control/Toolbar/Delete.png";
    case CBaseFileModel::Location:
        return ":/VexaCore/Toolbar/Images/Public/Control/Toolbar/Switch.png";
    default:
        return nullptr;
    }
}

} // namespace

CBaseTagFileModel::CBaseTagFileModel(const QList<FileColumnType>& columns, CSearchLabelFileController* search,
                                     CAbstractSearchFileController* sizes, QObject* parent)
    : CBaseFileModel(columns, parent), search(search), sizes(sizes)
{
    if (!search) return;

    using Search = CSearchLabelFileController;
    connect(search, &Search::SignalSearchFileStart, this, &CBaseTagFileModel::reload);
    connect(search, &Search::SignalClearSearch, this, &CBaseTagFileModel::reload);
    connect(search, &Search::SignalSearchFileComplete, this, &CBaseTagFileModel::reload);
    connect(search, &Search::SignalInsertLabelFile, this, [this](unsigned index) {
        Search::Files tags;
        if (!this->search->GetFiles(tags) || index >= tags.size()) return reload();
        insertTag(int(index), *tags[index]);
    });
    connect(search, &Search::SignalModifyLabelName, this, &CBaseTagFileModel::renameTag);
    connect(search, &Search::SignalDeleteLabelFile, this, [this](unsigned index) { removeRow(int(index)); });
    reload();
}

/** Empty while a search runs. */
void CBaseTagFileModel::reload()
{
    removeRows(0, rowCount());
    CSearchLabelFileController::Files tags;
    if (search) search->GetFiles(tags);
    for (const Davrel::CPlaybackFile* tag : tags) insertTag(rowCount(), *tag);
}

void CBaseTagFileModel::insertTag(int row, const Davrel::CPlaybackFile& tag)
{
    QList<QStandardItem*> cells;
    for (int column = 0; column < columnCount(); ++column) cells << makeCell(column, tag);
    insertRow(row, cells);
}

quint64 CBaseTagFileModel::sizeOf(const Davrel::CPlaybackFile& tag) const
{
    return sizes ? sizes->CalculateTotalSizeByTime(tag.GetFileBegTime(), tag.GetFileEndTime()) : 0;
}

QStandardItem* CBaseTagFileModel::makeCell(int column, const Davrel::CPlaybackFile& tag) const
{
    const FileColumnType type = columnType(column);
    const qint64 begin = tag.GetFileBegTime();
    auto* cell = new QStandardItem;
    cell->setEditable(false);
    cell->setData(begin, TimeRole);
    // Below its heading.
    cell->setTextAlignment(Qt::AlignLeft | Qt::AlignVCenter);
    if (type == CheckIndex) {
        cell->setCheckable(headerData(column, Qt::Horizontal, CheckableRole).toBool());
        cell->setData(sizeOf(tag), SizeRole);
    }
    if (type == TagName) cell->setText(QString::fromStdString(tag.GetFileName()));
    if (type == Time) cell->setText(QDateTime::fromSecsSinceEpoch(begin).toString("yyyy-MM-dd hh:mm:ss"));
    if (type == Size)
        cell->setText(QLocale().formattedDataSize(qint64(sizeOf(tag)), 1, QLocale::DataSizeSIFormat));
    if (type == Status) cell->setText(tr("Wait"));
    if (const char* button = buttonOf(type)) cell->setData(QPixmap(button), VexaGUIToolkit::RightPixmapRole);
    return cell;
}

void CBaseTagFileModel::renameTag(unsigned index, const std::string& name)
{
    const int column = GetColumnByType(TagName);
    if (column >= 0) setData(this->index(int(index), column), QString::fromStdString(name));
}

} // namespace VexaPlayWindow
