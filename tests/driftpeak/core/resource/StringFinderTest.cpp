/*
 * Looks up localized texts by key, by numeric id and by the beginning of the text, on small
 * sections packed in memory. The first test reads an intact section. In the second, each check
 * changes one block of a fresh section before a finder is built over it, and expects an empty
 * text, no result or an unchanged count.
 */
#include "driftpeak/core/resource/StringFinder.hpp"

#include <gtest/gtest.h>

namespace driftpeak::core {
namespace {

TEST(StringFinder, FindsTextsByKeyIdAndBeginning) {
    const StringFinder finder(LocalizationSection::Pack("test", "en",
                                                        {{"TITLE", "Éclair"},
                                                         {"title", "carpet"},
                                                         {"1002", "Car"},
                                                         {"1001", "cat"},
                                                         {"EMPTY", ""},
                                                         {"3000000000", "éclat"}}));
    EXPECT_EQ(finder.GetString("TITLE"), "Éclair");
    EXPECT_EQ(finder.GetString("title"), "carpet");
    EXPECT_EQ(finder.GetString("EMPTY"), "");
    EXPECT_EQ(finder.GetString("Title"), std::nullopt);
    EXPECT_EQ(finder.GetString("1002"), std::nullopt);
    EXPECT_EQ(finder.GetStringByResourceId(1002), "Car");
    // 3000000000 is above 2147483647, so this id would not fit a signed 32-bit integer.
    EXPECT_EQ(finder.GetStringByResourceId(3e9), "éclat");
    EXPECT_EQ(finder.GetStringByResourceId(1003), std::nullopt);
    // The whole text has to match, whatever its case: "CAT" finds "cat", while "ca" is just a
    // beginning.
    EXPECT_EQ(finder.GetResourceIdFromString("CAT"), 1001);
    EXPECT_EQ(finder.GetResourceIdFromString("ca"), std::nullopt);

    const auto textsFrom = [&](std::string_view prefix) {
        return finder.GetStringFromIndexRange(finder.GetStringIndexRange(prefix));
    };
    // Texts come sorted without regard to case, a shorter one before those that continue it.
    // Accented letters are folded too, as "ÉCL" shows.
    EXPECT_EQ(textsFrom("cA"), (std::vector<std::string>{"Car", "carpet", "cat"}));
    EXPECT_EQ(textsFrom("car"), (std::vector<std::string>{"Car", "carpet"}));
    EXPECT_EQ(textsFrom("ÉCL"), (std::vector<std::string>{"Éclair", "éclat"}));
    EXPECT_EQ(textsFrom("x"), std::vector<std::string>());
    EXPECT_EQ(finder.GetStringIndexRange("").Length(), 6);
}

TEST(StringFinder, ReadsDamagedSectionsWithinTheirBlocks) {
    const auto damage = [](auto change) {
        const auto section = LocalizationSection::Pack("test", "en", {{"KEY", "text"}, {"7", "seven"}});
        change(*section);
        return StringFinder(section);
    };
    // The key is still found, but its text lies in the shortened block, so the result is empty.
    // Without the guid block the key itself is lost, hence nullopt below.
    EXPECT_EQ(damage([](auto& section) { section.string.resize(5); }).GetString("KEY"), "");
    EXPECT_EQ(damage([](auto& section) { section.string.clear(); }).GetStringByResourceId(7), "");
    EXPECT_EQ(damage([](auto& section) { section.guid.clear(); }).GetString("KEY"), std::nullopt);
    EXPECT_EQ(damage([](auto& section) {
                  section.sortedByGuid[0] = {-5, -5};
              }).GetString("KEY"),
              std::nullopt);
    EXPECT_EQ(damage([](auto& section) { section.sortedByGuid[0] = {0}; }).GetString("KEY"), std::nullopt);
    // The surplus entry is not counted: two texts stay two.
    EXPECT_EQ(
        damage([](auto& section) { section.sortedByUTF.push_back(0); }).GetStringIndexRange("").Length(), 2);
}

}  // namespace
}  // namespace driftpeak::core
