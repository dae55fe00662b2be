#pragma once

#include <QFrame>
#include <QTimer>

class QLabel;

namespace Halvine
{

/** One note at the corner of the screen. It goes by itself, later while the mouse rests on it, or on a click. */
class Note : public QFrame
{
    Q_OBJECT
public:
    Note(const QString& text, const QPixmap& picture, QWidget* near);

    QString Text() const { return text; }
    /** The screen that the note belongs on. */
    QRect Screen() const { return screen; }
    /** Starts the note's time again. */
    void Renew() { life.start(); }
    QSize sizeHint() const override;

signals:
    void Closed();

protected:
    void enterEvent(QEvent* event) override;
    void leaveEvent(QEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void closeEvent(QCloseEvent* event) override;

private:
    QString text;
    QRect screen;
    QTimer life;
};

} // namespace Halvine
