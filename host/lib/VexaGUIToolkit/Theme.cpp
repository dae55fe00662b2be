#include <VexaGUIToolkit/ColorManager.h>
#include <VexaGUIToolkit/File.h>
#include <VexaGUIToolkit/Theme.h>

#include <Keel/Log.h>

#include <QApplication>
#include <QDir>
#include <QFont>
#include <QHash>
#include <QPainter>
#include <QPalette>
#include <QProxyStyle>
#include <QRegularExpression>
#include <QScreen>

#include <set>

namespace VexaGUIToolkit
{

namespace
{

/** Low contrast between surfaces, high contrast for text; only what needs the eye has a strong colour. */
const QHash<QString, QColor>& colours()
{
    static const QHash<QString, QColor> table = {
        {"window", "#14181d"},     // behind everything
        {"panel", "#1c2229"},      // lists, bars, dialogs
        {"card", "#232a33"},       // one entry of a list
        {"raised", "#2c3540"},     // title bars, buttons, a row under the mouse
        {"border", "#3a4552"},     // lines and frames
        {"text", "#dbe2e9"},       // what is read
        {"quiet", "#97a4b2"},      // captions and hints
        {"disabled", "#5f6c7a"},   // what cannot be used now
        {"chosenGrey", "#a9b5c1"}, // the same in a selected row
        {"accent", "#4c9be0"},     // what is selected, and what confirms
        {"accentSoft", "#24435f"}, // background of a selected row
        {"danger", "#e26d64"},     // failures
        {"warning", "#dfab4f"},    // traffic incidents, and what needs a look
        {"good", "#55b58b"},       // what runs
        {"video", "#0b0e11"},      // an empty video pane
        {"veil", "#b00b0e11"},     // behind text that stands on a picture
        {"scrim", "#e00b0e11"},    // behind buttons that stand on a picture
    };
    return table;
}

/**
 * Fonts and the space around menu entries, in pixels. A low screen has less room, so all of them are a little smaller:
 * the longest menu then needs no second column.
 */
int sizeOf(const QString& name)
{
    static const QHash<QString, int> sizes = {{"small", 12}, {"body", 13}, {"title", 15}, {"menuRow", 6}};
    const QScreen* screen = QGuiApplication::primaryScreen();
    const bool lowScreen = screen && screen->size().height() < 900;
    return sizes.contains(name) ? sizes[name] - lowScreen : 0;
}

/** How much larger everything is on a screen, in quarters. */
double factorFor(const QSize& screen)
{
    const double fits = qMin(screen.width() / 1920.0, screen.height() / 1080.0);
    return qMax(1.0, int(fits * 4) / 4.0);
}

QPalette widgetPalette()
{
    QPalette palette;
    const std::pair<QPalette::ColorRole, const char*> roles[] = {
        {QPalette::Window, "panel"},
        {QPalette::WindowText, "text"},
        {QPalette::Base, "window"},
        {QPalette::AlternateBase, "card"},
        {QPalette::Text, "text"},
        {QPalette::Button, "raised"},
        {QPalette::ButtonText, "text"},
        {QPalette::Highlight, "accentSoft"},
        {QPalette::HighlightedText, "text"},
        {QPalette::ToolTipBase, "raised"},
        {QPalette::ToolTipText, "text"},
        {QPalette::PlaceholderText, "quiet"},
        {QPalette::Link, "accent"},
    };
    for (const auto& [role, name] : roles) palette.setColor(role, ThemeColor(name));
    for (QPalette::ColorRole role : {QPalette::WindowText, QPalette::Text, QPalette::ButtonText})
        palette.setColor(QPalette::Disabled, role, ThemeColor("disabled"));
    return palette;
}

/** Icons of what cannot be used now are as quiet as its text. */
class PanelStyle : public QProxyStyle
{
public:
    using QProxyStyle::QProxyStyle;

    QPixmap generatedIconPixmap(QIcon::Mode mode, const QPixmap& icon,
                                const QStyleOption* option) const override
    {
        if (mode != QIcon::Disabled) return QProxyStyle::generatedIconPixmap(mode, icon, option);
        QPixmap quiet = icon;
        QPainter painter(&quiet);
        painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
        painter.fillRect(quiet.rect(), QColor(0, 0, 0, 90));
        return quiet;
    }
};

} // namespace

QColor ThemeColor(const QString& name) { return colours().value(name); }

QString FillStyleSheet(QString styleSheet)
{
    static const QRegularExpression word("@([A-Za-z]+)");
    QString filled;
    int end = 0;
    for (auto match = word.globalMatch(styleSheet); match.hasNext();) {
        const QRegularExpressionMatch found = match.next();
        const QString name = found.captured(1);
        filled += styleSheet.midRef(end, found.capturedStart() - end);
        if (colours().contains(name))
            filled += ThemeColor(name).name(QColor::HexArgb);
        else if (const int size = sizeOf(name))
            filled += QString("%1px").arg(size);
        else
            KEEL_LOG(Warn, "Unknown name in a style sheet: " + name.toStdString());
        end = found.capturedEnd();
    }
    return filled + styleSheet.mid(end);
}

void ScaleFor(const QMap<QString, QSize>& screens)
{
    QCoreApplication::setAttribute(Qt::AA_UseHighDpiPixmaps);
    const char* const factorsOfScreens = "QT_SCREEN_SCALE_FACTORS";
    if (screens.isEmpty() || qEnvironmentVariableIsSet("QT_SCALE_FACTOR") ||
        qEnvironmentVariableIsSet(factorsOfScreens))
        return;
    std::set<double> scales;
    QStringList factors;
    for (auto screen = screens.begin(); screen != screens.end(); ++screen) {
        scales.insert(factorFor(*screen));
        factors << screen.key() + '=' + QString::number(factorFor(*screen));
    }
    if (scales.size() == 1) {
        // Holds for each name: a screen that goes and comes back may have another one.
        qputenv("QT_SCALE_FACTOR", QByteArray::number(*scales.begin()));
        return;
    }
    qputenv(factorsOfScreens, factors.join(';').toUtf8());
    // Without this, icons and scroll bars would be smaller by the same factor.
    qputenv("QT_AUTO_SCREEN_SCALE_FACTOR", "1");
}

void ApplyTheme(QApplication& application)
{
    application.setStyle(new PanelStyle("Fusion"));
    application.setPalette(widgetPalette());
    QFont font;
    font.setFamilies({"Noto Sans", "Noto Sans CJK SC", "DejaVu Sans"});
    font.setPixelSize(sizeOf("body"));
    application.setFont(font);
    // The general sheet comes first in the alphabet; those of single features refine it.
    const QDir sheets(":/VexaGUIToolkit/Qss");
    application.setStyleSheet(CFile::ReadAll(sheets.entryList(QDir::Files, QDir::Name), sheets.path()));
}

SkinType getSkinType() { return SkinType::Dark; }

QColor CColorManager::GetHeaderBackgroundColor(SkinType) const { return ThemeColor("raised"); }

QColor CColorManager::GetTitleTextColor(SkinType) const { return ThemeColor("text"); }

QColor CColorManager::getModelOnlineColor(SkinType) const { return ThemeColor("text"); }

QColor CColorManager::getModelOfflineColor(SkinType) const { return ThemeColor("disabled"); }

} // namespace VexaGUIToolkit
