/*
 * Enters pictures, recordings and clips in the list of local files, logs each as an operation on
 * its element, and opens the dialogs that name, print or mail a picture. A recording may become an
 * AVI file first: addConverted() starts that, a queued call comes back to this object's thread,
 * and conversionEnded() lists the result. Running conversions are owned by the conversions
 * container until they end or this object is destroyed.
 */
#include "SavedMedia.h"

#include "AviConversion.h"
#include "CustomCaptureDialog.h"
#include "playwindow/logical/PlayWindowContext.h"

#include <Halvine/SendEmailDlg.h>
#include <Halvine/SystemStatusMonitor.h>
#include <Salvik/BasePreview.h>
#include <VexaGUIToolkit/PrintCaptureDialog.h>
#include <Vexacore/LocalData.h>

#include <QDateTime>
#include <QFile>
#include <QFileInfo>

#include <algorithm>
#include <utility>

namespace VexaPlayWindow
{

namespace
{

// Null when there is no data manager, so callers test the result before they use it.
vexacore::ILocalFile* localFiles()
{
    vexacore::ILocalDataManager* manager = CPlayWindowContext::Instance().GetLocalDataManager();
    return manager ? manager->GetLocalFile() : nullptr;
}

std::string fileName(const QString& path) { return QFileInfo(path).fileName().toStdString(); }

QString createdAt(const vexacore::LocalFileInfo& file)
{
    return QDateTime::fromSecsSinceEpoch(file.createTime).toString("yyyy-MM-dd hh:mm:ss");
}

bool wantsAvi()
{
    const vexacore::IVideoSystemConfig* config = CPlayWindowContext::Instance().GetVideoSystemConfig();
    // Without a configuration recordings stay as they are.
    return config && config->GetRecordFormat() == vexacore::IVideoSystemConfig::Avi;
}

void bringForward(QWidget* dialog)
{
    dialog->show();
    // A dialog that is already open behind others isn't lifted by show() alone.
    dialog->raise();
}

} // namespace

/** A recording on its way to becoming an AVI file. */
struct SavedMedia::Conversion
{
    // Copies, because the conversion goes on after the call that started it has returned.
    const ShownElement element;
    const RecordingFile recording;
    AviConversion avi;
};

SavedMedia::SavedMedia(const UserMessages& messages) : messages(messages) {}

SavedMedia::~SavedMedia()
{
    delete naming;
    delete printing;
    delete mailing;
    // Recordings still being converted are listed as they were recorded. The container is emptied
    // first, and the conversions are destroyed after the loop, which stops them while this object
    // still exists to receive their callbacks.
    for (const auto& conversion : std::exchange(conversions, {}))
        addRecording(conversion->element, conversion->recording);
}

bool SavedMedia::canTakePicture(const ShownElement& element, bool isAnnounced) const
{
    // The right is asked for first, and its refusal is shown even for a picture that isn't
    // announced; isAnnounced silences only the message about disk space.
    if (!messages.allows(UserMessages::Permissions::Capture, element.id)) return false;
    if (Halvine::CSystemStatusMonitor::IsSnapshotSpaceEnough()) return true;
    if (isAnnounced) messages.noteFailureEvent(messages.text("NoEnoughHDDSpace"));
    return false;
}

void SavedMedia::addPicture(const ShownElement& element, const QString& path, Operation operation)
{
    messages.notePicture(path);
    listPicture(element, path, operation);
}

void SavedMedia::listPicture(const ShownElement& element, const QString& path, Operation operation) const
{
    // Stays empty when there is no list of files; the operation is logged all the same.
    std::string entry;
    if (auto* files = localFiles())
        entry = files->AddPictureFile(element.info.strCameraId, element.info, fileName(path),
                                      path.toStdString(), QDateTime::currentSecsSinceEpoch());
    element.log(operation, {}, entry);
}

void SavedMedia::namePicture(const QString& path, std::function<void(const QString&)> named)
{
    if (!naming) naming = new CCustomCaptureDialog(messages.parent());
    // The dialog is used again for later pictures. Without this, naming one would also call the
    // functions given for those before it.
    naming->disconnect(this);
    connect(naming, &CCustomCaptureDialog::named, this, named);
    naming->SetTitle(messages.text("CustomImageName"));
    naming->SetPicture(path);
    bringForward(naming);
}

bool SavedMedia::printPicture(const ShownElement& element, const QString& path)
{
    const vexacore::ILocalFile* files = localFiles();
    if (!files) return false;
    if (!printing) printing = new VexaGUIToolkit::CPrintCaptureDialog(messages.parent());
    printing->SetName(element.displayName());
    printing->SetPixmapPath(path);
    // The time comes from the list of files, so the picture has to be listed before it is printed.
    printing->SetTime(createdAt(files->GetFileInfo(path.toStdString())));
    printing->LoadPrint();
    bringForward(printing);
    return true;
}

void SavedMedia::mailPicture(const ShownElement& element, const QString& path)
{
    constexpr int largestMegabytes = 5;
    const vexacore::ILocalFile* files = localFiles();
    if (!messages.allows(UserMessages::Permissions::SendEmail) || !files) return;
    // Exactly 5 MB, 5242880 bytes, still passes.
    if (QFileInfo(path).size() > largestMegabytes * 1024 * 1024)
        return messages.noteFailure(messages.text("TheFilesSizeCantBeLargerThan%1M").arg(largestMegabytes));

    const vexacore::LocalFileInfo file = files->GetFileInfo(path.toStdString());
    const QString content = messages.text("CameraName") + ' ' + element.displayName() + '\n' +
                            messages.text("Created") + ' ' + createdAt(file);
    if (!mailing)
        mailing = new Halvine::CSendEmailDlg(messages.parent(), {path}, messages.text("SendCaptureFileEmail"),
                                             content);
    // Set on a new dialog as well, so that one used again doesn't keep the picture and text of the
    // mail before.
    mailing->SetListPicture({path});
    mailing->SetDefultContent(content);
    mailing->SetPicPath(QString::fromStdString(file.path));
    bringForward(mailing);
}

std::string SavedMedia::list(const ShownElement& element, const RecordingFile& recording) const
{
    // With the window gone there is no note, but the file is still listed and logged.
    if (messages.parent()) messages.noteFile(recording.path);
    auto* files = localFiles();
    if (!files) return {};
    return files->AddRecordFile(element.info.strCameraId, element.info, fileName(recording.path),
                                recording.path.toStdString(), recording.cover.toStdString(),
                                QDateTime::currentSecsSinceEpoch(), recording.begin, recording.end);
}

void SavedMedia::addRecording(const ShownElement& element, const RecordingFile& recording)
{
    const std::string entry = list(element, recording);
    // Both log entries carry the same list entry, but only this one has the time at which the
    // recording begins. The entry goes in as the second argument here, while listPicture() gives
    // it as the third.
    element.log(Operation::Recorded, entry, {}, recording.begin);
    element.log(Operation::RecordFileCompleted, entry);
    emit recordingAdded();
}

void SavedMedia::addClip(const ShownElement& element, const RecordingFile& clip, std::int64_t since)
{
    const std::string entry = list(element, clip);
    // The log gets the time passed in, the list gets the clip's own begin and end. Unlike
    // addRecording(), this emits no signal.
    element.log(Operation::PlaybackClipped, entry, {}, since);
    element.log(Operation::PlaybackClipCompleted, entry);
}

void SavedMedia::addConverted(const ShownElement& element, const RecordingFile& recording,
                              const Salvik::CRealStreamWrapper& stream)
{
    if (!wantsAvi()) return addRecording(element, recording);
    std::string header(40, '\0');
    header.resize(std::size_t(stream.GetHeader(header.data(), int(header.size()))));
    // The pointer stays valid when the container grows, because only the owning unique_ptr moves,
    // not the conversion.
    Conversion* const conversion =
        conversions
            .emplace_back(new Conversion{element, recording, {recording.path, header, element.streamKey}})
            .get();
    const auto end = [this, conversion] { conversionEnded(conversion); };
    // The callback comes on the converter's thread. Queuing brings it to this object's thread and
    // keeps the conversion from being destroyed inside its own callback. If the start fails, end()
    // runs at once and the recording is listed in its original format.
    if (!conversion->avi.start([this, end] { QMetaObject::invokeMethod(this, end, Qt::QueuedConnection); }))
        end();
}

void SavedMedia::conversionEnded(Conversion* conversion)
{
    const auto place = std::ranges::find(conversions, conversion, &std::unique_ptr<Conversion>::get);
    // Taken out of the container before it is listed, so the destructor can't list the same
    // recording again.
    const std::unique_ptr<Conversion> ended = std::move(*place);
    conversions.erase(place);

    const std::optional<QString> avi = ended->avi.take();
    RecordingFile recording = ended->recording;
    // Only the path changes: the cover and the times of the original serve for the AVI file too.
    if (avi) recording.path = *avi;
    addRecording(ended->element, recording);
    // The original goes last, once the AVI file is listed. Without an AVI file it is the one that
    // was listed, so it stays.
    if (avi) QFile::remove(ended->recording.path);
}

} // namespace VexaPlayWindow
