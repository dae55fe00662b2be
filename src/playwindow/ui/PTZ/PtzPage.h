#pragma once

#include <QWidget>

class CPTZControlWnd;

/**
 * One tab of the PTZ panel: a table of what the bound camera has stored. The panel tells it when to fill; answers that
 * it asks for reach it through the signals of the panel's command layer.
 */
class PtzPage : public QWidget
{
    Q_OBJECT
public:
    explicit PtzPage(CPTZControlWnd& panel);

    /** Another camera is bound, or none: the table is empty until the new camera's abilities are known. */
    virtual void cameraChanged() = 0;
    /** The camera's abilities are known, or a fisheye view was opened or closed: the table is filled. */
    virtual void abilitiesChanged() = 0;
    /** The user opened the tab. */
    virtual void opened() {}
    /** Patterns or patrols started or ended, in this panel or another one of the same camera. */
    virtual void runningChanged() {}
    /** A preset was saved, renamed or cleared, in this panel or another one of the same camera. */
    virtual void presetChanged(int /*number*/) {}

protected:
    CPTZControlWnd& panel;
};
