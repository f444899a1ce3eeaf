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

    // Those that only fusions make are left out.
    explicit OpponentDecks(const std::vector<std::shared_ptr<const CardTemplate>>& cards);

    // The best one from a random collection of cards that are, on average, so many times as good as those of
    // the other deck.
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
