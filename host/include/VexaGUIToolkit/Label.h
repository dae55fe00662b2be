#pragma once

#include <QLabel>

namespace VexaGUIToolkit
{

/** A label for names from outside: plain text, shortened with an ellipsis, whole in the tool tip. */
class CLabel : public QLabel
{
    Q_OBJECT
public:
    explicit CLabel(QWidget* parent = nullptr);
    explicit CLabel(const QString& text, QWidget* parent = nullptr);

    QSize minimumSizeHint() const override;

protected:
    void paintEvent(QPaintEvent* event) override;
    bool event(QEvent* event) override;

private:
    bool isShortened() const;
};

} // namespace VexaGUIToolkit
