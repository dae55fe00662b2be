#pragma once

#include <QFutureWatcher>
#include <QLabel>

#include <atomic>
#include <memory>
#include <string>

namespace cavrel
{

/**
 * Shows an encoded picture. It is decoded at the shown size when the widget is first seen, on another thread,
 * so that a long list of pictures costs no more than the few in view.
 */
class CPictureWidget : public QLabel
{
    Q_OBJECT
public:
    explicit CPictureWidget(QWidget* parent = nullptr);
    ~CPictureWidget() override;

    /** The bytes are shared, not copied, and let go once the picture is decoded. */
    void ShowPictureByBuffer(std::shared_ptr<const std::string> bytes);
    void ShowPictureByBuffer(const std::string& bytes);

    /** Whether a larger widget decodes the picture anew; otherwise the shown one is stretched. */
    void SetShowImgOnResize(bool show) { decodeOnResize = show; }

    /** 0 keeps the picture's proportions, 1 fills the widget. */
    void SetPictureScaleType(int type) { scaleType = type; }

    /** What is shown now; null until the picture is decoded. */
    const QImage& Picture() const { return picture; }

signals:
    void SignalDoubleClicked();

protected:
    void paintEvent(QPaintEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;

private:
    void decode();
    void forget();

    std::shared_ptr<const std::string> encoded;
    std::shared_ptr<std::atomic_bool> wanted;
    QFutureWatcher<QImage> decoding;
    QImage picture;
    bool decodeOnResize = true;
    bool pending = false;
    int scaleType = 0;
};

} // namespace cavrel
