#pragma once

#include <QAction>
#include <QFrame>
#include <QList>
#include <QPointer>

class QToolButton;

namespace VexaGUIToolkit
{

/**
 * The row of tool buttons under a picture: one group at the left, two at the right with a line between them. What has
 * no room there goes into a menu behind one more button.
 */
class CPlayWndToolBar : public QFrame
{
    Q_OBJECT
public:
    /** Shown while its action is visible. */
    struct Item
    {
        QPointer<QWidget> widget;
        QPointer<QAction> action;
    };
    struct Groups
    {
        /** Goes last when room is short, from its end. */
        QList<Item> left;
        /** The first to go when room is short, from its begin. */
        QList<Item> extras;
        /** Stands at the right edge; when room is short, its last items go. */
        QList<Item> main;
    };

    explicit CPlayWndToolBar(QWidget* parent = nullptr);

    /** Takes the place of what was in the row. The widgets become children of the bar, which never deletes them. */
    void SetItems(const Groups& groups);

protected:
    void resizeEvent(QResizeEvent* event) override;
    void paintEvent(QPaintEvent* event) override;

private:
    void layOut();
    void fillMenu();

    Groups groups;
    QToolButton* more;
    /** In the menu behind the last button. */
    QList<QAction*> withoutRoom;
    /** Where the line between the groups is drawn; none below 0. */
    int lineAt = -1;
};

} // namespace VexaGUIToolkit
