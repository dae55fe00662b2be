#include "PatrolPage.h"

#include "playwindow/ui/PTZ/PTZControlWnd.h"
#include "ui_PatrolPage.h"

#include <QHeaderView>

#include <algorithm>

using namespace VexaPlayWindow;
using Keel::Error::ErrorCode;
using VexaGUIToolkit::CItemDataRole;

PatrolPage::PatrolPage(CPTZControlWnd& panel)
    : PtzPage(panel),
      control(panel.Control()),
      messages(&panel, "PatrolPage"),
      form(std::make_unique<Ui::PatrolPage>())
{
    form->setupUi(this);
    form->m_pPatrolView->setModel(&patrols);
    form->m_pPatrolView->SetEmptyText(tr("NoPatrols"));
    connect(form->m_pPatrolView, &PtzTable::SignalClicked, this, &PatrolPage::onClicked);
    connectEditor();
    connectAnswers();
    showEditor(false);
}

PatrolPage::~PatrolPage() = default;

void PatrolPage::connectEditor()
{
    auto* table = form->m_pPatrolEditView;
    table->setModel(&points);
    table->SetEmptyText(tr("NoPatrolPoints"));
    table->setItemDelegate(new VexaGUIToolkit::CTableDelegate(table));
    table->setEditTriggers(QAbstractItemView::DoubleClicked | QAbstractItemView::EditKeyPressed);
    table->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    table->viewport()->setCursor(Qt::PointingHandCursor);
    table->header()->setStretchLastSection(false);
    table->header()->setSectionResizeMode(PatrolPointModel::PresetColumn, QHeaderView::Stretch);
    table->header()->resizeSection(PatrolPointModel::SpeedColumn, 60);
    table->header()->resizeSection(PatrolPointModel::DwellColumn, 80);

    const struct
    {
        QToolButton* button;
        const char* picture;
        std::function<void()> action;
    } tools[] = {
        {form->m_pAddBtn, "Add", [this] { addPoint(); }},
        {form->m_pDelBtn, "Clear", [=, this] { points.removePoint(table->currentIndex().row()); }},
        {form->m_pUpBtn, "Up", [this] { move(-1); }},
        {form->m_pDownBtn, "Down", [this] { move(1); }},
    };
    for (const auto& [button, picture, action] : tools) {
        button->setIcon(QIcon(QString(":/VexaCore/Menu/Images/Public/Menu/%1.svg").arg(picture)));
        connect(button, &QToolButton::clicked, this, action);
    }
    connect(form->m_pConfirmBtn, &QPushButton::clicked, this, &PatrolPage::save);
    connect(form->m_pCancelBtn, &QPushButton::clicked, this, [this] { showEditor(false); });
    connect(table->selectionModel(), &QItemSelectionModel::currentChanged, this, &PatrolPage::updateButtons);
    for (auto change : {&QAbstractItemModel::rowsInserted, &QAbstractItemModel::rowsRemoved})
        connect(&points, change, this, &PatrolPage::updateButtons);
}

void PatrolPage::connectAnswers()
{
    connect(&control, &CPTZControl::signalGetDevicePatrolFinish, this,
            [this](auto*, const ErrorCode& error, const std::vector<CruisePathStruct>& paths) {
                showPatrols(error.second ? std::vector<CruisePathStruct>() : paths);
                showFailure("FailedToGetPatrolInformation", error);
            });
    connect(&control, &CPTZControl::signalGetDevicePatrolByNoFinish, this,
            [this](auto*, const ErrorCode& error, const CruisePathStruct& path) {
                if (!error.second) edit(path);
                showFailure("FailedToGetPatrolInformation", error);
            });
    connect(&control, &CPTZControl::signalGetDevicePresetFinish, this,
            [this](auto*, const ErrorCode& error, const std::vector<PresetStruct>& presets) {
                if (!error.second) points.setPresets(presets);
                showFailure("GettingThePresetFailed", error);
            });
    connect(&control, &CPTZControl::signalDelDevicePatrolByNoFinish, this,
            [this](auto*, const ErrorCode& error, int number) {
                if (!error.second) endCleared(number);
                showFailure("FailedToDelete", error);
            });
    connect(&control, &CPTZControl::signalSetDevicePatrolFinish, this,
            [this](auto*, const ErrorCode& error) { endSaving(error); });
}

void PatrolPage::showFailure(const char* what, const ErrorCode& error) const
{
    if (error.second) messages.error(control.GetCameraName(), what, error);
}

void PatrolPage::cameraChanged()
{
    runningInFishEye = 0;
    patrols.setNumbers(1, 0);
    points.setPresets({});
    showEditor(false);
}

void PatrolPage::abilitiesChanged()
{
    patrols.setNumbers(1, control.CanSteer() ? panel.MaxPatrolCount() : 0);
    points.setAbility(panel.Abilities().patrol, control.IsFishEye());
    runningChanged();
    showEditor(false);
    if (isVisible()) askForLists();
}

void PatrolPage::opened()
{
    showEditor(false);
    askForLists();
}

void PatrolPage::askForLists()
{
    if (patrols.rowCount() == 0) return;
    control.GetPatrols(panel.MaxPatrolCount());
    control.GetDevicePreset(panel.Abilities().preset, 0);
}

void PatrolPage::runningChanged()
{
    patrols.setRunning(control.IsFishEye() ? runningInFishEye : control.GetRunningPatrolNo());
}

void PatrolPage::presetChanged(int)
{
    if (isVisible() && patrols.rowCount() > 0) control.GetDevicePreset(panel.Abilities().preset, 0);
}

void PatrolPage::showEditor(bool shown)
{
    form->m_pConfirmBtn->setText(tr("Confirm"));
    form->m_pEditFrame->setVisible(shown);
    form->m_pPatrolView->setVisible(!shown);
}

void PatrolPage::onClicked(const QModelIndex& index, CItemDataRole part)
{
    const int number = patrols.numberOf(index);
    PTZDispatch& dispatch = panel.Dispatch();
    if (part == VexaGUIToolkit::LeftPixmapRole) {
        patrols.isRunning(number) ? dispatch.StopPatrol() : dispatch.StartPatrol(number);
    } else if (part == VexaGUIToolkit::AreaRightPixmapRole) {
        control.GetPatrolByNo(number);
    } else if (part == VexaGUIToolkit::RightPixmapRole) {
        if (panel.Confirm(tr("Delete"), tr("WhetherToDeleteTheCruisePath")))
            control.DeletePatrol(number, panel.Abilities().patrol);
    }
}

void PatrolPage::showPatrols(const std::vector<CruisePathStruct>& paths)
{
    QSet<int> stored;
    for (const CruisePathStruct& path : paths)
        if (!path.vecCruisePoint.empty()) stored << path.iCruiseNo;
    patrols.setStored(stored);
}

void PatrolPage::endCleared(int number)
{
    if (patrols.isRunning(number)) panel.Dispatch().StopPatrol();
    patrols.setStored(number, false);
}

int PatrolPage::GetSelectedFishEyeCruisePath(std::vector<Salvik::FishEyeCruisePoint>& chosen) const
{
    const QModelIndex index = form->m_pPatrolView->currentIndex();
    std::vector<Salvik::FishEyeCruisePathInfo> paths;
    if (!index.isValid() || !control.GetFishEyeCruisePaths(paths)) return 0;
    const auto path =
        std::ranges::find(paths, unsigned(index.row()), &Salvik::FishEyeCruisePathInfo::uiPathIndex);
    if (path != paths.end()) chosen = path->vecPoint;
    return patrols.numberOf(index);
}

void PatrolPage::SetFishEyePatrolPlaying(int number)
{
    runningInFishEye = number;
    runningChanged();
}

void PatrolPage::edit(const CruisePathStruct& path)
{
    const QString number = QString::number(path.iCruiseNo);
    form->m_pPtrolName->setText(number + "  " + tr("Patrol") + number);
    form->m_pPatrolEditView->setColumnHidden(PatrolPointModel::SpeedColumn, control.IsFishEye());
    points.setPath(path);
    form->m_pPatrolEditView->setCurrentIndex(points.index(0, 0));
    updateButtons();
    showEditor(true);
}

void PatrolPage::addPoint()
{
    if (!points.hasPresets()) return messages.noteFailure(tr("NoPresetPointsAreAvailable"));
    if (points.rowCount() >= panel.MaxPatrolPointCount())
        return messages.noteFailure(tr("NoMoreKeyPointIsAllowed"));
    points.addPoint();
    form->m_pPatrolEditView->setCurrentIndex(points.index(points.rowCount() - 1, 0));
}

void PatrolPage::move(int by)
{
    points.movePoint(form->m_pPatrolEditView->currentIndex().row(), by);
    updateButtons();
}

void PatrolPage::updateButtons()
{
    const int row = form->m_pPatrolEditView->currentIndex().row();
    form->m_pDelBtn->setEnabled(row >= 0);
    form->m_pUpBtn->setEnabled(row > 0);
    form->m_pDownBtn->setEnabled(row >= 0 && row < points.rowCount() - 1);
    form->m_pConfirmBtn->setEnabled(points.rowCount() > 0);
}

void PatrolPage::save()
{
    form->m_pConfirmBtn->setText(tr("Saving"));
    control.SetPatrol(panel.MaxPatrolPointCount(), points.path());
}

void PatrolPage::endSaving(const ErrorCode& error)
{
    form->m_pConfirmBtn->setText(tr("Confirm"));
    if (error.second) return showFailure("FailedToModifyPatrol", error);
    patrols.setStored(points.path().iCruiseNo, true);
    showEditor(false);
}
