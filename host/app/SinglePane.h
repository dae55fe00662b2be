#pragma once

#include "TitledWindow.h"
#include "host/world/AudioInput.h"
#include "playwindow/controller/LiveView/LiveViewControllerPlugin.h"

#include <Ostrel/LocalDataManager.h>

#include <map>
#include <memory>

class CPTZControlWnd;
class CStreamPlayWindow;
class QTreeWidget;

/** One pane of the play-window library between the site's cameras and the PTZ panel, which steers the camera on show. */
class SinglePane : public TitledWindow, private CLiveViewControllerPlugin
{
    Q_OBJECT
public:
    SinglePane();
    ~SinglePane() override;

protected:
    void resizeEvent(QResizeEvent* event) override;

private:
    void createPane();
    void answerPane();
    void arrange();
    vexacore::IElement* FindElement(const std::string& id) override;
    /** Of the camera, in a note. */
    void showStatus(const std::string& id);
    /** The device has a web page for them. */
    void openSettings(const std::string& id);
    void listCameras();

    ostrel::CLocalDataManagerDelegate localData;
    QTreeWidget* cameras;
    std::map<std::string, std::shared_ptr<world::AudioInput>> microphones;
    CStreamPlayWindow* pane;
    CPTZControlWnd* ptzPanel;
};
