#pragma once

#include <Morvant/RecordingAbilities.h>
#include <VexaGUIToolkit/Menu.h>

#include <QDateTime>
#include <QVector>

class QCalendarWidget;
class QComboBox;
class QPushButton;
class QSpinBox;
class QTimeEdit;

namespace VexaPlayWindow
{

/** A sub-menu in which the user picks the moment to which the playback goes. It stays open, so that he can
 * try several. */
class CPrecisePositionMenuWidget : public VexaGUIToolkit::CMenu
{
    Q_OBJECT

public:
    explicit CPrecisePositionMenuWidget(QWidget* parent);
    void SetDateTime(const QDateTime& dtTime);

signals:
    void SignalDateChanged(const QDateTime& dtTime);

protected:
    void keyPressEvent(QKeyEvent* event) override;
    bool eventFilter(QObject* watched, QEvent* event) override;

private:
    QCalendarWidget* calendar;
    QTimeEdit* time;
    QPushButton* confirm;
};

/** A sub-menu in which the user picks how small the device sends a recording. The numbers are the device's
 * codes. */
class CConvertPlaybackMenuWidget : public VexaGUIToolkit::CMenu
{
    Q_OBJECT

public:
    using Resolution = Morvant::VideoResolutionEntryOfPlayConvert;

    explicit CConvertPlaybackMenuWidget(QWidget* parent);

    /** Offers what a device can do in place of what most of them know. An empty list changes nothing. */
    void SetTranscodingAbility(const QVector<Resolution>& newResolutions);

signals:
    void SignalStartConvertPlayback(int iResolution, int iBitrate, int iFrameRate);

private:
    /** What can be had in the chosen resolution. */
    void showChoices();
    int bitrateCode() const;

    QVector<Resolution> resolutions;
    QComboBox* resolution;
    QComboBox* bitrate;
    QSpinBox* typedBitrate;
    QComboBox* frameRate;
};

} // namespace VexaPlayWindow
