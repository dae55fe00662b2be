#pragma once

#include "playwindow/controller/Playback/SearchLabelFileController.h"

#include <VexaGUIToolkit/Dialog.h>

namespace VexaGUIToolkit
{
class CTableView;
}

namespace VexaPlayWindow
{

class CBaseTagFileModel;

/** Lists the tags of a playback, each with buttons to rename it, to delete it and to go to its time. */
class CPlaybackEditTag : public VexaGUIToolkit::CBaseDialog
{
    Q_OBJECT

public:
    CPlaybackEditTag(CSearchLabelFileController* tags, QWidget* parent);

signals:
    void SignalSetPlaybackTime(time_t tmTime);

private:
    void OnUpdateTitle();
    void OnClickAction(const QModelIndex& index);
    void rename(const QModelIndex& tag);

    QPointer<CSearchLabelFileController> tags;
    CBaseTagFileModel* model;
    VexaGUIToolkit::CTableView* table;
};

} // namespace VexaPlayWindow
