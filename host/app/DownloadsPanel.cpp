/*
 * Shows the downloads of DownloadComm as rows in a panel that a button opens. Each change of the
 * tasks leads, through the event queue, to refresh, which matches rows to tasks by guid, then
 * adds, updates or deletes them and reports how many run. A row's look follows from the last
 * report's type by way of a table. The row's buttons only pass the wish on to the client; the row
 * itself changes with the next refresh. The checked state of the opening button decides whether
 * the panel is visible, so whatever closes the panel unchecks that button.
 */
#include "DownloadsPanel.h"

#include <Halvine/DownloadComm.h>
#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Functions.h>
#include <VexaGUIToolkit/Label.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QApplication>
#include <QFileInfo>
#include <QKeyEvent>
#include <QLocale>
#include <QProgressBar>
#include <QScrollArea>
#include <QStyle>
#include <QToolButton>
#include <QVBoxLayout>

#include <set>

using Halvine::DownloadComm;

namespace
{

// Shown for finished downloads whatever progress their last report gave.
constexpr int complete = 100;
constexpr int panelWidth = 520;

enum class Stage
{
    Running,
    Paused,
    Failed,
    Finished
};

struct Look
{
    const char* updateType;
    Stage stage;
    /** With the percentage, where it has a place for it. */
    const char* text;
};

/** What the last report on a download means to the user. */
constexpr Look looks[] = {
    {"add", Stage::Running, "DownloadWaits"},
    {"update", Stage::Running, "DownloadRuns%1"},
    {"finishAFile", Stage::Running, "DownloadRuns%1"},
    {"manualStop", Stage::Paused, "DownloadPaused%1"},
    {"exceptionStop", Stage::Failed, "DownloadFailed"},
    {"autoStop", Stage::Finished, "DownloadFinished"},
    {"startStreamRecombination", Stage::Finished, "DownloadGetsItsSound"},
    {"autoStopStreamRecombination", Stage::Finished, "DownloadFinished"},
    {"exceptionStopStreamRecombination", Stage::Finished, "DownloadWithoutSound"},
};

// A type that the table doesn't know counts as "update", its second row, and so as running with a
// percentage. Moving that row changes the fallback.
const Look& lookOf(const protocol::ProgressD& download)
{
    const auto* look =
        std::ranges::find_if(looks, [&](const Look& row) { return download.updateType == row.updateType; });
    return look == std::end(looks) ? looks[1] : *look;
}

void openFolder(const QString& folder, QWidget* window)
{
    // The callback may run after the window is gone; the guarded pointer is null by then instead
    // of dangling.
    const QPointer<QWidget> parent = window;
    VexaGUIToolkit::StartDesktopOpener("xdg-open", {folder}, [folder, parent] {
        VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().ShowFailureAtScreenRightBottom(
            DownloadsPanel::tr("FolderNotOpened%1").arg(folder), parent);
    });
}

} // namespace

/** One download. */
class DownloadRow : public QFrame
{
public:
    explicit DownloadRow(std::string guid)
        : guid(std::move(guid)), name(new VexaGUIToolkit::CLabel), bar(new QProgressBar), status(new QLabel)
    {
        setObjectName("downloadRow");
        bar->setTextVisible(false);
        status->setObjectName("downloadStatus");
        auto* const texts = new QVBoxLayout;
        texts->setSpacing(5);
        texts->addWidget(name);
        texts->addWidget(bar);
        texts->addWidget(status);
        auto* const row = new QHBoxLayout(this);
        row->setContentsMargins(14, 10, 8, 10);
        row->setSpacing(2);
        row->addLayout(texts, 1);
        row->addSpacing(10);

        auto& client = DownloadComm::Instance();
        // The member, since the constructor's parameter of the same name has been moved from and
        // no longer exists at the click.
        pause = addButton(":/VexaGUIToolkit/Images/Pause.svg", "PauseDownload",
                          [this, &client] { client.pause(this->guid); });
        resume = addButton(":/VexaGUIToolkit/Images/Play.svg", "ContinueDownload",
                           [this, &client] { client.resume(this->guid); });
        // Reads the path at the click, so it opens the folder of the latest report.
        folder = addButton(":/VexaGUIToolkit/Images/Area.svg", "OpenDownloadFolder",
                           [this] { openFolder(QFileInfo(path).absolutePath(), window()); });
        addButton(":/VexaGUIToolkit/Images/Bin.svg", "DeleteDownload",
                  [this, &client] { client.remove(this->guid); });
    }

    // Hides QWidget::show() by its name, so the row is made visible with setVisible.
    void show(const protocol::ProgressD& download)
    {
        const Look& look = lookOf(download);
        path = QString::fromStdString(download.filePath);
        const QString file = QFileInfo(path).fileName();
        // Once finished, the file's own name takes over, unless the report has no path.
        name->setText(
            look.stage == Stage::Finished && !file.isEmpty() ? file : QString::fromStdString(download.name));
        const int progress = look.stage == Stage::Finished ? complete : download.progress;
        bar->setValue(progress);
        bar->setVisible(look.stage == Stage::Running || look.stage == Stage::Paused);
        QString text = DownloadsPanel::tr(look.text);
        // The place is looked for in the translated text, as QString::arg warns when there is none
        // to fill.
        if (text.contains("%1")) text = text.arg(progress);
        // An unknown size of 0 is left out. 1500000 bytes read as 1.5 MB in an English locale.
        if (download.fileSize > 0 && look.stage != Stage::Failed)
            text += " · " + locale().formattedDataSize(download.fileSize, 1, QLocale::DataSizeSIFormat);
        status->setText(text);
        // A style sheet that depends on a property isn't applied anew when the property changes,
        // so the label is polished again. That happens only at a change, not at each progress
        // report.
        if (status->property("failed").toBool() != (look.stage == Stage::Failed)) {
            status->setProperty("failed", look.stage == Stage::Failed);
            status->style()->unpolish(status);
            status->style()->polish(status);
        }
        pause->setVisible(look.stage == Stage::Running);
        // A failed download is taken up again with the same button as a paused one.
        resume->setVisible(look.stage == Stage::Paused || look.stage == Stage::Failed);
        folder->setVisible(look.stage == Stage::Finished && !path.isEmpty());
    }

private:
    // The key of the tool tip's text also serves as the object name. The row's layout has to exist
    // before the first call, and the buttons stand in the order of the calls.
    QToolButton* addButton(const char* picture, const char* toolTip, const std::function<void()>& action)
    {
        auto* const button = new QToolButton;
        button->setObjectName(toolTip);
        button->setIcon(QIcon(picture));
        button->setIconSize({20, 20});
        button->setToolTip(DownloadsPanel::tr(toolTip));
        connect(button, &QToolButton::clicked, this, action);
        layout()->addWidget(button);
        return button;
    }

    const std::string guid;
    VexaGUIToolkit::CLabel* const name;
    QProgressBar* const bar;
    QLabel* const status;
    QToolButton* pause;
    QToolButton* resume;
    QToolButton* folder;
    QString path;
};

// The column is built on the content, so the content has to stay declared before it in the header.
DownloadsPanel::DownloadsPanel(QToolButton& button, QWidget* parent)
    : QFrame(parent),
      button(button),
      nothing(new QLabel(tr("NoDownloads"))),
      content(new QFrame),
      column(new QVBoxLayout(content))
{
    setObjectName("downloads");
    // An explicit hide keeps the panel closed when its parent is shown; from then on the button
    // decides.
    hide();
    nothing->setObjectName("noDownloads");
    nothing->setWordWrap(true);
    nothing->setAlignment(Qt::AlignCenter);
    content->setObjectName("downloadRows");
    column->setContentsMargins({});
    column->setSpacing(1); // what shows through parts the rows
    column->addWidget(nothing);
    auto* const scroll = new QScrollArea;
    scroll->setFrameShape(QFrame::NoFrame);
    scroll->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    scroll->setWidgetResizable(true);
    scroll->setWidget(content);
    auto* const all = new QVBoxLayout(this);
    all->setContentsMargins({});
    all->addWidget(scroll);

    // Queued, since downloads report from their own threads and a row may delete itself by its button.
    connect(&DownloadComm::Instance(), &DownloadComm::tasksChanged, this, &DownloadsPanel::refresh,
            Qt::QueuedConnection);
    button.setCheckable(true);
    connect(&button, &QToolButton::toggled, this, &QWidget::setVisible);
    // Takes in downloads that were there before the panel was connected.
    refresh();
}

void DownloadsPanel::showEvent(QShowEvent*)
{
    buttonPressed = false;
    // On the application, because clicks outside the panel have to be seen, too. It stays only
    // while the panel is visible, since each event of the program passes through it.
    qApp->installEventFilter(this);
}

void DownloadsPanel::hideEvent(QHideEvent*) { qApp->removeEventFilter(this); }

// True swallows the event, false lets it go on to its receiver. Events of other windows, such as
// dialogs, and of objects that aren't widgets pass untouched.
bool DownloadsPanel::eventFilter(QObject* object, QEvent* event)
{
    const auto* const widget = qobject_cast<QWidget*>(object);
    if (!widget || widget->window() != window()) return false;
    if (event->type() == QEvent::KeyPress && static_cast<QKeyEvent*>(event)->key() == Qt::Key_Escape) {
        button.setChecked(false);
        return true;
    }
    // The first click may have put another button there, or what the list covered: a download less makes it shorter.
    if (event->type() == QEvent::MouseButtonDblClick) return buttonPressed;
    if (event->type() != QEvent::MouseButtonPress) return false;
    // Remembered for the second click of a double click, which comes as an event of its own and is
    // swallowed only if the first press hit a button inside the panel.
    buttonPressed = isAncestorOf(widget) && qobject_cast<const QToolButton*>(widget);
    // By its place, since a press that a row doesn't take goes on to the window. Elsewhere it still does its work.
    const QPoint place = static_cast<QMouseEvent*>(event)->globalPos();
    const auto isOn = [&](const QWidget& part) { return part.rect().contains(part.mapFromGlobal(place)); };
    // A press on the opening button is left to that button: unchecking it here would make its own
    // click check it again and reopen the panel.
    if (!isOn(*this) && !isOn(button)) button.setChecked(false);
    return false;
}

void DownloadsPanel::fitInto(int height)
{
    constexpr int borders = 2;
    // Rows of 300 pixels give a height of 302 where 400 are allowed, and 200 where only 200 are;
    // the scroll area then shows the rest.
    resize(panelWidth, qMin(content->sizeHint().height() + borders, height));
}

void DownloadsPanel::refresh()
{
    // Starts with all the known rows; each task strikes its own out, and what remains has no task
    // any more.
    std::map<std::string, DownloadRow*> gone = rows;
    int running = 0;
    for (const protocol::ProgressD& download : DownloadComm::Instance().tasks()) {
        DownloadRow*& row = rows[download.guid];
        // A new guid makes an empty entry, which is filled here. Each new row goes to the top, so
        // a later task in the list stands above an earlier one.
        if (!row) column->insertWidget(0, row = new DownloadRow(download.guid));
        row->show(download);
        // Layouts would do both only later, and the panel asks for its height now.
        row->setVisible(true);
        row->layout()->activate();
        gone.erase(download.guid);
        // Adds one for each row in the running stage, which includes downloads that still wait.
        running += lookOf(download).stage == Stage::Running;
    }
    for (const auto& [guid, row] : gone) {
        // The guid belongs to the copied map, so it stays valid after the entry is erased.
        // Deleting the row also takes it out of the layout.
        rows.erase(guid);
        delete row;
    }
    nothing->setVisible(rows.empty());
    emit changed(running);
}
