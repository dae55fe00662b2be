#pragma once

#include <QDialog>
#include <QFrame>
#include <QHBoxLayout>
#include <QPixmap>
#include <QPointer>

class QLabel;
class QPushButton;

namespace VexaGUIToolkit
{

class CHBoxLayout : public QHBoxLayout
{
    Q_OBJECT
public:
    using QHBoxLayout::QHBoxLayout;
};

/** A title strip by which its window can be dragged. */
class CFancyTitle : public QFrame
{
    Q_OBJECT
public:
    explicit CFancyTitle(QWidget* parent = nullptr);

    void SetOpenWidgetMoveEnable(bool enable) { moveEnabled = enable; }

protected:
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void showEvent(QShowEvent* event) override;

private:
    void repeatLimits();
    void moveWindow(const QPoint& mousePixel);

    bool moveEnabled = true;
    bool moving = false;
    QPoint grip;
    QSize size;
};

/** Moves a window that reaches beyond its screen, as little as needed. */
void KeepOnScreen(QWidget& window);

/** Puts a dialog that is about to be shown over the middle of its parent's window. */
void PlaceOverParent(QDialog& dialog);

/** A dialog with the toolkit's title bar. Its content goes on GetSetUpUiWidget. */
class CBaseDialog : public QDialog
{
    Q_OBJECT
public:
    explicit CBaseDialog(QWidget* parent = nullptr);

    void SetTitle(const QString& title);
    QWidget* GetSetUpUiWidget() const { return content; }
    void setVisible(bool visible) override;

private:
    QLabel* titleLabel;
    QWidget* content;
};

/** A dialog with a bar below its content that holds a button to confirm and one to cancel. */
class CBaseDialogWithBottom : public CBaseDialog
{
    Q_OBJECT
public:
    explicit CBaseDialogWithBottom(QWidget* parent = nullptr);

signals:
    void confirmClicked();
    void cancelClicked();

protected:
    QPushButton* confirmButton;
    QPushButton* cancelButton;
};

/** Asks the user a question and waits for the answer. */
class CWarningDlg : public CBaseDialogWithBottom
{
    Q_OBJECT
public:
    /** 1 when the user confirmed, 0 otherwise. What the caller holds may be gone afterwards. */
    static int CheckMessageInfo(const QString& title, const QString& text, QWidget* parent = nullptr,
                                const QPixmap& picture = {});
    /** Tells the user something, which he can only confirm. */
    static void ConfirmMessageInfo(const QString& title, const QString& text, const QString& confirm,
                                   QWidget* parent = nullptr, const QPixmap& picture = {});

private:
    CWarningDlg(const QString& title, const QString& text, QWidget* parent, const QPixmap& picture);
    static int ask(QPointer<CWarningDlg> dialog);
};

} // namespace VexaGUIToolkit
