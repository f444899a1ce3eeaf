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

    // Called after a lost duel, with the templates of the cards in the deck that won. Offers one of the
    // rarest that the player doesn't have.
    static void ValidateContextualCardOffer(std::span<const std::int32_t> cardTemplateIds);
    // Called when a chapter is completed. Some chapters bring the offer of a deck that helps with the next
    // ones.
    static void ValidateContextualDeckOffer(std::int32_t chapterCompleted);
    // Called when nodes of the world map were unlocked. If the second series is among them, the player is
    // told, once, and can go there.
    static void ValidateContextualSeries2Unlock(const std::vector<std::int32_t>& worldNodeTemplateIds);

    // true until a card was offered in this run of the game; then no other one is
    inline static bool isFirstTime = true;
};

}  // namespace driftpeak::screen
