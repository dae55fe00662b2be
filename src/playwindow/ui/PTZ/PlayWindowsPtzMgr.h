#pragma once

#include <QObject>
#include <QPointer>
#include <QVector>
#include <QWidget>

class CPTZControlWnd;
class LivePane;

/** Binds the one PTZ panel to the camera of the play window that the user works with. Only that window gets the panel:
 *  what he does in another one selects it first. */
class CPlayWindowsPtzMgr : public QObject
{
    Q_OBJECT
public:
    explicit CPlayWindowsPtzMgr(QWidget* parent);

    void SetPTZControlWnd(CPTZControlWnd* pWnd);
    /** Those that the panel can follow from now on. */
    void SetPlayWindows(const QVector<LivePane*>& vecWindows);
    void ClearPlayWindows() { SetPlayWindows({}); }

private:
    void follow(LivePane* window);
    void bind();

    QPointer<CPTZControlWnd> panel;
    QVector<QPointer<LivePane>> windows;
    QPointer<LivePane> followed;
};
