// The cards in a side's hand.
#pragma once

#include <span>
#include <vector>

#include "driftpeak/duel/CardBO.hpp"

namespace driftpeak::duel {

class PlayerHandBO {
public:
    PlayerHandBO(Duel& duel, Side owner) : mDuel(duel), mOwner(owner) {}

    CardList CardsInHand() const { return ToCards(mDuel, State().hand); }
    std::int32_t NbrCards() const { return static_cast<std::int32_t>(State().hand.size()); }
    void AddCard(const CardList& cards);
    void RemoveCard(CardBO card);

    // Lays the card onto the side's own mat, as a new one.
    void PlaceCardOnMat(CardBO card, int slot, bool leavesHand = true);

    // Finds a card by its template. The result may be no card.
    CardBO GetCardByAceId(std::int32_t templateId) const;
    CardBO GetCardByUniqueId(std::int32_t cardId) const;

    // Tells the other device of a live duel what was placed in this pick phase. For each slot, there is a
    // list: the slot's index, and the templates of the cards laid there, one after the other. The placement
    // names the cards from the hand. What was fused onto them, and onto cards of earlier rounds, is added.
    std::vector<std::vector<std::int32_t>> RetreiveCardPlacedForLivePvP(
        std::span<const CardPlacement> placement) const;
    std::int64_t GetChecksum() const;

private:
    PlayerState& State() const { return mDuel.state[mOwner]; }

    Duel& mDuel;
    Side mOwner;
};

}  // namespace driftpeak::duel
