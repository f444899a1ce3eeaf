/*
 * Lets a computer player choose the opponent's cards, then reports them through the notification
 * that AwayPlayer handles.
 */
#include "driftpeak/duel/TutoAwayPlayer.hpp"

#include <algorithm>

namespace driftpeak::duel {

void TutoAwayPlayer::OnCreated() {
    mComputer =
        platform::Make<AIPlayer>(mDuel, platform::Callback<void()>(this, &TutoAwayPlayer::OnCardsChosen));
    mPlayer.ai = nullptr;  // it lays spells without a thought for the best lane
}

void TutoAwayPlayer::StartPickCard() {
    mIsChoosing = true;
    mComputer->StartPickCard();
}

void TutoAwayPlayer::OnCardsChosen() {
    project::KlangReadyNotification notification;
    // Read the chosen cards before clearing them, and clear them before notifying: TakeCard passes
    // over cards still listed there.
    notification.slotCard = mPlayer.PlayerHand().RetreiveCardPlacedForLivePvP(mPlayer.chosenCards);
    mPlayer.chosenCards.clear();
    OnKlangReadyNotification(notification);
}

CardBO TutoAwayPlayer::TakeCard(std::int32_t templateId) {
    for (const CardBO card : mPlayer.PlayerHand().CardsInHand())
        if (card.CardTemplateId() == templateId &&
            std::ranges::find(mPlayer.chosenCards, card.Index(), &CardPlacement::card) ==
                mPlayer.chosenCards.end())
            return card;
    // No free copy is left in the hand, so the caller gets an empty card.
    return {};
}

}  // namespace driftpeak::duel
