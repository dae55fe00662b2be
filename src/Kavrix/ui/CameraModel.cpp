/*
 * Shows the cameras as a tree with a play button on each camera, search hits in colour and icons
 * for the camera state. Rows present at construction get their button from the constructor, later
 * ones from OnGroupRowsAdd; both go through offerLiveView, which walks down the branches. The id
 * getters return an empty string for the wrong kind of node, and that is how cameras are told from
 * areas.
 */
#include "CameraModel.h"

#include "Kavrix/logic/AppRscManager.h"

#include <Cavrel/Widgets.h>
#include <VexaGUIToolkit/Singleton.h>
#include <VexaGUIToolkit/ToolTip.h>
#include <Vexacore/Camera.h>

namespace Kavrix
{

using namespace VexaGUIToolkit;

namespace
{

enum NodeType
{
    AreaNode = 1,
    CameraNode = 2
};

std::string idOf(const QModelIndex& index, NodeType type, CItemDataRole role)
{
    // An invalid index has no data, so its type reads as 0 and matches neither kind.
    return index.data(NodeTypeRole).toInt() == type ? index.data(role).toString().toStdString()
                                                    : std::string();
}

} // namespace

CameraModel::CameraModel(QObject* parent)
    : CLogicModel({.cameras = true}, CAppRscManager::Instance().GetGroupManager(), parent)
{
    SetColumnCount(1);
    setHeaderData(0, Qt::Horizontal, tr("All"), Qt::EditRole);
    setHeaderData(0, Qt::Horizontal, int(Qt::AlignLeft | Qt::AlignVCenter), Qt::TextAlignmentRole);
    for (int row = 0; row < rowCount(); ++row) offerLiveView(index(row, 0), tr("Preview"));
}

QVariant CameraModel::data(const QModelIndex& index, int role) const
{
    if (role == Qt::ForegroundRole) {
        // This asks for the display text, a role that goes on to the base class, so the call
        // doesn't recurse further. One matching word is enough: "north" colours "North 3". Empty
        // words are skipped because every text contains them. Without a match the base class
        // chooses the colour.
        const QString text = index.data().toString();
        for (const QString& word : headerData(0, Qt::Horizontal, SearchWordsRole).toStringList())
            if (!word.isEmpty() && text.contains(word, Qt::CaseInsensitive))
                return CUiSingleton<cavrel::CAIColorManager>::Instance().getFilterTextClr();
    }
    // The list is narrow, and long names are cut.
    if (role == Qt::ToolTipRole) return PlainTip(index.data().toString());
    return CLogicModel::data(index, role);
}

void CameraModel::OnGroupRowsAdd(const QModelIndex& miParent, int iStart, int iEnd)
{
    // iEnd is the last new row, not the one behind it.
    for (int row = iStart; row <= iEnd; ++row)
        offerLiveView(index(row, 0, miParent), tr("ViewAllCamerasInGroup"));
}

/** Of an area, each of its cameras. */
void CameraModel::offerLiveView(const QModelIndex& index, const QString& text)
{
    if (!GetCameraId(index).empty()) {
        setData(index, QPixmap(":/publicIcon/Images/public/PublicIcon/PlaywithBg.svg"), RightPixmapRole);
        setData(index, text, RightPixmapTextRole);
    }
    // An area gets no button itself but hands the text down, so adding an area with three cameras
    // gives three buttons.
    for (int row = 0; row < rowCount(index); ++row) offerLiveView(this->index(row, 0, index), text);
}

std::string CameraModel::GetCameraId(const QModelIndex& index)
{
    return idOf(index, CameraNode, ElementIdRole);
}

std::string CameraModel::GetGroupId(const QModelIndex& index) { return idOf(index, AreaNode, AreaIdRole); }

QIcon CameraModel::GetStateIcon(bool online, bool enabled, bool playing)
{
    // Being offline or disabled outweighs playing: a camera that drops out while it plays gets the
    // offline icon.
    const char* const state = !online || !enabled ? "CameraOffline" : playing ? "CameraPlaying" : "Camera";
    return QIcon(QStringLiteral(":/publicIcon/Images/public/PublicIcon/%1.svg").arg(state));
}

void CameraModel::SetCameraStateIcon(const QModelIndex& index, bool playing)
{
    // The cast gives null for an area or an element that isn't found, and the row then keeps its
    // icon.
    if (const auto* camera = dynamic_cast<vexacore::ICamera*>(FindElementByElementIndex(index)))
        setData(index, GetStateIcon(camera->IsOnline(), camera->IsEnabled(), playing), Qt::DecorationRole);
}

} // namespace Kavrix
