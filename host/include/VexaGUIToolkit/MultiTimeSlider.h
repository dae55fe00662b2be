#pragma once

#include <QColor>
#include <QDate>
#include <QList>
#include <QWidget>

#include <ctime>
#include <optional>

namespace VexaGUIToolkit
{

/** A piece of recording on a time slider, in seconds since 1970. */
struct TimeSegment
{
    std::time_t begin;
    std::time_t end;
    /** The slider's own without one. */
    std::optional<QColor> colour;
};

/**
 * A strip of time under a playing picture: where there are recordings, and where the playback is. A click chooses a
 * time, dragging moves the strip, and the wheel stretches it.
 */
class CMultiTimeSlider : public QWidget
{
    Q_OBJECT
public:
    explicit CMultiTimeSlider(QWidget* parent = nullptr);

    /** How much time the whole width stands for. */
    void SetSpan(int seconds);
    int GetSpan() const { return span; }
    /** Whole days beyond which the strip doesn't move. Without them it moves freely. */
    void SetTimeRange(const QDate& first, const QDate& last);
    void ClearTime();
    void AddTime(const QList<TimeSegment>& recordings);
    /** Where the playback is. */
    void SetPlayTime(std::time_t time);
    /** Brings a time to the middle. */
    void SetCurrentTime(std::time_t time);

    std::time_t TimeAt(int x) const;
    int PositionOf(std::time_t time) const;

public slots:
    void OnSlotZoomIn();
    void OnSlotZoomOut();

signals:
    void SignalMouseClick(time_t tmClicked);

protected:
    void paintEvent(QPaintEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void wheelEvent(QWheelEvent* event) override;
    void leaveEvent(QEvent* event) override;

private:
    void moveTo(double middle);
    void zoom(double factor, int fixedX);
    void paintScale(QPainter& painter) const;
    void paintMark(QPainter& painter, std::time_t time, const QColor& colour) const;

    QList<TimeSegment> segments;
    std::optional<std::time_t> playTime;
    QDate firstDay;
    QDate lastDay;
    int span = 24 * 3600;
    double middle = 0;
    /** Where the mouse went down and the time that was in the middle then. */
    struct Grip
    {
        int x;
        double middle;
        bool dragged;
    };
    std::optional<Grip> grip;
    int mouseX = -1;
};

} // namespace VexaGUIToolkit
