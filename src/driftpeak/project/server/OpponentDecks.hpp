// Makes decks for the people whom players meet in the arena and among their friends, as strong as a player's
// own.
#pragma once

#include <memory>
#include <vector>

#include "driftpeak/project/inventory/Cards.hpp"
#include "platform/base/RandomSource.hpp"

namespace driftpeak::project {

class OpponentDecks {
public:
    // One entry for each copy.
    using Deck = std::vector<std::int32_t>;

    // Takes the game's cards. Those that only fusions make don't get into decks.
    explicit OpponentDecks(const std::vector<std::shared_ptr<const CardTemplate>>& cards);

    // Makes the best deck from a random collection of cards. On average, these are `share` times as good as
    // the cards of the other deck.
    Deck MakeDeck(const Deck& other, double share, platform::RandomSource& chance) const;

private:
    struct RatedCard {
        std::shared_ptr<const CardTemplate> card;
        double score;
    };
    using RatedCards = std::vector<RatedCard>;  // from the worst up

    static double GetAverageScore(const RatedCards& cards, const Deck& deck);

    RatedCards mMonsters;
    RatedCards mSpells;
};

}  // namespace driftpeak::project
