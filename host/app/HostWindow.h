#pragma once

#include <Ostrel/AIInterface.h>

namespace VexaGUIToolkit
{
class CFancyTitle;
}

/** A dashboard with a single panel, which comes from a library that is loaded here. */
class HostWindow : public QWidget
{
    Q_OBJECT
public:
    /** Throws when the library can't be loaded or has no panel. */
    explicit HostWindow(const QString& library = findLibrary());

    /** The panel's library beside this program, or in the build folder that holds it. */
    static QString findLibrary();

    ostrel::IAIWidget& Panel() const { return *panel; }

protected:
    void resizeEvent(QResizeEvent* event) override;
    void changeEvent(QEvent* event) override;
    /** Puts the panel away, which stores its state. */
    void closeEvent(QCloseEvent* event) override;
    /** A double-click on the title fills the screen, or gives it back. */
    bool eventFilter(QObject* object, QEvent* event) override;

private:
    void createTitle(const ostrel::IAIInterface& about);

    ostrel::IAIWidget* panel = nullptr;
    VexaGUIToolkit::CFancyTitle* title = nullptr;
};
