#pragma once

#include <QStringList>

namespace VexaGUIToolkit
{

class CFile
{
public:
    /** The texts of these files of a folder, joined. Style sheets come with the theme's colours filled in. */
    static QString ReadAll(const QStringList& names, const QString& folder);
};

} // namespace VexaGUIToolkit
