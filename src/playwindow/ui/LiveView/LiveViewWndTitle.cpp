/*
 * Fills a strip with a name at one end and a line about the stream at the other. Each call of
 * SetStreamInfo builds that line anew, but the frame rate is kept between calls for reports that
 * come without one.
 */
#include "LiveViewWndTitle.h"

#include "playwindow/menus/StreamTypes.h"

#include <Brenlow/ClientLogic.h>
#include <VexaGUIToolkit/Label.h>
#include <VexaGUIToolkit/Singleton.h>

using VexaGUIToolkit::CLabel;

namespace
{

QString rateText(std::uint32_t bitsPerSecond)
{
    // 1000 still reads as 1000bps. Above that the rest is cut, not rounded, to two digits and
    // padded with a zero: 123456 gives 123.45kbps and 2050 gives 2.05kbps.
    if (bitsPerSecond <= 1000) return QStringLiteral("%1bps").arg(bitsPerSecond);
    return QStringLiteral("%1.%2kbps")
        .arg(bitsPerSecond / 1000)
        .arg(bitsPerSecond % 1000 / 10, 2, 10, QChar('0'));
}

} // namespace

CLiveViewWndTitle::CLiveViewWndTitle(QWidget* parent)
    : CFancyTitle(parent), nameLabel(new CLabel(this)), streamLabel(new CLabel(this))
{
    SetOpenWidgetMoveEnable(false);
    setFixedHeight(24);
    nameLabel->setObjectName("m_pWndLabel");
    streamLabel->setObjectName("m_pAnalyzeResultLabel");
    auto* layout = new VexaGUIToolkit::CHBoxLayout(this);
    layout->setContentsMargins(4, 0, 4, 0);
    layout->addWidget(nameLabel);
    layout->addStretch();
    layout->addWidget(streamLabel);
    if (VexaGUIToolkit::CUiSingleton<brenlow::CConfigMgr>::Instance().IsRightToLeft())
        for (auto* label : {nameLabel, streamLabel}) label->setLayoutDirection(Qt::RightToLeft);
}

void CLiveViewWndTitle::SetWndName(const QString& name) { nameLabel->setText(name); }

bool CLiveViewWndTitle::HasName() const { return !nameLabel->text().isEmpty(); }

void CLiveViewWndTitle::SetStreamInfo(const VexaPlayWindow::StreamInfo& info, std::optional<int> streamKind)
{
    // A rate of 0 keeps the text of the last one. A rate of 5 marked as a fraction reads 1/5fps.
    if (info.frameRate != 0)
        frameRate = (info.frameRateIsFraction == 1 ? "1/" : "") + QString::number(info.frameRate);
    // The rate comes in bytes and is shown in bits: 250000 bytes become 2000.00kbps.
    QString text = QStringLiteral("%1, %2*%3, %4fps")
                       .arg(rateText(std::uint32_t(info.bytesPerSecond) * 8))
                       .arg(info.width)
                       .arg(info.height)
                       .arg(frameRate);
    if (streamKind) {
        // A kind that isn't known leaves the name out, but the brackets stay.
        const StreamType* type = StreamType::ofStream(*streamKind);
        text = (type ? tr(type->titleText) : QString()) + "(" + text + ")";
    }
    streamLabel->setText(text);
}

void CLiveViewWndTitle::SetStreamInfoVisible(bool visible) { streamLabel->setVisible(visible); }

void CLiveViewWndTitle::Clear()
{
    nameLabel->clear();
    streamLabel->clear();
}
