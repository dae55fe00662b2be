#pragma once

#include <QPixmap>
#include <QWidget>

#include <map>

/** One badge of the row: an icon on a dark disc, and where there is room a short text beside it. */
class CCameraStateBaseBar : public QWidget
{
    Q_OBJECT

public:
    enum SizeMode
    {
        WithText,
        IconOnly,
        SmallIcon
    };

    explicit CCameraStateBaseBar(QWidget* parent);

    void SetIconAndText(const QString& iconPath, const QString& text);
    void SetSizeMode(SizeMode mode);
    /** With its text. */
    int GetFullWidth() const;
    QSize sizeHint() const override;

protected:
    void paintEvent(QPaintEvent* event) override;

private:
    int iconSize() const { return mode == SmallIcon ? 15 : 24; }
    bool showsText() const { return mode == WithText && !text.isEmpty(); }

    QString iconPath;
    QString text;
    SizeMode mode = WithText;
};

/** The row of badges at the upper right of a live view: what the camera's device records and which alarms run. */
class CCameraStateParentBar : public QWidget
{
    Q_OBJECT

public:
    enum Kind
    {
        Recording,
        Alarm,
        AudioAlarm,
        LightAlarm
    };

    explicit CCameraStateParentBar(QWidget* parent);

    void SetBarVisible(Kind kind, bool show);
    /** What the alarm's badge shows. */
    void SetAlarmBarInfo(int alarmType, const QString& text);
    void HideAllBars();
    bool IsAnyBarShown() const;
    /** Fits the badges into a window of this size. */
    void SetBarSize(const QSize& window);

private:
    CCameraStateBaseBar& badge(Kind kind);

    std::map<Kind, CCameraStateBaseBar*> badges;
};
