#pragma once

#include "CardOptions.h"

#include <QWidget>

#include <array>
#include <memory>

namespace Ui
{
class PelnarWid;
}

namespace Kavrix
{

class CPelnarSelectOpt;
class SavedPicture;

/** The translated name of a colour and its style-sheet text, "none" for a code that names no colour. */
struct NamedColor
{
    QString swatch;
    QString name;
};

/** The card of one alarm: its scene, its plate, and the rows that the settings chose for its category. */
class CPelnarWid : public QWidget
{
    Q_OBJECT

public:
    explicit CPelnarWid(QWidget* parent = nullptr);
    ~CPelnarWid() override;

    /** Fills the card, and hands its picture to the saver unless that was done when the alarm came. */
    void SetAlarmInfo(const KavrixStru& alarm);
    void SetAlarmTypeStyle(int category);
    /** Fills the next free row; a seventh is dropped. */
    void AddOptRow(const QStringList& data);
    void ResetOptRows() { usedRows = 0; }

    static QString GetEventTypeName(int eventType);
    static QString GetVehicleTypeName(int vehicleType);
    static NamedColor GetVehicleColor(int color);
    static NamedColor GetPlateColor(int color);

protected:
    void resizeEvent(QResizeEvent* event) override;

private slots:
    void OnDisplayBigPicture();

private:
    std::array<CPelnarSelectOpt*, maxCardRows> optRows() const;
    void fillRows(const KavrixStru& alarm);

    std::unique_ptr<Ui::PelnarWid> ui;
    int usedRows = 0;
    std::shared_ptr<SavedPicture> savedPicture;
};

} // namespace Kavrix
