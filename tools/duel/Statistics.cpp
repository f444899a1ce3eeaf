/*
 * Prints two kinds of figures: how the monsters are spread over power, life and level, and how
 * random plain duels turn out. Both count into ordered maps that PrintShares writes as
 * percentages. For the duels, CompareDecks and Odds also relate the outcome to how many more cards
 * of a rarity the player had.
 */
#include "Statistics.hpp"

#include <algorithm>
#include <cmath>
#include <iomanip>
#include <map>
#include <ostream>

#include "ComputerDuel.hpp"
#include "driftpeak/duel/RoundHandler.hpp"

using namespace driftpeak;

namespace {

constexpr std::int32_t PLAIN_DUEL = 0;

// How many values each range has. The last range has no end.
constexpr std::int32_t RANGE = 500;
constexpr std::int32_t RANGE_COUNT = 5;

template <class Value>
void PrintShares(const char* title, const std::map<Value, int>& counts, std::ostream& out) {
    // Shares are cut off and may add up to less than 100: three equal counts give 33 % each.
    int total = 0;
    for (const auto& [value, count] : counts) total += count;
    out << std::setw(8) << title;
    for (const auto& [value, count] : counts)
        out << std::setw(7) << value << ": " << std::setw(2) << 100 * count / std::max(total, 1) << " %";
    out << '\n';
}

// The first value of the range to which a value belongs: 1, 501, 1001 and so on.
std::int32_t RangeOf(std::int32_t value) {
    // Subtracting 1 keeps 500 in the first range and puts 501 in the second. 3200 would be in
    // range 6, but is held at 4 and gives 2001. A value of 0 counts in the first range.
    return std::clamp((value - 1) / RANGE, 0, RANGE_COUNT - 1) * RANGE + 1;
}

// How much better a side does with one card more of a kind than the other side has.
struct Odds {
    // The sums for a straight line through zero, fitted by least squares. A win with 2 cards more
    // adds 1 and 4, a defeat with 1 more adds -0.5 and 1, so one card is worth 0.5 / 5 = 0.1.
    double together = 0;
    double squares = 0;

    void Count(int cardsMore, bool hasWon) {
        together += cardsMore * (hasWon ? 0.5 : -0.5);
        squares += cardsMore * cardsMore;
    }
    // Gives 0 if the sides had equally many in each duel counted.
    double PerCard() const { return squares > 0 ? together / squares : 0; }
};

// How many cards of each rarity the player's deck has more than the opponent's.
std::map<project::CardRarities, int> CompareDecks(const CardCatalogue& cards, const duel::DuelData& data) {
    std::map<project::CardRarities, int> more;
    for (const auto& card : data.selectedDeck) ++more[cards.Find(card->itemTemplateId)->cardRarityId];
    // Counts below zero where the opponent has more: 4 against 6 gives -2.
    for (const std::int32_t id : data.deckId) --more[cards.Find(id)->cardRarityId];
    return more;
}

}  // namespace

void PrintCardShares(const CardCatalogue& cards, std::ostream& out) {
    std::map<std::int32_t, int> powers;
    std::map<std::int32_t, int> lives;
    std::map<std::int32_t, int> levels;
    for (const std::int32_t id : cards.DeckCardIds()) {
        const auto card = cards.Find(id);
        // Spells are left out of all three tables.
        if (card->cardTypeId != project::CardTypes::MONSTER_TYPE) continue;
        ++powers[RangeOf(card->atkStat)];
        ++lives[RangeOf(card->defStat)];
        ++levels[card->cardLevel];
    }
    PrintShares("Power", powers, out);
    PrintShares("Life", lives, out);
    PrintShares("Level", levels, out);
}

void PrintDuelStatistics(const CardCatalogue& cards, std::int32_t duelCount, std::ostream& out) {
    std::map<std::string_view, int> ends;
    std::map<std::int32_t, int> lengths;
    std::map<project::CardRarities, Odds> odds;
    int rounds = 0;
    int idleRounds = 0;
    // PlayRound calls this once a round with the cards laid; an empty list adds 1.
    const auto countIdleRound = [&](const auto& placement) { idleRounds += placement.empty(); };
    for (std::int32_t seed = 1; seed <= duelCount; ++seed) {
        ComputerDuel match(cards, seed, PLAIN_DUEL);
        auto end = match.PlayRound(countIdleRound);
        while (!end) end = match.PlayRound(countIdleRound);
        const std::int32_t length = match.GetDuel().rounds->RoundCount();
        rounds += length;
        ++lengths[length];
        // A draw is asked for first, or it would be counted as won or lost.
        ++ends[EndedInDraw(*end) ? "draw" : PlayerWin(*end, {}) ? "won" : "lost"];
        // Odds knows only victory and defeat, so draws stay out of it.
        if (EndedInDraw(*end)) continue;
        for (const auto& [rarity, more] : CompareDecks(cards, match.GetDuel().duelInfo))
            odds[rarity].Count(more, PlayerWin(*end, {}));
    }
    PrintShares("Player", ends, out);
    PrintShares("Rounds", lengths, out);
    // Three significant digits, such as 4.57. The lower bound of 1 avoids a division by zero if no
    // duels are asked for.
    out << "A duel lasts " << std::setprecision(3)
        << static_cast<double>(rounds) / std::max(duelCount, std::int32_t{1})
        << " rounds. The player has no card to lay in " << 100 * idleRounds / std::max(rounds, 1)
        << " % of them.\nOne card more of a kind moves the odds by";
    // The sign is switched on for the number alone: 0.1 for a card is printed as "+10 %".
    for (const auto& [rarity, value] : odds)
        out << "  " << common::GetById(rarity)->enumName << ' ' << std::showpos
            << std::lround(100 * value.PerCard()) << std::noshowpos << " %";
    out << '\n';
}
