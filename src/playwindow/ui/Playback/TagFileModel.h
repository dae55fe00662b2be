#pragma once

#include "playwindow/controller/Playback/SearchLabelFileController.h"

#include <QPointer>
#include <QStandardItemModel>

namespace VexaPlayWindow
{

/** The tags that a search has found, a row for each in their order. Follows the search and every change of a
 * tag. */
class CBaseTagFileModel : public QStandardItemModel
{
    Q_OBJECT

public:
    enum FileColumnType
    {
        Index = 2,
        TagName = 4,
        Time = 5,
        Edit = 10,
        Remove = 11,
        Location = 12
    };
    enum Role
    {
        ColumnTypeRole = 387, ///< of a header
        WidthRole = 388,      ///< of a header: pixels
        TimeRole = 1264       ///< where a tag stands, in seconds since 1970
    };

    CBaseTagFileModel(const QList<FileColumnType>& columns, CSearchLabelFileController* search,
                      QObject* parent);

    FileColumnType columnType(int column) const;
    /** -1 when there is no such column. */
    int GetColumnByType(FileColumnType type) const;

private:
    void reload();
    void insertTag(int row, const Davrel::CPlaybackFile& tag);
    void renameTag(unsigned index, const std::string& name);
    void updateNumbers();

    QPointer<CSearchLabelFileController> search;
};

} // namespace VexaPlayWindow
