#pragma once

#include <QColor>
#include <QString>

#include <optional>

namespace Davrel
{
class CPlaybackFile;
}

namespace VexaPlayWindow
{

/** How a piece of recording looks on a time bar. Without a colour it keeps the one that the bar has. */
struct RecordTypeInfo
{
    std::optional<QColor> colour;
    int type = 0;
};

RecordTypeInfo GetRecordTypeInfo(const Davrel::CPlaybackFile& file);
/** Why it was recorded, for the user. Empty when there is no word for it. */
QString GetFileTypeText(const Davrel::CPlaybackFile& file);

} // namespace VexaPlayWindow
