#pragma once

#include "SearchFileController.h"

#include <Vexacore/Camera.h>

#include <QDate>
#include <QList>

namespace VexaPlayWindow
{

/** Finds the recordings of one camera or audio input at a time. */
class CSearchCameraFileController : public CAbstractSearchFileController
{
    Q_OBJECT

public:
    explicit CSearchCameraFileController(QObject* parent = nullptr);
    ~CSearchCameraFileController() override;

    /**
     * Searches the span, or, when earlier results are to stay, the first days of it in a row that no search
     * has covered yet; false when there are none. Times are seconds since 1970.
     */
    bool SearchRecordFilesByDay(vexacore::ICamera* camera, std::int64_t begin, std::int64_t end,
                                bool incremental);
    bool SearchAudioRecordFilesByDay(vexacore::IElement* input, std::int64_t begin, std::int64_t end,
                                     bool incremental);
    bool SearchRecordFilesClear(vexacore::ICamera* camera, std::int64_t begin, std::int64_t end);
    bool SearchAudioRecordFiles(vexacore::IElement* input, std::int64_t begin, std::int64_t end);
    /** With conditions of the device for what was recorded, such as the card of a cash machine. */
    bool SearchRecordFilesByCondition(vexacore::ICamera* camera, std::int64_t begin, std::int64_t end,
                                      int fileType, int atmInfo, const QString& text, int tradeType,
                                      std::uint32_t number);
    /** Opens a session of the consumer cloud for a download. The last search and its files stay as they are. */
    bool SearchRuvexRecordFiles(vexacore::ICamera* camera, std::int64_t from, std::int64_t to)
    {
        return openSession(camera, from, to, false);
    }
    /** The same, but it returns when that is done. */
    bool SearchRuvexRecordFilesSync(vexacore::ICamera* camera, std::int64_t from, std::int64_t to)
    {
        return openSession(camera, from, to, true);
    }

    void InterruptSearch() override;
    /** What is cleared is found again, also by a search that only adds what is missing. */
    void ClearFiles() override;
    void SetClearFilesAll() { ClearFiles(); }
    /** Only the files that lie wholly within the span. */
    void ClearFilesByTime(std::int64_t begin, std::int64_t end);
    bool GetFiles(Files& files) override;
    /** The recordings of audio inputs, whatever was searched last. */
    bool GetAudioFiles(Files& files);
    std::uint64_t CalculateTotalSizeByTime(std::int64_t begin, std::int64_t end) override;
    /** For cameras, the recorder may set the flag. */
    std::uint64_t CalculateTotalSizeByTime(bool& flag, std::int64_t begin, std::int64_t end);
    bool HasFilesInTime(std::int64_t begin, std::int64_t end);

    /** Of the last search; null after a reset. */
    vexacore::IElement* GetElement() const { return element; }
    std::string GetElementName() const { return element ? element->GetElementName() : std::string(); }
    std::string GetElementId() const { return element ? element->GetElementID() : std::string(); }
    std::int64_t GetBeginTime() const { return begin; }
    std::int64_t GetEndTime() const { return end; }
    /** 1 for a camera's second stream, else 0. */
    std::uint32_t GetStreamType() const { return streamType; }

    std::string GetRuvexSession() const;
    void FreeRuvexSession() { cameraSearch.FreeSession(); }
    std::string GetRuvexSyncSession() const;
    void FreeRuvexSyncSession() { cloudSearch.FreeSession(); }

private:
    void forget() override;
    void failed() override { days.clear(); }
    void note(vexacore::IElement& newElement, std::int64_t newBegin, std::int64_t newEnd);
    /** What is still to be searched of the span, which it narrows down. */
    bool planDays(vexacore::IElement& newElement, std::int64_t& newBegin, std::int64_t& newEnd,
                  bool incremental, Davrel::CBaseSearchFile& searcher);
    bool search(const Davrel::SearchCameraRecordFilesParam& param);
    bool searchAudio(vexacore::IElement& input, std::int64_t newBegin, std::int64_t newEnd);
    bool openSession(vexacore::ICamera* camera, std::int64_t from, std::int64_t to, bool wait);
    bool isAudio() const;
    /** The one that holds what the last search found. */
    Davrel::CBaseSearchFile& searcher();

    Davrel::CSearchFileCamera cameraSearch;
    Davrel::CSearchAduioRecord audioSearch;
    /** For downloads, whose session lives apart from that of the playback. */
    Davrel::CSearchFileCamera cloudSearch;

    vexacore::IElement* element = nullptr;
    std::int64_t begin = -1;
    std::int64_t end = -1;
    std::uint32_t streamType = 0;
    /** The days of the files that the searchers hold. */
    QList<QDate> days;
};

} // namespace VexaPlayWindow
