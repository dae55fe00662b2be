/*
 * Provides a flat table whose cells can carry pixmaps with tips of their own, and an editor that
 * offers a cell's values in a combo box. PixmapRect alone decides where a pixmap stands; painting,
 * the search for the part under the mouse and the tips all rely on it. The editor's options come
 * from the model as maps from role to value, and the chosen map is written back role by role.
 */
#include <VexaGUIToolkit/ComboBox.h>
#include <VexaGUIToolkit/TableView.h>
#include <VexaGUIToolkit/Theme.h>

#include <QCoreApplication>
#include <QHelpEvent>
#include <QPainter>
#include <QTimer>
#include <QToolTip>

namespace VexaGUIToolkit
{

namespace
{

constexpr int pixmapSide = 24;
constexpr CItemDataRole pixmapRoles[] = {RightPixmapRole, AreaRightPixmapRole, LeftPixmapRole};

QList<CMultiPairData> optionsOf(const QModelIndex& index)
{
    // A plain list of strings becomes maps with just a display text. A cell without options gives
    // an empty list.
    const QVariant value = index.data(EditorOptionsRole);
    if (value.userType() != QMetaType::QStringList) return value.value<QList<CMultiPairData>>();
    QList<CMultiPairData> options;
    for (const QString& text : value.toStringList()) options << CMultiPairData{{Qt::DisplayRole, text}};
    return options;
}

} // namespace

CTableView::CTableView(QWidget* parent) : CAbstractItemView(parent)
{
    setRootIsDecorated(false);
    setItemsExpandable(false);
    // The height of one row is taken for all, so rows must not differ in height.
    setUniformRowHeights(true);
    setAllColumnsShowFocus(true);
}

CItemDataRole CTableView::partAt(const QModelIndex& index, const QPoint& position) const
{
    return CRightToLeftPixmapDelegate::PartAt(index, visualRect(index), position);
}

bool CTableView::viewportEvent(QEvent* event)
{
    // The pixmap under the mouse is marked, also when the mouse stays within the cell.
    if (event->type() == QEvent::HoverMove) update(indexAt(static_cast<QHoverEvent*>(event)->pos()));
    return CAbstractItemView::viewportEvent(event);
}

QRect CRightToLeftPixmapDelegate::PixmapRect(const QModelIndex& index, const QRect& cell, CItemDataRole role)
{
    constexpr int step = pixmapSide + 3;
    // The role's distance from RightPixmapRole is the place counted from the right, so the values
    // of these roles matter. In a cell that ends at 199, place 0 starts at 175 and place 1 at 148.
    // A left-aligned cell has one place for all roles.
    const int place = role - RightPixmapRole;
    const bool atLeft = index.data(Qt::TextAlignmentRole).toInt() & Qt::AlignLeft;
    const int x = atLeft ? cell.left() + 4 : cell.right() - pixmapSide - place * step;
    return {x, cell.center().y() - pixmapSide / 2 + 1, pixmapSide, pixmapSide};
}

CItemDataRole CRightToLeftPixmapDelegate::PartAt(const QModelIndex& index, const QRect& cell,
                                                 const QPoint& position)
{
    // A place without a pixmap counts as text, so that empty space doesn't react like a pixmap.
    for (CItemDataRole role : pixmapRoles)
        if (PixmapRect(index, cell, role).contains(position) && !index.data(role).value<QPixmap>().isNull())
            return role;
    return DisplayTextRole;
}

void CRightToLeftPixmapDelegate::paint(QPainter* painter, const QStyleOptionViewItem& option,
                                       const QModelIndex& index) const
{
    // The pixmaps come after the cell's own content, or its background would cover them.
    QStyledItemDelegate::paint(painter, option, index);
    const bool isEnabled = option.state & QStyle::State_Enabled;
    const bool hovered = option.widget && isEnabled && option.state & QStyle::State_MouseOver;
    const QPoint mouse = hovered ? option.widget->mapFromGlobal(QCursor::pos()) : QPoint(-1, -1);
    for (CItemDataRole role : pixmapRoles) {
        QPixmap pixmap = index.data(role).value<QPixmap>();
        if (pixmap.isNull()) continue;
        // QIcon leaves the disabled look to the application's style, so it matches that of other
        // icons.
        if (!isEnabled) pixmap = QIcon(pixmap).pixmap(pixmap.size(), QIcon::Disabled);
        const QRect place = PixmapRect(index, option.rect, role);
        if (place.contains(mouse)) {
            painter->setRenderHint(QPainter::Antialiasing);
            painter->setPen(Qt::NoPen);
            painter->setBrush(ThemeColor("border"));
            painter->drawRoundedRect(place, 4, 4);
        }
        painter->drawPixmap(place, pixmap);
    }
}

void CRightToLeftPixmapDelegate::initStyleOption(QStyleOptionViewItem* option, const QModelIndex& index) const
{
    QStyledItemDelegate::initStyleOption(option, index);
    // What a row's colour tells is true of the chosen row too.
    const QVariant colour = index.data(Qt::ForegroundRole);
    if (!colour.isValid()) return;
    QColor text = colour.value<QColor>();
    // The grey of what holds nothing can't be read on the blue of the selection.
    if (text == ThemeColor("disabled")) text = ThemeColor("chosenGrey");
    option->palette.setColor(QPalette::HighlightedText, text);
}

bool CRightToLeftPixmapDelegate::helpEvent(QHelpEvent* event, QAbstractItemView* view,
                                           const QStyleOptionViewItem& option, const QModelIndex& index)
{
    const bool isEnabled = option.state & QStyle::State_Enabled;
    const CItemDataRole part = PartAt(index, option.rect, event->pos());
    if (event->type() != QEvent::ToolTip || part == DisplayTextRole)
        return QStyledItemDelegate::helpEvent(event, view, option, index);
    // The roles of the tips must stand in the same order as those of the pixmaps, since the same
    // distance leads from one to the other.
    const int text = part - RightPixmapRole + RightPixmapTextRole;
    // An empty text hides a tip that is still open, as for a disabled cell.
    QToolTip::showText(event->globalPos(), isEnabled ? index.data(text).toString() : QString(), view);
    return true;
}

QWidget* CTableDelegate::createEditor(QWidget* parent, const QStyleOptionViewItem&, const QModelIndex&) const
{
    auto* editor = new CComboBox(parent);
    auto* self = const_cast<CTableDelegate*>(this);
    // Only a choice by the user emits activated, so setCurrentIndex in setEditorData doesn't close
    // the editor. The data is committed first, while the editor is still open.
    connect(editor, qOverload<int>(&QComboBox::activated), self, [self, editor] {
        emit self->commitData(editor);
        emit self->closeEditor(editor);
    });
    // As by a press of the mouse: the list then stays open when the button of the double-click is released.
    QTimer::singleShot(0, editor, [editor] {
        QMouseEvent press(QEvent::MouseButtonPress, editor->rect().center(), Qt::LeftButton, Qt::LeftButton,
                          {});
        QCoreApplication::sendEvent(editor, &press);
    });
    return editor;
}

void CTableDelegate::setEditorData(QWidget* editor, const QModelIndex& index) const
{
    auto* choice = static_cast<CComboBox*>(editor);
    if (choice->count() > 0) return; // a change of the cell while the user chooses
    QList<CMultiPairData> options = optionsOf(index);
    // The present value gets the same roles as the first option, otherwise it would equal none of
    // them. If it isn't among the options, it goes to the top, so that opening the editor doesn't
    // suggest another value.
    CMultiPairData present{{Qt::DisplayRole, index.data().toString()}};
    if (!options.isEmpty())
        for (int role : options.front().keys())
            if (role != Qt::DisplayRole) present[role] = index.data(role);
    if (!options.contains(present)) options.prepend(present);
    for (const CMultiPairData& option : qAsConst(options))
        choice->addItem(option[Qt::DisplayRole].toString(), QVariant::fromValue(option));
    // The entries were added in the order of options, so the index is the same in both.
    choice->setCurrentIndex(options.indexOf(present));
}

void CTableDelegate::setModelData(QWidget* editor, QAbstractItemModel* model, const QModelIndex& index) const
{
    // Without a current entry the map is empty and the model stays as it is.
    const auto chosen = static_cast<CComboBox*>(editor)->currentData().value<CMultiPairData>();
    for (int role : chosen.keys()) model->setData(index, chosen[role], role);
}

} // namespace VexaGUIToolkit
