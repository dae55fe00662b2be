#include "PlaybackEditTag.h"

#include "TagFileModel.h"

#include <Halvine/ModalDialogRAII.h>
#include <VexaGUIToolkit/TableView.h>
#include <VexaGUIToolkit/TagEditDialog.h>
#include <Vexacore/Camera.h>

#include <QDateTime>
#include <QHeaderView>
#include <QVBoxLayout>

#include <algorithm>

namespace VexaPlayWindow
{

using Model = CBaseTagFileModel;

CPlaybackEditTag::CPlaybackEditTag(CSearchLabelFileController* tags, QWidget* parent)
    : CBaseDialog(parent),
      tags(tags),
      model(
          new Model({Model::Index, Model::TagName, Model::Time, Model::Edit, Model::Remove, Model::Location},
                    tags, nullptr, this)),
      table(new VexaGUIToolkit::CTableView)
{
    setModal(true);
    resize(650, 600);
    table->setObjectName("m_pViewLog");
    table->setModel(model);
    table->SetEmptyText(tr("NoTags"));
    table->setItemDelegate(new VexaGUIToolkit::CRightToLeftPixmapDelegate(table));
    QHeaderView* const header = table->header();
    for (int column = 0; column < model->columnCount(); ++column) {
        const int width = model->headerData(column, Qt::Horizontal, Model::WidthRole).toInt();
        header->resizeSection(column, std::max(width, header->sectionSizeHint(column)));
    }
    header->setStretchLastSection(false);
    header->setSectionResizeMode(model->GetColumnByType(Model::TagName), QHeaderView::Stretch);
    auto* layout = new QVBoxLayout(GetSetUpUiWidget());
    layout->addWidget(table);

    connect(table, &VexaGUIToolkit::CTableView::SignalClicked, this, &CPlaybackEditTag::OnClickAction);
    if (tags) {
        connect(tags, &CSearchLabelFileController::SignalSearchFileStart, this,
                &CPlaybackEditTag::OnUpdateTitle);
        connect(tags, &CSearchLabelFileController::SignalClearSearch, this, &CPlaybackEditTag::OnUpdateTitle);
    }
    OnUpdateTitle();
}

void CPlaybackEditTag::OnUpdateTitle()
{
    const vexacore::ICamera* camera = tags ? tags->GetCamera() : nullptr;
    const QString name = camera ? QString::fromStdString(camera->GetElementName()) : QString();
    SetTitle(name.isEmpty() ? tr("EditTag") : tr("EditTag") + " (" + name + ')');
}

void CPlaybackEditTag::OnClickAction(const QModelIndex& index)
{
    if (!tags) return;
    switch (model->columnType(index.column())) {
    case Model::Edit:
        return rename(index);
    case Model::Remove:
        tags->DeleteLabelFile(unsigned(index.row()));
        break;
    case Model::Location:
        emit SignalSetPlaybackTime(index.data(Model::TimeRole).toLongLong());
        break;
    default:
        break;
    }
}

void CPlaybackEditTag::rename(const QModelIndex& tag)
{
    using VexaGUIToolkit::CTagEditDialog;
    const QPersistentModelIndex row = tag;
    CTagEditDialog dialog(this);
    dialog.SetTitle(tr("EditTag"));
    dialog.SetTagTime(QDateTime::fromSecsSinceEpoch(tag.data(Model::TimeRole).toLongLong()));
    dialog.SetInputText(tag.sibling(tag.row(), model->GetColumnByType(Model::TagName)).data().toString());
    connect(&dialog, &CTagEditDialog::SignalSaveInput, this,
            [this, row](const QDateTime&, const QString& name) {
                if (tags && row.isValid()) tags->ModifyLabelFile(unsigned(row.row()), name.toStdString());
            });
    const Halvine::CModalDialogRAII modal;
    dialog.exec();
}

} // namespace VexaPlayWindow
