#pragma once

#include <VexaGUIToolkit/IconManager.h>

#include <QAction>
#include <QMenu>
#include <QPointer>

class QAbstractButton;

namespace VexaGUIToolkit
{

/** The click that opens it chooses nothing: it may slide onto an entry, or be a double click. */
class CMenu : public QMenu
{
    Q_OBJECT
public:
    using QMenu::QMenu;

protected:
    void paintEvent(QPaintEvent* event) override;
    void showEvent(QShowEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
};

/** A menu entry that a button outside the menu can share: it triggers the entry, or opens its sub-menu, and follows its
 *  state. */
class CAction : public QAction
{
    Q_OBJECT
public:
    explicit CAction(QObject* parent = nullptr) : QAction(parent) {}
    explicit CAction(const QString& text, QObject* parent = nullptr) : QAction(text, parent) {}
    CAction(const QIcon& icon, const QString& text, QObject* parent = nullptr) : QAction(icon, text, parent)
    {
    }

    /** The button is hidden with the entry; to show it again is up to the bar that places it. */
    void SetLinkButton(QAbstractButton* button);
    /** Without one, the button shows the entry's own icon. */
    void setLinkButtonIcon(const QIcon& icon);
    /** Else a double click on its button counts twice. */
    void takeDoubleClickAsOne(bool on) { takesDoubleClickAsOne = on; }

protected:
    bool eventFilter(QObject* tool, QEvent* event) override;

private:
    QPointer<QAbstractButton> linkButton;
    QIcon linkIcon;
    bool takesDoubleClickAsOne = false;
};

/** A checkable entry that shows a mark at its right while it is checked. */
class CActionwithRightIcon : public CAction
{
    Q_OBJECT
public:
    explicit CActionwithRightIcon(QObject* parent = nullptr);
    CActionwithRightIcon(IconCacheType mark, const QString& text, QObject* parent = nullptr);

    void SetRightIcon(IconCacheType mark);
    const QIcon& RightIcon() const { return mark; }
    void setHidden(bool hidden) { setVisible(!hidden); }

private:
    QIcon mark;
};

} // namespace VexaGUIToolkit
