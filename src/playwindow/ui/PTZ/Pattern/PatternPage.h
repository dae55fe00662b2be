#pragma once

#include "playwindow/ui/PTZ/MovementModel.h"
#include "playwindow/ui/PTZ/PtzPage.h"

/** The patterns of the bound camera: movements that it records and repeats. */
class PatternPage : public PtzPage
{
    Q_OBJECT
public:
    explicit PatternPage(CPTZControlWnd& panel);

    void cameraChanged() override { model.setNumbers(1, 0); }
    void abilitiesChanged() override;
    void runningChanged() override;

public slots:
    void ClearAllPattern();

private:
    void onClicked(const QModelIndex& index, VexaGUIToolkit::CItemDataRole part);
    void clear(int number);

    MovementModel model{MovementModel::Patterns};
    PtzTable* table;
};
