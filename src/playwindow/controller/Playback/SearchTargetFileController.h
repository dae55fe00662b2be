#pragma once

#include "SearchFileController.h"

namespace VexaPlayWindow
{

/** Finds the recordings in which a camera has seen a vehicle or person. */
class CSearchTargetFileController : public CAbstractSearchFileController
{
    Q_OBJECT

public:
    explicit CSearchTargetFileController(QObject* parent = nullptr);
    ~CSearchTargetFileController() override;

    bool SearchRecordFilesTarget(const Davrel::SearchTargetRecordFilesParam& param);
    Files GetSearchTargetFiles() const { return search.GetSearchTargetFiles(); }
    std::vector<Davrel::SearchFilesTargetCond> GetSearchFiles() const { return search.GetSearchFiles(); }

    void InterruptSearch() override { search.InterruptSearch(); }
    void ClearFiles() override { search.ClearFiles(); }
    /** Targets are no files that could be played one after the other: see GetSearchTargetFiles. */
    bool GetFiles(Files&) override { return true; }

private:
    Davrel::CSearchFileTarget search;
};

} // namespace VexaPlayWindow
