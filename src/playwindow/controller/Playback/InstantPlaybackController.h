#pragma once

#include "PlaybackController.h"
#include "SearchCameraFileController.h"
#include "SearchLabelFileController.h"

namespace VexaPlayWindow
{

/**
 * Replays what a camera has just seen: searches its recordings, and plays them once they are found. When the user wants
 * to go to a time that wasn't searched, the replay goes on until the recordings of that day are found.
 */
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

    CSearchCameraFileController* GetSearchController() { return search; }
    /** Whether the recordings of a time that the user wants to go to are still being looked for. */
    bool IsSearchingFurther() const { return further->IsSearching(); }
    /** Where the device keeps tags, these are the ones of what is played. */
    CSearchLabelFileController* GetLabelController() { return &labels; }

signals:
    void SignalSearchCameraFileFailed();
    void SignalSignalStartPlaybackFailed();
    /** There are files, and they are about to be played. */
    void SignalSearchFileSucc();

private:
    void connectSearch(CSearchCameraFileController& searcher);
    /** What the cloud says of the session in which it plays. */
    void tellSession(int type, int module, int code);
    void playFound();
    void goToWanted();
    bool searchesFor(std::int64_t time) override;
    void findLabels();
    bool play(vexacore::IElement* newElement, const Files& files);

    CSearchCameraFileController searchers[2];
    /** Holds what is played. */
    CSearchCameraFileController* search = &searchers[0];
    /** Looks for where the user wants to go. */
    CSearchCameraFileController* further = &searchers[1];
    std::int64_t wanted = 0;
    CSearchLabelFileController labels;
    std::vector<std::unique_ptr<Davrel::CPlaybackFile>> givenFiles;
    std::int64_t playFrom = 0;
};

} // namespace VexaPlayWindow
