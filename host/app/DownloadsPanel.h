#pragma once

#include <QFrame>

#include <map>

class QLabel;
class QVBoxLayout;

class DownloadRow;

/** The client's list of downloads, the newest on top: how far each one is, and what the user can do about it. */
class DownloadsPanel : public QFrame
{
    Q_OBJECT
public:
    explicit DownloadsPanel(QWidget* parent);

    /** As high as its rows need, within this height. */
    void fitInto(int height);

signals:
    /** With the number of downloads that run or wait. */
    void changed(int running);

private:
    void refresh();

    QLabel* const nothing;
    QWidget* const content;
    QVBoxLayout* const column;
    std::map<std::string, DownloadRow*> rows;
};
