#include "PlayWindowEvent.h"

#include "LiveViewEvent.h"
#include "PlaybackEvents.h"

namespace VexaPlayWindow
{

namespace
{

/** Signals spell the types with and without their namespace. */
template <class Event>
void registerEvent(const char* name)
{
    qRegisterMetaType<Event>(name);
    qRegisterMetaType<Event>(QByteArray("VexaPlayWindow::") + name);
}

bool registerEvents()
{
    registerEvent<CLiveViewEvent>("CLiveViewEvent");
    registerEvent<CPlaybackRemoteEvent>("CPlaybackRemoteEvent");
    registerEvent<CSearchFileEvent>("CSearchFileEvent");
    registerEvent<CPlaybackDownloadEvent>("CPlaybackDownloadEvent");
    registerEvent<CPictureDownloadEvent>("CPictureDownloadEvent");
    registerEvent<CEventDownloadEvent>("CEventDownloadEvent");
    registerEvent<CTaskPlaybackDownloadEvent>("CTaskPlaybackDownloadEvent");
    return true;
}

} // namespace

PlayWindowEvent::PlayWindowEvent(std::int32_t module, std::int32_t code)
    : QEvent(QEvent::User), errorModule(module), errorCode(code)
{
    [[maybe_unused]] static const bool registered = registerEvents();
}

} // namespace VexaPlayWindow
