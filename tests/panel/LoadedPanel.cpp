/*
 * Loads the panel from its library and drives it as a host and a user would: through the exported
 * function, with mouse events at the places of widgets, and with alarms raised at the simulated
 * site. The constructor writes known settings to a file in a temporary folder before it makes the
 * first panel, so the panel finds them when it reads its state. What comes late is waited for
 * before it is read.
 */
#include "LoadedPanel.h"

#include "protocol/alarm/IntelAlarm.h"

#include <Cavrel/ClientConfigManager.h>
#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Singleton.h>
#include <VexaGUIToolkit/Theme.h>

#include <QApplication>
#include <QDirIterator>
#include <QLabel>
#include <QTest>

// Shared by all fixtures, so the library stays loaded from one test to the next. The first
// resolve() loads it.
QLibrary LoadedPanel::library(PANEL_LIBRARY);

namespace
{

cavrel::CClientConfigManager& configuration()
{
    return VexaGUIToolkit::CUiSingleton<cavrel::CClientConfigManager>::Instance();
}

// Goes depth first and takes the first row with exactly this text, be it an area or a camera. An
// invalid index means that there is none.
QModelIndex findRow(const QAbstractItemModel& model, const QString& text, const QModelIndex& parent = {})
{
    for (int row = 0; row < model.rowCount(parent); ++row) {
        const QModelIndex index = model.index(row, 0, parent);
        if (index.data().toString() == text) return index;
        if (const QModelIndex below = findRow(model, text, index); below.isValid()) return below;
    }
    return {};
}

} // namespace

LoadedPanel::LoadedPanel()
{
    VexaGUIToolkit::ApplyTheme(*qApp);
    site.reset();
    configuration().SetFilePath(folder.filePath("client.json"));
    // The configuration is shared by all tests of the process, so every key is emptied before some
    // get their starting value.
    for (int key = 1; key <= 9; ++key) setSetting(key, {});
    setSetting(1, "2");
    setSetting(2, "true");
    setSetting(3, folder.filePath("pictures"));
    setSetting(5, "7");
    setSetting(9, ",");
    restart();
}

LoadedPanel::~LoadedPanel()
{
    // Takes the panel along as its child, while the site and the folder still exist.
    window.reset();
    VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().CloseAll();
}

void LoadedPanel::restart()
{
    // Must come before the old window is replaced, because that deletes the panel in it. A test
    // that sets panel to null skips the saving and so keeps the settings that it wrote itself.
    if (panel) panel->saveState();
    window = std::make_unique<QWidget>();
    window->resize(1600, 900);
    const auto getInterface =
        reinterpret_cast<ostrel::IAIInterface* (*)()>(library.resolve("getAIInterface"));
    if (!getInterface) throw std::runtime_error(library.errorString().toStdString());
    static ostrel::IAIInterface* const about = getInterface();
    panel = about->getAIWidget(window.get());
    panel->resize(window->size());
    window->show();
    panel->readState();
    qApp->processEvents();
}

void LoadedPanel::setSetting(int key, const QString& text)
{
    configuration().SaveConfigXml(key, text.toStdString(), true);
}

QString LoadedPanel::setting(int key) const
{
    return QString::fromStdString(configuration().GetClientConfig(key));
}

void LoadedPanel::click(const char* name) const
{
    QWidget& widget = find(name);
    // Near the left end, where a check box has its mark.
    QTest::mouseClick(&widget, Qt::LeftButton, {}, QPoint(8, widget.height() / 2));
}

QModelIndex LoadedPanel::rowOf(const QString& camera) const { return findRow(*tree().model(), camera); }

void LoadedPanel::doubleClickCamera(const QString& camera) const
{
    // A row in a folded area has no rectangle that could be clicked.
    tree().expandAll();
    doubleClickRow(rowOf(camera));
}

void LoadedPanel::doubleClickRow(const QModelIndex& row) const
{
    // The rectangle is relative to the viewport, so it is asked for only after scrolling has
    // brought the row into view.
    tree().scrollTo(row);
    const QPoint place = tree().visualRect(row).center();
    QTest::mouseClick(tree().viewport(), Qt::LeftButton, {}, place);
    QTest::mouseDClick(tree().viewport(), Qt::LeftButton, {}, place);
    QTest::mouseRelease(tree().viewport(), Qt::LeftButton, {}, place);
}

bool LoadedPanel::shows(const QString& first, const QString& second) const
{
    // Both titles have to be right in the same look, not one after the other.
    return waitFor([&] {
        return find("widgetPreview1").findChild<QLabel*>("m_pWndLabel")->text() == first &&
               find("widgetPreview2").findChild<QLabel*>("m_pWndLabel")->text() == second;
    });
}

void LoadedPanel::raise(const char* cameraId, int category, int eventCode) const
{
    protocol::IntelAlarmVehicleInfo vehicle;
    vehicle.AlarmType = category;
    vehicle.Plate = "AB123";
    vehicle.bkPic.binary->bytes = "scene";
    // The time is the same for each alarm, so a test that needs an order raises its alarms itself.
    site.raiseTrafficAlarm(cameraId, eventCode, vehicle, 1700000000);
    qApp->processEvents();
}

int LoadedPanel::listedAlarms() const
{
    // Alarms that follow each other closely are listed together. On a busy machine the wait may end before their time
    // has been looked at.
    QTest::qWait(60);
    qApp->processEvents();
    return find<QTableView>("tableViewAlarm").model()->rowCount();
}

QString LoadedPanel::topCard(const char* label) const
{
    // The order of findChildren() says nothing about places in the list, so the card is found by
    // its height of 0. Without a visible card there, the text is empty.
    for (const QWidget* card : panel->findChildren<QWidget*>("PelnarWid"))
        if (card->isVisible() && card->y() == 0) return card->findChild<QLabel*>(label)->text();
    return {};
}

QStringList LoadedPanel::savedPictures(const QString& in) const
{
    QStringList names;
    QDirIterator files(folder.filePath(in), QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) names << QFileInfo(files.next()).fileName();
    // The iterator promises no order. A folder that doesn't exist gives an empty list.
    names.sort();
    return names;
}
