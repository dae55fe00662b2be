#pragma once

#include "Kavrix/logic/TrafficSetupParam.h"

#include <QDialog>
#include <QHash>

#include <array>
#include <memory>

class QAbstractButton;
class QCheckBox;
class QLabel;

namespace Ui
{
class TrafficSetupWnd;
}

namespace Kavrix
{

struct CardOption;

/** Chooses which alarms are listed, what their cards show, and whether and where their pictures are saved. */
class TrafficSetupWnd : public QDialog
{
    Q_OBJECT

public:
    /** Loads the settings and starts the picture saver with them. */
    explicit TrafficSetupWnd(QWidget* parent = nullptr);
    ~TrafficSetupWnd() override;

    /** Shows the settings as they are stored, and drops what was not saved. */
    void InitUiByParam();

    static TrafficSetupParam GetSetupParam() { return TrafficSetupParam::current(); }
    static void SaveDisplayMode(int mode);
    static void SaveCameraIds(const std::string& id1, const std::string& id2);

signals:
    /** Comes when the new settings are stored, before the others are taken over. */
    void SignalAlarmTypeChanged();

private slots:
    void onCurrentIndexChanged(int index);
    void onBtnSave();
    void onBtnCancel();
    void onBtnOpenFile();

private:
    struct Group
    {
        AlarmCategory category;
        QWidget* widget;
        QLabel* counter;
    };

    void createOptionBoxes();
    void onOptionClicked(QCheckBox& box, const Group& group);
    int checkedCount(AlarmCategory category) const;
    void updateCounter(const Group& group);
    TrafficSetupParam chosenSettings() const;
    QString problemWith(const QString& folder) const;
    void noteFailure(const QString& text);
    static void choosePictureFolder();
    static void setUpSaver();

    std::unique_ptr<Ui::TrafficSetupWnd> ui;
    std::array<Group, 3> groups;
    QHash<const CardOption*, QCheckBox*> boxes;
};

} // namespace Kavrix
