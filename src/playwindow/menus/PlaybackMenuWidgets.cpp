#include "PlaybackMenuWidgets.h"

#include <VexaGUIToolkit/Buttons.h>
#include <VexaGUIToolkit/ComboBox.h>

#include <QCalendarWidget>
#include <QFormLayout>
#include <QHBoxLayout>
#include <QKeyEvent>
#include <QLineEdit>
#include <QMouseEvent>
#include <QSignalBlocker>
#include <QSpinBox>
#include <QTimeEdit>
#include <QWidgetAction>

#include <algorithm>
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
constexpr Choice usualResolutions[] = {
    {"DCIF", 0}, {"CIF", 1}, {"QCIF", 2}, {"4CIF", 3}, {"CIF2", 4}, {"VGA", 16}, {"UXGA", 17}, {"SVGA", 18},
    {"HD720p", 19}, {"XVGA", 20}, {"HD900p", 21}, {"HD1080i", 27}, {"2560*1920", 28}, {"1600*304", 29},
    {"2048*1536", 30}, {"2448*2048", 31},
};
/** In Kbps. */
constexpr Choice bitrates[] = {
    {"16", 1}, {"32", 2}, {"48", 3}, {"64", 4}, {"80", 5}, {"96", 6}, {"128", 7}, {"160", 8}, {"192", 9}, {"224", 10},
    {"256", 11}, {"320", 12}, {"384", 13}, {"448", 14}, {"512", 15}, {"640", 16}, {"768", 17}, {"896", 18},
    {"1024", 19}, {"1280", 20}, {"1536", 21}, {"1792", 22}, {"2048", 23}, {"3072", 24}, {"4096", 25}, {"8192", 26},
    {"16384", 27},
};
/** By their rate; the codes aren't in that order. */
constexpr Choice frameRates[] = {
    {"FullFrame", 0}, {"1/16", 1}, {"1/8", 2}, {"1/4", 3}, {"1/2", 4}, {"1", 5}, {"2", 6}, {"4", 7}, {"6", 8},
    {"8", 9}, {"10", 10}, {"12", 11}, {"15", 14}, {"16", 12}, {"18", 15}, {"20", 13}, {"22", 16},
};
// clang-format on

std::vector<int> codesOf(std::span<const Choice> choices)
{
    std::vector<int> codes;
    for (const Choice& choice : choices) codes.push_back(choice.code);
    return codes;
}

/** Every bit rate and frame rate in every resolution that devices know. */
QVector<CConvertPlaybackMenuWidget::Resolution> usualOffer()
{
    QVector<CConvertPlaybackMenuWidget::Resolution> all;
    for (const Choice& choice : usualResolutions)
        all.push_back({choice.code, choice.text, codesOf(frameRates), true, codesOf(bitrates)});
    return all;
}

QComboBox* makeList(const char* name)
{
    auto* list = new VexaGUIToolkit::CComboBox;
    list->setObjectName(name);
    list->setMinimumWidth(150);
    return list;
}

/** Offers the codes that have a text. What was chosen stays so where it is still there. */
void fill(QComboBox& list, const std::vector<int>& codes, std::span<const Choice> choices)
{
    const QVariant chosen = list.currentData();
    list.clear();
    for (const int code : codes) {
        const auto choice = std::ranges::find(choices, code, &Choice::code);
        if (choice != choices.end()) list.addItem(choice->text, code);
    }
    list.setCurrentIndex(std::max(0, list.findData(chosen)));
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
    /** What was clicked is overwritten; without a selection the field takes no further digit. Who clicks beside the
     *  digits, or marks all parts, means the whole time. A hand that slides means the place that it pressed. */
    bool eventFilter(QObject* watched, QEvent* event) override
    {
        const bool handled = QTimeEdit::eventFilter(watched, event);
        if (event->type() == QEvent::MouseButtonPress) pressed = static_cast<QMouseEvent*>(event)->pos();
        if (event->type() != QEvent::MouseButtonRelease) return handled;
        // The right half of the last digit isn't beside it.
        const QPoint digit(fontMetrics().horizontalAdvance('0'), 0);
        const bool isBeside = lineEdit()->cursorPositionAt(pressed - digit) == text().size();
        if (isBeside || lineEdit()->selectedText().count(':') == 2) {
            selectAll();
        } else {
            lineEdit()->setCursorPosition(lineEdit()->cursorPositionAt(pressed));
            setSelectedSection(currentSection());
        }
        return handled;
    }
    /** The frame around the digits isn't part of their line. */
    void mouseReleaseEvent(QMouseEvent* event) override
    {
        QTimeEdit::mouseReleaseEvent(event);
        selectAll();
    }

private:
    QPoint pressed;
};

bool isEnter(const QKeyEvent& event) { return event.key() == Qt::Key_Return || event.key() == Qt::Key_Enter; }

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
    : CMenu(parent),
      calendar(new QCalendarWidget),
      time(new ClockEdit),
      confirm(new CCommandButton(tr("Confirm")))
{
    calendar->setVerticalHeaderFormat(QCalendarWidget::NoVerticalHeader);
    // It would make a date of another century from a time that is typed after a click on a day.
    calendar->setDateEditEnabled(false);
    for (const Qt::DayOfWeek day : {Qt::Saturday, Qt::Sunday}) calendar->setWeekdayTextFormat(day, {});
    calendar->focusProxy()->installEventFilter(this);
    QFormLayout* form = addForm(*this);
    form->addRow(calendar);
    form->addRow(tr("Time"), time);
    form->addRow(confirm);
    connect(confirm, &QPushButton::clicked, this, [this] {
        emit SignalDateChanged({calendar->selectedDate(), time->time()});
    });
}

/** Enter goes there, where it would close another menu. Another time may follow at once. */
void CPrecisePositionMenuWidget::keyPressEvent(QKeyEvent* event)
{
    if (!isEnter(*event)) return CMenu::keyPressEvent(event);
    if (event->isAutoRepeat()) return;
    confirm->click();
    time->selectAll();
}

/** The calendar would keep Enter to itself. */
bool CPrecisePositionMenuWidget::eventFilter(QObject* watched, QEvent* event)
{
    const auto* const key = event->type() == QEvent::KeyPress ? static_cast<QKeyEvent*>(event) : nullptr;
    if (!key || !isEnter(*key)) return CMenu::eventFilter(watched, event);
    keyPressEvent(static_cast<QKeyEvent*>(event));
    return true;
}

void CPrecisePositionMenuWidget::SetDateTime(const QDateTime& dtTime)
{
    calendar->setSelectedDate(dtTime.date());
    time->setTime(dtTime.time());
}

CConvertPlaybackMenuWidget::CConvertPlaybackMenuWidget(QWidget* parent)
    : CMenu(parent),
      resolution(makeList("m_pComboResolution")),
      bitrate(makeList("m_pComboVideoBitrate")),
      typedBitrate(new QSpinBox),
      frameRate(makeList("m_pComboFrameRate"))
{
    typedBitrate->setObjectName("m_pEditBitrate");
    typedBitrate->setButtonSymbols(QAbstractSpinBox::NoButtons);
    typedBitrate->setCorrectionMode(QAbstractSpinBox::CorrectToNearestValue);
    auto* rates = new QHBoxLayout;
    rates->addWidget(bitrate);
    rates->addWidget(typedBitrate);
    auto* start = new CCommandButton(tr("TranscodingPlayback"));
    start->setObjectName("m_pBtnPlayback");
    QFormLayout* form = addForm(*this);
    form->addRow(tr("Resolution"), resolution);
    form->addRow(tr("Bitrate"), rates);
    form->addRow(tr("FrameRate"), frameRate);
    form->addRow(start);
    connect(resolution, qOverload<int>(&QComboBox::currentIndexChanged), this,
            &CConvertPlaybackMenuWidget::showChoices);
    connect(start, &QPushButton::clicked, this, [this] {
        emit SignalStartConvertPlayback(resolution->currentData().toInt(), bitrateCode(),
                                        frameRate->currentData().toInt());
    });
    SetTranscodingAbility(usualOffer());
}

void CConvertPlaybackMenuWidget::SetTranscodingAbility(const QVector<Resolution>& newResolutions)
{
    if (newResolutions.isEmpty()) return;
    {
        const QSignalBlocker quiet(resolution);
        resolutions = newResolutions;
        resolution->clear();
        for (const Resolution& each : newResolutions)
            resolution->addItem(QString::fromStdString(each.name), each.resolution);
    }
    showChoices();
}

void CConvertPlaybackMenuWidget::showChoices()
{
    const Resolution& chosen = resolutions[resolution->currentIndex()];
    fill(*frameRate, chosen.frameRates, frameRates);
    // The only choice that isn't a number.
    frameRate->setItemText(frameRate->findData(0), tr("FullFrame"));
    fill(*bitrate, chosen.bitrates, bitrates);
    bitrate->setVisible(chosen.listsBitrates);
    typedBitrate->setVisible(!chosen.listsBitrates);
    typedBitrate->setRange(chosen.lowestBitrate, chosen.highestBitrate);
    typedBitrate->setValue(chosen.usualBitrate);
}

/** Playbacks start with a code, so a typed rate becomes the next one below it that has one. */
int CConvertPlaybackMenuWidget::bitrateCode() const
{
    if (resolutions[resolution->currentIndex()].listsBitrates) return bitrate->currentData().toInt();
    // Who clicks right after typing means that number, too.
    typedBitrate->interpretText();
    int code = bitrates[0].code;
    for (const Choice& choice : bitrates)
        if (QByteArray(choice.text).toInt() <= typedBitrate->value()) code = choice.code;
    return code;
}

} // namespace VexaPlayWindow
