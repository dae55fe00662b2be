#pragma once

#include <QColor>

namespace VexaGUIToolkit
{

enum class SkinType
{
    Dark,
};

SkinType getSkinType();

/** Colours that widgets put into style texts of their own. */
class CColorManager
{
public:
    QColor GetHeaderBackgroundColor(SkinType skin) const;
    QColor GetTitleTextColor(SkinType skin) const;
    /** The text of a table's row that can be used, and of one that holds nothing. */
    QColor getModelOnlineColor(SkinType skin) const;
    QColor getModelOfflineColor(SkinType skin) const;
};

} // namespace VexaGUIToolkit
