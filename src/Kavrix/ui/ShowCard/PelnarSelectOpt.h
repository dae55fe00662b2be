#pragma once

#include <QWidget>

#include <memory>

namespace Ui
{
class PelnarSelectOpt;
}

namespace Kavrix
{

/** One row of an alarm card: a title, its content, and a swatch when the content is a colour. */
class CPelnarSelectOpt : public QWidget
{
public:
    explicit CPelnarSelectOpt(QWidget* parent = nullptr);
    ~CPelnarSelectOpt() override;

    /** Title, content and, if there is one, the colour of the swatch. What is too long is shortened. */
    void SetData(const QStringList& data);
    void SetSelected(bool selected);

protected:
    void resizeEvent(QResizeEvent* event) override;

private:
    void shareWidth();

    std::unique_ptr<Ui::PelnarSelectOpt> ui;
};

} // namespace Kavrix
