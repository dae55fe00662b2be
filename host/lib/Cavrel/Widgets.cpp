/*
 * Holds small widgets and the delegate that puts a pixmap at the right end of a tree's rows. The
 * delegate shortens the row's text, draws the pixmap beside it and shows a tooltip over it; all
 * three steps take the place from CTreeView::RightPixmapRect, so they must keep using it to agree.
 * Which pixmap a row shows, if any, is decided in shownPixmap for both text and drawing.
 */
#include <Cavrel/Widgets.h>
#include <VexaGUIToolkit/Theme.h>

#include <QApplication>
#include <QContextMenuEvent>
#include <QHelpEvent>
#include <QMenu>
#include <QPainter>
#include <QToolTip>
#include <QVBoxLayout>

namespace cavrel
{

using namespace VexaGUIToolkit;

namespace
{

// A row can carry its pixmap under either role, and RightPixmapRole wins. With neither, the
// returned role holds no data and the pixmap comes out null.
CItemDataRole pixmapRoleOf(const QModelIndex& index)
{
    return index.data(RightPixmapRole).isValid() ? RightPixmapRole : AreaRightPixmapRole;
}

} // namespace

CheckButton::CheckButton(QWidget* parent) : QPushButton(parent) { setCheckable(true); }

void AIGResizeWidget::resizeEvent(QResizeEvent* event)
{
    QWidget::resizeEvent(event);
    emit SignalResizeEvent();
}

AiNoDataWidget::AiNoDataWidget(QWidget* parent) : QWidget(parent)
{
    // Without this attribute, a subclass of QWidget doesn't draw the background that a style sheet
    // gives it.
    setAttribute(Qt::WA_StyledBackground);
    auto* picture = new QLabel;
    picture->setPixmap(QIcon(":/VexaGUIToolkit/Images/NoData.svg").pixmap(64, 64));
    auto* text = new QLabel(tr("NoData"));
    text->setObjectName("noDataText");
    auto* column = new QVBoxLayout(this);
    column->setSpacing(12);
    // This stretch and the one at the end share the spare height, which keeps picture and text in
    // the middle.
    column->addStretch();
    column->addWidget(picture, 0, Qt::AlignHCenter);
    column->addWidget(text, 0, Qt::AlignHCenter);
    column->addStretch();
}

CAITreeViewWithRightPixmapDelegate::CAITreeViewWithRightPixmapDelegate(QTreeView* view, bool onlyActive)
    : QStyledItemDelegate(view), onlyActive(onlyActive)
{
}

QPixmap CAITreeViewWithRightPixmapDelegate::shownPixmap(const QStyleOptionViewItem& option,
                                                        const QModelIndex& index) const
{
    // With onlyActive, a row has its pixmap just while it is selected or under the mouse.
    // Otherwise the null pixmap makes the callers treat it as a row without one.
    const bool active = option.state & (QStyle::State_MouseOver | QStyle::State_Selected);
    return active || !onlyActive ? index.data(pixmapRoleOf(index)).value<QPixmap>() : QPixmap();
}

void CAITreeViewWithRightPixmapDelegate::initStyleOption(QStyleOptionViewItem* option,
                                                         const QModelIndex& index) const
{
    // Has to come first, since it fills in the text and font that are used below.
    QStyledItemDelegate::initStyleOption(option, index);
    if (shownPixmap(*option, index).isNull()) return;
    const QStyle& style = option->widget ? *option->widget->style() : *QApplication::style();
    const QRect text = style.subElementRect(QStyle::SE_ItemViewItemText, option, option->widget);
    // Leaves a gap of 8 before the pixmap: with text from 30 and a pixmap from 200, the text gets
    // 162.
    const int room = CTreeView::RightPixmapRect(option->rect).left() - text.left() - 8;
    option->text = option->fontMetrics.elidedText(option->text, Qt::ElideRight, room);
}

void CAITreeViewWithRightPixmapDelegate::paint(QPainter* painter, const QStyleOptionViewItem& option,
                                               const QModelIndex& index) const
{
    // The base class calls initStyleOption, so the text is already shortened here. The pixmap is
    // drawn afterwards, or the row's background would cover it.
    QStyledItemDelegate::paint(painter, option, index);
    const QPixmap pixmap = shownPixmap(option, index);
    if (!pixmap.isNull()) painter->drawPixmap(CTreeView::RightPixmapRect(option.rect), pixmap);
}

bool CAITreeViewWithRightPixmapDelegate::helpEvent(QHelpEvent* event, QAbstractItemView* view,
                                                   const QStyleOptionViewItem& option,
                                                   const QModelIndex& index)
{
    const QString text = index.data(RightPixmapTextRole).toString();
    const bool overPixmap = CTreeView::RightPixmapRect(option.rect).contains(event->pos());
    // Whatever isn't a tooltip request over a pixmap with a text of its own gets the usual
    // treatment.
    if (event->type() != QEvent::ToolTip || text.isEmpty() || !overPixmap)
        return QStyledItemDelegate::helpEvent(event, view, option, index);
    QToolTip::showText(event->globalPos(), text, view);
    return true;
}

void CAIExpandTreeView::contextMenuEvent(QContextMenuEvent* event)
{
    if (menuClosed) return CTreeView::contextMenuEvent(event);
    QMenu menu(this);
    menu.addAction(tr("ExpandAll"), this, &QTreeView::expandAll);
    menu.addAction(tr("CollapseAll"), this, &QTreeView::collapseAll);
    // Blocks until the menu closes, so the menu can live on the stack.
    menu.exec(event->globalPos());
}

QColor CAIColorManager::getFilterTextClr() const { return ThemeColor("accent"); }

} // namespace cavrel
