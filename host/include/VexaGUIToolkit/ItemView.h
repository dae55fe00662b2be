#pragma once

#include <QPointer>
#include <QRegularExpression>
#include <QSortFilterProxyModel>
#include <QStandardItemModel>
#include <QTreeView>

class QLineEdit;

namespace VexaGUIToolkit
{

/** What the rows of the host's trees answer, and what a click on one of their parts is reported as. */
enum CItemDataRole : int
{
    DisplayTextRole = Qt::DisplayRole,
    TagRole = 257,
    HeaderNumberRole = 365,
    EditorOptionsRole = 366,   ///< what a CTableDelegate offers
    SearchWordsRole = 407,     ///< in the header: the words of the search box, a QStringList
    RightPixmapRole = 436,     ///< of an element's row; in a table the rightmost pixmap
    AreaRightPixmapRole = 437, ///< of an area's row; in a table the pixmap to the left of the rightmost
    LeftPixmapRole = 438,      ///< in a table the pixmap to the left of both
    RightPixmapTextRole = 466, ///< the tool tips of the three
    MiddlePixmapTextRole = 467,
    LeftPixmapTextRole = 468,
    NodeTypeRole = 657, ///< 1 area, 2 camera
    AreaIdRole = 659,
    ElementIdRole = 662,
    CameraIdRole = 667,
    SecondaryFilterRole = 767,
};

/**
 * The base of the toolkit's views: tells which part of a row was clicked, and when the editing of a cell ended. An empty
 * view says what it lacks, or that a search found nothing.
 */
class CAbstractItemView : public QTreeView
{
    Q_OBJECT
public:
    explicit CAbstractItemView(QWidget* parent = nullptr);

    using QTreeView::edit;
    void SetEmptyText(const QString& text) { emptyText = text; }

signals:
    void SignalClicked(const QModelIndex& miIndex, VexaGUIToolkit::CItemDataRole enumTypeRole);
    /** Also after an edit that was given up. */
    void SignalEditingFinished(const QModelIndex& miIndex);

protected:
    virtual CItemDataRole partAt(const QModelIndex& index, const QPoint& position) const = 0;

    void mousePressEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    bool edit(const QModelIndex& index, EditTrigger trigger, QEvent* event) override;
    void closeEditor(QWidget* editor, QAbstractItemDelegate::EndEditHint hint) override;
    void paintEvent(QPaintEvent* event) override;

private:
    QString emptyText;
    QPersistentModelIndex pressed;
    QPersistentModelIndex edited;
};

/** A tree whose rows may have a pixmap at their right end. */
class CTreeView : public CAbstractItemView
{
    Q_OBJECT
public:
    using CAbstractItemView::CAbstractItemView;

    /** Where a row, given by its rectangle, has its right pixmap. */
    static QRect RightPixmapRect(const QRect& row);

protected:
    CItemDataRole partAt(const QModelIndex& index, const QPoint& position) const override;
};

/** The base of the host's tree models. */
class CCombination_Model : public QStandardItemModel
{
    Q_OBJECT
public:
    using QStandardItemModel::QStandardItemModel;

    void SetColumnCount(int count) { setColumnCount(count); }
};

/**
 * Shows the rows whose value under a second role matches a pattern and which the search box asks for: those that have
 * each searched word in them or in a row above, and all that stands above them.
 */
class CSecondarySortFilterModel : public QSortFilterProxyModel
{
    Q_OBJECT
public:
    explicit CSecondarySortFilterModel(QObject* parent = nullptr);

    void SetSecondaryFilterRole(int role);
    void SetSecondaryFilterPattern(const QString& pattern);
    void SetSearchWords(const QStringList& words);

protected:
    bool filterAcceptsRow(int row, const QModelIndex& parent) const override;

private:
    bool passesSecondary(const QModelIndex& index) const;
    bool isSearched(const QModelIndex& index) const;

    int secondaryRole = -1;
    QRegularExpression secondaryPattern;
    QStringList searchWords;
};

/** The search box above a tree. */
class CLocationViewWidget : public QWidget
{
    Q_OBJECT
public:
    explicit CLocationViewWidget(QWidget* parent = nullptr);

    void SetView(QTreeView* view);

private:
    void search(const QString& text);
    void openFoundRows(const QModelIndex& parent, int first, int last);
    void rememberOpenRows();
    void restoreOpenRows();

    QLineEdit* edit;
    QPointer<QTreeView> tree;
    /** Before the search opened all that it found; rows of the model below the filter. */
    QList<QPersistentModelIndex> openRows;
    bool searching = false;
};

} // namespace VexaGUIToolkit
