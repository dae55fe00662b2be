#pragma once

#include <VexaGUIToolkit/Dialog.h>

#include <QStringList>

class QListWidget;

namespace Halvine
{

/** Lists what went wrong until the user closes it. It doesn't block the windows behind it. */
class ErrorBox : public VexaGUIToolkit::CBaseDialog
{
    Q_OBJECT
public:
    explicit ErrorBox(QWidget* parent);

    void Add(const QString& error);
    QStringList Errors() const;

protected:
    void showEvent(QShowEvent* event) override;

private:
    QListWidget* list;
};

} // namespace Halvine
