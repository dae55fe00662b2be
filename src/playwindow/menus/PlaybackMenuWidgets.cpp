#include "PlaybackMenuWidgets.h"

#include <VexaGUIToolkit/Buttons.h>
#include <VexaGUIToolkit/ComboBox.h>

#include <QCalendarWidget>
#include <QFormLayout>
#include <QKeyEvent>
#include <QLineEdit>
#include <QTimeEdit>
#include <QWidgetAction>

#include <span>

namespace VexaPlayWindow
{

using VexaGUIToolkit::CCommandButton;

namespace
{

struct Choice
{
    const char* text;
    int code;
};

// clang-format off
constexpr Choice resolutions[] = {
    {"DCIF", 0}, {"CIF", 1}, {"QCIF", 2}, {"4CIF", 3}, {"CIF2", 4}, {"VGA", 16}, {"UXGA", 17}, {"SVGA", 18},
    {"HD720p", 19}, {"XVGA", 20}, {"HD900p", 21}, {"HD1080i", 27}, {"2560*1920", 28}, {"1600*304", 29},
    {"2048*1536", 30}, {"2448*2048", 31},
};
constexpr Choice bitrates[] = {
    {"16", 1}, {"32", 2}, {"48", 3}, {"64", 4}, {"80", 5}, {"96", 6}, {"128", 7}, {"160", 8}, {"192", 9}, {"224", 10},
    {"256", 11}, {"320", 12}, {"384", 13}, {"448", 14}, {"512", 15}, {"640", 16}, {"768", 17}, {"896", 18},
    {"1024", 19}, {"1280", 20}, {"1536", 21}, {"1792", 22}, {"2048", 23}, {"3072", 24}, {"4096", 25}, {"8192", 26},
    {"16384", 27},
};
/** By their rate; the codes aren't in that order. */
constexpr Choice frameRates[] = {
    {"1/16", 1}, {"1/8", 2}, {"1/4", 3}, {"1/2", 4}, {"1", 5}, {"2", 6}, {"4", 7}, {"6", 8}, {"8", 9}, {"10", 10},
    {"12", 11}, {"15", 14}, {"16", 12}, {"18", 15}, {"20", 13}, {"22", 16},
};
// clang-format on

QComboBox* makeList(const char* name, std::span<const Choice> choices)
{
    auto* list = new VexaGUIToolkit::CComboBox;
    list->setObjectName(name);
    list->setMinimumWidth(150);
    for (const Choice& choice : choices) list->addItem(choice.text, choice.code);
    return list;
}

/** A time of day that is typed as people write it, with colons or without. */
class ClockEdit : public QTimeEdit
{
public:
    ClockEdit()
    {
        setDisplayFormat("hh:mm:ss");
        setButtonSymbols(QAbstractSpinBox::NoButtons);
        lineEdit()->installEventFilter(this);
    }

protected:
    void keyPressEvent(QKeyEvent* event) override
    {
        const QString selected = lineEdit()->selectedText();
        // After a part's last digit, the next part is selected already.
        if (event->text() == ":" && !selected.isEmpty()) return;
        const bool isDigit = event->text() >= "0" && event->text() <= "9";
        if (isDigit && selected == text()) setSelectedSection(HourSection);
        QTimeEdit::keyPressEvent(event);
    }
    /** What was clicked is overwritten; without a selection the field takes no further digit. */
    bool eventFilter(QObject* watched, QEvent* event) override
    {
        const bool handled = QTimeEdit::eventFilter(watched, event);
        if (event->type() == QEvent::MouseButtonRelease) setSelectedSection(currentSection());
        return handled;
    }
};

/** Lays a form into a menu. */
QFormLayout* addForm(QMenu& menu)
{
    auto* form = new QWidget;
    auto* action = new QWidgetAction(&menu);
    action->setDefaultWidget(form);
    menu.addAction(action);
    return new QFormLayout(form);
}

} // namespace

CPrecisePositionMenuWidget::CPrecisePositionMenuWidget(QWidget* parent)
    : CMenu(parent), calendar(new QCalendarWidget), time(new ClockEdit)
{
    calendar->setVerticalHeaderFormat(QCalendarWidget::NoVerticalHeader);
    for (const Qt::DayOfWeek day : {Qt::Saturday, Qt::Sunday}) calendar->setWeekdayTextFormat(day, {});
    auto* confirm = new CCommandButton(tr("Confirm"));
    QFormLayout* form = addForm(*this);
    form->addRow(calendar);
    form->addRow(tr("Time"), time);
    form->addRow(confirm);
    connect(confirm, &QPushButton::clicked, this, [this] {
        emit SignalDateChanged({calendar->selectedDate(), time->time()});
    });
}

void CPrecisePositionMenuWidget::SetDateTime(const QDateTime& dtTime)
{
    calendar->setSelectedDate(dtTime.date());
    time->setTime(dtTime.time());
}

CConvertPlaybackMenuWidget::CConvertPlaybackMenuWidget(QWidget* parent)
    : CMenu(parent),
      resolution(makeList("m_pComboResolution", resolutions)),
      bitrate(makeList("m_pComboVideoBitrate", bitrates)),
      frameRate(makeList("m_pComboFrameRate", frameRates))
{
    frameRate->insertItem(0, tr("FullFrame"), 0);
    frameRate->setCurrentIndex(0);
    auto* start = new CCommandButton(tr("TranscodingPlayback"));
    start->setObjectName("m_pBtnPlayback");
    QFormLayout* form = addForm(*this);
    form->addRow(tr("Resolution"), resolution);
    form->addRow(tr("Bitrate"), bitrate);
    form->addRow(tr("FrameRate"), frameRate);
    form->addRow(start);
    connect(start, &QPushButton::clicked, this, [this] {
        emit SignalStartConvertPlayback(resolution->currentData().toInt(), bitrate->currentData().toInt(),
                                        frameRate->currentData().toInt());
    });
}

} // namespace VexaPlayWindow
