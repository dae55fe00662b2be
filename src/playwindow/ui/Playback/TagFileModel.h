#pragma once

#include "FileModel.h"
#include "playwindow/controller/Playback/SearchLabelFileController.h"

#include <QPointer>

namespace VexaPlayWindow
{

/** The tags that a search has found, a row for each in their order. Follows the search and every change of a
 * tag. */
class CBaseTagFileModel : public CBaseFileModel
{
    Q_OBJECT

public:
    /** How large the recordings at the tags are is known to another search, which must have ended before. Without it
     *  they have no size. */
    CBaseTagFileModel(const QList<FileColumnType>& columns, CSearchLabelFileController* search,
                      CAbstractSearchFileController* sizes, QObject* parent);

private:
    void reload();
    void insertTag(int row, const Davrel::CPlaybackFile& tag);
    QStandardItem* makeCell(int column, const Davrel::CPlaybackFile& tag) const;
    quint64 sizeOf(const Davrel::CPlaybackFile& tag) const;
    void renameTag(unsigned index, const std::string& name);

    QPointer<CSearchLabelFileController> search;
    QPointer<CAbstractSearchFileController> sizes;
};

} // namespace VexaPlayWindow
