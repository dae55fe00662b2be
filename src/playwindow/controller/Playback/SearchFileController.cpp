/*
 * Carries the news of a search from the library's thread to signals on the GUI thread. A search
 * that starts leaves its searcher and number in started, NotifySearch queues each event, and
 * handle drops search events that don't match. endSearch forgets the match, so that events still
 * in the queue come to nothing.
 */
#include "SearchFileController.h"

#include <VexaGUIToolkit/Functions.h>

namespace VexaPlayWindow
{

void CAbstractSearchFileController::ResetSearch()
{
    InterruptSearch();
    // Listeners get this while the files still exist, so they can let go of their pointers.
    emit SignalAboutToClearSearch();
    ClearFiles();
    endSearch();
    forget();
    emit SignalClearSearch();
}

std::uint64_t CAbstractSearchFileController::CalculateTotalSizeByTime(std::int64_t, std::int64_t)
{
    return 0;
}

bool CAbstractSearchFileController::started(const Davrel::CBaseSearchFile& searcher, bool success,
                                            const std::string& name)
{
    elementName = QString::fromStdString(name);
    if (success) {
        awaited = &searcher;
        awaitedNumber = searcher.GetSearchNumber();
        return searching = true;
    }
    messages().error(elementName, failure);
    endSearch();
    failed();
    // Events are no longer awaited, so listeners get from here the same sequence as from a search
    // that fails later.
    emit SignalSearchFileStart();
    emit SignalSearchFileFailed();
    emit SignalSearchFileComplete();
    return false;
}

void CAbstractSearchFileController::endSearch()
{
    awaited = nullptr;
    searching = false;
}

UserMessages CAbstractSearchFileController::messages()
{
    return {VexaGUIToolkit::GetParentWindow(this), metaObject()->className()};
}

void CAbstractSearchFileController::NotifySearch(const Param& param)
{
    // Queued, so that an event that comes before started has stored the number is handled only
    // afterwards. Qt drops the call when this object is gone.
    QMetaObject::invokeMethod(
        this, [this, event = CSearchFileEvent(param)] { handle(event); }, Qt::QueuedConnection);
}

void CAbstractSearchFileController::handle(const CSearchFileEvent& event)
{
    using Event = CSearchFileEvent;
    const int state = event.GetSearchState();
    // Cloud notices pass before the check, so they get through even when no search is awaited.
    if (const auto notice = event.GetCloudNotice()) {
        emit SignalRuvexPlay(notice->type, notice->errorModule, notice->errorCode);
        return;
    }
    if (!awaited || !event.IsOf(awaited, awaitedNumber)) return;
    if (state == Event::Started) {
        emit SignalSearchFileStart();
        return;
    }
    if (state != Event::Interrupted && state != Event::Failed && state != Event::Succeeded) return;

    // The state is settled before the signals, so that a listener can fetch the files or start a
    // new search without failed undoing its work.
    endSearch();
    if (state != Event::Succeeded) failed();
    if (state == Event::Interrupted) emit SignalSearchFileInterrupt();
    if (state == Event::Failed) emit SignalSearchFileFailed();
    if (state == Event::Succeeded) emit SignalSearchFileSucc();
    emit SignalSearchFileComplete();
    if (state == Event::Failed)
        messages().error(elementName, failure, {event.GetErrorModule(), event.GetErrorCode()});
}

} // namespace VexaPlayWindow
