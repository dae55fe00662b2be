#include <QApplication>
#include <QTemporaryDir>
#include <gmock/gmock.h>

#include <ctime>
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

/** Tests count pixels, name files by the time of day and ask servers on this machine: the same on every desktop. */
void leaveDesktopOut()
{
    for (const char* name :
         {"XDG_CONFIG_HOME", "PANEL_DATA", "PANEL_SITE", "http_proxy", "QT_SCALE_FACTOR",
          "QT_SCREEN_SCALE_FACTORS", "QT_AUTO_SCREEN_SCALE_FACTOR", "QT_ENABLE_HIGHDPI_SCALING",
          "QT_FONT_DPI", "QT_QPA_PLATFORMTHEME", "QT_STYLE_OVERRIDE"})
        qunsetenv(name);
    // Five and a half hours ahead, so that nothing takes UTC for the local time unnoticed.
    qputenv("TZ", "TEST-5:30");
    tzset();
}

} // namespace

int main(int argc, char** argv)
{
    ::testing::InitGoogleMock(&argc, argv);
    // Tests neither read nor leave settings, pictures and recordings in the home of whoever runs them.
    const QTemporaryDir home;
    qputenv("HOME", home.path().toUtf8());
    leaveDesktopOut();
    const auto application = startApplication(argc, argv);
    const int result = RUN_ALL_TESTS();
    // What the last test left for the event loop to delete is no leak.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    return result;
}
