#pragma once

#include <string>

namespace Keel
{

/** Text in the client's local code page, GBK. A character that it lacks becomes a question mark. */
std::string UTF8ToLocal(const std::string& text);
std::string LocalToUTF8(const std::string& text);

namespace StringUtil
{

/** Text put together as printf does it. */
[[gnu::format(printf, 1, 2)]] std::string FormatString(const char* format, ...);

/** The text without the characters that file names can't hold: \ / : * ? " “ < > | and control characters. */
std::string StringEraseInvalidChar(const std::string& text);
/** The same characters, replaced. */
std::string StringReplaceInvalidChar(const std::string& text, const std::string& replacement = "_");
/** The beginning of a UTF-8 text that has no more than so many bytes, cut between two characters. */
std::string Shorten(const std::string& text, std::size_t bytes);
/** The name of a place or camera as part of a file name, so short that two of them, times and a number fit in. */
std::string FileNamePart(const std::string& name);
/** The path with a file name that has room for a number and further endings. Its own ending stays. */
std::string ShortenFileName(const std::string& path);

} // namespace StringUtil
} // namespace Keel
