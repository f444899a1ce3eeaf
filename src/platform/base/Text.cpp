/*
 * Converts between UTF-8 and UTF-16, counts, cuts and changes case by UTF-16 units, and writes and
 * reads numbers. What takes UTF-8 apart goes through `ForEachCharacter`, so bad bytes are treated
 * alike, and what builds it from characters goes through `Append`. Cutting takes the way through
 * UTF-16 and back. `LeadingInteger` finds the digits itself and leaves their value to
 * `TextToNumber`.
 */
#include "platform/base/Text.hpp"

#include <double-conversion/double-conversion.h>
#include <utf8proc.h>

#include <algorithm>

#include "platform/base/Numbers.hpp"

namespace platform {

namespace {

constexpr char32_t REPLACEMENT = 0xFFFD;
constexpr char32_t FIRST_PAIR = 0x10000;  // characters from here on take two units

bool IsFirstHalf(char16_t unit) { return (unit & 0xFC00) == 0xD800; }
bool IsSecondHalf(char16_t unit) { return (unit & 0xFC00) == 0xDC00; }

template <class Function>
void ForEachCharacter(std::string_view text, Function function) {
    while (!text.empty()) {
        utf8proc_int32_t character;
        const auto length = utf8proc_iterate(reinterpret_cast<const utf8proc_uint8_t*>(text.data()),
                                             static_cast<utf8proc_ssize_t>(text.size()), &character);
        function(length > 0 ? static_cast<char32_t>(character) : REPLACEMENT);
        // A bad byte is skipped alone, so each round makes progress and the next good character is
        // still found: "a", 0xFF, "b" gives a, U+FFFD, b.
        text.remove_prefix(length > 0 ? static_cast<std::size_t>(length) : 1);
    }
}

void Append(std::string& text, char32_t character) {
    utf8proc_uint8_t bytes[4];
    const auto length = utf8proc_encode_char(static_cast<utf8proc_int32_t>(character), bytes);
    text.append(reinterpret_cast<const char*>(bytes), static_cast<std::size_t>(length));
}

template <class Mapping>
std::string MapUnits(std::string_view text, Mapping map) {
    std::string mapped;
    mapped.reserve(text.size());
    ForEachCharacter(text, [&](char32_t character) {
        // A character of two units stays as it is, since neither half has a case of its own. The
        // number of bytes may still change: "ı" has two, its capital "I" one.
        Append(mapped, character < FIRST_PAIR ? map(character) : character);
    });
    return mapped;
}

}  // namespace

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    // Enough for any text, because no character has more units than bytes: one byte gives one
    // unit, four bytes give two.
    units.reserve(text.size());
    ForEachCharacter(text, [&](char32_t character) {
        if (character < FIRST_PAIR) {
            units += static_cast<char16_t>(character);
        } else {
            // The offset has 20 bits, ten for each half. U+1F600 has the offset 0xF600, which
            // gives 0xD800 + 0x3D and 0xDC00 + 0x200, so the pair D83D DE00.
            units += static_cast<char16_t>(0xD800 + ((character - FIRST_PAIR) >> 10));
            units += static_cast<char16_t>(0xDC00 + ((character - FIRST_PAIR) & 0x3FF));
        }
    });
    return units;
}

std::string ToUtf8(std::u16string_view units) {
    std::string text;
    text.reserve(units.size());
    for (std::size_t i = 0; i < units.size(); ++i) {
        if (IsFirstHalf(units[i]) && i + 1 < units.size() && IsSecondHalf(units[i + 1])) {
            Append(text, FIRST_PAIR + ((units[i] & 0x3FFu) << 10) + (units[i + 1] & 0x3FFu));
            ++i;
        } else {
            // Only a half without its partner gets here as a half; UTF-8 has no form for it.
            Append(text, IsFirstHalf(units[i]) || IsSecondHalf(units[i]) ? REPLACEMENT : units[i]);
        }
    }
    return text;
}

std::size_t CountUnits(std::string_view text) {
    std::size_t count = 0;
    ForEachCharacter(text, [&](char32_t character) { count += character < FIRST_PAIR ? 1 : 2; });
    return count;
}

std::string CutUnits(std::string_view text, std::size_t begin, std::size_t count) {
    const std::u16string units = ToUtf16(text);
    // `substr` throws for a start past the end, hence the `min`; it shortens a count that is too
    // large by itself. A cut through the middle of a pair leaves a half, which `ToUtf8` replaces.
    return ToUtf8(std::u16string_view(units).substr(std::min(begin, units.size()), count));
}

std::string ToUpper(std::string_view text) {
    return MapUnits(text, [](char32_t character) -> char32_t {
        if (character == U'ß') return character;  // fonts mostly lack the capital of this letter
        return static_cast<char32_t>(utf8proc_toupper(static_cast<utf8proc_int32_t>(character)));
    });
}

std::string ToLower(std::string_view text) {
    return MapUnits(text, [](char32_t character) {
        return static_cast<char32_t>(utf8proc_tolower(static_cast<utf8proc_int32_t>(character)));
    });
}

std::string NumberToText(double value) {
    // The longest result has 25 characters, and `Finalize` adds the closing null.
    char buffer[32];
    double_conversion::StringBuilder builder(buffer, sizeof buffer);
    double_conversion::DoubleToStringConverter::EcmaScriptConverter().ToShortest(value, &builder);
    return builder.Finalize();
}

double TextToNumber(std::string_view text) {
    using Converter = double_conversion::StringToDoubleConverter;
    // Trailing junk is not allowed, so "12px" as a whole gives `UNSET`. The 0 is the value of an
    // empty text.
    static const Converter converter(
        Converter::ALLOW_HEX | Converter::ALLOW_LEADING_SPACES | Converter::ALLOW_TRAILING_SPACES, 0, UNSET,
        "Infinity", nullptr);
    int used = 0;
    return converter.StringToDouble(text.data(), static_cast<int>(text.size()), &used);
}

std::int32_t LeadingInteger(std::string_view text) {
    // A text of nothing but spaces has no such position; the `min` turns that into the end, so
    // that the `substr` calls below don't throw.
    const std::size_t begin = std::min(text.find_first_not_of(" \t\r\n"), text.size());
    const std::size_t digits = begin + (text.substr(begin, 1) == "-" || text.substr(begin, 1) == "+");
    const std::size_t end = std::min(text.find_first_not_of("0123456789", digits), text.size());
    // For " -12px", `begin` is 1, `digits` 2 and `end` 4, so "-12" is read. A sign without digits
    // gives 0, and a number too large wraps: "4294967297" gives 1.
    return end == digits ? 0 : ToInt32(TextToNumber(text.substr(begin, end - begin)));
}

}  // namespace platform
