/*
 * Turns the slots and templates that the other device names into chosen cards, drawing each from
 * the deck only when it is named, and no more of them than a hand could hold.
 */
#include "driftpeak/duel/AwayPlayer.hpp"

#include <algorithm>

namespace driftpeak::duel {

void AwayPlayer::StartPickCard() {
    PlayerState& state = mDuel.state[mPlayer.GetSide()];
    // Cards that were named, but could not be laid, go back into the deck.
    state.deck.insert(state.deck.end(), state.hand.begin(), state.hand.end());
    state.hand.clear();
    // Counted after the hand went back, since those cards can be drawn again. A deck of 2 allows
    // at most 2 cards.
    state.nbrUnseenCards = std::min(NBR_CARD_IN_HAND, static_cast<std::int32_t>(state.deck.size()));
    mPlayer.chosenCards.clear();
    mIsChoosing = true;
}

void AwayPlayer::OnKlangReadyNotification(const project::KlangReadyNotification& notification) {
    constexpr std::size_t LONGEST_ENTRY = 3;
    // A message outside the pick phase, or a second one within it, changes nothing and doesn't
    // call back.
    if (!std::exchange(mIsChoosing, false)) return;
    for (const auto& entry : notification.slotCard) {
        if (entry.empty() || !mPlayer.GameMat().GetCardSlotByIndex(entry.front())) continue;
        // The entry {4, 17, 23, 31} names slot 4 and the templates 17 and 23; the 31 is dropped.
        for (std::size_t i = 1; i < std::min(entry.size(), LONGEST_ENTRY); ++i) {
            const CardBO card = TakeCard(entry[i]);
            if (!card) break;
            mPlayer.chosenCards.push_back({card.Index(), entry.front()});
        }
    }
    mOnCardsChosen();
}

CardBO AwayPlayer::TakeCard(std::int32_t templateId) {
    PlayerState& state = mDuel.state[mPlayer.GetSide()];
    const CardList deck = mPlayer.GameMat().Deck();
    const auto card = std::ranges::find(deck, templateId, &CardBO::CardTemplateId);
    if (card == deck.end() || state.nbrUnseenCards == 0) return {};
    --state.nbrUnseenCards;
    mPlayer.GameMat().RemoveCardFromDeck(*card);
    mPlayer.PlayerHand().AddCard({*card});
    return *card;
}

}  // namespace driftpeak::duel
