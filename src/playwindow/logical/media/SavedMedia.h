#pragma once

#include "RecordingFile.h"
#include "playwindow/logical/ShownElement.h"
#include "playwindow/logical/UserMessages.h"

#include <QObject>

#include <functional>
#include <memory>
#include <vector>

namespace Halvine
{
class CSendEmailDlg;
}
namespace Salvik
{
class CRealStreamWrapper;
}
namespace VexaGUIToolkit
{
class CPrintCaptureDialog;
}

namespace VexaPlayWindow
{

class CCustomCaptureDialog;

/**
 * What becomes of a window's pictures and recordings once they lie on the disk: they are named, announced, listed and
 * logged, and the user may print or mail them. GUI thread only.
 */
class SavedMedia : public QObject
{
    Q_OBJECT

public:
    explicit SavedMedia(const UserMessages& messages);
    /** Recordings that are still being converted are listed as they are. */
    ~SavedMedia() override;

    /** Whether the user may take pictures of the element and the drive has room for them. Tells him why not. */
    bool canTakePicture(const ShownElement& element, bool isAnnounced = true) const;
    void addPicture(const ShownElement& element, const QString& path,
                    Operation operation = Operation::PictureTaken);
    /** The same without a note. */
    void listPicture(const ShownElement& element, const QString& path, Operation operation) const;
    /** Lets the user name the picture; once that is done, the function gets the path where it lies now. */
    void namePicture(const QString& path, std::function<void(const QString&)> named);
    /** Offers to print a picture that is listed. */
    bool printPicture(const ShownElement& element, const QString& path);
    /** Offers to send it, when the user may send mails and the picture is small enough. */
    void mailPicture(const ShownElement& element, const QString& path);

    /** Announces and lists a recording that has its final name. */
    void addRecording(const ShownElement& element, const RecordingFile& recording);
    /** The same for a clip of a playback, that the user began to record at a time. */
    void addClip(const ShownElement& element, const RecordingFile& clip, std::int64_t since);
    /** The same as addRecording, as an AVI file where the user wants those. The stream tells what was recorded. */
    void addConverted(const ShownElement& element, const RecordingFile& recording,
                      const Salvik::CRealStreamWrapper& stream);

    /** The window is going: nothing opens any more. */
    void detach() { messages.detach(); }

signals:
    void recordingAdded();

private:
    /** Gives the id of the entry in the list. */
    std::string list(const ShownElement& element, const RecordingFile& recording) const;
    struct Conversion;
    void conversionEnded(Conversion* conversion);

    UserMessages messages;
    /** Made when they are first needed. The window may delete them first. */
    QPointer<CCustomCaptureDialog> naming;
    QPointer<VexaGUIToolkit::CPrintCaptureDialog> printing;
    QPointer<Halvine::CSendEmailDlg> mailing;
    std::vector<std::unique_ptr<Conversion>> conversions;
};

} // namespace VexaPlayWindow
