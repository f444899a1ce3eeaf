#include "driftpeak/project/deck/DeckLayout.hpp"

#include <gtest/gtest.h>

namespace driftpeak::project {
namespace {

// Each letter is a card of its own kind: big ones are monsters, small ones spells. Later letters have higher
// ids. The result goes down the columns.
std::string Arrange(const std::string& deck) {
    std::vector<DeckEntry> entries;
    for (const char letter : deck) entries.push_back({letter, letter >= 'a'});
    std::string text;
    for (const auto& card : ArrangeDeck(entries)) text += card ? deck[*card] : '.';
    return text;
}

TEST(DeckLayoutTest, PutsEqualCardsTogether) {
    EXPECT_EQ(Arrange("EttTDsCBsEuDsEC"), "EEEsssDDTCCBttu");
    EXPECT_EQ(Arrange("AABBCCDDEEVWXYZ"), "EEZDDYCCXBBWAAV");
    // The sixth pair finds no two free places in one column.
    EXPECT_EQ(Arrange("AABBCCDDEEFFXYZ"), "FFAEEADDZCCYBBX");
    EXPECT_EQ(Arrange("aB"), "Ba.............");
}

}  // namespace
}  // namespace driftpeak::project
