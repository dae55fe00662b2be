#include <VexaGUIToolkit/Menu.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QAbstractButton>
#include <QApplication>
#include <QElapsedTimer>
#include <QMouseEvent>
#include <QPainter>
#include <QScreen>

namespace VexaGUIToolkit
{

namespace
{

/** Under its button, or above it at the lower edge of the screen. On the button, a second click would choose from it. */
void openBeside(const QWidget& button, QMenu& menu)
{
    menu.ensurePolished();
    const int height = menu.sizeHint().height();
    QPoint place = button.mapToGlobal({0, button.height() + 1});
    if (place.y() + height > button.screen()->availableGeometry().bottom() + 1)
        place.ry() -= height + button.height() + 2;
    menu.popup(place);
}

/** How a menu came up that hasn't been pressed itself yet. */
struct
{
    bool isNew = false;
    QPoint mouse;
    QElapsedTimer time;
} opening;

/** Who holds the button that opened the menu, and moves on with it, chooses by letting go. A click may be slow, and slide
 *  as far as a drag's beginning in both directions. */
bool isMeant(const QMouseEvent& release)
{
    return opening.time.hasExpired(QApplication::doubleClickInterval()) &&
           (release.globalPos() - opening.mouse).manhattanLength() > 2 * QApplication::startDragDistance();
}

/** The last press that counted on any tool. The time is that of the last one at all. */
struct
{
    const QObject* tool = nullptr;
    QPoint place;
    ulong time = 0;
} lastPress;

} // namespace

void CMenu::paintEvent(QPaintEvent* event)
{
    QMenu::paintEvent(event);
    QPainter painter(this);
    for (QAction* action : actions()) {
        const auto* marked = qobject_cast<CActionwithRightIcon*>(action);
        if (!marked || !marked->isVisible() || !marked->isChecked()) continue;
        const QRect row = actionGeometry(action);
        marked->RightIcon().paint(&painter, row.right() - 24, row.center().y() - 8, 16, 16);
    }
}

void CMenu::showEvent(QShowEvent* event)
{
    const bool isSubMenu = qobject_cast<QMenu*>(QApplication::activePopupWidget());
    if (!isSubMenu) {
        opening.isNew = true;
        opening.mouse = QCursor::pos();
        opening.time.start();
    }
    QMenu::showEvent(event);
}

void CMenu::mousePressEvent(QMouseEvent* event)
{
    opening.isNew = false;
    QMenu::mousePressEvent(event);
}

void CMenu::mouseDoubleClickEvent(QMouseEvent* event)
{
    if (!opening.isNew) mousePressEvent(event);
}

void CMenu::mouseReleaseEvent(QMouseEvent* event)
{
    if (!opening.isNew || isMeant(*event)) QMenu::mouseReleaseEvent(event);
}

void CAction::SetLinkButton(QAbstractButton* button)
{
    if (linkButton) {
        linkButton->removeEventFilter(this);
        linkButton->disconnect(this);
        disconnect(linkButton);
    }
    linkButton = button;
    if (!button) return;
    button->installEventFilter(this);
    const auto follow = [this, button] {
        button->setIcon(linkIcon.isNull() ? icon() : linkIcon);
        button->setToolTip(text());
        button->setEnabled(isEnabled());
        if (!isVisible()) button->hide();
    };
    connect(this, &QAction::changed, button, follow);
    connect(button, &QAbstractButton::clicked, this, [this, button] {
        if (menu() && !menu()->isEmpty())
            openBeside(*button, *menu());
        else
            trigger();
    });
    follow();
}

/** The second press of a double click counts where each click is a step. It neither switches back what the first one has
 *  switched, which may take a while to show, nor hits the tool that has come in its place. */
bool CAction::eventFilter(QObject* tool, QEvent* event)
{
    if (event->type() != QEvent::MouseButtonPress && event->type() != QEvent::MouseButtonDblClick)
        return false;
    const auto& press = static_cast<const QMouseEvent&>(*event);
    if (press.button() != Qt::LeftButton) return false;
    const bool isQuick = press.timestamp() - lastPress.time < ulong(QApplication::doubleClickInterval());
    const bool isNear =
        (press.globalPos() - lastPress.place).manhattanLength() < QApplication::startDragDistance();
    lastPress.time = press.timestamp();
    if (isQuick && (tool == lastPress.tool ? takesDoubleClickAsOne : isNear)) return true;
    lastPress.tool = tool;
    lastPress.place = press.globalPos();
    return false;
}

void CAction::setLinkButtonIcon(const QIcon& icon)
{
    linkIcon = icon;
    if (linkButton) linkButton->setIcon(icon);
}

CActionwithRightIcon::CActionwithRightIcon(QObject* parent) : CAction(parent) { setCheckable(true); }

CActionwithRightIcon::CActionwithRightIcon(IconCacheType mark, const QString& text, QObject* parent)
    : CActionwithRightIcon(parent)
{
    setText(text);
    SetRightIcon(mark);
}

void CActionwithRightIcon::SetRightIcon(IconCacheType type)
{
    mark = CUiSingleton<CIconManager>::Instance().GetIconCacheByType(type);
}

} // namespace VexaGUIToolkit
