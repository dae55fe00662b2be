#pragma once

#include <QLabel>

class QPainter;

/** A round badge that lies on the video while an alarm lasts, or a wider pill that also names the alarm. */
class AlarmStateLabel : public QLabel
{
    Q_OBJECT

public:
    void SetLabelSize(int size, bool wide);

protected:
    /** Beside its text, a pill is as wide as a badge and the given extra room. */
    AlarmStateLabel(QWidget* parent, const QFont& pillFont, int pillExtra);

    void paintEvent(QPaintEvent* event) override;
    virtual QString iconPath() const = 0;
    virtual QString alarmText() const = 0;

    bool shown = false;

private:
    void paintPill(QPainter& painter) const;

    QFont pillFont;
    int pillExtra;
    bool wide = false;
};

/** An intelligent event; the icon tells its kind. */
class CStreamAlarmStateBar : public AlarmStateLabel
{
    Q_OBJECT

public:
    explicit CStreamAlarmStateBar(QWidget* parent);

    void SetAlarmInfo(const int& code, const QString& text) { SetAlarmState(code, true, text); }
    void SetAlarmState(const int& code, bool on, const QString& text);

protected:
    QString iconPath() const override;
    QString alarmText() const override { return text; }

private:
    int code = 300000;
    QString text;
};

class CStreamAudioAlarmStateBar : public AlarmStateLabel
{
    Q_OBJECT

public:
    explicit CStreamAudioAlarmStateBar(QWidget* parent);
    void SetAlarmVisible(bool visible) { shown = visible; }

protected:
    QString iconPath() const override;
    QString alarmText() const override;
};

class CStreamLightAlarmStateBar : public AlarmStateLabel
{
    Q_OBJECT

public:
    explicit CStreamLightAlarmStateBar(QWidget* parent);
    void SetAlarmVisible(bool visible) { shown = visible; }

protected:
    QString iconPath() const override;
    QString alarmText() const override;
};

/** Shows that the device itself records this channel. */
class CStreamDeviceChannelRecordStateBar : public QLabel
{
    Q_OBJECT

public:
    using QLabel::QLabel;

protected:
    void paintEvent(QPaintEvent* event) override;
};
