#pragma once

#include <QColor>
#include <QDateTime>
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
 * time, dragging moves the strip, and the wheel stretches it. A stretch of it can be marked to be cut out; the user then
 * moves its ends.
 */
class CMultiTimeSlider : public QWidget
{
    Q_OBJECT
public:
    explicit CMultiTimeSlider(QWidget* parent = nullptr);

    /** How much time the whole width stands for. */
    void SetSpan(int seconds);
    /** Whole days beyond which the strip doesn't move. Without them it moves freely. */
    void SetTimeRange(const QDate& first, const QDate& last);
    void ClearTime();
    void AddTime(const QList<TimeSegment>& recordings);
    /** Replaces the stretch that was marked before; invalid times remove it. */
    void AddCutTime(const QDateTime& begin, const QDateTime& end);
    /** Where the playback is. When it leaves the strip at an edge, the strip follows. */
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
    /** The user has moved an end of the marked stretch. */
    void SignalCutTimeChanged(time_t tmBegin, time_t tmEnd);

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
    bool isInView(std::time_t time) const;
    QRect plateOf(const QPainter& painter, std::time_t time) const;
    void paintScale(QPainter& painter, const QRegion& covered) const;
    void paintCut(QPainter& painter) const;
    void paintMark(QPainter& painter, std::time_t time, const QColor& colour, const QRect& plate) const;
    /** The end of the marked stretch at a place, or null. */
    std::time_t* cutEndAt(int x);

    QList<TimeSegment> segments;
    std::optional<std::time_t> playTime;
    struct Cut
    {
        std::time_t begin, end;
    };
    std::optional<Cut> cut;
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
        /** What is dragged in place of the strip. */
        std::time_t* cutEnd;
    };
    std::optional<Grip> grip;
    int mouseX = -1;
};

} // namespace VexaGUIToolkit
