/*
 * Pins down text helpers by comparing their results with fixed tables and literals. Positions and
 * lengths are counted in UTF-16 units while the strings themselves are UTF-8, so the first two
 * tests fix how both forms map onto each other, for valid text and for stray bytes. The others
 * cover letter case, name order and the conversion between numbers and text. The tests share no
 * state and can run in any order.
 */
#include "platform/base/Text.hpp"

#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <limits>

#include "platform/base/NameOrder.hpp"

namespace platform {
namespace {

TEST(Text, CountsAndCutsByUnits) {
    const std::string text = "aé€😀z";  // its characters have 1, 1, 1, 2 and 1 units
    EXPECT_EQ(CountUnits(text), 6u);
    EXPECT_EQ(ToUtf16(text), u"aé€😀z");
    EXPECT_EQ(ToUtf8(u"aé€😀z"), text);
    EXPECT_EQ(CutUnits(text, 1, 2), "é€");
    EXPECT_EQ(CutUnits(text, 3, 2), "😀");
    EXPECT_EQ(CutUnits(text, 5), "z");
    EXPECT_EQ(CutUnits(text, 7, 2), "");
    // The units are a=0, é=1, €=2, 😀=3 and 4, z=5. A cut from 4 takes the second half of the emoji
    // and z, and the lone half becomes U+FFFD.
    EXPECT_EQ(CutUnits(text, 4, 2), "\uFFFDz") << "Half an emoji is no character";
}

TEST(Text, ReadsAnyBytes) {
    struct Case {
        std::string text;
        std::u16string units;
    };
    // In the malformed rows each byte that can't be used gives one U+FFFD of its own, so two bytes
    // of a cut-off € give two units. The last row passes its length, since a literal would end at
    // the zero byte.
    const Case cases[] = {
        {"a\x80z", u"a\uFFFDz"},                            // a byte that begins nothing
        {"\xE2\x82", u"\uFFFD\uFFFD"},                      // cut off at the end
        {"\xC0\xAF", u"\uFFFD\uFFFD"},                      // a longer spelling than needed
        {"\xED\xA0\x80", u"\uFFFD\uFFFD\uFFFD"},            // half a pair
        {"\xF4\x90\x80\x80", u"\uFFFD\uFFFD\uFFFD\uFFFD"},  // past the last character
        {std::string("a\0b", 3), std::u16string(u"a\0b", 3)},
    };
    for (const Case& test : cases) {
        EXPECT_EQ(ToUtf16(test.text), test.units);
        EXPECT_EQ(CountUnits(test.text), test.units.size());
    }
}

TEST(Text, ChangesCaseWithoutChangingTheLength) {
    // ß stays, because its capital form SS would add a letter.
    EXPECT_EQ(ToUpper("Straße, œuvre, ÿ, λόγος, мир, 1 😀"), "STRAßE, ŒUVRE, Ÿ, ΛΌΓΟΣ, МИР, 1 😀");
    // The last Σ becomes σ and not the word-final ς: letters are changed without a look at their
    // neighbours.
    EXPECT_EQ(ToLower("ÀÉÎ ŁÓDŹ ΛΌΓΟΣ МИР İ"), "àéî łódź λόγοσ мир i");
}

TEST(Text, OrdersNamesAsPeopleLookForThem) {
    // Case and accents don't separate names here: Émile sorts as emile, between bob and eva. A
    // byte that is no character goes last.
    std::vector<std::string> names = {"Zorn", "bob", "Émile", "Zoë", "Anna", "eva", "\xFF"};
    std::ranges::sort(names, IsBeforeByName);
    EXPECT_THAT(names, testing::ElementsAre("Anna", "bob", "Émile", "eva", "Zoë", "Zorn", "\xFF"));
}

TEST(Text, WritesNumbersInTheirShortestForm) {
    constexpr double INFINITE = std::numeric_limits<double>::infinity();
    // The digits are the fewest that read back as the same double. Plain notation reaches from
    // 0.000001 up to below 1e21; beyond that an exponent is written.
    const std::pair<double, std::string> cases[] = {
        {0, "0"},
        {-0.0, "0"},
        {5, "5"},
        {-12.5, "-12.5"},
        {0.1, "0.1"},
        {0.1 + 0.2, "0.30000000000000004"},
        {1e-6, "0.000001"},
        {1.5e-7, "1.5e-7"},
        {123456789012345678901.0, "123456789012345680000"},
        {1e21, "1e+21"},
        {-1e300, "-1e+300"},
        {5e-324, "5e-324"},
        {NAN, "NaN"},
        {INFINITE, "Infinity"},
        {-INFINITE, "-Infinity"},
    };
    for (const auto& [number, text] : cases) EXPECT_EQ(NumberToText(number), text);
}

TEST(Text, ReadsNumbers) {
    // Blank text counts as 0, a leading zero doesn't mean octal, and a number too large for a
    // double becomes infinity.
    const std::pair<std::string, double> cases[] = {
        {"", 0},        {"  ", 0},    {" 12.50\n", 12.5}, {"-.5", -0.5},       {"5.", 5},
        {"+1e3", 1000}, {"0x1F", 31}, {"010", 10},        {"1e999", HUGE_VAL}, {"-Infinity", -HUGE_VAL},
    };
    for (const auto& [text, number] : cases) EXPECT_EQ(TextToNumber(text), number) << text;
    // The whole text must be a number, so one stray character gives NaN. NaN equals nothing, not
    // even itself, hence isnan.
    for (const char* const text : {"12px", "1 2", "abc", "-", ".", "0x", "1e", "inf", "nan", "1,5"})
        EXPECT_TRUE(std::isnan(TextToNumber(text))) << text;
}

TEST(Text, ReadsLeadingIntegers) {
    // Reading stops at the first character that doesn't fit. Large values wrap at 32 bits:
    // 4294967297 is 2^32 + 1 and gives 1.
    const std::pair<std::string, std::int32_t> cases[] = {
        {"", 0},   {"abc", 0}, {"-", 0},          {"12.5 px", 12}, {" -7b", -7},
        {"+3", 3}, {"- 3", 0}, {"4294967297", 1}, {"1e3", 1},      {"007", 7},
    };
    for (const auto& [text, number] : cases) EXPECT_EQ(LeadingInteger(text), number) << text;
}

}  // namespace
}  // namespace platform
