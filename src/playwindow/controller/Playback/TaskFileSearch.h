#pragma once

#include "SearchFileController.h"

namespace VexaPlayWindow
{

/** Finds the recordings of an analysis task. */
class TaskFileSearch : public CAbstractSearchFileController
{
    Q_OBJECT

public:
    explicit TaskFileSearch(QObject* parent = nullptr);
    ~TaskFileSearch() override;

    /** Drops what the search before it has found. */
    bool SearchFile(vexacore::ITask* task, std::int64_t begin, std::int64_t end);
    /** Of the last search; null after a reset. */
    vexacore::ITask* GetTask() const { return search.GetTask(); }

    void InterruptSearch() override { search.InterruptSearch(); }
    void ClearFiles() override { search.ClearFiles(); }
    bool GetFiles(Files& files) override;

private:
    void forget() override { search.DisableParams(); }

    Davrel::CSearchFileTask search;
};

} // namespace VexaPlayWindow
