/*
 * Runs a file search for a task over a span of time and gives out its files once no search is
 * running.
 */
#include "TaskFileSearch.h"

#include <Vexacore/Task.h>

namespace VexaPlayWindow
{

TaskFileSearch::TaskFileSearch(QObject* parent)
    : CAbstractSearchFileController(parent, "SearchingTheFileFailed")
{
    observe(search);
}

TaskFileSearch::~TaskFileSearch() { leave(search); }

bool TaskFileSearch::SearchFile(vexacore::ITask* task, std::int64_t begin, std::int64_t end)
{
    if (!task) return false;
    ResetSearch();
    return started(search, search.SearchRecordFiles({task, begin, end}), task->GetElementName());
}

bool TaskFileSearch::GetFiles(Files& files)
{
    // Emptied first, so a call during a search leaves no stale files behind.
    files.clear();
    return !IsSearching() && search.GetFiles(files);
}

} // namespace VexaPlayWindow
