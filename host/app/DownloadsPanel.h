#pragma once

#include <QFrame>

#include <map>

class QLabel;
class QToolButton;
class QVBoxLayout;

class DownloadRow;

/**
 * The client's list of downloads, the newest on top: how far each one is, and what the user can do about it. It opens and
 * closes with its button; Escape or a click anywhere else in the window closes it, too.
 */
class DownloadsPanel : public QFrame
{
    Q_OBJECT
public:
    DownloadsPanel(QToolButton& button, QWidget* parent);

    /** As high as its rows need, within this height. */
    void fitInto(int height);

signals:
    /** With the number of downloads that run or wait. */
    void changed(int running);

protected:
    void showEvent(QShowEvent* event) override;
    void hideEvent(QHideEvent* event) override;
    bool eventFilter(QObject* object, QEvent* event) override;

private:
    void refresh();

    QToolButton& button;
    QLabel* const nothing;
    QWidget* const content;
    QVBoxLayout* const column;
    std::map<std::string, DownloadRow*> rows;
    /** The last press was on a button of a row. */
    bool buttonPressed = false;
};
