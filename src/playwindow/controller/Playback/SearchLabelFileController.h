#pragma once

#include "SearchFileController.h"

namespace vexacore
{
class ICamera;
}

namespace VexaPlayWindow
{

/**
 * The tags that mark moments of a camera's recordings: finds, adds, renames and deletes them, and tells the
 * user. A tag's index is its place in the list of found tags.
 */
class CSearchLabelFileController : public CAbstractSearchFileController
{
    Q_OBJECT

public:
    static constexpr std::uint32_t noTag = 0xFFFFFFFF;

    explicit CSearchLabelFileController(QObject* parent = nullptr);
    ~CSearchLabelFileController() override;

    /** The tags within the files whose names hold the text. */
    bool SearchLabelFiles(vexacore::ICamera* newCamera, const Files& files, const std::string& text);
    /** The new tag's index, or noTag. */
    std::uint32_t InsertLabelFile(std::int64_t time, int streamHandle, const std::string& name);
    bool DeleteLabelFile(std::uint32_t index);
    bool ModifyLabelFile(std::uint32_t index, const std::string& name);

    /** Of the last search; null after a reset. Without it there are no tags to change. */
    vexacore::ICamera* GetCamera() const { return camera; }

    void InterruptSearch() override { search.InterruptSearch(); }
    void ClearFiles() override { search.ClearFiles(); }
    bool GetFiles(Files& files) override;

signals:
    void SignalInsertLabelFile(uint uIndex);
    void SignalDeleteLabelFile(uint uIndex);
    void SignalModifyLabelName(uint uIndex, const std::string& strName);

private:
    void forget() override { camera = nullptr; }
    QString cameraName() const;
    /** Tells the user how it went, and passes that on. */
    bool report(bool success, const char* done, const char* notDone);

    Davrel::CSearchLabelFile search;
    vexacore::ICamera* camera = nullptr;
};

} // namespace VexaPlayWindow
