/*
 * Chooses the cards of a player that the computer plays. `StartPickCard` fills up the hand and
 * starts a search in time slices, which ends in `SetFinalChoice`; that stores the choice and then
 * calls `mOnCardsChosen`. `ForceCards` can replace the choice before or after that.
 */
#include "driftpeak/duel/AIPlayer.hpp"

#include <algorithm>

#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::duel {

namespace {

// About half of a frame: the rest of it belongs to the display.
constexpr double MILLISECONDS_PER_FRAME = 9;

}  // namespace

void AIPlayer::StartPickCard() {
    mPlayer.PickMissingCards();
    mPlayer.chosenCards.clear();
    // Has to be false before the search starts, so that `ForceCards` keeps its cards for
    // `SetFinalChoice` meanwhile.
    mIsChoiceDone = false;
    mAI.SetupToRun();
    mSearch = platform::Make<platform::TimeSlicer>(
        MILLISECONDS_PER_FRAME, [this] { return mAI.ProcessPossibilities(); },
        platform::Callback<void()>(this, &AIPlayer::SetFinalChoice));
    mSearch->Start();
}

void AIPlayer::SetFinalChoice() {
    mIsChoiceDone = true;
    // Forced cards win over the search, even if their list is empty. They count for one choice, as
    // they are reset right after.
    mPlayer.chosenCards = mForcedCards ? *mForcedCards : mAI.BestMove();
    mForcedCards.reset();
    mOnCardsChosen();
}

void AIPlayer::ForceCards(std::span<const std::pair<std::int32_t, int>> cards) {
    CardPlacements placement;
    CardList hand = mPlayer.PlayerHand().CardsInHand();
    for (const auto& [templateId, slot] : cards) {
        const auto card = std::ranges::find(hand, templateId, &CardBO::CardTemplateId);
        if (card != hand.end() && mPlayer.GameMat().GetCardSlotByIndex(slot)) {
            placement.push_back({card->Index(), slot});
            // Taken from the local copy, so each card is placed once. With one card of template 7
            // in hand, {7, 0} places it, and a following {7, 1} is logged as an error.
            hand.erase(card);
        } else {
            tovra::Log::Report("AIPlayer::ForceCards",
                               "Card or card slot null. Card : " + std::to_string(templateId) +
                                   ", CardSlot : " + std::to_string(slot),
                               tovra::Log::ERROR);
        }
    }
    if (mIsChoiceDone)
        mPlayer.chosenCards = placement;
    else
        mForcedCards = placement;
}

void AIPlayer::Dispose() {
    if (mSearch) mSearch->Terminate();
    mSearch.reset();
}

}  // namespace driftpeak::duel
