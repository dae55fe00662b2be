#pragma once

#include <VexaGUIToolkit/ItemView.h>

#include <QLabel>
#include <QPushButton>
#include <QStyledItemDelegate>

namespace cavrel
{

/** A flat button that stays pressed: one of a row of tabs or filters. */
class CheckButton : public QPushButton
{
    Q_OBJECT
public:
    explicit CheckButton(QWidget* parent = nullptr);
};

/** Tells when its size changes. */
class AIGResizeWidget : public QWidget
{
    Q_OBJECT
public:
    using QWidget::QWidget;

signals:
    void SignalResizeEvent();

protected:
    void resizeEvent(QResizeEvent* event) override;
};

/** Covers an empty list and says that nothing is there yet. */
class AiNoDataWidget : public QWidget
{
    Q_OBJECT
public:
    explicit AiNoDataWidget(QWidget* parent = nullptr);
};

/** Draws a row's right pixmap, always or only while the row is selected or under the mouse. */
class CAITreeViewWithRightPixmapDelegate : public QStyledItemDelegate
{
    Q_OBJECT
public:
    CAITreeViewWithRightPixmapDelegate(QTreeView* view, bool onlyActive);

    void paint(QPainter* painter, const QStyleOptionViewItem& option,
               const QModelIndex& index) const override;
    bool helpEvent(QHelpEvent* event, QAbstractItemView* view, const QStyleOptionViewItem& option,
                   const QModelIndex& index) override;

protected:
    /** Ends the text before the pixmap. */
    void initStyleOption(QStyleOptionViewItem* option, const QModelIndex& index) const override;

private:
    QPixmap shownPixmap(const QStyleOptionViewItem& option, const QModelIndex& index) const;

    bool onlyActive;
};

/** A tree whose context menu opens and closes all its branches. */
class CAIExpandTreeView : public VexaGUIToolkit::CTreeView
{
    Q_OBJECT
public:
    using CTreeView::CTreeView;

    void CloseDefaultContextMenu(bool close) { menuClosed = close; }

protected:
    void contextMenuEvent(QContextMenuEvent* event) override;

private:
    bool menuClosed = false;
};

/** Colours of the analytics panels. Reached through VexaGUIToolkit::CUiSingleton. */
class CAIColorManager
{
public:
    QColor getFilterTextClr() const;
};

} // namespace cavrel
