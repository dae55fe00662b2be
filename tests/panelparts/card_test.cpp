#include "Kavrix/logic/TrafficSavePicMgr.h"
#include "Kavrix/logic/TrafficSetupParam.h"
#include "Kavrix/ui/KavrixTableModel.h"
#include "Kavrix/ui/KavrixTableView.h"
#include "Kavrix/ui/ShowCard/PelnarSelectOpt.h"
#include "Kavrix/ui/ShowCard/PelnarWid.h"
#include "Kavrix/ui/ShowCard/ScenePicture.h"
#include "Waiting.h"

#include <Halvine/InformationMgr.h>

#include <QDate>
#include <QDir>
#include <QLabel>
#include <QScrollBar>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

using namespace Kavrix;
using testing::ElementsAre;

namespace
{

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
    alarm.alarmTime = QDateTime(QDate(2040, 1, 2), QTime(8, 0)).toSecsSinceEpoch();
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

TEST_F(Card, ShortensALongContentToHalfTheRowBeforeItsTitle)
{
    const QString narrow = "Plate", wide = "The colour of its plate", endless(80, 'x');
    const struct
    {
        QStringList texts;
        bool titleIsWhole, contentIsWhole;
    } cases[] = {
        {{narrow, "AB 123"}, true, true},      {{narrow, wide}, true, true},
        {{wide, "AB 123"}, false, true},       {{narrow, endless}, true, false},
        {{endless, endless}, false, false},    {{narrow, "Blue", "#00f"}, true, true},
        {{wide, "Blue", "#00f"}, false, true}, {{endless, endless, "#00f"}, false, false},
    };
    QWidget card;
    CPelnarSelectOpt row(&card);
    row.setStyleSheet("QFrame { border: none; }");
    const auto isWhole = [&](const char* name) {
        const auto& label = *row.findChild<QLabel*>(name);
        return label.width() >= label.sizeHint().width();
    };
    const int width = row.fontMetrics().horizontalAdvance(narrow + wide) + 20;
    for (const auto& [texts, titleIsWhole, contentIsWhole] : cases) {
        row.resize(2 * width, 30);
        row.SetData(texts);
        row.resize(width, 30);
        row.grab(); // arranges it
        const std::string shown = texts.join(" | ").toStdString();
        EXPECT_EQ(isWhole("labelSelectTitle"), titleIsWhole) << shown;
        EXPECT_EQ(isWhole("labelSelectContent"), contentIsWhole) << shown;
    }
}

/** Stands in for the desktop's opener of files. */
class Opener
{
public:
    explicit Opener(int exitCode = 0)
    {
        QFile script(folder.filePath("xdg-open"));
        script.open(QIODevice::WriteOnly);
        script.write("#!/bin/sh\necho \"$1$OWN_SETTING\" >> \"${0%/*}/opened\"\nexit " +
                     QByteArray::number(exitCode));
        script.setPermissions(QFile::ReadOwner | QFile::ExeOwner);
        qputenv("PATH", folder.path().toUtf8() + ':' + path);
        qputenv("OWN_SETTING", " with what was set for the panel's windows");
    }
    ~Opener() { qputenv("PATH", path); }

    QStringList opened() const
    {
        QFile list(folder.filePath("opened"));
        list.open(QIODevice::ReadOnly);
        return QString::fromUtf8(list.readAll()).split('\n', Qt::SkipEmptyParts);
    }

private:
    const QByteArray path = qgetenv("PATH");
    QTemporaryDir folder;
};

class CardPicture : public Card
{
protected:
    CardPicture()
    {
        KavrixStru odd = alarm(IllegalEvidence);
        odd.cameraName = "50% #1?";
        odd.savedPicture = saveScene(odd);
        card.SetAlarmInfo(odd);
        EXPECT_TRUE(waitFor([&] { return !odd.savedPicture->path().isEmpty(); }));
        path = odd.savedPicture->path();
    }
    ~CardPicture() override { notes().CloseAll(); }

    void doubleClick() { QTest::mouseDClick(card.findChild<QWidget*>("labelPicture"), Qt::LeftButton); }
    static Halvine::CInformationMgr& notes()
    {
        return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    }

    CPelnarWid card;
    QString path;
};

TEST_F(CardPicture, OpensAfterTheFolderChanged)
{
    const Opener opener;
    saver->SetSavePath(folder.filePath("later"));
    doubleClick();
    EXPECT_TRUE(waitFor([&] { return opener.opened() == QStringList(path); }));
    EXPECT_TRUE(path.startsWith(folder.filePath("Site_50% #1_")));
    EXPECT_EQ(notes().ShownNotes(), QStringList());
}

TEST_F(CardPicture, TellsWhyItDoesNotOpen)
{
    const Opener noViewer(3);
    doubleClick();
    EXPECT_TRUE(waitFor([&] { return notes().ShownNotes() == QStringList("OpeningFileFailed " + path); }));
    notes().CloseAll();
    QFile::remove(path);
    doubleClick();
    EXPECT_EQ(notes().ShownNotes().size(), 1);
    EXPECT_EQ(noViewer.opened().size(), 1);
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

TEST_F(AlarmList, StaysWhereTheUserReads)
{
    model.AddAlarms(QVector<KavrixStru>(98, alarm(IllegalEvidence)).toList());
    view.show();
    view.verticalScrollBar()->setValue(5);
    const QPersistentModelIndex read = view.indexAt({5, 5});
    for (int category : {2, 3, 2, 2}) model.AddAlarm(alarm(category)); // the last ones push out others
    EXPECT_EQ(view.indexAt({5, 5}), QModelIndex(read));
    EXPECT_EQ(view.indexWidget(read)->y(), 0);
    view.scrollToTop();
    model.AddAlarm(alarm(IllegalEvidence));
    EXPECT_EQ(view.indexAt({5, 5}).row(), 0);
}

TEST_F(AlarmList, CardsFollowItsSize)
{
    TrafficSetupParam::current().maskIllegalEvidence = 1 << 3;
    KavrixStru longName = alarm(IllegalEvidence);
    longName.vehicleInfo.SceneName = "Harbour bridge northbound";
    view.setStyleSheet("QLabel { font-size: 12px; } QFrame { border: none; }");
    view.resize(900, 600);
    view.show();
    model.AddAlarm(longName);
    const QWidget& card = *view.indexWidget(model.index(0, 0));
    const auto& content = *card.findChild<QLabel*>("labelSelectContent");
    EXPECT_GE(content.width(), content.sizeHint().width());
    view.resize(260, 480);
    QTest::qWait(0);
    EXPECT_EQ(card.size(), QSize(250, 155));
    EXPECT_LT(content.width(), content.sizeHint().width());
    EXPECT_LE(content.mapTo(&card, content.rect().bottomRight()).x(), 250);
    EXPECT_GE(content.height(), content.sizeHint().height()) << "letters are cut off";
    view.resize(900, 600);
    QTest::qWait(0);
    EXPECT_GE(content.width(), content.sizeHint().width());
}

TEST_F(AlarmList, ACardThatIsFilledAnewKeepsNothing)
{
    TrafficSetupParam::current().maskIllegalEvidence = 1 << 3 | 1 << 5;
    KavrixStru full = alarm(IllegalEvidence), bare = full;
    full.vehicleInfo.SceneName = std::string(80, 'x');
    bare.shownRows = 1 << 2;
    bare.vehicleInfo.Plate = "NEW";
    view.show();
    for (int i = 0; i < 20; ++i) model.AddAlarm(full);
    model.AddAlarm(bare);
    const auto contents = view.indexWidget(model.index(0, 0))->findChildren<QLabel*>("labelSelectContent");
    EXPECT_EQ(contents[0]->text(), "NEW");
    EXPECT_EQ(contents[1]->text(), "");
    EXPECT_LT(view.findChildren<CPelnarWid*>().size(), 12);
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
