/*
 * Extends Qt's tree view with clicks that tell which part of a row was hit, a signal at the end of
 * editing and a text for an empty view, and adds a search box that filters such trees. The box
 * splits its text into words, stores them in the model's header and hands them to the filter
 * model, which keeps matching rows. The view reads the header to choose its empty text. Open rows
 * are remembered when a search begins and restored when it ends.
 */
#include <VexaGUIToolkit/ItemView.h>
#include <VexaGUIToolkit/Theme.h>

#include <QHBoxLayout>
#include <QHeaderView>
#include <QLineEdit>
#include <QMouseEvent>
#include <QPainter>

namespace VexaGUIToolkit
{

CAbstractItemView::CAbstractItemView(QWidget* parent) : QTreeView(parent)
{
    // Makes Qt repaint when the mouse enters or leaves, which hover styles need.
    viewport()->setAttribute(Qt::WA_Hover);
}

void CAbstractItemView::mousePressEvent(QMouseEvent* event)
{
    // Taken before the base class handles the press, because its signals may change the rows.
    // Another button clears it, so no click follows.
    pressed = event->button() == Qt::LeftButton ? indexAt(event->pos()) : QModelIndex();
    QTreeView::mousePressEvent(event);
}

void CAbstractItemView::mouseReleaseEvent(QMouseEvent* event)
{
    QTreeView::mouseReleaseEvent(event);
    const QModelIndex index = indexAt(event->pos());
    const bool clicked = index.isValid() && index == pressed;
    // Cleared before the signal, whose receivers may run an event loop of their own or change the
    // model.
    pressed = QModelIndex();
    if (clicked) emit SignalClicked(index, partAt(index, event->pos()));
}

/** Qt takes it for a press when the first click has put another row there, which a click would then delete as well. */
void CAbstractItemView::mouseDoubleClickEvent(QMouseEvent* event)
{
    QTreeView::mouseDoubleClickEvent(event);
    pressed = QModelIndex();
}

bool CAbstractItemView::edit(const QModelIndex& index, EditTrigger trigger, QEvent* event)
{
    const bool editing = QTreeView::edit(index, trigger, event);
    // The base class also returns true when the delegate handled the event without opening an
    // editor, so the state is checked too.
    if (editing && state() == EditingState) edited = index;
    return editing;
}

void CAbstractItemView::closeEditor(QWidget* editor, QAbstractItemDelegate::EndEditHint hint)
{
    QTreeView::closeEditor(editor, hint);
    const QModelIndex index = edited;
    // Cleared before the signal, so that an editor opened by a receiver keeps its own entry. The
    // hint isn't looked at: the signal also comes after a cancelled edit.
    edited = QModelIndex();
    if (index.isValid()) emit SignalEditingFinished(index);
}

void CAbstractItemView::paintEvent(QPaintEvent* event)
{
    QTreeView::paintEvent(event);
    if (!model() || model()->rowCount(rootIndex()) > 0) return;
    const bool searched = !model()->headerData(0, Qt::Horizontal, SearchWordsRole).toStringList().isEmpty();
    QPainter painter(viewport());
    painter.setPen(ThemeColor("quiet"));
    // What a search has to say stands near its words.
    const int place = searched ? Qt::AlignTop | Qt::AlignHCenter : Qt::AlignCenter;
    painter.drawText(viewport()->rect().adjusted(8, 24, -8, -24), place | Qt::TextWordWrap,
                     searched ? tr("NothingFound") : emptyText);
}

QRect CTreeView::RightPixmapRect(const QRect& row)
{
    const int side = qMin(20, row.height());
    // In a row at 0, 0 of 200 by 30 pixels, the picture covers x 173 to 192 and y 5 to 24, so it
    // is centred vertically.
    return {row.right() - side - 6, row.center().y() - side / 2 + 1, side, side};
}

CItemDataRole CTreeView::partAt(const QModelIndex& index, const QPoint& position) const
{
    // The place alone isn't enough: without a picture in either role, a click there counts as one
    // on the text.
    if (RightPixmapRect(visualRect(index)).contains(position))
        for (CItemDataRole role : {RightPixmapRole, AreaRightPixmapRole})
            if (index.data(role).isValid()) return role;
    return DisplayTextRole;
}

CSecondarySortFilterModel::CSecondarySortFilterModel(QObject* parent) : QSortFilterProxyModel(parent)
{
    // A row that joins during a search then brings along what stands above it.
    setRecursiveFilteringEnabled(true);
}

void CSecondarySortFilterModel::SetSecondaryFilterRole(int role)
{
    // A negative role turns this filter off.
    secondaryRole = role;
    invalidateFilter();
}

void CSecondarySortFilterModel::SetSecondaryFilterPattern(const QString& pattern)
{
    // The whole text has to match: "1|2" accepts "2" but not "12".
    secondaryPattern.setPattern(QRegularExpression::anchoredPattern(pattern));
    invalidateFilter();
}

void CSecondarySortFilterModel::SetSearchWords(const QStringList& words)
{
    searchWords = words;
    invalidateFilter();
}

bool CSecondarySortFilterModel::passesSecondary(const QModelIndex& index) const
{
    return secondaryRole < 0 || secondaryPattern.match(index.data(secondaryRole).toString()).hasMatch();
}

/** Each word stands in the row itself or in one above it. */
bool CSecondarySortFilterModel::isSearched(const QModelIndex& index) const
{
    // With the words "north" and "door", the row "Door 1" below "North gate" passes. Without
    // words, all rows do.
    return std::ranges::all_of(searchWords, [&](const QString& word) {
        QModelIndex row = index;
        while (row.isValid() && !row.data().toString().contains(word, Qt::CaseInsensitive))
            row = row.parent();
        return row.isValid();
    });
}

bool CSecondarySortFilterModel::filterAcceptsRow(int row, const QModelIndex& parent) const
{
    const QModelIndex index = sourceModel()->index(row, 0, parent);
    // A row that fails here still stays while something below it passes, because filtering is
    // recursive.
    return passesSecondary(index) && isSearched(index);
}

CLocationViewWidget::CLocationViewWidget(QWidget* parent) : QWidget(parent), edit(new QLineEdit)
{
    auto* row = new QHBoxLayout(this);
    row->setContentsMargins(0, 0, 0, 0);
    row->addWidget(edit);
    edit->setObjectName("searchBox");
    edit->setPlaceholderText(tr("Search"));
    edit->setClearButtonEnabled(true);
    edit->addAction(QIcon(":/VexaGUIToolkit/Images/Search.svg"), QLineEdit::LeadingPosition);
    connect(edit, &QLineEdit::textChanged, this, &CLocationViewWidget::search);
}

void CLocationViewWidget::SetView(QTreeView* view)
{
    // The view needs its model by now, since new rows are only followed in the model it has at
    // this moment.
    tree = view;
    if (tree->model())
        connect(tree->model(), &QAbstractItemModel::rowsInserted, this, &CLocationViewWidget::openFoundRows);
    search(edit->text());
}

void CLocationViewWidget::search(const QString& text)
{
    if (!tree || !tree->model()) return;
    // A name that was copied may bring the end of its line along.
    const QStringList words = text.simplified().split(' ', Qt::SkipEmptyParts);
    // Tells the beginning and end of a search from a mere change of words: going from "a" to "ab"
    // must not remember the rows that the search itself has opened.
    const bool wasSearching = std::exchange(searching, !words.isEmpty());
    // Has to come before the filter changes, while the tree still shows the user's own state.
    if (searching && !wasSearching) rememberOpenRows();
    // Folded first, the tree needn't lay out all the rows that come back.
    if (wasSearching && !searching) tree->collapseAll();
    // Models of other kinds get the words this way too, not only the filter below.
    tree->model()->setHeaderData(0, Qt::Horizontal, words, SearchWordsRole);
    if (auto* filter = qobject_cast<CSecondarySortFilterModel*>(tree->model())) filter->SetSearchWords(words);
    if (searching)
        tree->expandAll();
    else if (wasSearching)
        restoreOpenRows();
    // The text of an empty view depends on the words, even when no row has changed.
    tree->viewport()->update();
}

void CLocationViewWidget::openFoundRows(const QModelIndex& parent, int first, int last)
{
    if (!searching) return;
    // expandAll() only reached the rows that were there at the time.
    tree->expand(parent);
    for (int row = first; row <= last; ++row) tree->expand(tree->model()->index(row, 0, parent));
}

void CLocationViewWidget::rememberOpenRows()
{
    openRows.clear();
    const auto* filter = qobject_cast<QAbstractProxyModel*>(tree->model());
    if (!filter) return;
    // Walks the rows as they are laid out, so an open row inside a folded one isn't noted. Source
    // indexes are kept, because the filter's own vanish with the rows it hides.
    for (QModelIndex row = filter->index(0, 0); row.isValid(); row = tree->indexBelow(row))
        if (tree->isExpanded(row)) openRows << filter->mapToSource(row);
}

/** And shows the row that was chosen in the meantime. */
void CLocationViewWidget::restoreOpenRows()
{
    const auto* filter = qobject_cast<QAbstractProxyModel*>(tree->model());
    if (!filter) return;
    // A row that no longer exists maps to an invalid index, which expand() ignores.
    for (const QPersistentModelIndex& row : qAsConst(openRows)) tree->expand(filter->mapFromSource(row));
    if (tree->currentIndex().isValid()) tree->scrollTo(tree->currentIndex());
}

} // namespace VexaGUIToolkit
