/*
 * Fills placeholders in UTF-8 texts, and compares, pads, cuts, trims, hashes and checks them,
 * keeping nothing between calls. Where the order or place of units matters, it works on UTF-16.
 * The slash, trim and e-mail functions stay with the bytes, as they look for ASCII characters,
 * which never occur inside a longer UTF-8 sequence. Both ways of formatting share FillIn and
 * differ in the names they accept and in what an unknown name gives.
 */
#include "tovraToolKit/util/StringUtil.hpp"

#include <algorithm>
#include <charconv>
#include <optional>
#include <regex>

#include "platform/base/Numbers.hpp"
#include "platform/base/Text.hpp"

namespace tovra::StringUtil {

using platform::ToLower;
using platform::ToUpper;
using platform::ToUtf16;
using platform::ToUtf8;
using platform::Value;

namespace {

constexpr std::string_view SPACES = " \t\r\n\f\v";

bool IsDigitUnit(char character) { return character >= '0' && character <= '9'; }
bool IsLetter(char character) {
    return (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z');
}
bool IsLetterOrDigit(char character) { return IsLetter(character) || IsDigitUnit(character); }

// Replaces each "{name}" whose name holds only the given characters by what `fill` gives for it, if anything.
template <class Fill>
std::string FillIn(std::string_view text, bool (*isNameCharacter)(char), Fill fill) {
    // Each round copies up to the next '{', then either fills a placeholder or writes the brace
    // alone and goes on just behind it. So "{{0}" with the value "a" gives "{a". A filled-in value
    // goes straight to the result and is not searched for placeholders again.
    std::string result;
    while (!text.empty()) {
        const std::size_t begin = std::min(text.find('{'), text.size());
        result += text.substr(0, begin);
        text.remove_prefix(begin);
        if (text.empty()) break;

        const auto end = std::find_if_not(text.begin() + 1, text.end(), isNameCharacter);
        // Counts the brace and the name: 2 for "{0}". A length of 1 means an empty name, so "{}"
        // stays as written.
        const auto length = static_cast<std::size_t>(end - text.begin());
        std::optional<std::string> filled;
        if (length > 1 && end != text.end() && *end == '}') filled = fill(text.substr(1, length - 1));
        result += filled ? *filled : "{";
        text.remove_prefix(filled ? length + 1 : 1);
    }
    return result;
}

std::uint32_t ReadWrapped(std::string_view digits) {
    std::uint32_t number = 0;
    for (const char digit : digits) number = number * 10 + static_cast<std::uint32_t>(digit - '0');
    return number;
}

// Cuts a text into runs of digits and points, and the runs between them. A zero character ends the text.
std::vector<std::u16string> CutIntoChunks(const std::u16string& text) {
    const auto isNumeric = [](char16_t unit) { return (unit >= u'0' && unit <= u'9') || unit == u'.'; };
    std::vector<std::u16string> chunks;
    // "file10.5b" becomes "file", "10.5" and "b": neighbouring chunks differ in kind, and no chunk
    // is empty. An empty text gives no chunks.
    for (std::size_t i = 0; i < text.size() && text[i] != 0; ++i) {
        if (i == 0 || isNumeric(text[i]) != isNumeric(text[i - 1])) chunks.emplace_back();
        chunks.back() += text[i];
    }
    return chunks;
}

// Puts each UTF-16 unit into a wide character, as std::wregex takes no other form of them.
std::wstring Widen(std::string_view text) {
    // A character beyond U+FFFF becomes two wide characters, even where one could hold it, so a
    // '.' in a pattern matches half of it.
    const std::u16string units = ToUtf16(text);
    return {units.begin(), units.end()};
}

std::string Capitalise(std::string_view word) {
    std::u16string units = ToUtf16(ToLower(word));
    units[0] = ToUtf16(ToUpper(word))[0];
    return ToUtf8(units);
}

template <class T>
std::int32_t Sign(T difference) {
    return (difference > 0) - (difference < 0);
}

std::int32_t CompareChunks(const std::u16string& a, const std::u16string& b) {
    const double numberA = platform::TextToNumber(ToUtf8(a));
    const double numberB = platform::TextToNumber(ToUtf8(b));
    // Only the whole part of the difference counts: 9 and 10 give -1, but 1.5 and 1 give 0.
    // Otherwise the units decide, with no case for equal chunks, as Compare passes only chunks
    // that differ.
    if (platform::IsSet(numberA) && platform::IsSet(numberB))
        return Sign(platform::ToInt32(numberA - numberB));
    return a > b ? 1 : -1;
}

}  // namespace

std::string FormatValues(std::string_view text, const std::vector<Value>& values) {
    return FillIn(text, IsDigitUnit, [&](std::string_view digits) {
        const std::uint32_t index = ReadWrapped(digits);
        const bool hasValue = index < values.size() && values[index].HasValue();
        return hasValue ? values[index].ToText() : "FORMAT_ERROR";
    });
}

std::string FormatFromObject(std::string_view text, const platform::ValueObject& object) {
    return FillIn(text, IsLetterOrDigit, [&](std::string_view name) -> std::optional<std::string> {
        const Value* const member = object.Find(name);
        if (!member) return std::nullopt;
        return member->HasValue() ? member->ToText() : "null";
    });
}

bool StartsWith(std::string_view text, std::string_view prefix, bool caseSensitive) {
    return caseSensitive ? text.starts_with(prefix) : ToLower(text).starts_with(ToLower(prefix));
}

bool EndsWith(std::string_view text, std::string_view suffix, bool caseSensitive) {
    return caseSensitive ? text.ends_with(suffix) : ToLower(text).ends_with(ToLower(suffix));
}

bool IsDigit(std::string_view text) { return !text.empty() && IsDigitUnit(text.front()); }

std::int32_t SimpleCompare(std::string_view a, std::string_view b, bool caseSensitive) {
    // Upper case puts '_' (95) behind the letters (65 to 90); the lower case that Compare uses
    // puts it before them (97 to 122). The two can therefore order the same texts differently.
    if (!caseSensitive) return SimpleCompare(ToUpper(a), ToUpper(b), true);
    return Sign(ToUtf16(a).compare(ToUtf16(b)));
}

std::int32_t Compare(std::string_view a, std::string_view b, bool caseSensitive) {
    if (!caseSensitive) return Compare(ToLower(a), ToLower(b), true);
    const auto chunksA = CutIntoChunks(ToUtf16(a));
    const auto chunksB = CutIntoChunks(ToUtf16(b));
    // Only the first pair of differing chunks decides. If it counts as equal, as "1.2" and "1.5"
    // do, the result is 0 whatever follows. If one list is the start of the other, the shorter
    // comes first: "file" before "file1".
    const auto [differentA, differentB] = std::ranges::mismatch(chunksA, chunksB);
    if (differentA != chunksA.end() && differentB != chunksB.end())
        return CompareChunks(*differentA, *differentB);
    return Sign(std::ssize(chunksA) - std::ssize(chunksB));
}

std::string ConvertToTitleText(std::string_view text, const std::vector<std::string>& exceptions) {
    std::string exceptionText;
    // The blank behind each exception keeps neighbours from forming a match: "a" and "n" do not
    // exempt "an".
    for (const auto& exception : exceptions) exceptionText += ToLower(exception) + ' ';

    std::string title;
    while (!text.empty()) {
        const std::string_view word = text.substr(0, text.find(' '));
        text.remove_prefix(std::min(word.size() + 1, text.size()));
        const std::string lower = ToLower(word);
        // An empty word, as between two blanks in a row, is found in every text, even an empty
        // one. So it never reaches Capitalise, which reads the first unit and needs one.
        if (exceptionText.find(lower) != std::string::npos)
            title += word;
        else
            title += Capitalise(word);
        title += ' ';
    }
    return title;
}

std::string ConvertToHex(double number) {
    char digits[32];
    const auto end = std::to_chars(digits, std::end(digits), static_cast<std::int64_t>(number), 16).ptr;
    return {digits, end};
}

std::string PadString(std::string_view text, std::string_view pad, std::size_t length, Side side) {
    std::string padded(text);
    // An empty pad would never raise the count, and the loop below would not end.
    if (pad.empty()) return padded;
    const std::size_t padLength = platform::CountUnits(pad);
    // The pad is added whole: "x" with the pad "ab" and length 4 counts 1, 3, 5 and gives "ababx"
    // on the left side.
    for (std::size_t count = platform::CountUnits(text); count < length; count += padLength)
        padded.insert(side == Side::LEFT ? 0 : padded.size(), pad);
    return padded;
}

std::string ReplaceCharAt(std::string_view text, std::size_t index, std::string_view replacement) {
    const std::size_t length = platform::CountUnits(text);
    // In "abc", index 3 passes this check and is drawn back to the last character, while index 4
    // returns the text unchanged.
    if (index > length || length == 0) return std::string(text);
    const std::size_t replaced = std::min(index, length - 1);
    return platform::CutUnits(text, 0, replaced) + std::string(replacement) +
           platform::CutUnits(text, replaced + 1);
}

std::string Replace(std::string_view text, std::string_view pattern, std::string_view replacement) {
    // A malformed pattern makes this throw std::regex_error.
    const std::wregex expression(Widen(pattern));
    const std::wstring replaced = std::regex_replace(Widen(text), expression, Widen(replacement));
    return ToUtf8(std::u16string(replaced.begin(), replaced.end()));
}

std::string BackwardToForwardSlash(std::string_view text) {
    std::string result(text);
    std::ranges::replace(result, '\\', '/');
    return result;
}

std::string ForwardToBackwardSlash(std::string_view text) {
    std::string result(text);
    std::ranges::replace(result, '/', '\\');
    return result;
}

std::string TrimLeftSpace(std::string_view text) {
    // A text of nothing but spaces gives npos, which `min` turns into the size; substr would throw
    // for a start beyond the end.
    return std::string(text.substr(std::min(text.find_first_not_of(SPACES), text.size())));
}

std::string TrimRightSpace(std::string_view text) {
    return std::string(text.substr(0, text.find_last_not_of(SPACES) + 1));
}

std::string TrimLeftRightSpace(std::string_view text) { return TrimLeftSpace(TrimRightSpace(text)); }

std::string RemoveExtension(std::string_view text) { return std::string(text.substr(0, text.rfind('.'))); }

std::int32_t hashCode(std::string_view text) {
    std::uint32_t hash = 0;
    std::uint32_t index = 0;
    // "ab" gives 3007 after 'a' (31 * 97, XOR 0), then (3007 + 3038) ^ 1 = 6044. The arithmetic
    // stays unsigned because it may wrap, which is undefined for signed numbers.
    for (const char16_t unit : ToUtf16(text)) hash = (hash + 31u * unit) ^ index++;
    return static_cast<std::int32_t>(hash);
}

bool IsValidEmail(std::string_view text) {
    const auto isNameCharacter = [](char character) {
        return IsLetterOrDigit(character) || character == '_' || character == '.' || character == '-';
    };
    const std::size_t at = text.find('@');
    if (at == std::string_view::npos) return false;
    const std::string_view name = text.substr(0, at);
    const std::string_view domain = text.substr(at + 1);
    if (name.size() < 2 || domain.size() < 5) return false;
    if (!std::ranges::all_of(name, isNameCharacter) || !std::ranges::all_of(domain, isNameCharacter))
        return false;

    const std::string_view ending = domain.substr(domain.size() - 2);
    // The last two characters are left out of the search, so the dot has at least two characters
    // behind it. In "cd.ef" it is found at 2, which is enough; in "c.efg" at 1, which is not.
    const std::size_t lastDot = domain.substr(0, domain.size() - 2).rfind('.');
    return IsLetter(name[0]) && domain[0] != '.' && domain[0] != '-' && lastDot != std::string_view::npos &&
           lastDot >= 2 && IsLetter(ending[0]) && IsLetter(ending[1]);
}

bool IsValidEmailList(std::string_view text, char separator) {
    while (true) {
        const std::size_t end = text.find(separator);
        std::string entry(text.substr(0, end));
        // Only the first space of an entry is dropped, wherever it stands: one blank behind a
        // comma passes, two fail. A separator at the end leaves an empty entry, which fails too.
        const std::size_t space = entry.find_first_of(SPACES);
        if (space != std::string::npos) entry.erase(space, 1);
        if (!IsValidEmail(entry)) return false;
        if (end == std::string_view::npos) return true;
        text.remove_prefix(end + 1);
    }
}

}  // namespace tovra::StringUtil
