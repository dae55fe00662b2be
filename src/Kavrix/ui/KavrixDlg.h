#pragma once

#include "Kavrix/logic/KavrixStru.h"
#include "Kavrix/logic/LiveViewPlugin.h"

#include <Ostrel/AlarmTransfer.h>
#include <Vexacore/Camera.h>
#include <Vexacore/Records.h>

#include <QElapsedTimer>
#include <QTimer>
#include <QWidget>

#include <array>

class CPTZControlWnd;
class CStreamPlayWindowWithTask;
class QAbstractButton;
class QButtonGroup;
class QDropEvent;

namespace cavrel
{
class AiNoDataWidget;
}

namespace Ui
{
class KavrixDlg;
}

namespace VexaPlayWindow
{
class CLiveViewEvent;
}

namespace Kavrix
{

class CGroupTreeWidget;
class CKavrixTableModel;
class KavrixListener;
class TrafficSetupWnd;

/** The panel: two video panes with the list of cameras beside them, and the alarms of the cameras on show. */
class KavrixDlg : public QWidget
{
    Q_OBJECT

public:
    explicit KavrixDlg(QWidget* parent = nullptr);
    ~KavrixDlg() override;

    void AdjustToScreen(const QRect& available, const QRect& screen);

    /** Stores how many panes are shown, and their cameras. */
    void SaveState();
    /** Starts listening and opens the stored cameras. */
    void ReadState();
    void StopAll();
    void ShowSetupWnd();
    void HideSetupWnd();
    void CloseWnd();

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;

private slots:
    void onNewAlarmComing(const ostrel::IntelAlarmEventInfo& info);
    void onBtnShrinkCamera();
    /** Takes a vexacore::IElement*. */
    void onCameraDClicked(void* element);
    void onCameraRemoved(vexacore::StrGUID id);
    void onSegViewClicked(QAbstractButton* button);
    void onAlarmTypeClicked(int filter);
    void onSetupSaved();
    void onSignalSpaceNotEnough();
    void onRightResize();

private:
    /** A video pane and the camera it belongs to. */
    struct Pane
    {
        CStreamPlayWindowWithTask* window = nullptr;
        QWidget* place = nullptr;
        /** Stays when the pane is only stopped, because it is what a restart opens again. */
        std::string cameraId;
        /** Only then are the camera's alarms listed. */
        bool isOpen = false;

        void forget()
        {
            cameraId.clear();
            isOpen = false;
        }
    };

    void applyStyle(int cardTextSize);
    void createPane(Pane& pane, QWidget* place);
    void createFilterButtons();
    void showRightPane(bool shown);
    void connectParts();
    void sizeCameraList(const QSize& whole);
    void placeCameraList();

    void selectPane(Pane& pane);
    void typeKeyAgain(const QModelIndex& clicked);
    void selectNextPane();
    void onPaneClosed(Pane& pane);
    void onDropped(Pane& pane, const QDropEvent& event);
    void onLiveViewState(const VexaPlayWindow::CLiveViewEvent& event);
    const vexacore::ICamera* openCamera(const std::string& code);
    void listAlarms();
    void keepCardsInPlace();
    void clearAlarms();
    void coverEmptyList();
    void noteFailure(const QString& text);

    std::unique_ptr<Ui::KavrixDlg> ui;
    TrafficSetupWnd* settings;
    CKavrixTableModel* alarms;
    /** Those that came since the list last changed, newest first. */
    QList<KavrixStru> newAlarms;
    /** Since the first of them came. */
    QElapsedTimer oldestWait;
    QTimer listPause;
    cavrel::AiNoDataWidget* noData;
    KavrixListener* listener;
    CGroupTreeWidget* cameraList;
    CLiveViewPlugin cameraLookup;
    /** Never shown: it carries out what is steered on the pictures. */
    CPTZControlWnd* ptzPanel;
    QButtonGroup* filterButtons;
    std::array<Pane, 2> panes;
    Pane* selected = &panes[0];
    bool cameraListShown = false;
    int lowSpaceSignals = 0;
};

} // namespace Kavrix
