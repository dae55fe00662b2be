/*
 * Fills the preset table from the client's own names, the device's records or the fisheye views,
 * and turns clicks and typed names into commands for the camera. A new camera empties the table
 * and abilitiesChanged fills it again; device and fisheye lists arrive later, by signal. To store,
 * saveAt and onNameEntered pass the name through faultOf, which tidies and checks it, and then to
 * storePosition or storeName. Where the device takes part, it is asked before the client's copy
 * changes, and other panels are told last. Fisheye rows follow the order of fishEyePresets, so
 * adding or removing a view needs a refill.
 */
#include "PresetPage.h"

#include "InputPresetInfoDlg.h"
#include "playwindow/controller/PTZ/PTZHelper.h"
#include "playwindow/controller/PTZ/PTZPresetName.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"

#include <VexaGUIToolkit/ToolTip.h>

#include <QTimer>
#include <QVBoxLayout>

#include <algorithm>

using namespace VexaPlayWindow;
using Keel::Error::ErrorCode;
using Salvik::FishEyePresetInfo;
using VexaGUIToolkit::CItemDataRole;

PresetPage::PresetPage(CPTZControlWnd& panel)
    : PtzPage(panel), control(panel.Control()), messages(&panel, "PresetPage"), table(new PtzTable)
{
    auto* column = new QVBoxLayout(this);
    column->setContentsMargins(0, 0, 0, 0);
    column->addWidget(table);
    table->setObjectName("m_pTreeViewPreset");
    table->setModel(&model);
    table->SetEmptyText(tr("NoPresets"));
    connect(table, &PtzTable::SignalClicked, this, &PresetPage::onClicked);
    connect(&model, &PresetModel::nameEntered, this, &PresetPage::onNameEntered);

    // Reports a failed list unless the request was the repeat from listMissing. The exchange sets
    // the new state and hands back the one before: a failure after Given gives a message and
    // Missing, a failure after AskedAgain gives Missing in silence. The slots below outlive this
    // constructor, so they hold a copy of this lambda.
    const auto noteOutcome = [this](const ErrorCode& error) {
        const List before = std::exchange(list, error.second ? List::Missing : List::Given);
        if (error.second && before != List::AskedAgain)
            messages.error(control.GetCameraName(), "GettingThePresetFailed", error);
    };
    connect(&control, &CPTZControl::signalGetAllDevicePresetFinish, this,
            [=, this](auto*, const ErrorCode& error, const std::vector<SDK_DEV_PRESET_NAME>& records) {
                if (!error.second) fillFromDevice(records);
                noteOutcome(error);
            });
    connect(&control, &CPTZControl::signalGetAllFishEyePresetFinish, this,
            [=, this](auto*, const ErrorCode& error, const std::vector<FishEyePresetInfo>& presets) {
                fishEyePresets = presets;
                if (!error.second) fillFromFishEye();
                noteOutcome(error);
            });
    fillFromClient();
}

void PresetPage::cameraChanged()
{
    // The answer to a question still open would otherwise be stored for the new camera.
    if (dialog) dialog->close();
    fishEyePresets.clear();
    // A first failure of the new camera has to be told, whatever the last camera did.
    list = List::Given;
    fill({}, PresetModel::OfCamera);
}

// Asks the device in a fisheye window or when the device keeps the names; else the client's names
// are there at once. With neither a camera nor a fisheye window the table stays as it was.
void PresetPage::abilitiesChanged()
{
    if (dialog) dialog->close();
    const Morvant::Preset& ability = panel.Abilities().preset;
    // faultOf and storeName go by this flag too, so it is set before a list is asked for. For a
    // cloud camera it is false whatever the abilities say.
    namesOnDevice = !control.IsConsumerCloud() && ability.bSupport && ability.bPresetNamesAtOnce;
    if (control.IsFishEye() || namesOnDevice) {
        // Nothing can be added before it is known which numbers are taken.
        fill({}, PresetModel::OfCamera);
        control.GetDevicePreset(ability, 1);
    } else if (control.HasCamera()) {
        fillFromClient();
    }
}

void PresetPage::listMissing()
{
    if (list != List::Missing) return;
    // Set before the request goes out, because noteOutcome reads it to keep a second failure
    // quiet.
    list = List::AskedAgain;
    abilitiesChanged();
}

void PresetPage::presetChanged(int number)
{
    // Fisheye views are numbered apart from the camera's presets, so a name stored for preset 3
    // doesn't belong to view 3.
    if (!control.IsFishEye()) model.setName(number, control.GetPresetNameByNo(number));
}

void PresetPage::fill(std::vector<Preset> presets, PresetModel::Kind kind)
{
    // Read before the rows are replaced, which can lose the chosen one. If row 7 was chosen and 5
    // rows come, row 4 is chosen; without rows the index is -1, which is invalid, and nothing is
    // chosen.
    const int row = qMax(0, table->currentIndex().row());
    listedCamera = control.GetCameraId();
    model.setPresets(std::move(presets), kind);
    table->setCurrentIndex(model.index(qMin(row, model.rowCount() - 1), 0));
}

int PresetPage::presetCount() const
{
    constexpr int usual = 255;
    constexpr int largestWord = 65535; // as which patrols name them
    const Morvant::Preset& ability = panel.Abilities().preset;
    // A camera that states no maximum, or no support, gets 255 rows. A stated 70000 becomes 65535
    // and a negative number 0, so the result can be used as the size of a vector.
    return ability.bSupport ? qBound(0, ability.iMaxPresetNum.value_or(usual), largestWord) : usual;
}

// Rows count from 0 and presets from 1. A preset counts as configured when the client has a name
// for it, which is why clearing one means storing an empty name.
void PresetPage::fillFromClient()
{
    std::vector<Preset> presets(presetCount());
    for (int row = 0; row < int(presets.size()); ++row) {
        const QString name = control.GetPresetNameByNo(row + 1);
        presets[row] = {row + 1, name, !name.isEmpty()};
    }
    fill(std::move(presets), control.IsConsumerCloud()   ? PresetModel::OfCloudCamera
                             : panel.AreAbilitiesKnown() ? PresetModel::OfCamera
                                                         : PresetModel::OfUnknownCamera);
}

// The place of a record gives the preset its number: the first is preset 1. With a limit of 255,
// 100 records make 100 rows and 300 records make 255.
void PresetPage::fillFromDevice(const std::vector<SDK_DEV_PRESET_NAME>& records)
{
    // Beyond the records there may be more presets, which mustn't look free.
    std::vector<Preset> presets(qMin(presetCount(), int(records.size())));
    for (int row = 0; row < int(presets.size()); ++row) {
        const QString name = PresetNameToQString(records[row].byName);
        const bool isSpecial = CPTZHelper::IsSpecialPreset(row + 1, panel.Abilities().preset);
        presets[row] = {row + 1, name, !name.isEmpty(), isSpecial};
    }
    fill(std::move(presets), PresetModel::OfCamera);
}

// The view's index counts from 0 and the number shown from 1, so index 4 appears as 5. The order
// must stay that of fishEyePresets, because clearFishEyePreset looks a view up by its row.
void PresetPage::fillFromFishEye()
{
    std::vector<Preset> presets;
    for (const FishEyePresetInfo& preset : fishEyePresets)
        presets.push_back({int(preset.uiPresetIndex) + 1, {}, true});
    fill(std::move(presets), PresetModel::OfFishEye);
}

void PresetPage::onClicked(const QModelIndex& index, CItemDataRole part)
{
    const Preset* shown = model.presetAt(index.row());
    if (!shown) return askForFishEyeNumber();
    // A copy, because the handlers below can refill the model and leave the pointer dangling.
    const Preset preset = *shown;
    const bool fishEye = control.IsFishEye();
    // The left picture calls the preset, the middle one stores the present position under the name
    // shown, the right one clears it. Storing from here doesn't pass through faultOf, so
    // storePosition looks for duplicate names itself.
    if (part == VexaGUIToolkit::LeftPixmapRole)
        call(index.row());
    else if (part == VexaGUIToolkit::AreaRightPixmapRole)
        fishEye ? emit panel.SignalSetPreset(preset.number - 1)
                : void(storePosition(preset, model.nameOf(preset)));
    else if (part == VexaGUIToolkit::RightPixmapRole)
        fishEye ? clearFishEyePreset(index.row()) : clear(preset);
}

// The row must hold a preset, as onClicked has made sure. A fisheye view is called by its row, not
// its number: with views 2 and 5 in the table, the second row sends 2.
void PresetPage::call(int row)
{
    const Preset& preset = *model.presetAt(row);
    int number = control.IsFishEye() ? row + 1 : preset.number;
    // A preset that the client doesn't know may still be there under the row's own number.
    if (control.IsConsumerCloud())
        if (const int known = control.GetRuvexPresetNo(preset.name)) number = known;
    panel.Dispatch().GotoPreset(number);
}

// The preset mustn't be a reference into the model, since it is still read after the user has
// answered and the names have changed.
void PresetPage::clear(const Preset& preset)
{
    if (!panel.Confirm(tr("Information"), tr("ConfirmToDelete"))) return;
    // Comes before the outcome is known, so what was running stays stopped even if clearing then
    // fails.
    panel.Dispatch().StopRunningActions(PTZDispatch::Everything);
    unsigned number = preset.number;
    bool done = false;
    // A cloud preset has two numbers, that of its row and that on the device. The device is asked
    // with its own, and the client's entry is emptied under both.
    if (control.IsConsumerCloud()) {
        number = control.GetRuvexPresetNo(preset.name);
        done = control.PresetRuvex(ClearPreset, number);
        if (done) control.SetRuvexPresetInfo({}, preset.number, number);
    } else {
        done = control.Preset(ClearPreset, number);
        if (done) control.SetPresetNameByNo({}, preset.number);
    }
    if (!done) return messages.noteFailureEvent(tr("DeletingPresetFailed") + model.nameOf(preset));
    // The client's name has to be gone by now, because presetChanged reads it again to update the
    // row.
    panel.NotifyPanels(CPTZControlWnd::SharedState::PresetName, preset.number);
    messages.note(tr("DeletingPresetSucceeded"));
}

void PresetPage::clearFishEyePreset(int row)
{
    // A copy, because erase_if moves the elements while the comparison still reads this one.
    // Comparing indexes rather than using the row also holds if the list changed while the
    // question was open.
    const FishEyePresetInfo preset = fishEyePresets[row];
    if (!panel.Confirm(tr("Information"), tr("ConfirmToDelete")) || !control.RemoveFishEyePreset(preset))
        return;
    std::erase_if(fishEyePresets,
                  [&](const auto& other) { return other.uiPresetIndex == preset.uiPresetIndex; });
    fillFromFishEye();
}

void PresetPage::askForFishEyeNumber()
{
    // Proposes the lowest free index. With numbers 1, 2 and 4 taken it stops at index 2, which is
    // number 3; if all are taken, it ends at the last index.
    int free = 0;
    while (free < CInputPresetInfoDlg::mostPresets - 1 && model.rowOf(free + 1) >= 0) ++free;
    open(new CInputPresetInfoDlg(&panel, free));
    // The index counts from 0, as SignalSetPreset expects. The view itself comes back later
    // through AddFishEyePreset.
    connect(dialog, &CInputPresetInfoDlg::ClickedOKSig, &panel, [this](const QString&, int index) {
        dialog->accept();
        emit panel.SignalSetPreset(index);
    });
}

void PresetPage::askForName()
{
    open(new CInputPresetInfoDlg(&panel));
    // It stays open until the name can be used.
    connect(dialog, &CInputPresetInfoDlg::ClickedOKSig, this, [this](const QString& name) {
        // Storing may have closed the dialog already, so the pointer is tested after add and not
        // before.
        if (add(name) && dialog) dialog->accept();
    });
}

void PresetPage::open(CInputPresetInfoDlg* question)
{
    if (dialog) dialog->close(); // a host may ask again
    dialog = question;
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    // Returns at once, unlike exec, so the callers can still connect to the dialog afterwards.
    // Closing deletes it, and the QPointer then turns null.
    dialog->open();
}

void PresetPage::askToAdd()
{
    if (control.IsFishEye())
        askForFishEyeNumber();
    else if (control.HasCamera())
        askForName();
}

// The model is asked for the button's picture, which is null where the row has no such button. Row
// -1, when nothing is chosen, gives an invalid index and so false.
bool PresetPage::offers(int row, CItemDataRole button) const
{
    const bool hasButton = !model.index(row, PresetModel::OperationColumn).data(button).isNull();
    return control.CanSteer() && model.presetAt(row) && hasButton;
}

void PresetPage::pressButton(CItemDataRole button)
{
    if (offers(table->currentIndex().row(), button)) onClicked(table->currentIndex(), button);
}

bool PresetPage::save(const QString& name) { return saveAt(table->currentIndex().row(), name); }

// Keeps the chosen row if it is free, else searches from the top: with rows 0 to 2 and the chosen
// row 4 taken, it is row 3. If none is free, row ends at rowCount, which saveAt refuses with a
// message.
bool PresetPage::add(const QString& name)
{
    const auto isFree = [this](int row) {
        // offers comes first, since it also proves that presetAt isn't null.
        return offers(row, VexaGUIToolkit::AreaRightPixmapRole) && !model.presetAt(row)->isConfigured;
    };
    int row = table->currentIndex().row();
    if (!isFree(row)) row = 0;
    while (row < model.rowCount() && !isFree(row)) ++row;
    return saveAt(row, name);
}

// The name is taken by value because faultOf rewrites it.
bool PresetPage::saveAt(int row, QString name)
{
    if (!offers(row, VexaGUIToolkit::AreaRightPixmapRole)) {
        messages.noteFailure(tr("SettingThePresetFailed"));
        return false;
    }
    const Preset preset = *model.presetAt(row);
    if (control.IsFishEye()) {
        emit panel.SignalSetPreset(preset.number - 1);
        // Means that the view was asked for, not that it is stored. The name isn't used.
        return true;
    }
    const QString fault = faultOf(name, preset.number);
    if (!fault.isEmpty()) messages.noteFailure(fault);
    return fault.isEmpty() && storePosition(preset, name);
}

void PresetPage::AddFishEyePreset(const FishEyePresetInfo& preset)
{
    if (!control.AddFishEyePreset(preset)) {
        const QString name = tr("Preset") + QString::number(preset.uiPresetIndex + 1);
        return messages.noteFailure(name + " " + tr("SaveFailed"));
    }
    const auto same =
        std::ranges::find(fishEyePresets, preset.uiPresetIndex, &FishEyePresetInfo::uiPresetIndex);
    // A fisheye row shows nothing but its number, so a view stored again under the same index
    // needs no refill and keeps its place.
    if (same != fishEyePresets.end()) {
        *same = preset;
        return;
    }
    fishEyePresets.push_back(preset);
    fillFromFishEye();
}

void PresetPage::onNameEntered(int number, const QString& entered)
{
    // The field may close because the panel turns to another camera, or is disabled.
    if (control.GetCameraId() != listedCamera || !isEnabled()) return;
    const Preset preset = *model.presetAt(model.rowOf(number));
    // Without this, opening and leaving the field of a free preset would store the present
    // position there.
    if (entered == model.nameOf(preset)) return;
    QString name = entered;
    const QString fault = faultOf(name, number);
    if (!fault.isEmpty()) {
        tellAt(number, fault);
    } else if (!preset.isConfigured) {
        // Naming a free preset stores the position along with the name. storePosition tells the
        // panels itself, so they are told below for a mere change of name.
        storePosition(preset, name);
    } else if (storeName(preset, name)) {
        panel.NotifyPanels(CPTZControlWnd::SharedState::PresetName, number);
    }
}

/** Tips go when the focus changes, as it does when the name's field closes. */
void PresetPage::tellAt(int number, const QString& fault)
{
    // Runs once the present event is done with. The row is looked up then, by number, because the
    // rows may have changed in between.
    QTimer::singleShot(0, table, [=, this] {
        const QRect cell = table->visualRect(model.index(model.rowOf(number), PresetModel::NameColumn));
        VexaGUIToolkit::CToolTip::ShowText(table->viewport()->mapToGlobal(cell.bottomLeft() - QPoint(0, 20)),
                                           fault, table);
    });
}

// Trims first, so that a name of blanks counts as empty, and stops at the first fault. A name of
// 64 characters passes, one of 65 doesn't.
QString PresetPage::faultOf(QString& name, int number) const
{
    constexpr int longest = 64;
    const QString refused = "/\\:*?\"<>|";
    name = name.trimmed();
    if (name.isEmpty()) return tr("NameCanNotBeEmpty");
    if (std::ranges::any_of(name, [&](QChar character) { return refused.contains(character); })) {
        QString list;
        for (QChar character : refused) list += QString(" ") + character;
        return tr("InvalidPresetPointName") + tr("TheInputCannotContainAnyOfTheFollowingCharacters") + list;
    }
    if (name.size() > longest)
        return tr("InvalidPresetPointName") + tr("NoMoreThan%1CharactersCanBeInput").arg(longest);
    // Sends the name through the device's record and back, so that the search for duplicates
    // compares what will really be kept. It must come before that search.
    if (namesOnDevice) name = PresetNameToQString(MakePresetName(number, name).byName);
    return model.isNameTaken(name, number) ? tr("PresetNameAlreadyExists") : QString();
}

bool PresetPage::storePosition(const Preset& preset, const QString& name)
{
    if (model.isNameTaken(name, preset.number)) {
        messages.noteFailure(tr("PresetNameAlreadyExists"));
        return false;
    }
    // Off the cloud the position goes first, and the name is left alone if the camera refuses it.
    // If either step fails, nothing is stopped and no panel is told.
    const bool done = control.IsConsumerCloud()
                          ? storeInCloud(preset, name)
                          : control.Preset(SetPreset, preset.number) && storeName(preset, name);
    if (!done) return false;
    panel.Dispatch().StopRunningActions(PTZDispatch::Everything);
    panel.NotifyPanels(CPTZControlWnd::SharedState::PresetName, preset.number);
    return true;
}

/** The device gives each new preset a number of its own. The old one goes only when the new one is safe. */
bool PresetPage::storeInCloud(const Preset& preset, const QString& name)
{
    // Looked up by the old name, so it has to be read before that name is replaced; 0 means there
    // is nothing to remove. If row 3 stood for device number 12 and the new preset gets 15, the
    // row is tied to 15 first and 12 is cleared afterwards. Equal numbers are left alone, or the
    // new preset would be cleared.
    unsigned old = preset.isConfigured ? control.GetRuvexPresetNo(preset.name) : 0;
    unsigned number = preset.number;
    if (!control.PresetRuvex(SetPreset, number)) return false;
    control.SetRuvexPresetInfo(name, preset.number, number);
    if (old && old != number) control.PresetRuvex(ClearPreset, old);
    messages.noteEvent(tr("Index") + QString::number(number) + " " + tr("AddSuccess"));
    return true;
}

bool PresetPage::storeName(const Preset& preset, const QString& name)
{
    // The device's number is found by the name so far, so the preset passed in must still carry
    // the old one.
    if (control.IsConsumerCloud())
        return control.SetRuvexPresetInfo(name, preset.number, control.GetRuvexPresetNo(preset.name));
    if (namesOnDevice) {
        const SDK_DEV_PRESET_NAME record = MakePresetName(preset.number, name);
        // If the device refuses, the client's copy stays as it was and the two don't drift apart.
        if (!control.SetPresetName(&record, 1)) return false;
    }
    // The client's copy is what other panels of this camera show.
    const bool done = control.SetPresetNameByNo(name, preset.number);
    if (!done) messages.error(control.GetCameraName(), "SettingThePresetFailed");
    return done;
}
