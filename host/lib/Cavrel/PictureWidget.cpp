#include <Cavrel/PictureWidget.h>

#include <QBuffer>
#include <QImageReader>
#include <QPainter>
#include <QThreadPool>
#include <QtConcurrent>

namespace cavrel
{

namespace
{

/** Few threads, so that a burst of alarms leaves the processor to the video. */
struct Decoders : QThreadPool
{
    Decoders() { setMaxThreadCount(2); }
};

/** Small files can unfold to gigabytes, and drawings can name files of this computer. These formats tell their true size
 *  before they are decoded; even to ask a drawing for it would read it. */
bool isPhotograph(const QImageReader& reader)
{
    constexpr qint64 mostPixels = 100'000'000;
    static const QList<QByteArray> formats{"jpeg", "png", "bmp", "gif"};
    if (!formats.contains(reader.format())) return false;
    const QSize size = reader.size();
    return size.isValid() && qint64(size.width()) * size.height() <= mostPixels;
}

/** Photographs are sent in some ten passes at most. A small file with thousands of them would keep its decoder busy for
 *  minutes, and with it the pictures of all other alarms. */
bool hasFewPasses(const QByteArray& data)
{
    constexpr int mostPasses = 100;
    return data.count("\xff\xda") <= mostPasses;
}

QImage decodeAt(const std::string& bytes, QSize shown, Qt::AspectRatioMode proportions)
{
    QByteArray data = QByteArray::fromRawData(bytes.data(), int(bytes.size()));
    QBuffer buffer(&data);
    QImageReader reader(&buffer);
    if (!isPhotograph(reader) || (reader.format() == "jpeg" && !hasFewPasses(data))) return {};
    const QSize size = reader.size();
    if (size.width() > shown.width() || size.height() > shown.height())
        reader.setScaledSize(size.scaled(shown, proportions));
    return reader.read();
}

} // namespace

CPictureWidget::CPictureWidget(QWidget* parent) : QLabel(parent)
{
    connect(&decoding, &QFutureWatcher<QImage>::finished, this, [this] {
        if (!wanted) return; // another picture has come since
        picture = decoding.result();
        if (!decodeOnResize) encoded.reset();
        update();
    });
}

CPictureWidget::~CPictureWidget() { forget(); }

void CPictureWidget::forget()
{
    if (wanted) *wanted = false;
    wanted.reset();
}

void CPictureWidget::ShowPictureByBuffer(const std::string& bytes)
{
    ShowPictureByBuffer(std::make_shared<const std::string>(bytes));
}

void CPictureWidget::ShowPictureByBuffer(std::shared_ptr<const std::string> bytes)
{
    forget();
    encoded = std::move(bytes);
    picture = {};
    pending = encoded && !encoded->empty();
    update();
}

void CPictureWidget::decode()
{
    pending = false;
    forget();
    wanted = std::make_shared<std::atomic_bool>(true);
    const QSize shown = contentsRect().size() * devicePixelRatioF();
    const auto proportions = scaleType == 0 ? Qt::KeepAspectRatio : Qt::IgnoreAspectRatio;
    static Decoders decoders;
    decoding.setFuture(QtConcurrent::run(&decoders, [=, bytes = encoded, wanted = wanted] {
        return *wanted ? decodeAt(*bytes, shown, proportions) : QImage();
    }));
}

void CPictureWidget::paintEvent(QPaintEvent* event)
{
    if (pending) decode();
    if (picture.isNull()) return QLabel::paintEvent(event);
    QPainter painter(this);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    QRect place = contentsRect();
    if (scaleType == 0) {
        place.setSize(picture.size().scaled(place.size(), Qt::KeepAspectRatio));
        place.moveCenter(contentsRect().center());
    }
    painter.drawImage(place, picture);
}

void CPictureWidget::resizeEvent(QResizeEvent* event)
{
    QLabel::resizeEvent(event);
    if (decodeOnResize && encoded) pending = true;
}

void CPictureWidget::mouseDoubleClickEvent(QMouseEvent*) { emit SignalDoubleClicked(); }

} // namespace cavrel
