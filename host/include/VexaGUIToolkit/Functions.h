#pragma once

#include <QPixmap>
#include <QString>

#include <functional>
#include <string>

class QObject;
class QWidget;

namespace VexaGUIToolkit
{

/** Lets events run for this long. What the caller holds may be gone afterwards. */
void qWait(int milliseconds);

/** The top-level window that holds the widget, itself included; null for null. */
QWidget* GetIndependentWindow(QWidget* widget);

/** The nearest widget among the object's parents, or null. */
QWidget* GetParentWindow(QObject* object);

/** Text in the local code page, as devices read it. */
std::string ConvertFromUnicode(const QString& text);

/** The picture of a file, as large as fits into a size. */
QPixmap ReadPicture(const QString& path, const QSize& room);

/** Starts one of the desktop's openers, such as xdg-open. What it opens may stay open when the client has gone.
 *  Tells on the GUI thread when the opener can't be started or reports that it failed. */
void StartDesktopOpener(const QString& program, const QStringList& arguments, std::function<void()> failed);

} // namespace VexaGUIToolkit
