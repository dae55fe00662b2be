/*
 * Builds frameless dialogs out of a title bar, a content area and, where wanted, a row of two
 * buttons, and opens them over their parent and inside the screen. The base dialog places itself
 * whenever it goes from hidden to visible, before Qt shows it. Confirm and Cancel are passed on as
 * signals, which the warning dialog turns into accept and reject. Its static calls show a message,
 * wait for the answer and delete the dialog.
 */
#include <VexaGUIToolkit/Buttons.h>
#include <VexaGUIToolkit/Dialog.h>

#include <QLabel>
#include <QScreen>
#include <QTimer>
#include <QWindow>

namespace VexaGUIToolkit
{

namespace
{

/** The top left corner counts most: a title bar is there. */
QRect movedInside(QRect place, const QRect& room)
{
    // A window that sticks out by 180 pixels on the right moves left by 180. If it is larger than
    // the room, these two steps push its left or top edge out, and the last step brings that edge
    // back.
    place.moveRight(qMin(place.right(), room.right()));
    place.moveBottom(qMin(place.bottom(), room.bottom()));
    place.moveTopLeft({qMax(place.left(), room.left()), qMax(place.top(), room.top())});
    return place;
}

} // namespace

void KeepOnScreen(QWidget& window)
{
    const QPoint place = movedInside(window.geometry(), window.screen()->availableGeometry()).topLeft();
    if (place != window.pos()) window.move(place);
}

void PlaceOverParent(QDialog& dialog)
{
    QScreen* const screen = dialog.parentWidget() ? dialog.parentWidget()->screen() : dialog.screen();
    // A window that was shown before may open with the scale of a screen where it has been.
    if (dialog.windowHandle() && !dialog.isVisible()) {
        // With its native window gone, the dialog gets a new one on the screen set here, with that
        // screen's scale.
        dialog.windowHandle()->destroy();
        dialog.windowHandle()->setScreen(screen);
    }
    const QRect available = screen->availableGeometry();
    // A size that was set explicitly counts; otherwise the layout's wish does, as a dialog that
    // was never shown has no settled size yet.
    QRect place(QPoint(), dialog.testAttribute(Qt::WA_Resized) ? dialog.size() : dialog.sizeHint());
    place.moveCenter(dialog.parentWidget() ? dialog.parentWidget()->window()->geometry().center()
                                           : available.center());
    place = movedInside(place, available);
    dialog.move(place.topLeft());
    // Under some X11 window managers Qt takes a frameless window to be at the screen's corner until it is moved once
    // more. Pop-ups would open there, and the next change of size would take the dialog there.
    QTimer::singleShot(200, &dialog, [&dialog, at = place.topLeft()] {
        // The timer has the dialog as its context, so this doesn't run once the dialog is gone.
        if (dialog.pos().isNull()) dialog.move(at);
    });
}

CBaseDialog::CBaseDialog(QWidget* parent)
    : QDialog(parent, Qt::Dialog | Qt::FramelessWindowHint), titleLabel(new QLabel), content(new QWidget)
{
    auto* title = new CFancyTitle;
    title->setObjectName("dialogTitle");
    auto* titleRow = new QHBoxLayout(title);
    titleRow->setContentsMargins(16, 0, 8, 0);
    titleRow->addWidget(titleLabel, 1);
    auto* closeButton = new QPushButton;
    titleRow->addWidget(closeButton);
    titleLabel->setTextFormat(Qt::PlainText);
    closeButton->setObjectName("dialogClose");
    closeButton->setFocusPolicy(Qt::NoFocus);
    // Push buttons in a QDialog are auto-default, so Enter could otherwise close the dialog
    // through this one.
    closeButton->setAutoDefault(false);
    connect(closeButton, &QPushButton::clicked, this, &QDialog::reject);

    auto* column = new QVBoxLayout(this);
    column->setContentsMargins(1, 1, 1, 1);
    column->setSpacing(0);
    column->addWidget(title);
    column->addWidget(content, 1);
}

void CBaseDialog::setVisible(bool visible)
{
    // Asked before the base class changes it: showing a visible dialog again neither moves it nor
    // takes the keyboard.
    const bool opens = visible && !isVisible();
    if (opens) PlaceOverParent(*this);
    QDialog::setVisible(visible);
    // Without a window manager, nobody else gives it the keyboard.
    if (opens) activateWindow();
}

void CBaseDialog::SetTitle(const QString& title)
{
    titleLabel->setText(title);
    setWindowTitle(title);
}

CBaseDialogWithBottom::CBaseDialogWithBottom(QWidget* parent)
    : CBaseDialog(parent),
      confirmButton(new CCommandButton(tr("Confirm"))),
      cancelButton(new CSecondaryButton(tr("Cancel")))
{
    // A click only emits a signal here; the dialog stays open until a listener closes it.
    connect(confirmButton, &QPushButton::clicked, this, &CBaseDialogWithBottom::confirmClicked);
    connect(cancelButton, &QPushButton::clicked, this, &CBaseDialogWithBottom::cancelClicked);

    auto* buttons = new QHBoxLayout;
    buttons->setContentsMargins(24, 0, 24, 16);
    buttons->setSpacing(24);
    buttons->addStretch();
    buttons->addWidget(confirmButton);
    buttons->addWidget(cancelButton);
    // The cast relies on the base constructor having set a QVBoxLayout. The row lands below the
    // content.
    static_cast<QVBoxLayout*>(layout())->addLayout(buttons);
}

CWarningDlg::CWarningDlg(const QString& title, const QString& text, QWidget* parent, const QPixmap& picture)
    : CBaseDialogWithBottom(parent)
{
    SetTitle(title);
    auto* icon = new QLabel;
    icon->setPixmap(picture.isNull() ? QIcon(":/VexaGUIToolkit/Images/Warning.svg").pixmap(32, 32) : picture);
    auto* message = new QLabel(text);
    message->setTextFormat(Qt::PlainText);
    message->setWordWrap(true);
    message->setMinimumWidth(280);
    connect(this, &CWarningDlg::confirmClicked, this, &QDialog::accept);
    connect(this, &CWarningDlg::cancelClicked, this, &QDialog::reject);

    auto* question = new QHBoxLayout(GetSetUpUiWidget());
    question->setContentsMargins(24, 24, 24, 24);
    question->setSpacing(16);
    question->addWidget(icon, 0, Qt::AlignTop);
    question->addWidget(message, 1);
}

int CWarningDlg::CheckMessageInfo(const QString& title, const QString& text, QWidget* parent,
                                  const QPixmap& picture)
{
    return ask(new CWarningDlg(title, text, parent, picture));
}

void CWarningDlg::ConfirmMessageInfo(const QString& title, const QString& text, const QString& confirm,
                                     QWidget* parent, const QPixmap& picture)
{
    auto* dialog = new CWarningDlg(title, text, parent, picture);
    dialog->confirmButton->setText(confirm);
    // The title bar can still close the dialog, which makes no difference here, as the answer is
    // dropped.
    dialog->cancelButton->hide();
    ask(dialog);
}

int CWarningDlg::ask(QPointer<CWarningDlg> dialog)
{
    // The parent may die while the question is open, and take the dialog along.
    const int answer = dialog->exec();
    // In that case exec() returns Rejected and the pointer is null, so the delete does nothing and
    // the answer is 0.
    delete dialog;
    return answer == Accepted ? 1 : 0;
}

} // namespace VexaGUIToolkit
