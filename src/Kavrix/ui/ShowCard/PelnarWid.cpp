#include "PelnarWid.h"

#include "CardOptions.h"
#include "Kavrix/logic/PictureFile.h"
#include "Kavrix/logic/TrafficSavePicMgr.h"
#include "Kavrix/logic/TrafficSetupParam.h"
#include "Kavrix/ui/Style.h"
#include "ui_PelnarWid.h"

#include <Halvine/InformationMgr.h>
#include <Keel/Log.h>
#include <Keel/StringUtil.h>

#include <QDateTime>
#include <QDesktopServices>
#include <QFileInfo>
#include <QUrl>

#include <array>
#include <random>

namespace Kavrix
{

namespace
{

/** Tells apart the pictures of one second. Every card draws a number, also when its picture isn't saved. */
std::mt19937 randomNumbers;

const char* const pictureMissing = "Vexa-Core_Client.0e82d5c5d22c419e96584c2281d22ea7.msg";

QString pictureFolder(const KavrixStru& alarm)
{
    return alarm.sourceName + '_' + alarm.cameraName +
           QDate::currentDate().toString(QStringLiteral("_yyyy-MM-dd"));
}

QString pictureName(const KavrixStru& alarm)
{
    const auto& vehicle = alarm.vehicleInfo;
    const QString time =
        QDateTime::fromSecsSinceEpoch(alarm.alarmTime).toString(QStringLiteral("yyyyMMddHHmmss"));
    QString name = alarm.cameraName + '_';
    switch (vehicle.AlarmType) {
    case RoadTraffic:
        name += QObject::tr("RoadTraffic") + '_' + CPelnarWid::GetVehicleTypeName(vehicle.CarType) + '_' +
                time + '_';
        break;
    case IllegalEvidence:
        name += QObject::tr("IllegalEvidence") + '_' + CPelnarWid::GetEventTypeName(vehicle.AIDType) + '_' +
                time + '_';
        break;
    case TrafficIncident:
        name +=
            QObject::tr("TrafficIncident") + '_' + CPelnarWid::GetEventTypeName(vehicle.AIDType) + '_' + time;
        break;
    }
    if (vehicle.AlarmType != TrafficIncident)
        name +=
            '_' + (vehicle.Plate.empty() ? QStringLiteral("noPlate") : QString::fromStdString(vehicle.Plate));
    return name + '_' + QString::number(randomNumbers() % 1000);
}

bool hasBytes(const protocol::AlarmPictureInfo& picture)
{
    return picture.binary && !picture.binary->bytes.empty();
}

const protocol::AlarmPictureInfo& scenePicture(const protocol::IntelAlarmVehicleInfo& vehicle)
{
    return hasBytes(vehicle.MixPic) ? vehicle.MixPic : vehicle.bkPic;
}

void showPicture(cavrel::CPictureWidget& widget, const protocol::AlarmPictureInfo& picture)
{
    if (hasBytes(picture))
        widget.ShowPictureByBuffer(
            std::shared_ptr<const std::string>(picture.binary, &picture.binary->bytes));
}

} // namespace

CPelnarWid::CPelnarWid(QWidget* parent)
    : QWidget(parent, Qt::FramelessWindowHint),
      ui(std::make_unique<Ui::PelnarWid>()),
      savedPicture(std::make_shared<SavedPicture>())
{
    ui->setupUi(this);
    setAttribute(Qt::WA_StyledBackground);
    for (cavrel::CPictureWidget* picture : {ui->labelPicture, ui->labelPlate}) {
        picture->SetShowImgOnResize(false);
        picture->SetPictureScaleType(0);
    }
    connect(ui->labelPicture, &cavrel::CPictureWidget::SignalDoubleClicked, this,
            &CPelnarWid::OnDisplayBigPicture);
}

CPelnarWid::~CPelnarWid() = default;

void CPelnarWid::SetAlarmInfo(const KavrixStru& alarm)
{
    SetAlarmTypeStyle(alarm.vehicleInfo.AlarmType);
    showPicture(*ui->labelPicture, scenePicture(alarm.vehicleInfo));
    showPicture(*ui->labelPlate, alarm.vehicleInfo.PlateSubPic);
    savePicture(alarm);
    fillRows(alarm);
}

void CPelnarWid::SetAlarmTypeStyle(int category)
{
    ui->labelPlate->setAlignment(Qt::AlignCenter);
    if (category < RoadTraffic || category > TrafficIncident) return;
    const bool selected = category != IllegalEvidence;
    setStyleProperty(*ui->widgetBk, "bAID", selected);
    for (CPelnarSelectOpt* row : optRows()) row->SetSelected(selected);
}

void CPelnarWid::savePicture(const KavrixStru& alarm)
{
    TrafficSavePicMgr& saver = *TrafficSavePicMgr::Instance();
    const TrafficSavePicInfo info{pictureFolder(alarm), pictureName(alarm),
                                  scenePicture(alarm.vehicleInfo).binary, savedPicture};
    picturePath = pictureStem(saver.GetSavePath(), info.dirName, info.fileName) + pictureExtension;
    saver.AddTask(info);
}

void CPelnarWid::fillRows(const KavrixStru& alarm)
{
    activateLayouts();
    const auto category = static_cast<AlarmCategory>(alarm.vehicleInfo.AlarmType);
    const std::uint32_t mask = TrafficSetupParam::current().mask(category);
    for (const CardOption& option : cardOptions())
        if (option.category == category && (mask >> option.bit & 1))
            AddOptRow(QStringList(tr(option.title)) + option.content(alarm));
    ResetOptRows();
}

/** A row shortens its text to its width, which it must have before it is filled. */
void CPelnarWid::activateLayouts()
{
    for (QLayout* layout : {ui->horizontalLayout_3, ui->horizontalLayout_2}) layout->activate();
}

void CPelnarWid::AddOptRow(const QStringList& data)
{
    if (usedRows < maxCardRows) optRows()[usedRows++]->SetData(data);
}

std::array<CPelnarSelectOpt*, maxCardRows> CPelnarWid::optRows() const
{
    return {ui->widgetOpt1, ui->widgetOpt2, ui->widgetOpt3, ui->widgetOpt4, ui->widgetOpt5, ui->widgetOpt6};
}

void CPelnarWid::OnDisplayBigPicture()
{
    // The saver may have numbered the name, or the save folder may have changed since.
    const QString written = savedPicture->path();
    const QString path = written.isEmpty() ? picturePath : written;
    KEEL_LOG(Info, Keel::StringUtil::FormatString("[log2.0]Norvane:PelnarWid:m_strPicPath=[%s]",
                                                  qUtf8Printable(path)));

    QString problem;
    if (path.isEmpty())
        problem = tr(pictureMissing);
    else if (written.isEmpty() || !QFileInfo::exists(written))
        problem = tr(pictureMissing) + ' ' + path;
    else if (!QDesktopServices::openUrl(QUrl::fromLocalFile(written)))
        problem = tr("OpeningFileFailed") + ' ' + path;
    if (!problem.isEmpty())
        VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().ShowInformationAtScreenRightBottom(
            problem, this);
}

} // namespace Kavrix
