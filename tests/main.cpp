#include <QApplication>
#include <QTemporaryDir>
#include <gmock/gmock.h>

#include <memory>
#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/lsan_interface.h>
#endif

namespace
{

/** The platform plug-in keeps its screens until the process ends, so start-up isn't searched for leaks. */
std::unique_ptr<QApplication> startApplication(int& argc, char** argv)
{
#ifdef __SANITIZE_ADDRESS__
    const __lsan::ScopedDisabler startUp;
#endif
    return std::make_unique<QApplication>(argc, argv);
}

} // namespace

int main(int argc, char** argv)
{
    ::testing::InitGoogleMock(&argc, argv);
    // Tests neither read nor leave settings, pictures and recordings in the home of whoever runs them.
    const QTemporaryDir home;
    qputenv("HOME", home.path().toUtf8());
    qunsetenv("XDG_CONFIG_HOME");
    const auto application = startApplication(argc, argv);
    const int result = RUN_ALL_TESTS();
    // What the last test left for the event loop to delete is no leak.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    return result;
}
