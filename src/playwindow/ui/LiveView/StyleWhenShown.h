#pragma once

#include <QEvent>
#include <QWidget>

/** Gives a widget its style sheet when it first shows. Most parts of a pane show late or never, and reading all their
    styles would double the time in which a wall of panes opens. */
class StyleWhenShown : public QObject
{
public:
    static void set(QWidget* widget, const QString& style) { new StyleWhenShown(widget, style); }

private:
    StyleWhenShown(QWidget* widget, const QString& style) : QObject(widget), widget(widget), style(style)
    {
        widget->installEventFilter(this);
    }

    bool eventFilter(QObject*, QEvent* event) override
    {
        if (event->type() != QEvent::Show) return false;
        widget->removeEventFilter(this);
        deleteLater();
        widget->setStyleSheet(style);
        return false;
    }

    QWidget* const widget;
    const QString style;
};
