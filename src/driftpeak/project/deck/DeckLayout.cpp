/*
 * Groups card indices by kind, then fills one layout in three passes: triples, pairs, and what is
 * left. Triples must go first, because they take places from the start without looking whether
 * those are free.
 */
#include "driftpeak/project/deck/DeckLayout.hpp"

#include <algorithm>
#include <map>
#include <tuple>

namespace driftpeak::project {

DeckLayout ArrangeDeck(std::span<const DeckEntry> cards) {
    constexpr std::size_t ROWS = 3;
    // The places of equal cards. The order puts monsters before spells, and high ids before low ones.
    std::map<std::tuple<bool, std::int32_t>, std::vector<std::size_t>> groups;
    for (std::size_t i = 0; i < cards.size(); ++i)
        groups[{cards[i].isSpell, -cards[i].cardTemplateId}].push_back(i);

    DeckLayout layout;
    std::size_t next = 0;
    for (const auto& [key, group] : groups)
        if (group.size() == ROWS)
            for (const std::size_t card : group)
                if (next < layout.size()) layout[next++] = card;

    std::vector<std::size_t> rest;
    for (const auto& [key, group] : groups) {
        if (group.size() != 2) continue;
        std::size_t place = 0;
        // A pair can't start in the bottom row, or it would run into the next column. That test
        // comes first and also keeps place + 1 inside the layout. After one triple, the first pair
        // takes places 3 and 4; the second skips 5 and takes 6 and 7.
        while (place < layout.size() && (place % ROWS == ROWS - 1 || layout[place] || layout[place + 1]))
            ++place;
        if (place < layout.size()) {
            layout[place] = group[0];
            layout[place + 1] = group[1];
        } else {
            rest.insert(rest.end(), group.begin(), group.end());
        }
    }
    for (const auto& [key, group] : groups)
        if (group.size() != ROWS && group.size() != 2) rest.insert(rest.end(), group.begin(), group.end());

    auto card = rest.begin();
    for (auto& place : layout)
        if (!place && card != rest.end()) place = *card++;
    return layout;
}

}  // namespace driftpeak::project
