// Interrupts the game with an offer when the player has a reason to want it: a card after a lost
// duel, a starter deck at the end of a chapter, and the second series when it opens.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

namespace driftpeak::screen {

class VEXMContextualUtil {
public:
    VEXMContextualUtil() = delete;

    // The cards of the deck that won, by their templates: offers one of the rarest that the player lacks.
    static void ValidateContextualCardOffer(std::span<const std::int32_t> cardTemplateIds);
    // Some chapters have a deck that helps with the next ones.
    static void ValidateContextualDeckOffer(std::int32_t chapterCompleted);
    // The templates of world nodes that were just unlocked. Tells once, and leads there.
    static void ValidateContextualSeries2Unlock(const std::vector<std::int32_t>& worldNodeTemplateIds);

    // One card is offered in each run of the game: this is false from then on.
    inline static bool isFirstTime = true;
};

}  // namespace driftpeak::screen
