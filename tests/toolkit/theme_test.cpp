/*
 * Holds the texts of the program against each other: keys in the sources against the translation
 * files, picture paths against what loads, and style sheets against names that were left
 * unreplaced. Sources are read as plain text and searched with regular expressions, without a
 * parser. The counting tests therefore also demand a least number of finds, or they would pass
 * when a folder is empty or a pattern no longer matches. Other tests change the whole process
 * through the theme, the translator or the environment.
 */
#include <VexaGUIToolkit/File.h>
#include <VexaGUIToolkit/Theme.h>

#include <QApplication>
#include <QDirIterator>
#include <QFile>
#include <QIcon>
#include <QMap>
#include <QRegularExpression>

#include <gtest/gtest.h>

#include <set>

namespace
{

/** The files below a folder with what they hold, by their names. */
QMap<QString, QString> filesIn(const char* folder, const QStringList& patterns)
{
    QMap<QString, QString> texts;
    QDirIterator files(SOURCE_FOLDER + QString(folder), patterns, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        QFile file(files.next());
        // The key is the whole path, so files of the same name in two folders don't replace each
        // other. A file that can't be opened is left out silently.
        if (file.open(QIODevice::ReadOnly)) texts[file.fileName()] = QString::fromUtf8(file.readAll());
    }
    return texts;
}

/** Every source of the panel and the host. */
QMap<QString, QString> sources()
{
    QMap<QString, QString> texts;
    for (const char* folder : {"/src/Kavrix", "/src/playwindow", "/host", "/resources/qss"})
        texts.insert(filesIn(folder, {"*.cpp", "*.h", "*.ui", "*.qss"}));
    return texts;
}

// Returns what the first group of the pattern captured, match by match. A pattern without a group
// would give empty strings.
QStringList findAll(const QString& text, const QString& pattern)
{
    QStringList found;
    for (auto match = QRegularExpression(pattern).globalMatch(text); match.hasNext();)
        found << match.next().captured(1);
    return found;
}

/** The keys that a source translates. Where it translates what a table holds, every word of its tables counts. */
QStringList keysOf(const QString& name, const QString& text)
{
    if (name.endsWith(".ui")) return findAll(text, "<string>([^<]+)</string>");
    QStringList keys = findAll(text, R"re(\b(?:tr|Text)\("([^"]+)"\))re");
    // A call such as tr(entry) or a menu table hides the key from the pattern above. Then quoted
    // words count that begin with a capital and a small letter, have at least three characters and
    // no space, don't end in ".h" and don't follow "_ICON(". So "Stop" counts, while "stop" and
    // "Main stream" don't.
    if (text.contains(QRegularExpression(R"(\btr\([a-z]|\bMenu(?:Entry|Switch)\b)")))
        keys += findAll(text, R"re((?<!_ICON\()"([A-Z][a-z][\w%.;-]+(?<!\.h))")re");
    return keys;
}

TEST(Theme, EveryKeyHasAText)
{
    QMap<QString, QStringList> keysByContext;
    // The name loses its namespace, so "Kavrix::CameraModel" is kept as "CameraModel". What stands
    // before the first context has neither name nor keys and adds only an empty entry.
    for (const QString& translations : filesIn("/resources/translations", {"*.ts"}))
        for (const QString& context : translations.split("<context>"))
            keysByContext[findAll(context, "<name>(.*)</name>").value(0).section("::", -1)] +=
                findAll(context, "<source>(.*)</source>");

    int keys = 0;
    const auto texts = sources();
    for (auto source = texts.begin(); source != texts.end(); ++source) {
        // A class finds its own texts and the common ones.
        QStringList known = keysByContext["Common"];
        // The mention of a class name anywhere in a source is enough to make its keys known there.
        // This is more lenient than the translator, which looks in one context.
        for (auto context = keysByContext.begin(); context != keysByContext.end(); ++context)
            if (source->contains(context.key())) known += *context;
        for (const QString& key : keysOf(source.key(), *source)) {
            ++keys;
            EXPECT_TRUE(known.contains(key)) << key.toStdString() << " in " << source.key().toStdString();
        }
    }
    EXPECT_GT(keys, 100);
}

/** Of two texts for one key, the translator would drop one. */
TEST(Theme, EachKeyOfAClassHasOneText)
{
    // Holds the full context name with the key, so two classes may use the same key. A second
    // emplace() of the same pair returns false, also when it comes from another file.
    std::set<std::pair<QString, QString>> seen;
    for (const QString& translations : filesIn("/resources/translations", {"*.ts"}))
        for (const QString& context : translations.split("<context>")) {
            const QString name = findAll(context, "<name>(.*)</name>").value(0);
            for (const QString& key : findAll(context, "<source>(.*)</source>"))
                EXPECT_TRUE(seen.emplace(name, key).second)
                    << name.toStdString() << ": " << key.toStdString();
        }
    EXPECT_GT(seen.size(), 100u);
}

TEST(Theme, AClassFindsItsOwnTextBeforeTheCommonOne)
{
    VexaGUIToolkit::installTranslations(*qApp);
    // The same key gives two texts, depending on the class. translate() returns the key itself
    // when it finds nothing, so "All" alone would prove little; "Incidents" differs from its key
    // and shows that a text was found.
    EXPECT_EQ(QCoreApplication::translate("Kavrix::CameraModel", "All"), "All cameras");
    EXPECT_EQ(QCoreApplication::translate("Kavrix::KavrixDlg", "All"), "All");
    EXPECT_EQ(QCoreApplication::translate("Kavrix::KavrixDlg", "TrafficIncident"), "Incidents");
}

TEST(Theme, EveryPictureThatIsAskedForLoads)
{
    int pictures = 0;
    for (const QString& text : sources())
        for (const QString& path : findAll(text, R"re((:/[A-Za-z][\w/.-]*\.(?:svg|png)))re")) {
            ++pictures;
            // QIcon accepts a path that doesn't exist without complaint; the missing picture shows
            // only as a null pixmap.
            EXPECT_FALSE(QIcon(path).pixmap(16, 16).isNull()) << path.toStdString();
        }
    EXPECT_GT(pictures, 20);
}

TEST(Theme, IconsOfDisabledEntriesAreQuiet)
{
    VexaGUIToolkit::ApplyTheme(*qApp);
    const QIcon icon(":/VexaGUIToolkit/Images/Stop.svg");
    // Looks for the highest alpha, because the edges and the empty parts of an icon are faint in
    // either mode.
    const auto strongest = [&](QIcon::Mode mode) {
        const QImage picture = icon.pixmap(32, 32, mode).toImage().convertToFormat(QImage::Format_ARGB32);
        int alpha = 0;
        for (int y = 0; y < picture.height(); ++y)
            for (int x = 0; x < picture.width(); ++x) alpha = qMax(alpha, qAlpha(picture.pixel(x, y)));
        return alpha;
    };
    EXPECT_GT(strongest(QIcon::Normal), 200);
    EXPECT_LT(strongest(QIcon::Disabled), 100);
}

TEST(Theme, EachScreenIsScaledToItsSize)
{
    const char* const names[] = {"QT_SCREEN_SCALE_FACTORS", "QT_AUTO_SCREEN_SCALE_FACTOR"};
    const char* const common = "QT_SCALE_FACTOR";
    const auto commonOf = [&](const QMap<QString, QSize>& screens) {
        // A factor that is already set counts as the user's choice and is left alone, so the
        // result of the call before has to go first.
        qunsetenv(common);
        VexaGUIToolkit::ScaleFor(screens);
        EXPECT_FALSE(qEnvironmentVariableIsSet(names[0])) << "a screen may come back under another name";
        return qgetenv(common);
    };
    EXPECT_EQ(commonOf({{"VGA-1", {1366, 768}}, {"HDMI-1", {1920, 1080}}}), "1");
    EXPECT_EQ(commonOf({{"DP-1", {3840, 2160}}}), "2");
    qputenv(common, "1.5");
    VexaGUIToolkit::ScaleFor({{"DP-1", {3840, 2160}}});
    EXPECT_EQ(qgetenv(common), "1.5") << "the user has chosen his own";
    qunsetenv(common);
    VexaGUIToolkit::ScaleFor({{"DP-1", {3840, 2160}}, {"DP-2", {3440, 1440}}, {"HDMI-1", {1920, 1080}}});
    EXPECT_EQ(qgetenv(names[0]), "DP-1=2;DP-2=1.25;HDMI-1=1");
    // The factors for each screen are still set from the call before. The common one must
    // therefore stay away, although this screen alone gave "2" above.
    VexaGUIToolkit::ScaleFor({{"DP-1", {3840, 2160}}});
    EXPECT_FALSE(qEnvironmentVariableIsSet(common)) << "both would multiply";
    // The environment and the attribute belong to the process and would otherwise reach the tests
    // that run later.
    for (const char* name : names) qunsetenv(name);
    QCoreApplication::setAttribute(Qt::AA_UseHighDpiPixmaps, false);
}

TEST(Theme, StyleSheetsNameOnlyWhatExists)
{
    for (const char* name : {"Application.qss", "Ptz.qss", "Traffic.qss", "Bar.qss"}) {
        const QString folder = QFile::exists(QString(":/VexaGUIToolkit/Qss/") + name)
                                   ? ":/VexaGUIToolkit/Qss"
                                   : ":/Traffic/Qss/Traffic";
        const QString text = VexaGUIToolkit::CFile::ReadAll({name}, folder);
        EXPECT_FALSE(text.isEmpty()) << name;
        // Finds a name with @ that nothing has replaced, as in "color: @danger". One that follows
        // an n and a space is passed over.
        EXPECT_EQ(findAll(text, "[^n] (@[a-z]+)"), QStringList()) << name;
    }
}

} // namespace
