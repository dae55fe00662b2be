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
    void setVisible(bool visible) override;

private:
    void place();

    QListWidget* list;
};

} // namespace Halvine
