// What must hold for the cards of any duel between its rounds.
#pragma once

#include <algorithm>
#include <vector>

#include "driftpeak/duel/PlayerBO.hpp"

namespace test {

// True if each card is in exactly one place: a deck, a hand, a graveyard, a mat, or inside of a card that a
// fusion made.
inline bool IsEveryCardInOnePlace(driftpeak::duel::Duel& duel) {
    using namespace driftpeak::duel;
    std::vector<int> places(duel.state.cards.size());
    const auto count = [&places](CardBO card) { ++places[card.Index()]; };
    for (const Side side : {Side::LOCAL, Side::OPPONENT}) {
        PlayerBO& player = duel.Player(side);
        std::ranges::for_each(player.GameMat().Deck(), count);
        std::ranges::for_each(player.GameMat().Graveyard(), count);
        std::ranges::for_each(player.PlayerHand().CardsInHand(), count);
        for (const CardBO card : player.GameMat().GetCardsOnMat()) {
            if (!card.IsFusionResult()) count(card);
            if (card.CardToFuseWith()) count(card.CardToFuseWith());
            std::ranges::for_each(card.IngredientCardList(), count);
        }
    }
    for (std::size_t i = 0; i < places.size(); ++i)
        if (places[i] != (CardBO(duel, static_cast<CardIndex>(i)).IsFusionResult() ? 0 : 1)) return false;
    return true;
}

}  // namespace test
