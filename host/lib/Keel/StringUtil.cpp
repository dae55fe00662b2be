/*
 * Converts text between UTF-8 and GBK, formats strings as printf does and makes names fit for
 * files. FileNamePart replaces forbidden characters and then cuts with Shorten, which
 * ShortenFileName uses as well. The lengths count bytes, not characters.
 */
#include <Keel/StringUtil.h>

#include <QTextCodec>

#include <cstdarg>

namespace Keel
{

namespace
{

QTextCodec& localCodec()
{
    static QTextCodec* codec = QTextCodec::codecForName("GBK");
    return *codec;
}

bool isInvalidInFileName(QChar character)
{
    return character < ' ' || character == 0x7F || QStringLiteral("\\/:*?\"“<>|").contains(character);
}

} // namespace

std::string UTF8ToLocal(const std::string& text)
{
    return localCodec().fromUnicode(QString::fromStdString(text)).toStdString();
}

std::string LocalToUTF8(const std::string& text)
{
    return localCodec().toUnicode(text.data(), static_cast<int>(text.size())).toStdString();
}

namespace StringUtil
{

std::string FormatString(const char* format, ...)
{
    // The first pass only measures the text and uses up its list, so the second pass needs a copy.
    // A negative length, which means a failure, is taken as 0.
    va_list values, again;
    va_start(values, format);
    va_copy(again, values);
    const int length = std::vsnprintf(nullptr, 0, format, values);
    va_end(values);
    std::string text(length > 0 ? length : 0, '\0');
    std::vsnprintf(text.data(), text.size() + 1, format, again);
    va_end(again);
    return text;
}

std::string StringReplaceInvalidChar(const std::string& text, const std::string& replacement)
{
    const QString source = QString::fromStdString(text);
    const QString mark = QString::fromStdString(replacement);
    QString result;
    for (QChar character : source) {
        if (isInvalidInFileName(character))
            result += mark;
        else
            result += character;
    }
    return result.toStdString();
}

std::string Shorten(const std::string& text, std::size_t bytes)
{
    if (text.size() <= bytes) return text;
    // The byte at the cut is the first one dropped. While it continues a UTF-8 character, the cut
    // moves back: "aé" has 3 bytes, and a limit of 2 leaves only "a".
    const auto continues = [](char byte) { return (byte & 0xC0) == 0x80; };
    while (bytes > 0 && continues(text[bytes])) --bytes;
    return text.substr(0, bytes);
}

std::string FileNamePart(const std::string& name)
{
    constexpr std::size_t longest = 90;
    return Shorten(StringReplaceInvalidChar(name), longest);
}

std::string ShortenFileName(const std::string& path)
{
    constexpr std::size_t longestName = 200;
    constexpr std::size_t longestEnding = 5;
    // Without a slash rfind gives npos, and npos + 1 wraps to 0, the start of the path.
    const std::size_t begin = path.rfind('/') + 1;
    const std::size_t dot = path.rfind('.');
    // An ending has at most five bytes including its dot, and a dot that starts the name doesn't
    // count. With 300 bytes before .mp4, 196 of them stay, which makes 200 with the ending; the
    // folder isn't counted.
    const bool hasEnding = dot != std::string::npos && dot > begin && path.size() - dot <= longestEnding;
    const std::string ending = hasEnding ? path.substr(dot) : "";
    const std::string name = path.substr(begin, path.size() - begin - ending.size());
    return path.substr(0, begin) + Shorten(name, longestName - ending.size()) + ending;
}

std::string StringEraseInvalidChar(const std::string& text) { return StringReplaceInvalidChar(text, {}); }

} // namespace StringUtil
} // namespace Keel
