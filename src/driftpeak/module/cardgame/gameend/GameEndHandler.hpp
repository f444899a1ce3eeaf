// The end of a duel: what the player sees of it, who hears of the result, and which screen comes next. Also
// asks a player who wants to give up whether he means it.
#pragma once

#include <optional>

#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/module/cardgame/rules/EDuelEndResult.hpp"
#include "driftpeak/project/duel/EDuelResult.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::screen::cardgame {

using project::EDuelResult;

class GameEndHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    // Only the first end counts.
    void OnGameEnd(EDuelEndResult result);
    bool GameEnded() const { return mEnd.has_value(); }
    // For the director, when the duel has ended and all is said.
    void ShowEndGame();
    void OnForfeitClicked();
    // Whatever was asked of the server gets no answer.
    void OnConnectionLost();

private:
    void ShowLostPopup();
    void OnLostPopupClosed(const project::PopupAnswer& answer);
    void OnOutOfEnergyPopupClosed();
    void OnForfeitAnswered(const project::PopupAnswer& answer);
    bool HasEnergyToTryAgain() const;

    // Each leads to the next.
    void EndGame(std::optional<EDuelResult> newResult = {});
    void FinishFlow();
    void CompleteNode();
    void SaveFriendDuel();
    void LeaveScreen();
    void TryAgain();

    std::optional<EDuelEndResult> mEnd;
    EDuelResult mDuelResult = EDuelResult::LOSE_RESULT;
    bool mIsOver = false;  // reported, or about to be
};

}  // namespace driftpeak::screen::cardgame
