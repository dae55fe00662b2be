#include "Note.h"

#include <QGuiApplication>
#include <QHBoxLayout>
#include <QLabel>
#include <QScreen>
#include <QWindow>

namespace Halvine
{

namespace
{

constexpr int noteWidth = 340;
constexpr int lifeTime = 6000;

/** Lets the long path of a file break at its folders and words. */
QString breakable(QString text)
{
    constexpr QChar breakHere(0x200b);
    return text.replace('/', QString("/") + breakHere).replace('_', QString("_") + breakHere);
}

QRect screenOf(const QWidget* widget)
{
    const QWindow* window = widget ? widget->window()->windowHandle() : nullptr;
    const QScreen* screen = window ? window->screen() : QGuiApplication::primaryScreen();
    return screen->availableGeometry();
}

} // namespace

Note::Note(const QString& text, const QPixmap& picture, QWidget* near)
    : QFrame(nullptr, Qt::ToolTip | Qt::FramelessWindowHint | Qt::WindowDoesNotAcceptFocus),
      text(text),
      screen(screenOf(near))
{
    setAttribute(Qt::WA_ShowWithoutActivating);
    setObjectName("note");

    auto* image = new QLabel;
    image->setPixmap(picture);
    auto* message = new QLabel(breakable(text));
    message->setTextFormat(Qt::PlainText);
    message->setWordWrap(true);
    auto* row = new QHBoxLayout(this);
    row->setContentsMargins(16, 14, 16, 14);
    row->setSpacing(12);
    row->addWidget(image, 0, Qt::AlignTop);
    row->addWidget(message, 1);
    setFixedWidth(noteWidth);

    life.setSingleShot(true);
    life.setInterval(lifeTime);
    connect(&life, &QTimer::timeout, this, &QWidget::close);
    life.start();
}

/** As high as the wrapped text is at the note's width, and not at the width that the text would like. */
QSize Note::sizeHint() const { return {noteWidth, layout()->totalHeightForWidth(noteWidth)}; }

void Note::enterEvent(QEvent*) { life.stop(); }

void Note::leaveEvent(QEvent*) { life.start(); }

void Note::mouseReleaseEvent(QMouseEvent*) { close(); }

void Note::closeEvent(QCloseEvent* event)
{
    QFrame::closeEvent(event);
    emit Closed();
}

} // namespace Halvine
