// The fixed parts of the duel's screen: background, mat, borders, both sides' plates, decks and graveyards,
// and the three buttons. It knows no rules; others tell it what may be pressed, and when numbers change.
#pragma once

#include <array>

#include "driftpeak/duel/IDuelStarHandler.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/module/cardgame/hud/PlayerTag.hpp"
#include "driftpeak/module/cardgame/hud/RoundLimitDisplay.hpp"
#include "platform/display/Button.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class RoundLimitTutoController;

class CardGameHUD : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void Init() override;
    void OnVisualCreated() override;

    // These three show the numbers of one side, as the rules now have them.
    void UpdatePlayerHP(Side side);
    void UpdateNbrCards(Side side);
    void UpdateGraveyardCount(Side side);
    // Shows all numbers of both sides.
    void ShowState();
    void ShowCardsInOpponentHand(std::size_t count);

    void OnPickPhaseStart();
    void OnPickPhaseEnd();
    // Lets the player press the klang button, unless they have done so already in this pick phase.
    void ActivateKlangButton() { mKlangButton->SetEnabled(!mIsKlangPressed); }
    void DeactivateKlangButton() { mKlangButton->SetEnabled(false); }
    bool IsKlangActive() const { return mKlangButton->IsEnabled(); }
    // Whether the player's hand switches the klang button as cards are placed. Lessons do it by themselves.
    bool CanHandleKlangActivation() const { return mCanHandleKlangActivation; }
    void SetCanHandleKlangActivation(bool canHandle) { mCanHandleKlangActivation = canHandle; }
    // The hand can be shuffled once in a duel.
    void ActivateShuffleButton();
    void DeactivateShuffleButton();
    void LockShuffleButton(bool isLocked) { mIsShuffleLocked = isLocked; }

    // 1, 4 or 8: how fast rounds are replayed.
    int ChosenAccelerationSpeed() const { return mSpeed; }

    PlayerTag& GetPlayerTag(Side side) const { return *Parts(side).tag; }
    // Where on the stage touches count for a player's tag.
    platform::Rectangle GetTagHitZone(Side side) const;
    platform::Button& KlangButton() const { return *mKlangButton; }
    RoundLimitDisplay& RoundLimit() const { return *mRoundLimit; }
    // The sign of the challenge, which shows its rule; null for a plain duel.
    const platform::DisplayPointer& StarDisplay() const { return mStarDisplay; }
    // Holds the bars of power-ups and friends.
    platform::DisplayContainer& SideBarContainer() const { return *mSideBarContainer; }

    // Does what the forfeit button does, if that is enabled.
    void Back();

private:
    struct SideParts {
        std::shared_ptr<PlayerTag> tag;
        std::shared_ptr<platform::TextField> deckCount;
        std::shared_ptr<platform::TextField> graveyardCount;
    };
    const SideParts& Parts(Side side) const { return mParts[static_cast<std::size_t>(side)]; }

    void AddBackground();
    // Lanes that are closed for the whole duel are dark, with a lock.
    void AddShutLanes();
    void AddBorders();
    void AddSide(Side side);
    void AddOpponentHand();
    void AddStar();
    void AddRoundLimit();
    void AddButtons();
    void AddSpellsLockedTexts();

    void OnTouchKlangButton();
    void OnTouchShuffleButton();
    void ShowGraveyard(Side side);
    void ShowStarRule();

    const std::shared_ptr<platform::DisplayContainer> mView = platform::Make<platform::DisplayContainer>();
    const std::shared_ptr<platform::DisplayContainer> mSideBarContainer =
        platform::Make<platform::DisplayContainer>();
    std::array<SideParts, 2> mParts;
    std::array<platform::DisplayPointer, NBR_CARD_IN_HAND> mOpponentHand;
    platform::DisplayPointer mStarDisplay;
    std::shared_ptr<RoundLimitDisplay> mRoundLimit;
    std::shared_ptr<RoundLimitTutoController> mRoundLimitTutorial;
    std::shared_ptr<platform::Button> mKlangButton;
    std::shared_ptr<platform::Button> mForfeitButton;
    std::shared_ptr<platform::Button> mShuffleButton;

    int mSpeed = 1;
    bool mCanHandleKlangActivation = false;
    bool mIsKlangPressed = false;
    bool mIsShuffleLocked = false;
    bool mIsShuffleDone = false;
};

}  // namespace driftpeak::screen::cardgame
