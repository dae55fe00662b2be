#pragma once

#include "PatrolPointModel.h"
#include "playwindow/controller/PTZ/PTZControl.h"
#include "playwindow/ui/PTZ/MovementModel.h"
#include "playwindow/ui/PTZ/PtzPage.h"

namespace Ui
{
class PatrolPage;
}

/** The patrols of the bound camera, and the editor for the points of one of them, which takes the place of the list.
 *  The play window runs those of a fisheye view. */
class PatrolPage : public PtzPage
{
    Q_OBJECT
public:
    explicit PatrolPage(CPTZControlWnd& panel);
    ~PatrolPage() override;

    void cameraChanged() override;
    void abilitiesChanged() override;
    void opened() override;
    void runningChanged() override;
    void presetChanged(int number) override;

    /** The points of the chosen patrol, and its number. None leaves the points as they are and gives 0. */
    int GetSelectedFishEyeCruisePath(std::vector<Salvik::FishEyeCruisePoint>& points) const;
    /** Which patrol the fisheye window runs, 0 for none. It holds until the panel turns to another camera. */
    void SetFishEyePatrolPlaying(int number);

private:
    void connectAnswers();
    void connectEditor();
    void showEditor(bool shown);
    void showFailure(const char* what, const Keel::Error::ErrorCode& error) const;
    void askForLists();

    void onClicked(const QModelIndex& index, VexaGUIToolkit::CItemDataRole part);
    void showPatrols(const std::vector<VexaPlayWindow::CruisePathStruct>& paths);
    void endCleared(int number);

    void edit(const VexaPlayWindow::CruisePathStruct& path);
    void addPoint();
    void move(int by);
    void save();
    void endSaving(const Keel::Error::ErrorCode& error);
    void updateButtons();

    VexaPlayWindow::CPTZControl& control;
    const VexaPlayWindow::UserMessages messages;
    MovementModel patrols{MovementModel::Patrols};
    PatrolPointModel points;
    std::unique_ptr<Ui::PatrolPage> form;
    /** 0 for none. */
    int runningInFishEye = 0;
};
