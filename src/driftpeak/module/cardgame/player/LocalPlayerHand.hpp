// The player's hand. A card is dragged onto a slot, or tapped twice to send it to the next one that fits.
//
// What is laid in a pick phase is pending: until the round starts, the player can move it, swap it, lay
// another card on it to fuse with, or take it back. For the rules, pending cards are still in the hand.
#pragma once

#include <array>
#include <optional>

#include "driftpeak/duel/CardSlot.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/project/livepvp/LivePvpMessages.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/input/Touch.hpp"
#include "platform/loop/Timer.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class CardSkin;

class LocalPlayerHand : public AbstractHandler {
public:
    static constexpr double CARD_PICKUP_DELAY = 75;
    static constexpr double DOUBLE_CLICK_DELAY = 300;

    using AbstractHandler::AbstractHandler;

    void OnVisualCreated() override;
    void Dispose() override;

    // Switch on and off that cards can be touched. Once the duel has ended, they stay off.
    void ActivateMouseEvents();
    void DeactivateMouseEvents();
    // Called when the player has chosen their cards. A card that a finger still holds is laid where it is.
    void LaunchKlang();
    // Whether the slots glow into which a dragged card fits.
    void SetShowCardSlot(bool isShown) { mShowCardSlot = isShown; }

    // Called when a pick phase begins, and the hand was filled.
    void OnStartCardPicking();
    // Draws other cards in place of those that are not laid.
    void ShuffleCards();
    // What was laid in this pick phase, for the other device of a live duel.
    project::LivePlacements RetreiveCardPlacedForLivePvP() const;
    // Called when the round starts: all pending cards are laid for good.
    void LockCardsOnMat();

private:
    void OnTouch(const platform::TouchEvent& event);
    void OnTouchBegan(const platform::Touch& touch);
    void StartDragCard();
    void FollowFinger();
    void OnCardDropped();
    void OnDoubleTap(CardBO card);
    // Ends the touch. A card that was dragged goes back to the hand.
    void ReleaseCard();

    void DropCardInSlot(CardBO card, const CardSlot* slot);
    void SetAsPlaced(CardBO card, int slot);
    void ReplaceInHand(CardBO card);
    void RemoveFromFusion(CardBO card);
    void ForgetPlacement(CardBO card);
    // Shows a card in its slot, and on top of it the one that waits to fuse with it.
    void ShowInSlot(CardBO card, int slot) const;

    const CardSlot* GetNextAvailableCardSlot(CardBO card) const;
    const CardSlot* GetCardSlotAtPos(platform::Point point) const;

    CardList Cards() const;
    // The card in a slot, pending or not.
    CardBO CardIn(const CardSlot& slot) const;
    std::optional<int> PendingSlotOf(CardBO card) const;
    // True for a card that is pending in a slot, and for one that waits on another card to fuse with it.
    bool IsLaid(CardBO card) const;
    bool AreAllLaid() const;

    void DisplayCards();
    void PutInHand(CardBO card);
    void Deal(CardSkin& skin, double delay) const;
    void ShowAllowedPlacements();
    void HideAllowedPlacements();
    // Called after each change of what lies where: the buttons and the lessons are told.
    void OnCardsMoved();
    void HandleHUDButtonActivation();
    void TellCardsInHand();

    CardBO Card(CardIndex card) const;
    std::span<const CardSlot> Slots() const;

    std::array<CardIndex, NBR_CARD_SLOTS> mPending{};
    std::array<std::shared_ptr<platform::MovieClip>, NBR_CARD_SLOTS> mSlotGlows;
    bool mShowCardSlot = true;
    bool mIsActive = false;

    // The finger that touches a card, and the card that it drags.
    std::optional<int> mTouchId;
    platform::Point mTouchPoint;
    platform::Point mGrabOffset;
    CardIndex mTouchedCard = NO_CARD;
    CardIndex mDraggedCard = NO_CARD;
    double mLastTouchTime = 0;
    std::shared_ptr<platform::Timer> mPickupTimer;
};

}  // namespace driftpeak::screen::cardgame
