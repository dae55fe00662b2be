#pragma once

#include <QFrame>

class QLabel;

/** The row of small icons in the top right corner of the video: what is running in this pane right now. */
class CStreamPlayStateBar : public QFrame
{
    Q_OBJECT

public:
    /** Kinds 3 to 7 have no icon; they only refresh the strip. */
    enum StateKind
    {
        Playback = 0,
        Sound = 1,
        TwoWayTalk = 2,
        ScheduleRecord = 8
    };

    CStreamPlayStateBar(int margin, QWidget* parent, int topOffset = 0);

    void ShowState(int kind);
    void HideState(int kind);
    void HideAll();
    bool IsAllHidden() const;
    void RefreshVisible(bool showWhenEmpty);
    void SetStateBarEnabled(bool enabled);

    /** Distance from the pane's right edge, for the close button. */
    void SetRightOffset(int offset);
    void UpdatePosition();

    /** 0 is normal speed; each step up doubles it, each step down halves it. */
    void SetPlaybackSpeed(int step);
    QString GetSpeedText(int step) const;

signals:
    void signalSizeChange();
    void signalSendPos(QPoint p);

private:
    struct State
    {
        QLabel* label = nullptr;
        bool shown = false;
    };

    State makeState(const char* name, int width);
    State* stateOf(int kind);
    static void show(State& state, bool shown);

    QWidget* pane;
    int margin;
    int topOffset;
    int rightOffset = 0;
    bool barEnabled = true;
    State record;
    State talk;
    State voice;
    State playback;
    State speed;
};
