#pragma once

#include <VexaGUIToolkit/Dialog.h>

#include <QDateTime>

class QLineEdit;

namespace VexaGUIToolkit
{

/** Asks for the name of a moment. The user can't save it without one. */
class CTagEditDialog : public CBaseDialogWithBottom
{
    Q_OBJECT
public:
    explicit CTagEditDialog(QWidget* parent = nullptr);

    void SetTagTime(const QDateTime& time);
    void SetInputText(const QString& text);

signals:
    void SignalSaveInput(const QDateTime& time, const QString& text);

private:
    void save();

    QDateTime time;
    QLabel* timeLabel;
    QLineEdit* edit;
};

} // namespace VexaGUIToolkit
