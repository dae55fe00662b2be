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

    /** Title, content and, if there is one, the colour of the swatch. */
    void SetData(const QStringList& data);
    void SetSelected(bool selected);

private:
    int roomBesideTitle() const;
    void showContent(const QString& content, int room);

    std::unique_ptr<Ui::PelnarSelectOpt> ui;
};

} // namespace Kavrix
