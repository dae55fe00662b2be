#pragma once

#include "DownloadTasks.h"
#include "playwindow/logical/Download/DownloadList.h"

#include <Keel/Singleton.h>

namespace VexaPlayWindow
{

/** One recording of those that are ordered together. */
struct DownloadRequestRecord
{
    vexacore::ICamera* camera = nullptr;
    std::string recording;
    std::int64_t begin = -1;
    std::int64_t end = -1;
    std::string fileName;
    std::string component;
    std::int64_t fileSize = 0;
};

/**
 * Where the play windows order their downloads. An order is checked first: the user's right, the space on the disk,
 * and whether there are recordings at all; he is told what is missing. Times are seconds since 1970. An empty file name
 * gets replaced by one that names the element and the moment. GUI thread only.
 */
class DownloadInterface : public DownloadList, public Keel::CSingleton<DownloadInterface>
{
    Q_OBJECT

public:
    /** The text is the downloader's. Returns 1 when the download was added, else 0. Events run meanwhile. */
    int addDownloadTask(vexacore::ICamera* camera, std::int64_t begin, std::int64_t end,
                        const std::string& component, const std::string& fileName, bool option,
                        const std::string& text);
    void addDownloadAudioTask(vexacore::IAudioInput* input, std::int64_t begin, std::int64_t end,
                              const std::string& component, const std::string& fileName);
    void addDownloadWithAudioTask(vexacore::ICamera* camera, std::int64_t begin, std::int64_t end,
                                  const std::string& component, const std::string& fileName,
                                  const SoundtrackOptions& options);
    void addTaskVideoDownloadTask(vexacore::ITask* task, std::int64_t begin, std::int64_t end,
                                  const std::string& component, const std::string& fileName);
    void addDownloadPicTask(const Davrel::PictureDownloadParam& pictures, const std::string& component);
    void addDownlaodRecordTask(const DownloadRequestRecord& record,
                               const RecordDownloadTaskOtherParam& options);
    void addDownloadRecordListTask(const std::vector<DownloadRequestRecord>& records);
    /** Whether such an order would be taken, as far as right, times and space go. */
    bool canRecordListDownload(const vexacore::IElement* element, std::int64_t begin, std::int64_t end);

private:
    friend class Keel::CSingleton<DownloadInterface>;
    DownloadInterface() = default;

    enum class Refusal
    {
        None,
        Invalid,
        Forbidden,
        NoFiles,
        Other
    };

    Refusal check(const vexacore::IElement* element, std::int64_t begin, std::int64_t end);
    template <class Task, class Element, class... Arguments>
    Refusal addSearched(Element* element, DownloadOrder order, Arguments&&... arguments);
};

} // namespace VexaPlayWindow
