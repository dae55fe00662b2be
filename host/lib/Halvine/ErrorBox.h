#pragma once

#include <VexaGUIToolkit/Dialog.h>

#include <QStringList>

#include <vector>

class QLabel;
class QScrollArea;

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
    struct Entry
    {
        QString time;
        QString error;
    };

    void fitText();
    void place();

    std::vector<Entry> errors;
    QLabel* text;
    QScrollArea* list;
};

} // namespace Halvine
