#include "HostWindow.h"

#include <VexaGUIToolkit/Dialog.h>

#include <QCoreApplication>
#include <QFileInfo>
#include <QLabel>
#include <QLibrary>
#include <QToolButton>

#include <stdexcept>

namespace
{

template <class Function>
Function* resolve(QLibrary& library, const char* name)
{
    if (const QFunctionPointer function = library.resolve(name)) return reinterpret_cast<Function*>(function);
    throw std::runtime_error(library.errorString().toStdString());
}

} // namespace

QString HostWindow::findLibrary()
{
    const QString folder = QCoreApplication::applicationDirPath();
    const QString beside = folder + "/libKavrix.so";
    return QFileInfo::exists(beside) ? beside : folder + "/../lib/libKavrix.so";
}

HostWindow::HostWindow(const QString& path) : QWidget(nullptr, Qt::Window | Qt::FramelessWindowHint)
{
    QLibrary library(path);
    auto* const getInterface = resolve<ostrel::IAIInterface*()>(library, "getAIInterface");
    auto* const getWidget = resolve<ostrel::IAIWidget*(QWidget*)>(library, "getAIWidget");
    const ostrel::IAIInterface* const about = getInterface();
    panel = about ? getWidget(this) : nullptr;
    if (!panel) throw std::runtime_error(path.toStdString() + " has no panel");

    setWindowTitle(about->getAIName());
    setWindowIcon(QIcon(about->getAIIconUrl()));
    createTitle(*about);
}

void HostWindow::createTitle(const ostrel::IAIInterface& about)
{
    title = new VexaGUIToolkit::CFancyTitle(this);
    title->setObjectName("hostTitle");
    title->installEventFilter(this);
    auto* const icon = new QLabel;
    icon->setPixmap(windowIcon().pixmap(22, 22));
    auto* const name = new QLabel(about.getAIName());
    name->setObjectName(about.getObjectName());

    auto* const row = new QHBoxLayout(title);
    row->setContentsMargins(14, 0, 8, 0);
    row->setSpacing(8);
    row->addWidget(icon);
    row->addWidget(name);
    row->addStretch();

    const auto addButton = [&](const char* picture, const QString& toolTip, auto action) {
        auto* const button = new QToolButton;
        button->setObjectName(QString("host") + picture);
        button->setIcon(QIcon(QString(":/VexaGUIToolkit/Images/%1.svg").arg(picture)));
        button->setIconSize({20, 20});
        button->setToolTip(toolTip);
        button->setFocusPolicy(Qt::NoFocus);
        connect(button, &QToolButton::clicked, this, action);
        row->addWidget(button);
    };
    addButton("Settings", tr("Settings"), [this] { panel->onConfigBtnClicked(); });
    addButton("Minimise", tr("Minimise"), [this] {
        panel->onMinmumBtnClicked();
        showMinimized();
    });
    addButton("Close", tr("Close"), [this] { close(); });
}

void HostWindow::resizeEvent(QResizeEvent*)
{
    // The panel leaves the top of its window free for the dashboard's title: 80 of 1070 parts, at least 40 pixels.
    panel->resize(size());
    title->setGeometry(0, 0, width(), qMax(40, height() * 80 / 1070));
    title->raise();
}

void HostWindow::changeEvent(QEvent* event)
{
    if (event->type() == QEvent::WindowStateChange) title->SetOpenWidgetMoveEnable(!isMaximized());
    QWidget::changeEvent(event);
}

void HostWindow::closeEvent(QCloseEvent* event)
{
    panel->onCloseBtnClicked();
    QWidget::closeEvent(event);
}

bool HostWindow::eventFilter(QObject* object, QEvent* event)
{
    if (event->type() != QEvent::MouseButtonDblClick) return QWidget::eventFilter(object, event);
    isMaximized() ? showNormal() : showMaximized();
    return true;
}
