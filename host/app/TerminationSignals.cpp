#include "TerminationSignals.h"

#include <QCoreApplication>
#include <QSocketNotifier>

#include <cerrno>
#include <csignal>
#include <fcntl.h>
#include <unistd.h>

namespace
{

int ends[2]; // of a pipe: a signal handler may do little more than write

void passOn(int)
{
    const int before = errno;
    [[maybe_unused]] const auto written = write(ends[1], "", 1);
    errno = before;
}

} // namespace

void onTerminationSignal(std::function<void()> action)
{
    if (pipe2(ends, O_CLOEXEC | O_NONBLOCK) != 0) return;
    auto* const notifier = new QSocketNotifier(ends[0], QSocketNotifier::Read, qApp);
    QObject::connect(notifier, &QSocketNotifier::activated, qApp, [notifier, action = std::move(action)] {
        notifier->setEnabled(false);
        action();
    });

    struct sigaction handling = {};
    handling.sa_handler = passOn;
    handling.sa_flags = SA_RESTART | SA_RESETHAND;
    for (int signal : {SIGTERM, SIGINT, SIGHUP}) {
        // What whoever started the program keeps from it, such as the hang-up of a terminal, stays so.
        struct sigaction before = {};
        sigaction(signal, nullptr, &before);
        if (before.sa_handler != SIG_IGN) sigaction(signal, &handling, nullptr);
    }
}
