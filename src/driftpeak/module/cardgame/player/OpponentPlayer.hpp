// The opponent's side on screen, whoever chooses its cards. Its hand is never seen, only how many cards are
// left in it.
#pragma once

#include "driftpeak/duel/CardChooser.hpp"
#include "driftpeak/duel/RoundReplay.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "platform/display/MovieClip.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class OpponentPlayer : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void OnVisualCreated() override;
    void Dispose() override;

    void StartPickCard();
    // Called when the player has chosen their cards, and waits for the opponent.
    void OnKlangButtonClicked();
    // For lessons: these cards, by template and slot, are played in place of what the computer chooses.
    void ForceCards(std::span<const std::pair<std::int32_t, int>> cards) { mChooser->ForceCards(cards); }

    // Shows or hides the sign that the player has to wait for the opponent.
    void ShowProcessing(bool isShown);

    // Shows as many cards as are in the hand, less `count` that have left it already.
    void UpdateDisplayedCardsInHand(std::size_t count = 0);

private:
    std::shared_ptr<CardChooser> CreateChooser();
    void ShowIdentity();
    void ShowPlayer(const std::string& externalId, const std::string& name);
    void ShowStranger();
    void OnCardsChosen();
    void OnFinishedCardPicking();
    void ShowWhetherProcessing();

    std::shared_ptr<CardChooser> mChooser;
    VisualFeedbackData mChoice;
    std::shared_ptr<platform::MovieClip> mProcessingAnimation;
    bool mIsKlangPressed = false;
};

}  // namespace driftpeak::screen::cardgame
