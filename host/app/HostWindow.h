#pragma once

#include "TitledWindow.h"

#include <Ostrel/AIInterface.h>

/** A dashboard with a single panel, which comes from a library that is loaded here. */
class HostWindow : public TitledWindow
{
    Q_OBJECT
public:
    /** Throws when the library can't be loaded or has no panel. */
    explicit HostWindow(const QString& library = findLibrary());

    /** The panel's library beside this program, or in the build folder that holds it. */
    static QString findLibrary();

    ostrel::IAIWidget& Panel() const { return *panel; }

protected:
    /** What the panel leaves free at the top of its window: 80 of 1070 parts, at least 40 pixels. */
    int titleHeight() const override { return qMax(40, height() * 80 / 1070); }
    void resizeEvent(QResizeEvent* event) override;
    /** Puts the panel away, which stores its state. */
    void closeEvent(QCloseEvent* event) override;

private:
    ostrel::IAIWidget* panel = nullptr;
};
