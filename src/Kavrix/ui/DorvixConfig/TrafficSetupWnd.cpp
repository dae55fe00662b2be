/*
 * Edits the traffic settings in widgets while the shared TrafficSetupParam::current() keeps the
 * values in force. The constructor loads those values, fills the widgets and passes them to the
 * picture saver. Saving builds a second set from the widgets and writes it, and the shared
 * settings and the saver take it over only if that succeeds. Cancelling fills the widgets again
 * from the shared settings. SaveDisplayMode() and SaveCameraIds() bypass the widgets and store
 * their values at once.
 */
#include "TrafficSetupWnd.h"

#include "Kavrix/logic/TrafficSavePicMgr.h"
#include "Kavrix/ui/ShowCard/CardOptions.h"
#include "ui_TrafficSetupWnd.h"

#include <Halvine/InformationMgr.h>
#include <Keel/Log.h>
#include <VexaGUIToolkit/Dialog.h>

#include <QDir>
#include <QFileDialog>
#include <QScreen>
#include <QStandardPaths>
#include <QTemporaryFile>
#include <QToolTip>

namespace Kavrix
{

namespace
{

// Counted in QString's UTF-16 units. A path of exactly 180 is still accepted.
constexpr int maxPathLength = 180;
constexpr int nominalScreenHeight = 1080;

/** What the window shows for each alarm type. */
struct TypeLayout
{
    std::initializer_list<AlarmCategory> categories;
    double heightFactor;
};

// Indexed by the number that each combo box item carries as its data, so the rows must stay in the
// order of those numbers. The factor is a share of nominalScreenHeight: 0.63 gives 680 pixels.
const TypeLayout typeLayouts[] = {
    {{IllegalEvidence}, 0.63},
    {{TrafficIncident}, 0.47},
    {{IllegalEvidence, TrafficIncident}, 0.74},
    {{RoadTraffic}, 0.5},
};

} // namespace

TrafficSetupWnd::TrafficSetupWnd(QWidget* parent)
    : QDialog(parent, Qt::Dialog | Qt::FramelessWindowHint), ui(std::make_unique<Ui::TrafficSetupWnd>())
{
    ui->setupUi(this);
    setAttribute(Qt::WA_StyledBackground);
    ui->btnClose->setToolTip(tr("Close"));
    // Must be filled before createOptionBoxes(), which looks up each box's group here and keeps
    // references to the elements.
    groups = {{{IllegalEvidence, ui->widgetTFS, ui->labelTFSNum},
               {TrafficIncident, ui->widgetAID, ui->labelAIDNum},
               {RoadTraffic, ui->widgetITS, ui->labelITSNum}}};
    createOptionBoxes();
    ui->widgetAID->hide();
    ui->widgetITS->hide();

    // The first item added to an empty combo box already changes the current index. The slot is
    // connected after the items, so it doesn't run before the settings are loaded.
    ui->comboBox->addItem(tr("IllegalEvidence"), ListIllegalEvidence);
    ui->comboBox->addItem(tr("TrafficIncident"), ListTrafficIncidents);
    ui->comboBox->addItem(tr("IllegalEvidence") + " & " + tr("TrafficIncident"), ListEvidenceAndIncidents);
    ui->comboBox->addItem(tr("RoadTraffic"), ListRoadTraffic);
    connect(ui->comboBox, qOverload<int>(&QComboBox::currentIndexChanged), this,
            &TrafficSetupWnd::onCurrentIndexChanged);
    connect(ui->btnSave, &QPushButton::clicked, this, &TrafficSetupWnd::onBtnSave);
    connect(ui->btnCancel, &QPushButton::clicked, this, &TrafficSetupWnd::onBtnCancel);
    connect(ui->btnClose, &QPushButton::clicked, this, &TrafficSetupWnd::onBtnCancel);
    connect(ui->btnOpenFile, &QPushButton::clicked, this, &TrafficSetupWnd::onBtnOpenFile);

    // InitUiByParam() reads what load() brought and may still choose a picture folder, so the
    // saver is set up last.
    TrafficSetupParam::current().load();
    InitUiByParam();
    setUpSaver();
}

TrafficSetupWnd::~TrafficSetupWnd() = default;

void TrafficSetupWnd::createOptionBoxes()
{
    for (const CardOption& option : cardOptions()) {
        if (!option.boxName) continue;
        // The search result is used unchecked: an option with a box needs a category that occurs
        // in groups.
        const Group& group = *std::find_if(groups.begin(), groups.end(), [&](const Group& candidate) {
            return candidate.category == option.category;
        });
        auto* box = new QCheckBox(QCoreApplication::translate("TrafficSetupWnd", option.title), group.widget);
        box->setObjectName(option.boxName);
        static_cast<QGridLayout*>(group.widget->layout())->addWidget(box, option.row, option.column);
        // Reacts to clicked and not to toggled, so that setChecked() in InitUiByParam() and in
        // onOptionClicked() itself doesn't run the slot. The captured group is an element of the
        // member array, which stays in place as long as the window.
        connect(box, &QCheckBox::clicked, this, [this, box, &group] { onOptionClicked(*box, group); });
        boxes[&option] = box;
    }
}

void TrafficSetupWnd::InitUiByParam()
{
    TrafficSetupParam& settings = TrafficSetupParam::current();
    // Comes before the path is shown below, so that the line edit gets the folder chosen here.
    if (settings.picturePath.isEmpty()) choosePictureFolder();
    ui->comboBox->setCurrentIndex(ui->comboBox->findData(settings.alarmType));
    ui->checkBoxSavePic->setChecked(settings.savePicture);
    ui->lineEditPath->setText(settings.picturePath);
    // The shift binds tighter than the &. With a mask of 5, bit 2 gives 5 >> 2 & 1 = 1 and checks
    // its box, while bit 1 gives 2 & 1 = 0.
    for (auto box = boxes.begin(); box != boxes.end(); ++box)
        box.value()->setChecked(settings.mask(box.key()->category) >> box.key()->bit & 1);
    // Setting the boxes from code emits no clicked signal, so the counters have to be brought up
    // to date here.
    for (const Group& group : groups) updateCounter(group);
    // Also without a new type: the window may have come to a lower screen.
    onCurrentIndexChanged(ui->comboBox->currentIndex());
}

void TrafficSetupWnd::choosePictureFolder()
{
    using Paths = QStandardPaths;
    // The path is set before the folder is created. If neither place works, the one in the home
    // directory remains and is stored all the same. An existing folder counts as success.
    for (Paths::StandardLocation place : {Paths::PicturesLocation, Paths::HomeLocation}) {
        const QString folder = Paths::writableLocation(place) + "/Traffic Picture";
        TrafficSetupParam::current().picturePath = folder;
        if (QDir().mkpath(folder)) break;
        KEEL_LOG(Info, "[log2.0]Norvane:TrafficSetupWnd:can't create " + folder.toStdString());
    }
    TrafficSetupParam::current().savePicturePath();
}

void TrafficSetupWnd::setUpSaver()
{
    TrafficSavePicMgr& saver = *TrafficSavePicMgr::Instance();
    saver.SetEnabled(TrafficSetupParam::current().savePicture);
    saver.SetSavePath(TrafficSetupParam::current().picturePath);
}

void TrafficSetupWnd::onCurrentIndexChanged(int index)
{
    // Without a current item, the data is invalid and toInt() gives 0, which is the first layout.
    const TypeLayout& layout = typeLayouts[ui->comboBox->itemData(index).toInt()];
    for (const Group& group : groups)
        group.widget->setVisible(
            std::count(layout.categories.begin(), layout.categories.end(), group.category));
    // While it is hidden, it belongs to the screen where it was last, and opens on that of its parent.
    const QScreen& room = *(isHidden() && parentWidget() ? parentWidget() : this)->screen();
    // The factor 0.74 asks for 799 pixels. A screen with 728 available limits the window to 728.
    setFixedHeight(
        qMin(static_cast<int>(nominalScreenHeight * layout.heightFactor), room.availableGeometry().height()));
    // The new height may reach past the screen's edge from where the window stands.
    VexaGUIToolkit::KeepOnScreen(*this);
}

void TrafficSetupWnd::onOptionClicked(QCheckBox& box, const Group& group)
{
    // The box has already changed when clicked arrives, so the count includes it. One above the
    // limit means that this very click has to be undone.
    if (box.isChecked() && checkedCount(group.category) > maxCardRows) {
        box.setChecked(false);
        QToolTip::showText(QCursor::pos(), tr("CardHas%1Lines").arg(maxCardRows), &box);
    }
    updateCounter(group);
}

int TrafficSetupWnd::checkedCount(AlarmCategory category) const
{
    int count = 0;
    for (auto box = boxes.begin(); box != boxes.end(); ++box)
        count += box.key()->category == category && box.value()->isChecked();
    return count;
}

void TrafficSetupWnd::updateCounter(const Group& group)
{
    group.counter->setText(QStringLiteral("(%1/%2)").arg(checkedCount(group.category)).arg(maxCardRows));
}

TrafficSetupParam TrafficSetupWnd::chosenSettings() const
{
    // Starts from the shared settings, so that the values without a widget here, such as display
    // mode and camera ids, are kept.
    TrafficSetupParam chosen = TrafficSetupParam::current();
    chosen.alarmType = ui->comboBox->currentData().toInt();
    chosen.savePicture = ui->checkBoxSavePic->isChecked();
    chosen.picturePath = ui->lineEditPath->text();
    // Checked boxes only add bits, so the old ones must go first. Boxes with bits 0 and 3 then
    // give 1 | 8 = 9.
    for (const Group& group : groups) chosen.setMask(group.category, 0);
    for (auto box = boxes.begin(); box != boxes.end(); ++box) {
        const AlarmCategory category = box.key()->category;
        if (box.value()->isChecked()) chosen.setMask(category, chosen.mask(category) | 1u << box.key()->bit);
    }
    return chosen;
}

void TrafficSetupWnd::onBtnSave()
{
    TrafficSetupParam& settings = TrafficSetupParam::current();
    const TrafficSetupParam chosen = chosenSettings();
    if (!chosen.save()) {
        settings.save(); // over those that were written before one failed
        return noteFailure(tr("SaveConfigurationFailed"));
    }
    // The type is stored before the signal, because KavrixDlg::onSetupSaved() reads it from the
    // shared settings while the signal is being delivered.
    if (std::exchange(settings.alarmType, chosen.alarmType) != chosen.alarmType)
        emit SignalAlarmTypeChanged();
    settings = chosen;
    setUpSaver();
    VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().ShowInformationAtScreenRightBottom(
        tr("SaveConfigurationSuccessfully"), this);
    close();
}

void TrafficSetupWnd::onBtnCancel()
{
    InitUiByParam();
    close();
}

void TrafficSetupWnd::onBtnOpenFile()
{
    const QString folder =
        QFileDialog::getExistingDirectory(this, tr("SelectTheStoragePath"), ui->lineEditPath->text(),
                                          QFileDialog::ShowDirsOnly | QFileDialog::DontResolveSymlinks);
    // The file dialog returns an empty string when it is cancelled.
    if (folder.isEmpty()) return;
    const QString problem = problemWith(folder);
    if (problem.isEmpty())
        ui->lineEditPath->setText(folder);
    else
        noteFailure(problem);
}

// Returns the text to show for the first check that fails, or an empty string when the folder can
// be used. The result only reaches the line edit; the settings change with onBtnSave().
QString TrafficSetupWnd::problemWith(const QString& folder) const
{
    if (folder.size() > maxPathLength) return tr("TheFilePathIsTooLong");
    if (!TrafficSavePicMgr::HasSpace(folder))
        return tr("StorageSpaceShouldBeGreaterThan%1G").arg(TrafficSavePicMgr::neededGigabytes);
    // Exclusive and gone again by itself, so that no file of the user's is touched.
    QTemporaryFile probe(folder + "/1.txt");
    return probe.open() ? QString() : tr("NoAccessToThisFolder");
}

void TrafficSetupWnd::noteFailure(const QString& text)
{
    VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().ShowFailureAtScreenRightBottom(text,
                                                                                                      this);
}

void TrafficSetupWnd::SaveDisplayMode(int mode)
{
    TrafficSetupParam::current().displayMode = mode;
    TrafficSetupParam::current().saveDisplayMode();
}

void TrafficSetupWnd::SaveCameraIds(const std::string& id1, const std::string& id2)
{
    TrafficSetupParam::current().cameraId1 = id1;
    TrafficSetupParam::current().cameraId2 = id2;
    TrafficSetupParam::current().saveCameraIds();
}

} // namespace Kavrix
