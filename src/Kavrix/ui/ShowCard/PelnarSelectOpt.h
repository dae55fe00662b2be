#pragma once

#include <QWidget>

#include <memory>

namespace Ui
{
class PelnarSelectOpt;
}

namespace Kavrix
{

/** Sets the text size of the card rows made from now on: 0 for the smallest screens, 4 for the largest. */
void SetScreenSizeType(int tier);

/** One row of an alarm card: a title, its content, and a swatch when the content is a colour. */
class CPelnarSelectOpt : public QWidget
{
public:
    explicit CPelnarSelectOpt(QWidget* parent = nullptr);
    ~CPelnarSelectOpt() override;

    /** Title, content and, if there is one, the colour of the swatch. */
    void SetData(const QStringList& data);
    void SetSelected(bool selected);

private:
    void showElided(const QString& content);

    std::unique_ptr<Ui::PelnarSelectOpt> ui;
};

} // namespace Kavrix
