#pragma once

#include "ItemView.h"

#include <QMap>
#include <QStyledItemDelegate>

namespace VexaGUIToolkit
{

/** Values of one item by their roles. */
using CMultiPairData = QMap<int, QVariant>;

/** Rows and columns without branches. */
class CTableView : public CAbstractItemView
{
    Q_OBJECT
public:
    explicit CTableView(QWidget* parent = nullptr);

protected:
    CItemDataRole partAt(const QModelIndex& index, const QPoint& position) const override;
    bool viewportEvent(QEvent* event) override;
};

/**
 * Draws up to three pixmaps with tool tips at the right end of a cell. Each keeps its place when another is absent. The
 * only one of a cell that is aligned to the left stands there.
 */
class CRightToLeftPixmapDelegate : public QStyledItemDelegate
{
    Q_OBJECT
public:
    using QStyledItemDelegate::QStyledItemDelegate;

    /** Where the pixmap of a role stands in a cell, given by its rectangle, too. */
    static QRect PixmapRect(const QModelIndex& index, const QRect& cell, CItemDataRole role);
    /** The role of the pixmap at a point of the cell, or that of the text. */
    static CItemDataRole PartAt(const QModelIndex& index, const QRect& cell, const QPoint& position);

    void paint(QPainter* painter, const QStyleOptionViewItem& option,
               const QModelIndex& index) const override;
    bool helpEvent(QHelpEvent* event, QAbstractItemView* view, const QStyleOptionViewItem& option,
                   const QModelIndex& index) override;

protected:
    void initStyleOption(QStyleOptionViewItem* option, const QModelIndex& index) const override;
};

/** Edits a cell by a choice among the options that it carries: a QStringList, or a QList of CMultiPairData whose values
 *  all go into the cell. What the cell held before stays among them. */
class CTableDelegate : public QStyledItemDelegate
{
    Q_OBJECT
public:
    using QStyledItemDelegate::QStyledItemDelegate;

    QWidget* createEditor(QWidget* parent, const QStyleOptionViewItem& option,
                          const QModelIndex& index) const override;
    void setEditorData(QWidget* editor, const QModelIndex& index) const override;
    void setModelData(QWidget* editor, QAbstractItemModel* model, const QModelIndex& index) const override;
};

} // namespace VexaGUIToolkit

Q_DECLARE_METATYPE(VexaGUIToolkit::CMultiPairData)
