/*
 * Converts preset names between Qt strings and the fixed byte field of the device's record.
 * Writing checks its bytes with the same decoder that reading uses.
 */
#include "PTZPresetName.h"

#include <Keel/StringUtil.h>
#include <VexaGUIToolkit/Functions.h>

#include <QTextBoundaryFinder>
#include <QTextCodec>

#include <cstring>

namespace VexaPlayWindow
{
namespace
{

constexpr std::size_t room = sizeof SDK_DEV_PRESET_NAME::byName;

QString decoded(const QByteArray& bytes, QTextCodec* codec)
{
    QTextCodec::ConverterState state;
    const QString text = QTextCodec::codecForName("UTF-8")->toUnicode(bytes.data(), bytes.size(), &state);
    // Leftover bytes mean a character cut off at the end, which isn't valid UTF-8 either.
    if (!state.invalidChars && !state.remainingChars) return text;
    return codec ? codec->toUnicode(bytes) : QString::fromStdString(Keel::LocalToUTF8(bytes.toStdString()));
}

QByteArray encoded(const QString& name)
{
    const QByteArray local = QByteArray::fromStdString(VexaGUIToolkit::ConvertFromUnicode(name));
    // Local bytes may lack a character or happen to be valid UTF-8 for another text; then UTF-8 is
    // written.
    return decoded(local, nullptr) == name ? local : name.toUtf8();
}

} // namespace

QString PresetNameToQString(const char* name, QTextCodec* codec)
{
    // A name that fills the field has no terminating zero.
    return name ? decoded({name, static_cast<int>(strnlen(name, room))}, codec) : QString();
}

SDK_DEV_PRESET_NAME MakePresetName(int number, const QString& name)
{
    QString kept = name;
    QByteArray bytes = encoded(kept);
    while (bytes.size() > static_cast<int>(room)) {
        QTextBoundaryFinder end(QTextBoundaryFinder::Grapheme, kept);
        end.toEnd();
        // Cuts whole visible characters, never half of one.
        kept.truncate(std::max(0, end.toPreviousBoundary()));
        bytes = encoded(kept);
    }
    SDK_DEV_PRESET_NAME record{sizeof record, static_cast<std::uint16_t>(number), {}, {}};
    std::memcpy(record.byName, bytes.data(), bytes.size());
    return record;
}

} // namespace VexaPlayWindow
