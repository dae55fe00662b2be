#pragma once

#include <QDateTime>
#include <QFrame>
#include <QMap>
#include <QPointer>

class QLabel;
class QSlider;
class QToolButton;

namespace VexaGUIToolkit
{
class CComboBox;
class CMultiTimeSlider;
} // namespace VexaGUIToolkit

namespace VexaPlayWindow
{

class CInstantPlaybackController;

/** A bar with all that drives one playback, for windows without a pane's tool bar. It keeps no state of its own: its
 *  buttons show how the playback stands. */
class CStreamPlayBackStateBarSupportTimeSlider : public QFrame
{
    Q_OBJECT

public:
    explicit CStreamPlayBackStateBarSupportTimeSlider(CInstantPlaybackController* playback,
                                                      QWidget* parent = nullptr);

    /** Where the playback begins. Without it forwards from the first recording's begin, and backwards from the last
     *  one's end. */
    void SetStartTime(const QDateTime& time) { startTime = time; }
    /** How far back the window searches. Nothing is chosen when it isn't offered. */
    void SetPlaybackTimeValue(unsigned seconds);
    void SetPlaybackTimeVisible(bool visible);
    void SetFullScreenButtonVisible(bool visible);
    /** Leaves only play and stop. */
    void SetPlaybackControlsVisible(bool visible);
    /** Offers a search for who passed the camera's doors, while recordings play. */
    void SetAcuSearchVisible(bool visible);
    /** Marks what is to be cut out. The user may move its ends. */
    void AddCutTime(const QDateTime& begin, const QDateTime& end);
    /** Whether the strip shows an hour again when other recordings come, or as much time as the user has chosen. */
    void SetResetSpanMode(bool reset) { resetsSpan = reset; }
    /** Ends the playback and forgets its recordings. */
    void ClearPlayback();

signals:
    void SignalCutTimeChanged(time_t tmBegin, time_t tmEnd);
    void SignalClickedAcuSearch();
    void SignalPlaybackTimeChanged(uint uTime);
    void SignalClickedFullScreen();

public slots:
    void OnUpdateTimeSlider(time_t tmPlay);

private:
    enum Button
    {
        StepBack,
        PlayBackwards,
        Stop,
        Play,
        Step,
        Slower,
        Faster,
        Search,
        Sound,
        FullScreen,
        ZoomOut,
        ZoomIn
    };
    struct Tool;
    static const Tool tools[];

    void createRow();
    void connectPlayback();
    void play(bool backwards);
    void start(bool backwards, std::int64_t time);
    void turn(bool backwards);
    void step(bool backwards);
    void changeSpeed(int by);
    void showRecordings();
    void showState();

    const QPointer<CInstantPlaybackController> playback;
    QMap<int, QToolButton*> buttons;
    VexaGUIToolkit::CComboBox* lengths;
    QLabel* speed;
    QSlider* volume;
    VexaGUIToolkit::CMultiTimeSlider* timeSlider;
    QDateTime startTime;
    bool searchWanted = false;
    bool resetsSpan = true;
};

} // namespace VexaPlayWindow
