// Helpers for texts. What counts characters counts UTF-16 units.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "platform/record/Value.hpp"

namespace tovra::StringUtil {

// Fills in "{0}", "{1}" and so on; what has no value reads "FORMAT_ERROR".
std::string FormatValues(std::string_view text, const std::vector<platform::Value>& values);
template <class... Values>
std::string Format(std::string_view text, const Values&... values) {
    return FormatValues(text, {platform::Value(values)...});
}
// Fills in "{name}" with the object's member of that name; other names stay as written.
std::string FormatFromObject(std::string_view text, const platform::ValueObject& object);

bool StartsWith(std::string_view text, std::string_view prefix, bool caseSensitive = true);
bool EndsWith(std::string_view text, std::string_view suffix, bool caseSensitive = true);
// Whether the text begins with a digit.
bool IsDigit(std::string_view text);

// Gives -1, 0 or 1, by the codes of the characters.
std::int32_t SimpleCompare(std::string_view a, std::string_view b, bool caseSensitive = false);
// Gives -1, 0 or 1, and compares numbers by value: "file9" comes before "file10". This is no true order, as
// numbers that differ by less than 1 count as equal: sort with StableSort.
std::int32_t Compare(std::string_view a, std::string_view b, bool caseSensitive = false);

// Writes each word with a capital, and a blank behind it. A word that occurs anywhere in the exceptions stays
// as written.
std::string ConvertToTitleText(std::string_view text, const std::vector<std::string>& exceptions = {});
std::string ConvertToHex(double number);

enum class Side { LEFT, RIGHT };
// Adds the pad at one side, again and again, until the text has the length or more.
std::string PadString(std::string_view text, std::string_view pad, std::size_t length,
                      Side side = Side::LEFT);
// An index beyond the text stands for its last character.
std::string ReplaceCharAt(std::string_view text, std::size_t index, std::string_view replacement);
// The pattern is an ECMAScript regular expression, the replacement may name its groups: "$1".
std::string Replace(std::string_view text, std::string_view pattern, std::string_view replacement);
std::string BackwardToForwardSlash(std::string_view text);
std::string ForwardToBackwardSlash(std::string_view text);

std::string TrimLeftSpace(std::string_view text);
std::string TrimRightSpace(std::string_view text);
std::string TrimLeftRightSpace(std::string_view text);
// Drops the last '.' and all that follows, even a '/'.
std::string RemoveExtension(std::string_view text);

// The hash is the same on every device and in every run, as it chooses the content host of a file.
std::int32_t hashCode(std::string_view text);

bool IsValidEmail(std::string_view text);
// Each entry may contain one blank.
bool IsValidEmailList(std::string_view text, char separator = ',');

}  // namespace tovra::StringUtil
