#pragma once

#include "playwindow/logical/media/RecordedFiles.h"
#include "playwindow/logical/media/RecordingFile.h"
#include "playwindow/logical/ShownElement.h"
#include "playwindow/events/PlayWindowEvent.h"

#include <QObject>
#include <QPointer>
#include <QWidget>

#include <map>
#include <memory>
#include <vector>

namespace Halvine
{
class CSendEmailDlg;
}
namespace Salvik
{
class CBasePreview;
}
namespace VexaGUIToolkit
{
class CPrintCaptureDialog;
}

namespace VexaPlayWindow
{

class AviConversion;
class CCustomCaptureDialog;

/**
 * What a pane takes from its preview besides the moving picture: snapshots, recordings and sound. Checks rights and
 * disk space, names and registers the files, and tells the user what went wrong. GUI thread only.
 */
class PreviewMedia : public QObject
{
    Q_OBJECT

public:
    /** The context is the class name under which the texts are translated. */
    PreviewMedia(Salvik::CBasePreview& preview, QWidget* window, const char* context);
    ~PreviewMedia() override;

    bool capture(const ShownElement& element);
    /** Takes a picture that is listed once the user has given it a name. */
    bool captureWithName(const ShownElement& element);
    /** Takes a picture and offers to print it. */
    bool printCapture(const ShownElement& element);
    /** Takes a picture and offers to send it, when the user may send mails and the picture is small enough. */
    void mailCapture(const ShownElement& element);
    bool startRecord(const ShownElement& element);
    bool openSound(const ShownElement& element);

    /** Stops sound and recording, which would end with the preview anyway, in the order that files need. */
    void stop();
    /** Hears every notification of the preview, on the preview library's thread. */
    void notice(const Salvik::CPreviewObserver::Param& notification) { files.notice(notification); }
    /** The pane closes: takes care of the recordings that are still on their way, and opens no more windows. */
    void close();
    /**
     * Names a finished file, converts it when the user wants AVI files, registers and announces it. Without an
     * element, because it has left the site, the file is kept under what was recorded with that id.
     */
    void finish(std::optional<ShownElement> element, const std::string& elementId, const std::string& path);

    void showDiskFull() const;
    void showInterrupted(const ShownElement& element, const PlayWindowEvent& event) const;
    void showReconnected(const ShownElement& element) const;
    /** The last error in a box: what failed and with which element. */
    void showError(const ShownElement& element, const char* what) const;
    void showError(const ShownElement& element, const char* what, int module, int code) const;
    QString text(const char* key) const;

signals:
    void recordingRegistered();

private:
    bool takePicture(const ShownElement& element);
    /** Announces and lists the preview's last picture. */
    void registerPicture(const ShownElement& element);
    void convertToAvi(const ShownElement& element, const RecordingFile& recording);
    void conversionEnded(AviConversion* conversion, bool success);
    void registerRecording(const ShownElement& element, const RecordingFile& recording);

    Salvik::CBasePreview& preview;
    QPointer<QWidget> window;
    const char* context;
    /** Made when they are first needed. The pane's window may delete them first. */
    QPointer<CCustomCaptureDialog> naming;
    QPointer<VexaGUIToolkit::CPrintCaptureDialog> printing;
    QPointer<Halvine::CSendEmailDlg> mailing;
    /** What this pane has recorded, by the elements' ids. */
    std::map<std::string, ShownElement> recorded;
    RecordedFiles files;
    std::vector<std::unique_ptr<AviConversion>> conversions;
};

} // namespace VexaPlayWindow
