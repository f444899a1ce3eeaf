/*
 * Pins the results of the text helpers: placeholders, comparison with and without regard to
 * numbers, changes of case, padding, trimming, digit grouping, hashes and email addresses. Cases
 * with "é" and "😀" make sure that positions and lengths count characters and not UTF-8 bytes.
 */
#include "tovraToolKit/util/StringUtil.hpp"

#include <gtest/gtest.h>

#include "util/number/NumberStringUtil.hpp"

namespace tovra::StringUtil {
namespace {

TEST(StringUtil, FillsInPlaceholders) {
    EXPECT_EQ(Format("Executing step #{0} of {1}", "3", 27), "Executing step #3 of 27");
    // A number without an argument becomes FORMAT_ERROR, while braces that hold no plain number
    // stay as they are.
    EXPECT_EQ(Format("Executing step #{0} of {1}", "3"), "Executing step #3 of FORMAT_ERROR");
    // 4294967296 is 2^32 and wraps to 0 in 32 bits, so it fetches the first argument, "a". Of
    // doubled braces, the inner pair is filled in and the outer one stays.
    EXPECT_EQ(Format("{1}{0}{1} {{0}} {x} {} { 0} {4294967296}{", "a", 0), "0a0 {a} {x} {} { 0} a{");

    platform::ValueObject object;
    object.Set("name", "Ann");
    object.Set("level", nullptr);
    EXPECT_EQ(FormatFromObject("{name} {level} {Name} {a b}", object), "Ann null {Name} {a b}");
}

TEST(StringUtil, ComparesNumbersByValue) {
    // A result of 0 doesn't mean that the texts are the same: "a1.5" and "a1.2" give 0, and so do
    // "x01y" and "x1z".
    struct {
        const char* a;
        const char* b;
        int result;
        bool caseSensitive = false;
    } const CASES[] = {
        {"file10", "file9", 1}, {"file9", "file10", -1}, {"a1.5", "a1.2", 0},   {"x01y", "x1z", 0},
        {"abc", "ABC", 0},      {"abc", "ABC", 1, true}, {"", "x", -1},         {"a", "a1", -1},
        {"1.2.3", "1.2.2", 1},  {"é", "É", 0},           {"12345", "12345", 0}, {"b", "a", 1},
    };
    for (const auto& test : CASES)
        EXPECT_EQ(Compare(test.a, test.b, test.caseSensitive), test.result) << test.a << " and " << test.b;
    // Here '1' is compared with '9' as a character, so "file10" comes first, the reverse of
    // Compare.
    EXPECT_EQ(SimpleCompare("file10", "file9"), -1);
    EXPECT_EQ(SimpleCompare("abc", "ABC"), 0);
    EXPECT_EQ(SimpleCompare("abc", "ABC", true), 1);
}

TEST(StringUtil, ChangesTexts) {
    // Title texts end in a space, and the listed words stay as written whatever their case, so
    // "OF" remains. Padding is added whole until the length is reached: "7" with "ab" to 4 grows
    // from 1 to 3 to 5 characters. An index just past the end, 3 in "abc", replaces the last
    // character. RemoveExtension cuts at the last dot even when it belongs to a folder.
    const std::pair<std::string, std::string> CASES[] = {
        {ConvertToTitleText("the lord OF rings", {"of", "the"}), "the Lord OF Rings "},
        {ConvertToTitleText("a  b"), "A  B "},
        {ConvertToTitleText("éa "), "Éa "},
        {ConvertToTitleText("😀AB"), "😀ab "},
        {ConvertToHex(-255), "-ff"},
        {PadString("7", "0", 3), "007"},
        {PadString("7", "ab", 4), "abab7"},
        {PadString("7", "0", 3, Side::RIGHT), "700"},
        {PadString("é", "0", 2), "0é"},
        {ReplaceCharAt("abc", 3, "X"), "abX"},
        {ReplaceCharAt("aéc", 1, "XY"), "aXYc"},
        {Replace("a1b22", "([0-9]+)", "<$1>"), "a<1>b<22>"},
        {Replace("né", "[^a-z]", "é!"), "né!"},
        {ForwardToBackwardSlash(BackwardToForwardSlash("a\\b/c")), "a\\b\\c"},
        {TrimLeftRightSpace(" \t a b \r\n"), "a b"},
        {TrimLeftRightSpace("  "), ""},
        {RemoveExtension("data.old/file"), "data"},
        {RemoveExtension("file.tar.gz"), "file.tar"},
        {RemoveExtension("file"), "file"},
        {util::NumberStringUtil::AddCommaSeperator(0), "0"},
        {util::NumberStringUtil::AddCommaSeperator(999), "999"},
        {util::NumberStringUtil::AddCommaSeperator(1000), "1,000"},
        {util::NumberStringUtil::AddCommaSeperator(-123456), "-123,456"},
        {util::NumberStringUtil::AddCommaSeperator(2147483647), "2,147,483,647"},
    };
    for (const auto& [changed, expected] : CASES) EXPECT_EQ(changed, expected);
}

TEST(StringUtil, AsksAboutTexts) {
    EXPECT_FALSE(EndsWith("ab", "abc"));
    EXPECT_TRUE(EndsWith("ab", ""));
    EXPECT_FALSE(StartsWith("Abc", "ab"));
    EXPECT_TRUE(StartsWith("Abc", "ab", false));
    // A digit in front is enough; the text needn't be a number as a whole.
    EXPECT_TRUE(IsDigit("7up"));
    EXPECT_FALSE(IsDigit(""));
    EXPECT_EQ(hashCode(""), 0);
    EXPECT_EQ(hashCode("abc"), 9115);
    EXPECT_EQ(hashCode("config/mmog.xml"), 46245);
}

TEST(StringUtil, KnowsEmailAddresses) {
    for (const char* valid : {"ab@cd.ef", "a.b-c_1@d1.e-f.gh", "AB@CD.EF", "ab@cd.e.fg"})
        EXPECT_TRUE(IsValidEmail(valid)) << valid;
    for (const char* invalid : {"", "a@cd.ef", "ab@c.ef", "1b@cd.ef", "ab@cd.ef.", "ab@cd.e", "ab@.cd.ef",
                                "ab@cdef", "ab@cd@ef.gh", "ab cd@ef.gh"})
        EXPECT_FALSE(IsValidEmail(invalid)) << invalid;
    EXPECT_TRUE(IsValidEmailList("ab@cd.ef, gh@ij.kl"));
    // One space after the comma is accepted, two are not.
    EXPECT_FALSE(IsValidEmailList("ab@cd.ef,  gh@ij.kl"));
    EXPECT_FALSE(IsValidEmailList("ab@cd.ef,"));
    EXPECT_FALSE(IsValidEmailList(""));
}

}  // namespace
}  // namespace tovra::StringUtil
