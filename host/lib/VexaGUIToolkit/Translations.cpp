#include <VexaGUIToolkit/Theme.h>

#include <Keel/Log.h>

#include <QApplication>
#include <QSet>
#include <QTranslator>

namespace VexaGUIToolkit
{

namespace
{

/** Finds the text of a class, or else the one that all classes share. */
class Translator : public QTranslator
{
public:
    using QTranslator::QTranslator;

    QString translate(const char* context, const char* key, const char* comment, int number) const override
    {
        const QString own = QTranslator::translate(context, key, comment, number);
        const bool isQtsOwn = context[0] == 'Q' && qstrcmp(context, "QObject") != 0;
        if (!own.isNull() || isQtsOwn || !*key) return own;
        const QString shared = QTranslator::translate("Common", key, comment, number);
        if (shared.isNull()) KEEL_LOG(Warn, std::string("No text for ") + context + ": " + key);
        return shared;
    }
};

} // namespace

void installTranslations(QApplication& application)
{
    auto* translator = new Translator(&application);
    if (translator->load(":/Translations/panel_en.qm"))
        application.installTranslator(translator);
    else
        KEEL_LOG(Error, "The texts are missing");
}

} // namespace VexaGUIToolkit
