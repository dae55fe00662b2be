#pragma once

#include "PlaybackController.h"
#include "SearchCameraFileController.h"
#include "SearchLabelFileController.h"

namespace VexaPlayWindow
{

/** Replays what a camera has just seen: searches its recordings, and plays them once they are found. */
class CInstantPlaybackController : public CBaseCameraPlaybackController
{
    Q_OBJECT

public:
    CInstantPlaybackController(CPlaybackMenuManager* menu, QObject* parent);
    ~CInstantPlaybackController() override;

    /** Searches from begin to end and plays from a time in between; all are seconds since 1970. What fails is
     * told by one of the two signals, once, whether now or later. */
    bool StartPlaybackByTime(QWidget* window, vexacore::IElement* newElement, std::int64_t begin,
                             std::int64_t end, std::int64_t playFrom);
    /** Plays these files, of which it takes copies. With some devices, the user has to start the playback. */
    bool StartPlaybackByFiles(QWidget* window, vexacore::IElement* newElement, const Files& files,
                              std::int64_t playFrom);
    /** Also ends the search and forgets what it found. StopPlayback keeps all that, so that Play works again.
     */
    void ResetPlayback() override;

    /** What is played. Empty before the search has ended. */
    Files GetPlaybackFiles();
    /** Leaves the times alone when there are no files. */
    void GetFilesTimeRange(std::int64_t& begin, std::int64_t& end);

    CSearchCameraFileController* GetSearchController() { return &search; }
    /** Where the device keeps tags, these are the ones of what is played. */
    CSearchLabelFileController* GetLabelController() { return &labels; }

signals:
    void SignalSearchCameraFileFailed();
    void SignalSignalStartPlaybackFailed();
    /** There are files, and they are about to be played. */
    void SignalSearchFileSucc();

private slots:
    void OnSearchFileSucc();
    void OnCameraRuvexPlay(int iType, int iErrorModule, int iErrorCode);

private:
    void findLabels();
    bool play(vexacore::IElement* newElement, const Files& files);

    CSearchCameraFileController search;
    CSearchLabelFileController labels;
    std::vector<std::unique_ptr<Davrel::CPlaybackFile>> givenFiles;
    std::int64_t playFrom = 0;
};

} // namespace VexaPlayWindow
