#include "Statistics.hpp"

#include <algorithm>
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
    int total = 0;
    for (const auto& [value, count] : counts) total += count;
    out << std::setw(8) << title;
    for (const auto& [value, count] : counts)
        out << std::setw(7) << value << ": " << std::setw(2) << 100 * count / std::max(total, 1) << " %";
    out << '\n';
}

// The first value of the range to which a value belongs: 1, 501, 1001 and so on.
std::int32_t RangeOf(std::int32_t value) {
    return std::clamp((value - 1) / RANGE, 0, RANGE_COUNT - 1) * RANGE + 1;
}

}  // namespace

void PrintCardShares(const CardCatalogue& cards, std::ostream& out) {
    std::map<std::int32_t, int> powers;
    std::map<std::int32_t, int> lives;
    std::map<std::int32_t, int> levels;
    for (const std::int32_t id : cards.DeckCardIds()) {
        const auto card = cards.Find(id);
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
    int rounds = 0;
    int idleRounds = 0;
    const auto countIdleRound = [&](const auto& placement) { idleRounds += placement.empty(); };
    for (std::int32_t seed = 1; seed <= duelCount; ++seed) {
        ComputerDuel match(cards, seed, PLAIN_DUEL);
        auto end = match.PlayRound(countIdleRound);
        while (!end) end = match.PlayRound(countIdleRound);
        const std::int32_t length = match.GetDuel().rounds->RoundCount();
        rounds += length;
        ++lengths[length];
        ++ends[EndedInDraw(*end) ? "draw" : PlayerWin(*end, {}) ? "won" : "lost"];
    }
    PrintShares("Player", ends, out);
    PrintShares("Rounds", lengths, out);
    out << "A duel lasts " << std::setprecision(3)
        << static_cast<double>(rounds) / std::max(duelCount, std::int32_t{1})
        << " rounds. The player has no card to lay in " << 100 * idleRounds / std::max(rounds, 1)
        << " % of them.\n";
}
