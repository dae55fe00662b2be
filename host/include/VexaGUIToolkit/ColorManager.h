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
};

} // namespace VexaGUIToolkit
