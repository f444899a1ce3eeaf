/*
 * Checks how the marks for underlining are taken out of a text and where the underlined parts then
 * stand.
 */
#include "utils/text/FontWrapper.hpp"

#include <gtest/gtest.h>

namespace utils {
namespace {

TEST(FontWrapper, TakesMarksOutOfTexts) {
    using Ranges = std::vector<std::pair<std::size_t, std::size_t>>;
    // Ranges exclude their end and count characters of the text without marks, not bytes: "Żółw "
    // has 8 bytes but 5 characters, so the range after it starts at 5.
    const struct {
        const char* marked;
        const char* text;
        Ranges underlined;
    } CASES[] = {
        {"one U{TWO} three", "one TWO three", {{4, 7}}},
        {"U{a} and U{a}", "a and a", {{0, 1}, {6, 7}}},
        {"Żółw U{2 of 3!}", "Żółw 2 of 3!", {{5, 12}}},
        {"U{}nothing", "nothing", {{0, 0}}},
        {"U{żółw} U{a|b} U{open", "U{żółw} U{a|b} U{open", {}},
        {"U{a U{b}", "U{a b", {{4, 5}}},
        {"", "", {}},
    };
    for (const auto& [marked, text, underlined] : CASES) {
        const MarkedText content = MarkedText::Read(marked);
        EXPECT_EQ(content.text, text);
        EXPECT_EQ(content.underlined, underlined) << marked;
    }
}

}  // namespace
}  // namespace utils
