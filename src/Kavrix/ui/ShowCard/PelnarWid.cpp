#include "PelnarWid.h"

#include "CardOptions.h"
#include "Kavrix/logic/TrafficSavePicMgr.h"
#include "Kavrix/logic/TrafficSetupParam.h"
#include "Kavrix/ui/Style.h"
#include "ScenePicture.h"
#include "ui_PelnarWid.h"

#include <Halvine/InformationMgr.h>
#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <VexaGUIToolkit/Functions.h>

#include <QFileInfo>
#include <QPointer>

namespace Kavrix
{

namespace
{

const char* const pictureMissing = "Vexa-Core_Client.0e82d5c5d22c419e96584c2281d22ea7.msg";

void showPicture(cavrel::CPictureWidget& widget, const protocol::AlarmPictureInfo& picture)
{
    widget.ShowPictureByBuffer(
        hasBytes(picture) ? std::shared_ptr<const std::string>(picture.binary, &picture.binary->bytes)
                          : nullptr);
}

} // namespace

CPelnarWid::CPelnarWid(QWidget* parent)
    : QWidget(parent, Qt::FramelessWindowHint), ui(std::make_unique<Ui::PelnarWid>())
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
    savedPicture = alarm.savedPicture ? alarm.savedPicture : saveScene(alarm);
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

void CPelnarWid::fillRows(const KavrixStru& alarm)
{
    const auto category = static_cast<AlarmCategory>(alarm.vehicleInfo.AlarmType);
    const std::uint32_t mask = alarm.shownRows.value_or(TrafficSetupParam::current().mask(category));
    for (const CardOption& option : cardOptions())
        if (option.category == category && (mask >> option.bit & 1))
            AddOptRow(QStringList(tr(option.title)) + option.content(alarm));
    for (std::size_t free = usedRows; free < maxCardRows; ++free) optRows()[free]->SetData({{}, {}});
    ResetOptRows();
}

/** A low card gives up the gaps between its rows before the lower ends of their letters. */
void CPelnarWid::resizeEvent(QResizeEvent* event)
{
    QWidget::resizeEvent(event);
    constexpr int widestGap = 7;
    const QMargins margins = ui->verticalLayout_2->contentsMargins();
    int room = height() - margins.top() - margins.bottom();
    for (const CPelnarSelectOpt* row : optRows()) room -= row->sizeHint().height();
    ui->verticalLayout_2->setSpacing(qBound(0, room / int(maxCardRows - 1), widestGap));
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
    const QString written = savedPicture ? savedPicture->path() : QString();
    const QString path = written.isEmpty() && savedPicture ? savedPicture->expectedPath : written;
    KEEL_LOG(Info, Keel::StringUtil::FormatString("[log2.0]Norvane:PelnarWid:m_strPicPath=[%s]",
                                                  qUtf8Printable(path)));

    const auto tell = [card = QPointer(this)](const QString& problem) {
        VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().ShowFailureAtScreenRightBottom(
            problem, card);
    };
    if (path.isEmpty())
        tell(tr(pictureMissing));
    else if (written.isEmpty() || !QFileInfo::exists(written))
        tell(tr(pictureMissing) + ' ' + path);
    else
        VexaGUIToolkit::StartDesktopOpener("xdg-open", {written},
                                           [=] { tell(tr("OpeningFileFailed") + ' ' + written); });
}

} // namespace Kavrix
