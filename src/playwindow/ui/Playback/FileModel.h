#pragma once

#include <QStandardItemModel>
#include <QTimer>

namespace VexaPlayWindow
{

/** A table of files or tags: its columns and their headings, and the numbers of its rows. */
class CBaseFileModel : public QStandardItemModel
{
    Q_OBJECT

public:
    enum FileColumnType
    {
        CheckIndex = 1, ///< the row's number beside a check box
        Index,
        Camera,
        TagName,
        Time,
        StartTime,
        EndTime,
        Size,
        Status,
        Edit,
        Remove,
        Location
    };
    enum Role
    {
        CheckableRole = 386,  ///< of CheckIndex's header: whether there are check boxes
        ColumnTypeRole = 387, ///< of a header
        WidthRole = 388,      ///< of a header: pixels
        NumberRole = 396,     ///< of CheckIndex and Index: the row's number
        SizeRole = 1256,      ///< of CheckIndex: bytes
        TimeRole = 1264       ///< where a tag stands, in seconds since 1970
    };

    CBaseFileModel(const QList<FileColumnType>& columns, QObject* parent);

    FileColumnType columnType(int column) const;
    /** -1 when there is no such column. */
    int GetColumnByType(FileColumnType type) const;
    /** Without check boxes nothing is checked. */
    void SetCheckable(bool checkable);
    QModelIndex GetFirstCheckedIndex() const;

private:
    void updateNumbers();

    /** Many rows may come and go at once. */
    QTimer numbering;
};

} // namespace VexaPlayWindow
