#pragma once

#include <QWidget>

#include <functional>

namespace VexaGUIToolkit
{
class CFancyTitle;
}

/** A window without a frame, moved by the title that it draws itself. */
class TitledWindow : public QWidget
{
    Q_OBJECT
public:
    TitledWindow();

protected:
    /** Name and icon are those of the window. */
    void createTitle(const QString& nameObject = {});
    void addTitleButton(const char* picture, const QString& toolTip, const std::function<void()>& action);
    /** Above everything else in the window. */
    virtual int titleHeight() const { return 40; }

    void resizeEvent(QResizeEvent* event) override;
    void changeEvent(QEvent* event) override;
    /** A double-click on the title fills the screen, or gives it back. */
    bool eventFilter(QObject* object, QEvent* event) override;

private:
    VexaGUIToolkit::CFancyTitle* title;
};
