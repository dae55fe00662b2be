#include "PlaybackListener.h"

#include <QCoreApplication>
#include <QEvent>

#include <utility>

namespace VexaPlayWindow
{

PlaybackListener::PlaybackListener(Davrel::CBasePlayback& player, Handler handler)
    : player(player), handler(std::move(handler))
{
    player.RegisterObserver(this);
}

PlaybackListener::~PlaybackListener()
{
    player.AsyncUnregisterObserver(this);
    QCoreApplication::sendPostedEvents(this, QEvent::MetaCall);
}

void PlaybackListener::NotifyPlayback(const Param& param)
{
    QMetaObject::invokeMethod(
        this, [this, param] { handler(param); }, Qt::QueuedConnection);
}

} // namespace VexaPlayWindow
