/*
 * Gives a frameless window what a frame would: a title with icon, name and buttons, a grip for
 * resizing, and a double-click that switches between maximised and normal. Subclasses call
 * createTitle once, then add buttons. These parts lie in no layout of the window, so resizeEvent
 * places them and raises them above the content; a subclass that overrides it has to call this
 * one.
 */
#include "TitledWindow.h"

#include "DownloadsPanel.h"

#include <VexaGUIToolkit/Dialog.h>

#include <QEvent>
#include <QLabel>
#include <QScreen>
#include <QSizeGrip>
#include <QToolButton>

TitledWindow::TitledWindow()
    : QWidget(nullptr, Qt::Window | Qt::FramelessWindowHint),
      title(new VexaGUIToolkit::CFancyTitle(this)),
      corner(new QSizeGrip(this))
{
    title->setObjectName("hostTitle");
    title->installEventFilter(this);
    // With less, the pictures or the lists beside them are of no use.
    setMinimumSize(QSize(1100, 620).boundedTo(screen()->availableSize()));
}

// Icon and name are copied now, so later changes to the window's title or icon don't show here.
void TitledWindow::createTitle(const QString& nameObject)
{
    auto* const icon = new QLabel;
    icon->setPixmap(windowIcon().pixmap(22, 22));
    auto* const name = new QLabel(windowTitle());
    name->setObjectName(nameObject);

    auto* const row = new QHBoxLayout(title);
    row->setContentsMargins(14, 0, 8, 0);
    row->setSpacing(8);
    row->addWidget(icon);
    row->addWidget(name);
    row->addStretch();
}

// The picture's name serves twice: "Close" gives the object name hostClose and the image
// Close.svg. Buttons line up at the right in the order of the calls.
QToolButton* TitledWindow::addTitleButton(const char* picture, const QString& toolTip,
                                          const std::function<void()>& action)
{
    auto* const button = new QToolButton;
    button->setObjectName(QString("host") + picture);
    button->setIcon(QIcon(QString(":/VexaGUIToolkit/Images/%1.svg").arg(picture)));
    button->setIconSize({20, 20});
    button->setToolTip(toolTip);
    button->setFocusPolicy(Qt::NoFocus);
    connect(button, &QToolButton::clicked, this, action);
    title->layout()->addWidget(button);
    return button;
}

void TitledWindow::addDownloads()
{
    auto* const button = addTitleButton("Download", tr("Downloads"), [this] { placeDownloads(); });
    downloads = new DownloadsPanel(*button, this);
    button->setToolButtonStyle(Qt::ToolButtonTextBesideIcon);
    connect(downloads, &DownloadsPanel::changed, this, [this, button](int running) {
        button->setText(running ? QString::number(running) : QString());
        placeDownloads();
    });
}

// With a height of 1000 and a title of 40, the list is given 1000 - 40 - 16 = 944 pixels and
// starts at 48. Windows without downloads get here on every resize too, hence the null check.
void TitledWindow::placeDownloads()
{
    constexpr int margin = 8;
    if (!downloads) return;
    downloads->fitInto(height() - titleHeight() - 2 * margin);
    downloads->move(width() - downloads->width() - margin, titleHeight() + margin);
    downloads->raise();
}

void TitledWindow::resizeEvent(QResizeEvent*)
{
    title->setGeometry(0, 0, width(), titleHeight());
    title->raise();
    corner->adjustSize();
    corner->move(width() - corner->width(), height() - corner->height());
    corner->raise();
    placeDownloads();
}

void TitledWindow::changeEvent(QEvent* event)
{
    if (event->type() == QEvent::WindowStateChange) title->SetOpenWidgetMoveEnable(!isMaximized());
    QWidget::changeEvent(event);
}

bool TitledWindow::eventFilter(QObject* object, QEvent* event)
{
    if (event->type() != QEvent::MouseButtonDblClick) return QWidget::eventFilter(object, event);
    if (!isMaximized()) {
        showMaximized();
        return true;
    }
    // A window that has filled the screen from the start knows no smaller size.
    const QRect room = screen()->availableGeometry();
    // Asked before showNormal, while the normal geometry still tells whether there is a smaller
    // size to return to. If not, the window gets the middle of the screen: 1920x1080 at the origin
    // gives 1536x864 at 192,108, unless the minimum size is larger.
    const bool fillsScreen = normalGeometry().contains(room);
    showNormal();
    if (fillsScreen)
        setGeometry(QRect(room.topLeft() + QPoint(room.width(), room.height()) / 10, room.size() * 0.8));
    // True keeps the double-click from the title itself.
    return true;
}
