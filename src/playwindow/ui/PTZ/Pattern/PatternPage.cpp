#include "PatternPage.h"

#include "playwindow/ui/PTZ/PTZControlWnd.h"

#include <QVBoxLayout>

using namespace VexaPlayWindow;
using VexaGUIToolkit::CItemDataRole;

PatternPage::PatternPage(CPTZControlWnd& panel) : PtzPage(panel), table(new PtzTable)
{
    auto* column = new QVBoxLayout(this);
    column->setContentsMargins(0, 0, 0, 0);
    column->addWidget(table);
    table->setObjectName("m_pPatternView");
    table->setModel(&model);
    table->SetEmptyText(tr("NoPatterns"));
    connect(table, &PtzTable::SignalClicked, this, &PatternPage::onClicked);
    connect(table->selectionModel(), &QItemSelectionModel::currentChanged, this,
            [this](const QModelIndex& index) {
                this->panel.Dispatch().SetSelectedPattern(model.numberOf(index));
            });
    // A new list has no choice yet, of which the selection doesn't tell.
    connect(&model, &QAbstractItemModel::modelReset, this,
            [this] { this->panel.Dispatch().SetSelectedPattern(0); });
}

void PatternPage::abilitiesChanged()
{
    constexpr int most = 255; // the table needs memory for each
    const Morvant::Pattern& ability = panel.Abilities().pattern;
    model.setNumbers(qMax(1, ability.iMinPatternNo),
                     ability.bSupport ? qMin(ability.iMaxPatternNo, most) : 0);
    runningChanged();
}

void PatternPage::runningChanged()
{
    const CPTZControl& control = panel.Control();
    model.setRunning(control.GetRunningPatternNo(), control.GetRecordingPatternNo());
}

void PatternPage::onClicked(const QModelIndex& index, CItemDataRole part)
{
    const int number = model.numberOf(index);
    const bool isRecorded = panel.Control().GetRecordingPatternNo() == number;
    PTZDispatch& dispatch = panel.Dispatch();
    if (part == VexaGUIToolkit::AreaRightPixmapRole)
        isRecorded ? dispatch.StopPatternRecording() : dispatch.StartPatternRecording(number);
    else if (isRecorded)
        return;
    else if (part == VexaGUIToolkit::LeftPixmapRole)
        panel.Control().GetRunningPatternNo() == number ? dispatch.StopPattern()
                                                        : dispatch.StartPattern(number);
    else if (part == VexaGUIToolkit::RightPixmapRole)
        clear(number);
}

void PatternPage::clear(int number)
{
    CPTZControl& control = panel.Control();
    if (!panel.Confirm(tr("Information"), tr("ConfirmToDelete")) || !control.TrackEx(DeletePattern, number))
        return;
    if (control.GetRunningPatternNo() == number) control.SetPatternRunningState(false, number);
    panel.NotifyPanels(CPTZControlWnd::SharedState::Running);
}

void PatternPage::ClearAllPattern()
{
    CPTZControl& control = panel.Control();
    if (!control.HasCamera() || !panel.Confirm(tr("Information"), tr("ConfirmToDelete"))) return;
    if (!control.TrackEx(DeleteAllPatterns, 1)) return;
    control.SetPatternRunningState(false, 0);
    panel.NotifyPanels(CPTZControlWnd::SharedState::Running);
}
