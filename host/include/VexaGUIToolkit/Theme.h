#pragma once

#include <QColor>
#include <QMap>
#include <QSize>
#include <QString>

class QApplication;

namespace VexaGUIToolkit
{

/** A colour of the theme by its name in style sheets, where it stands as "@text"; Theme.cpp lists them. */
QColor ThemeColor(const QString& name);

/** Replaces the names of colours and font sizes in a style sheet by their values for this screen. */
QString FillStyleSheet(QString styleSheet);

/** Before the application object exists: makes everything larger on those screens that have a very high resolution.
 *  Each is given by its name. */
void ScaleFor(const QMap<QString, QSize>& screens);

/** Fonts, colours and style sheet of the whole application. */
void ApplyTheme(QApplication& application);

/** Loads the texts for the translation keys, in English. */
void installTranslations(QApplication& application);

} // namespace VexaGUIToolkit
