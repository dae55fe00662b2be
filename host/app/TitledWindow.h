#pragma once

#include <QWidget>

#include <functional>

namespace VexaGUIToolkit
{
class CFancyTitle;
}
class DownloadsPanel;
class QSizeGrip;
class QToolButton;

/** A window without a frame, moved by the title that it draws itself and sized by its corner. */
class TitledWindow : public QWidget
{
    Q_OBJECT
public:
    TitledWindow();

protected:
    /** Name and icon are those of the window. */
    void createTitle(const QString& nameObject = {});
    QToolButton* addTitleButton(const char* picture, const QString& toolTip,
                                const std::function<void()>& action);
    /** A button that opens the client's list of downloads below it, and counts those that run. */
    void addDownloads();
    /** Above everything else in the window. */
    virtual int titleHeight() const { return 40; }

    void resizeEvent(QResizeEvent* event) override;
    void changeEvent(QEvent* event) override;
    /** A double-click on the title fills the screen, or gives it back. */
    bool eventFilter(QObject* object, QEvent* event) override;

private:
    void placeDownloads();

    VexaGUIToolkit::CFancyTitle* title;
    /** What a frame would offer for another size. */
    QSizeGrip* corner;
    DownloadsPanel* downloads = nullptr;
};
