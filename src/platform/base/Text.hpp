// Texts are UTF-8, but what the rules call a character is a UTF-16 unit: one for most characters, two for
// emoji and the like. Here is what counts and cuts by units, and how numbers are written and read in texts.
//
// Any bytes will do: each one that is no UTF-8 reads as U+FFFD.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace platform {

// UTF-16 for work on single units. Half of a pair becomes U+FFFD on the way back to UTF-8.
std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view units);

std::size_t CountUnits(std::string_view text);
// Like `substr`, but positions past the end give an empty text.
std::string CutUnits(std::string_view text, std::size_t begin, std::size_t count = std::string::npos);

// Changes each unit by itself, so that the length stays, and in the same way in every language.
std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);

// The shortest decimal text that reads back as the same number: "5", "0.1", "1e+21", "NaN", "-Infinity".
std::string NumberToText(double value);
// The whole text as a number, spaces around it aside. "" gives 0, "0x1F" 31, and what is no number NaN.
double TextToNumber(std::string_view text);
// The whole number that a text begins with: "12.5 px" gives 12, a text without one 0.
std::int32_t LeadingInteger(std::string_view text);

}  // namespace platform
