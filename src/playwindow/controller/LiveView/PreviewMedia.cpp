#include "PreviewMedia.h"

#include "playwindow/logical/media/AviConversion.h"
#include "playwindow/logical/PlayWindowContext.h"
#include "playwindow/logical/media/CustomCaptureDialog.h"

#include <Halvine/ErrorInfoMgr.h>
#include <Halvine/InformationMgr.h>
#include <Halvine/PermissionManager.h>
#include <Halvine/SendEmailDlg.h>
#include <Halvine/SystemStatusMonitor.h>
#include <Salvik/BasePreview.h>
#include <VexaGUIToolkit/PrintCaptureDialog.h>
#include <VexaGUIToolkit/Singleton.h>
#include <Vexacore/LocalData.h>

#include <QCoreApplication>
#include <QDateTime>
#include <QFile>
#include <QFileInfo>

#include <algorithm>
#include <utility>

namespace VexaPlayWindow
{

namespace
{

using Permissions = Halvine::CPermissionManager;

Halvine::CInformationMgr& information()
{
    return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
}

bool isAllowed(Permissions::CameraRight right, const ShownElement& element, QWidget* window)
{
    return Permissions::verityResPermission(Permissions::Camera, right, element.id, window);
}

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
    return config && config->GetRecordFormat() == vexacore::IVideoSystemConfig::Avi;
}

} // namespace

PreviewMedia::PreviewMedia(Salvik::CBasePreview& preview, QWidget* window, const char* context)
    : preview(preview), window(window), context(context)
{
}

PreviewMedia::~PreviewMedia()
{
    delete naming;
    delete printing;
    delete mailing;
    for (const auto& conversion : std::exchange(conversions, {})) {
        disconnect(conversion.get(), nullptr, this, nullptr);
        registerRecording(conversion->element, conversion->recording);
    }
}

bool PreviewMedia::takePicture(const ShownElement& element)
{
    if (!isAllowed(Permissions::Capture, element, window)) return false;
    if (!Halvine::CSystemStatusMonitor::IsSnapshotSpaceEnough()) {
        information().ShowInfoAtRightBottomANDAddEvent(text("NoEnoughHDDSpace"), window);
        return false;
    }
    if (!preview.Snapshot()) {
        showError(element, "CaptureFailed");
        return false;
    }
    return true;
}

void PreviewMedia::registerPicture(const ShownElement& element)
{
    const std::string path = preview.GetLastSnapshotPath();
    information().ShowSnapshotAtScreenRightBottom(QString::fromStdString(path), window);
    std::string entry;
    if (auto* files = localFiles())
        entry = files->AddPictureFile(element.info.strCameraId, element.info,
                                      fileName(QString::fromStdString(path)), path,
                                      QDateTime::currentSecsSinceEpoch());
    element.log(Operation::PictureTaken, {}, entry);
}

bool PreviewMedia::capture(const ShownElement& element)
{
    if (!takePicture(element)) return false;
    registerPicture(element);
    return true;
}

bool PreviewMedia::captureWithName(const ShownElement& element)
{
    if (!takePicture(element)) return false;
    if (!naming) naming = new CCustomCaptureDialog(window);
    naming->disconnect(this);
    connect(naming, &CCustomCaptureDialog::named, this, [this, element](const QString& path) {
        preview.SetLastSnapshotPath(path.toStdString());
        registerPicture(element);
    });
    naming->SetTitle(text("CustomImageName"));
    naming->SetPicture(QString::fromStdString(preview.GetLastSnapshotPath()));
    naming->show();
    naming->raise();
    return true;
}

bool PreviewMedia::printCapture(const ShownElement& element)
{
    if (!capture(element)) return false;
    const vexacore::ILocalFile* files = localFiles();
    if (!files) return false;
    const std::string path = preview.GetLastSnapshotPath();
    if (!printing) printing = new VexaGUIToolkit::CPrintCaptureDialog(window);
    printing->SetName(element.displayName());
    printing->SetPixmapPath(QString::fromStdString(path));
    printing->SetTime(createdAt(files->GetFileInfo(path)));
    printing->LoadPrint();
    printing->show();
    printing->raise();
    return true;
}

void PreviewMedia::mailCapture(const ShownElement& element)
{
    constexpr int largestMegabytes = 5;
    if (!capture(element) ||
        !Permissions::verityFunPermission(Permissions::Function, Permissions::SendEmail, window))
        return;
    const vexacore::ILocalFile* files = localFiles();
    if (!files) return;
    const QString path = QString::fromStdString(preview.GetLastSnapshotPath());
    if (QFileInfo(path).size() > largestMegabytes * 1024 * 1024)
        return information().ShowInformationAtScreenRightBottom(
            text("TheFilesSizeCantBeLargerThan%1M").arg(largestMegabytes), window);

    const vexacore::LocalFileInfo file = files->GetFileInfo(path.toStdString());
    const QString content =
        text("CameraName") + ' ' + element.displayName() + '\n' + text("Created") + ' ' + createdAt(file);
    if (!mailing) mailing = new Halvine::CSendEmailDlg(window, {path}, text("SendCaptureFileEmail"), content);
    mailing->SetListPicture({path});
    mailing->SetDefultContent(content);
    mailing->SetPicPath(QString::fromStdString(file.path));
    mailing->show();
    mailing->raise();
}

bool PreviewMedia::startRecord(const ShownElement& element)
{
    if (!isAllowed(Permissions::Record, element, window)) return false;
    if (preview.IsRecord()) return true;
    recorded[element.id] = element;
    if (preview.StartRecord()) return true;
    int module = 4;
    int code = 0;
    Halvine::CErrorInfoMgr::GetErrorCode(module, code);
    showError(element, "StartingRecordingFailed", module, code);
    return false;
}

bool PreviewMedia::openSound(const ShownElement& element)
{
    if (preview.IsOpenSound() || preview.OpenSound()) return true;
    showError(element, "OpeningSoundFailed");
    return false;
}

void PreviewMedia::stop()
{
    if (preview.IsRecord()) preview.StopRecord();
    if (preview.IsOpenSound()) preview.CloseSound();
}

void PreviewMedia::close()
{
    window = nullptr;
    if (recorded.empty()) return;
    for (const RecordedFiles::File& file : files.takeRest()) finish({}, file.elementId, file.path);
}

void PreviewMedia::finish(std::optional<ShownElement> element, const std::string& elementId,
                          const std::string& path)
{
    files.taken(path);
    if (const auto known = recorded.find(elementId); !element && known != recorded.end())
        element = known->second;
    if (!element) return;
    const std::optional<RecordingFile> recording =
        finishRecording(QString::fromStdString(path), element->streamKey);
    if (!recording)
        showError(*element, "RecordingFailed");
    else if (wantsAvi())
        convertToAvi(*element, *recording);
    else
        registerRecording(*element, *recording);
}

void PreviewMedia::convertToAvi(const ShownElement& element, const RecordingFile& recording)
{
    AviConversion* conversion = conversions.emplace_back(new AviConversion(element, recording)).get();
    connect(
        conversion, &AviConversion::ended, this,
        [this, conversion](bool success) { conversionEnded(conversion, success); }, Qt::QueuedConnection);
    if (!conversion->start(preview.GetRealStream())) conversionEnded(conversion, false);
}

void PreviewMedia::conversionEnded(AviConversion* conversion, bool success)
{
    const auto isEnded = [conversion](const auto& other) { return other.get() == conversion; };
    const auto place = std::find_if(conversions.begin(), conversions.end(), isEnded);
    if (place == conversions.end()) return;
    const std::unique_ptr<AviConversion> ended = std::move(*place);
    conversions.erase(place);

    RecordingFile recording = ended->recording;
    if (success && QFileInfo(ended->target).size() > 0) {
        ended->accept();
        QFile::remove(recording.path);
        recording.path = ended->target;
    }
    registerRecording(ended->element, recording);
}

void PreviewMedia::registerRecording(const ShownElement& element, const RecordingFile& recording)
{
    std::string entry;
    if (auto* files = localFiles())
        entry = files->AddRecordFile(element.info.strCameraId, element.info, fileName(recording.path),
                                     recording.path.toStdString(), recording.cover.toStdString(),
                                     QDateTime::currentSecsSinceEpoch(), recording.begin, recording.end);
    element.log(Operation::Recorded, entry, {}, recording.begin);
    element.log(Operation::RecordFileCompleted, entry);
    if (window) information().ShowInformationAtScreenRightBottom(recording.path, window, true, false, false);
    emit recordingRegistered();
}

void PreviewMedia::showDiskFull() const
{
    information().ShowInformationAtScreenRightBottom(text("InsufficientHDDSpaceForFiles"), window);
}

void PreviewMedia::showInterrupted(const ShownElement& element, const PlayWindowEvent& event) const
{
    showError(element, "FailedToGetStreamStartReconnection", event.GetErrorModule(), event.GetErrorCode());
}

void PreviewMedia::showReconnected(const ShownElement& element) const
{
    information().ShowInfoAtRightBottomANDAddEvent(element.displayName() + ' ' + text("Reconnected"), window);
}

void PreviewMedia::showError(const ShownElement& element, const char* what) const
{
    information().ShowLastErrorInfo(Halvine::CErrorInfoMgr::GetErrorInfo(), element.displayName(), text(what),
                                    window);
}

void PreviewMedia::showError(const ShownElement& element, const char* what, int module, int code) const
{
    information().ShowLastErrorInfo(Halvine::CErrorInfoMgr::GetErrorInfoByCode(module, code),
                                    element.displayName(), text(what), window);
}

QString PreviewMedia::text(const char* key) const { return QCoreApplication::translate(context, key); }

} // namespace VexaPlayWindow
