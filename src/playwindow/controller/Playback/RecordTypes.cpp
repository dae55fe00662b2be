/*
 * Turns the file type and record type of a recording into a colour, a number and a word. For some
 * file types the record type decides, through one of two tables, of which one is for cash
 * machines. For the others the file type decides by itself, though a few borrow a row of the
 * ordinary table for their word.
 */
#include "RecordTypes.h"

#include <Davrel/PlaybackFile.h>

#include <QCoreApplication>

#include <algorithm>
#include <iterator>

namespace VexaPlayWindow
{

namespace
{

/** Kinds of files, as far as they say more than the reason why they were recorded. */
enum FileType
{
    Device = 1,
    Occurrence = 2,
    Tag = 3,
    NetworkStorage = 4,
    Recorder = 5,
    Analysis = 6,
    PictureAnalysis = 7,
    Cloud = 8,
    Lost = 9,
    Mended = 10,
    Motion = 11,
};

constexpr int tagRecordType = 1000;
constexpr int analysisRecordType = 19;

// QColor ignores the alpha byte of a QRgb, so these come out opaque without one.
constexpr QRgb scheduled = 0x2196F3;
constexpr QRgb event = 0xC5712D;
constexpr QRgb tag = 0xFFEF0B;
constexpr QRgb command = 0x15B89B;
constexpr QRgb manual = 0xF7C705;
constexpr QRgb alarm = 0xF8477E;

// A row without a text also ends the range of the row before it: without the one at 7, types 7 and
// 8 would be called ManualRecording.
struct Look
{
    /** A row counts up to the first type of the next one. */
    int firstType;
    std::optional<QRgb> colour;
    // Both the key for the translation and what is shown when there is none, so its spelling has
    // to match the translations.
    const char* text = nullptr;
};

// clang-format off
constexpr Look normalLooks[] = {
    {0, scheduled, "Timming"},
    {1, alarm, "MotionDetection"},
    {2, alarm, "Alarm"},
    {3, alarm, "AlarmMotion"},
    {4, alarm, "Alarm&Motion"},
    {5, command, "Command"},
    {6, manual, "ManualRecording"},
    {7, alarm},
    {9, alarm, "IntelligentVideo"},
    {10, alarm, "PIRAlarm"},
    {11, alarm, "WirelessAlarm"},
    {12, alarm, "EmergencyAlarm"},
    {13, alarm, "AllEvents"},
    {14, alarm},
    {15, alarm, "VCADetection"},
    {21, alarm},
    {22, alarm, "ANRVideoFile"},
    {23, alarm, "HotSpareVideoFile"},
    {24, alarm},
    {25, alarm, "2OOVP7QF"},
    {26, alarm},
    {34, alarm, "VCADetection"},
    {35, alarm},
    {36, alarm, "VCADetection"},
    {39, alarm},
    {42, alarm, "VCADetection"},
    {43, alarm},
    {255, {}, "All"},
    {256, alarm},
    {tagRecordType, alarm, "Tag"},
    {tagRecordType + 1, alarm},
};

/** At cash machines. */
constexpr Look atmLooks[] = {
    {0, 0x637DEC, "Timming"},
    {1, 0xF3BA70, "MotionDetection"},
    {2, event, "ApproachingAlarm"},
    {3, event, "Cash-outAlarm"},
    {4, event, "Cash-inAlarm"},
    {5, command, "Command"},
    {6, manual, "ManualRecording"},
    {7, event, "VibratingAlarm"},
    {8, event, "EnviromentalAlarm"},
    {9, alarm, "IntelligentVideo"},
    {10, alarm, "PIRAlarm"},
    {11, alarm, "WirelessAlarm"},
    {12, alarm, "EmergencyAlarm"},
    {13, alarm, "AllEvents"},
    {14, {}},
    {15, alarm, "VCADetection"},
    {21, {}},
    {255, {}, "All"},
    {256, {}},
};
// clang-format on

template <std::size_t count>
Look lookOf(const Look (&looks)[count], int type)
{
    // Finds the first row that begins above the type and steps back by one, so the rows must stay
    // in ascending order. Type 19 stops at row 21 and gets row 15, VCADetection. A negative type
    // has no row before it and gets neither colour nor text.
    const auto next = std::ranges::upper_bound(looks, type, {}, &Look::firstType);
    return next == std::begin(looks) ? Look{type, {}} : *std::prev(next);
}

bool tellsWhy(int fileType)
{
    return fileType == Device || fileType == Recorder || fileType == NetworkStorage || fileType == Cloud;
}

Look recordedLook(const Davrel::CPlaybackFile& file)
{
    // Cloud files go by the ordinary table even at a cash machine: record type 2 is then Alarm and
    // not ApproachingAlarm.
    const bool atm = file.IsATM() && file.GetFileType() != Cloud;
    return atm ? lookOf(atmLooks, file.GetRecordType()) : lookOf(normalLooks, file.GetRecordType());
}

} // namespace

RecordTypeInfo GetRecordTypeInfo(const Davrel::CPlaybackFile& file)
{
    const int type = file.GetFileType();
    if (tellsWhy(type)) {
        const std::optional<QRgb> colour = recordedLook(file).colour;
        return {colour ? std::optional(QColor(*colour)) : std::nullopt, file.GetRecordType()};
    }
    // From here on the number is the file type itself, such as 9 for Lost, except for tags and
    // analyses, which get a record type.
    switch (type) {
    case Occurrence:
        return {QColor(event), type};
    case Tag:
        return {QColor(tag), tagRecordType};
    case Analysis:
    case PictureAnalysis:
        return {QColor(Qt::red), analysisRecordType};
    case Lost:
    case Mended:
        return {QColor(0xF06040), type};
    case Motion:
        return {QColor(scheduled), type};
    default:
        return {{}, type};
    }
}

QString GetFileTypeText(const Davrel::CPlaybackFile& file)
{
    const char* text = nullptr;
    switch (file.GetFileType()) {
    case Tag:
        // The ordinary table serves cash machines too, since 1000 has no text in theirs.
        text = lookOf(normalLooks, tagRecordType).text;
        break;
    case Analysis:
    case PictureAnalysis:
        text = lookOf(normalLooks, analysisRecordType).text;
        break;
    case Motion:
        text = lookOf(normalLooks, 1).text;
        break;
    default:
        if (tellsWhy(file.GetFileType())) text = recordedLook(file).text;
    }
    return text ? QCoreApplication::translate("CParsePlaybackFile", text) : QString();
}

} // namespace VexaPlayWindow
