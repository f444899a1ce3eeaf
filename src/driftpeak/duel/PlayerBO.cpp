/*
 * Carries out what one side does with its points, hand and mat. Cards go from the mat's deck to
 * the hand, then into a slot or onto the card already there as its fusion partner. The current
 * points live in the duel's state, while mTotalHP is kept here, outside it.
 */
#include "driftpeak/duel/PlayerBO.hpp"

#include <algorithm>

#include "driftpeak/duel/FusionUtil.hpp"

namespace driftpeak::duel {

PlayerBO::PlayerBO(Duel& duel, Side side, std::span<const std::int32_t> blockedCardSlots)
    : mDuel(duel),
      mSide(side),
      mGameMat(duel, side, blockedCardSlots),
      mPlayerHand(duel, side),
      mSocketContainers{{duel, side}} {
    // Index 0 already holds the side's own sockets, so slot 2 has to land at index 3, where
    // PwrUpSocketContainer looks for it.
    for (const CardSlot& slot : mGameMat.CardSlotList()) mSocketContainers.emplace_back(duel, slot);
}

void PlayerBO::SetHP(std::int64_t hp) {
    State().hp = static_cast<std::int32_t>(std::clamp<std::int64_t>(hp, 0, MAX_HP));
}

void PlayerBO::SetTotalHP(std::int32_t totalHP) { mTotalHP = std::max(totalHP, 0); }

std::int32_t PlayerBO::GetNBRMissingCard() const {
    const auto handSize = mSide == Side::LOCAL ? mDuel.star.NumberCardsInHand() : NBR_CARD_IN_HAND;
    return handSize - mPlayerHand.NbrCards();
}

void PlayerBO::PickMissingCards() { mPlayerHand.AddCard(mGameMat.PickCard(GetNBRMissingCard())); }

CardPlacements PlayerBO::PlaceChosenCards(bool leaveHand) {
    CardPlacements placed;
    for (const CardPlacement& choice : chosenCards)
        if (PlaceCard({mDuel, choice.card}, choice.slot, leaveHand)) placed.push_back(choice);
    return placed;
}

bool PlayerBO::PlaceCard(CardBO card, int slotIndex, bool leavesHand) {
    const CardSlot* const slot = mGameMat.GetCardSlotByIndex(slotIndex);
    // Refused before anything changes, so a card that doesn't fit is left out of the placements
    // given back.
    if (!slot || !slot->CardFitsInSlot(card)) return false;
    if (CardBO base = slot->ContainedCard()) {
        base.SetCardToFuseWith(card);
        mPlayerHand.RemoveCard(card);
    } else {
        mPlayerHand.PlaceCardOnMat(card, slotIndex, leavesHand);
    }
    return true;
}

std::int64_t PlayerBO::GetChecksum() const {
    return HP() + mGameMat.GetChecksum() + mPlayerHand.GetChecksum();
}

}  // namespace driftpeak::duel
