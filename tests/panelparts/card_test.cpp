#include "Kavrix/logic/TrafficSavePicMgr.h"
#include "Kavrix/logic/TrafficSetupParam.h"
#include "Kavrix/ui/KavrixTableModel.h"
#include "Kavrix/ui/KavrixTableView.h"
#include "Kavrix/ui/ShowCard/PelnarWid.h"

#include <QDate>
#include <QDesktopServices>
#include <QDir>
#include <QLabel>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

using namespace Kavrix;
using testing::ElementsAre;

namespace
{

const std::int64_t eightOClock = QDateTime(QDate(2040, 1, 2), QTime(8, 0)).toSecsSinceEpoch();

KavrixStru alarm(int category)
{
    KavrixStru alarm;
    alarm.vehicleInfo.AlarmType = category;
    alarm.vehicleInfo.AIDType = 4;
    alarm.vehicleInfo.Plate = "AB123";
    alarm.vehicleInfo.CarType = 3;
    alarm.vehicleInfo.CarColor = 5;
    alarm.vehicleInfo.CarColorDepth = 0;
    alarm.vehicleInfo.AlarmValidity = 87;
    alarm.vehicleInfo.bkPic.binary->bytes = "scene";
    alarm.alarmTime = eightOClock;
    alarm.cameraName = "Cam1";
    alarm.sourceName = "Site";
    return alarm;
}

class Card : public testing::Test
{
protected:
    Card()
    {
        TrafficSetupParam::current() = {};
        saver->SetSavePath(folder.path());
        saver->SetEnabled(true);
    }
    ~Card() override { saver->DestroyInstance(); }

    /** Title and content of each filled row. */
    QStringList rows(const KavrixStru& alarm)
    {
        CPelnarWid card;
        card.resize(390, 280);
        card.SetAlarmInfo(alarm);
        QStringList texts;
        for (int i = 1; i <= maxCardRows; ++i) {
            const auto* row = card.findChild<QWidget*>(QStringLiteral("widgetOpt%1").arg(i));
            const QString title = row->findChild<QLabel*>("labelSelectTitle")->text();
            if (!title.isEmpty())
                texts << title + '=' + row->findChild<QLabel*>("labelSelectContent")->text();
        }
        return texts;
    }

    QTemporaryDir folder;
    TrafficSavePicMgr* saver = TrafficSavePicMgr::Instance();
};

// Stands first, because the process draws its numbers in a fixed order.
TEST_F(Card, NamesThePictureAfterTheAlarm)
{
    KavrixStru noPlate = alarm(RoadTraffic);
    noPlate.vehicleInfo.Plate.clear();
    for (const KavrixStru& each : {alarm(IllegalEvidence), alarm(TrafficIncident), noPlate, alarm(4)})
        rows(each);
    saver->DestroyInstance();
    const QDir day(folder.filePath("Site_Cam1" + QDate::currentDate().toString("_yyyy-MM-dd")));
    EXPECT_THAT(day.entryList(QDir::Files, QDir::Name),
                ElementsAre("Cam1_IllegalEvidence_Retrograde_20400102080000__AB123_612.jpg",
                            "Cam1_RoadTraffic_TheCar_20400102080000__noPlate_734.jpg",
                            "Cam1_TrafficIncident_Retrograde_20400102080000_302.jpg", "Cam1__AB123_585.jpg"));
}

TEST_F(Card, ShowsTheRowsOfItsMaskInTheirOrder)
{
    auto& settings = TrafficSetupParam::current();
    settings.maskIllegalEvidence = 1u << 18 | 1 | 1 << 2;
    EXPECT_THAT(rows(alarm(IllegalEvidence)),
                ElementsAre("AlarmTime=08:00:00", "LicensePlate=AB123", "AlarmConfidence=87%"));
    settings.maskRoadTraffic = 1 << 1 | 1 << 3 | 1 << 7 | 1 << 8 | 1 << 9;
    EXPECT_THAT(rows(alarm(RoadTraffic)),
                ElementsAre("EventType=Retrograde", "VehicleColor=Red",
                            "TheBodyColorIsDarkAndLight=LightColor", "VehicleBrand=unknown"));
    settings.maskIllegalEvidence = 1 << 7;
    EXPECT_THAT(rows(alarm(IllegalEvidence)), ElementsAre("TheBodyColorIsDarkAndLight=Dark"));
    settings.maskTrafficIncident = 0x7F;
    EXPECT_EQ(rows(alarm(TrafficIncident)).size(), 6);
    EXPECT_TRUE(rows(alarm(4)).isEmpty());
}

TEST_F(Card, ShortensALongTextAndShowsItWholeAsPlainTooltip)
{
    TrafficSetupParam::current().maskIllegalEvidence = 1 << 3;
    KavrixStru markup = alarm(IllegalEvidence);
    markup.vehicleInfo.SceneName = "<b>" + std::string(80, 'x') + "</b>";
    CPelnarWid card;
    card.resize(390, 280);
    card.SetAlarmInfo(markup);
    const auto* content = card.findChild<QLabel*>("labelSelectContent");
    EXPECT_TRUE(content->text().startsWith("<b>xx") && content->text().endsWith(QChar(0x2026)));
    EXPECT_EQ(content->textFormat(), Qt::PlainText);
    EXPECT_TRUE(content->toolTip().contains("&lt;b&gt;xx"));
}

class OpenedFiles : public QObject
{
    Q_OBJECT
public:
    OpenedFiles() { QDesktopServices::setUrlHandler("file", this, "open"); }
    ~OpenedFiles() override { QDesktopServices::unsetUrlHandler("file"); }
    Q_INVOKABLE void open(const QUrl& url) { paths << url.toLocalFile(); }
    QStringList paths;
};

TEST_F(Card, OpensItsOwnPictureAfterTheFolderChanged)
{
    OpenedFiles opened;
    CPelnarWid card;
    KavrixStru odd = alarm(IllegalEvidence);
    odd.cameraName = "50% #1?";
    card.SetAlarmInfo(odd);
    auto* picture = card.findChild<QWidget*>("labelPicture");
    // Until the picture is on disk, the card has nothing to open.
    ASSERT_TRUE(QTest::qWaitFor([&] {
        QTest::mouseDClick(picture, Qt::LeftButton);
        return !opened.paths.isEmpty();
    }));
    saver->SetSavePath(folder.filePath("later"));
    QTest::mouseDClick(picture, Qt::LeftButton);
    ASSERT_EQ(opened.paths.size(), 2);
    EXPECT_EQ(opened.paths[0], opened.paths[1]);
    EXPECT_TRUE(opened.paths[0].startsWith(folder.filePath("Site_50% #1_")));
    QFile::remove(opened.paths[0]);
    opened.paths.clear();
    QTest::mouseDClick(picture, Qt::LeftButton);
    EXPECT_TRUE(opened.paths.isEmpty());
}

TEST(Names, CodesOutsideTheTablesHaveFallbacks)
{
    EXPECT_EQ(CPelnarWid::GetEventTypeName(0x4000000), "VehicleSlowdown");
    EXPECT_EQ(CPelnarWid::GetEventTypeName(0x200000), "");
    for (int type : {0, 6, 0x8000000, INT_MIN}) EXPECT_EQ(CPelnarWid::GetEventTypeName(type), "Unknown");
    EXPECT_EQ(CPelnarWid::GetVehicleTypeName(26), "SmallCar");
    for (int type : {0, -1, 27}) EXPECT_EQ(CPelnarWid::GetVehicleTypeName(type), "Unknown");
    EXPECT_EQ(CPelnarWid::GetVehicleColor(14).swatch, "rgb(0, 255, 255)");
    EXPECT_EQ(CPelnarWid::GetVehicleColor(15).name, "unknown");
    EXPECT_EQ(CPelnarWid::GetPlateColor(0).name, "Blue");
    EXPECT_EQ(CPelnarWid::GetPlateColor(-1).name, "Unknown");
    EXPECT_EQ(CPelnarWid::GetPlateColor(8).swatch, "none");
}

class AlarmList : public Card
{
protected:
    AlarmList()
    {
        saver->SetEnabled(false);
        view.setModel(&model);
        view.resize(400, 600);
    }

    /** The categories of the visible rows, newest first. */
    std::vector<int> visible() const
    {
        std::vector<int> categories;
        for (int row = 0; row < model.rowCount(); ++row)
            if (!view.isRowHidden(row))
                categories.push_back(model.index(row, 0).data(CKavrixTableModel::CategoryRole).toInt());
        return categories;
    }

    CKavrixTableModel model;
    CKavrixTableView view;
};

TEST_F(AlarmList, KeepsTheNewestHundredAsCards)
{
    for (int i = 0; i < 101; ++i) {
        KavrixStru each = alarm(IllegalEvidence);
        each.alarmTime = i;
        model.AddAlarm(each);
    }
    ASSERT_EQ(model.rowCount(), 100);
    EXPECT_EQ(model.index(0, 0).data(CKavrixTableModel::AlarmRole).value<KavrixStru>().alarmTime, 100);
    EXPECT_EQ(model.index(99, 0).data(CKavrixTableModel::AlarmRole).value<KavrixStru>().alarmTime, 1);
    EXPECT_EQ(view.indexWidget(model.index(0, 0))->size(), QSize(390, 195));
    EXPECT_EQ(view.rowHeight(0), 200);
    model.clear();
    model.AddAlarm(alarm(IllegalEvidence));
    EXPECT_TRUE(view.indexWidget(model.index(0, 0)));
}

TEST_F(AlarmList, MakesACardWhenItsRowComesIntoView)
{
    model.AddAlarms(QVector<KavrixStru>(10, alarm(IllegalEvidence)).toList());
    view.show();
    EXPECT_TRUE(view.indexWidget(model.index(2, 0)));
    EXPECT_FALSE(view.indexWidget(model.index(8, 0)));
    view.scrollToBottom();
    EXPECT_TRUE(view.indexWidget(model.index(8, 0)));
}

TEST_F(AlarmList, FiltersByCategory)
{
    for (int category : {1, 2, 3}) model.AddAlarm(alarm(category));
    EXPECT_THAT(visible(), ElementsAre(3, 2, 1));
    view.SetAlarmType(CKavrixTableView::OnlyIllegalEvidence);
    EXPECT_THAT(visible(), ElementsAre(2, 1));
    for (int category : {1, 2, 3}) model.AddAlarm(alarm(category));
    EXPECT_THAT(visible(), ElementsAre(2, 2, 1));
    view.SetAlarmType(CKavrixTableView::OnlyIllegalEvidence);
    EXPECT_THAT(visible(), ElementsAre(2, 2, 1));
    view.SetAlarmType(CKavrixTableView::OnlyTrafficIncidents);
    view.SetAlarmType(CKavrixTableView::All);
    EXPECT_THAT(visible(), ElementsAre(3, 2, 1, 3, 2, 1));
}

} // namespace

#include "card_test.moc"
