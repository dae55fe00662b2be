#pragma once

#include "SearchFileController.h"

#include <QDate>
#include <QList>

namespace vexacore
{
class ICamera;
class IElement;
} // namespace vexacore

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
    /** Opens a session of the consumer cloud for a download; returns when that is done. */
    bool SearchRuvexRecordFilesSync(vexacore::ICamera* camera, std::int64_t begin, std::int64_t end);

    void InterruptSearch() override;
    void ClearFiles() override;
    bool GetFiles(Files& files) override;
    std::uint64_t CalculateTotalSizeByTime(std::int64_t begin, std::int64_t end) override;
    bool HasFilesInTime(std::int64_t begin, std::int64_t end);

    /** Of the last search; null after a reset. */
    vexacore::IElement* GetElement() const { return element; }
    std::int64_t GetBeginTime() const { return begin; }
    std::int64_t GetEndTime() const { return end; }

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
    bool isAudio() const;

    Davrel::CSearchFileCamera cameraSearch;
    Davrel::CSearchAduioRecord audioSearch;
    /** For downloads, whose session lives apart from that of the playback. */
    Davrel::CSearchFileCamera cloudSearch;

    vexacore::IElement* element = nullptr;
    std::int64_t begin = -1;
    std::int64_t end = -1;
    /** The days of the files that the searchers hold. */
    QList<QDate> days;
};

} // namespace VexaPlayWindow
