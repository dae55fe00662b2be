/*
 * Loads a panel from a shared library and makes it fill a window with its own title. The
 * constructor looks up two entry points, takes name and icon from the first one's result and the
 * widget from the second; afterwards resizing, closing and two of the title buttons are passed on
 * to that widget.
 */
#include "HostWindow.h"

#include <QCoreApplication>
#include <QFileInfo>
#include <QIcon>
#include <QLibrary>

#include <stdexcept>

namespace
{

// QLibrary::resolve loads the library on first use, so a missing file throws here too. The cast
// checks nothing: Function must match the exported signature.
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

HostWindow::HostWindow(const QString& path)
{
    // QLibrary's destructor doesn't unload, so the panel's code outlives this local.
    QLibrary library(path);
    auto* const getInterface = resolve<ostrel::IAIInterface*()>(library, "getAIInterface");
    auto* const getWidget = resolve<ostrel::IAIWidget*(QWidget*)>(library, "getAIWidget");
    const ostrel::IAIInterface* const about = getInterface();
    panel = about ? getWidget(this) : nullptr;
    if (!panel) throw std::runtime_error(path.toStdString() + " has no panel");

    setWindowTitle(about->getAIName());
    setWindowIcon(QIcon(about->getAIIconUrl()));
    createTitle(about->getObjectName());
    addTitleButton("Settings", tr("Settings"), [this] { panel->onConfigBtnClicked(); });
    addTitleButton("Minimise", tr("Minimise"), [this] {
        panel->onMinmumBtnClicked();
        showMinimized();
    });
    addTitleButton("Close", tr("Close"), [this] { close(); });
}

void HostWindow::resizeEvent(QResizeEvent* event)
{
    // The panel spans the title area too; the base class then raises the title over it.
    panel->resize(size());
    TitledWindow::resizeEvent(event);
}

void HostWindow::closeEvent(QCloseEvent* event)
{
    panel->onCloseBtnClicked();
    TitledWindow::closeEvent(event);
}
