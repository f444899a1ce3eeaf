// The end of a duel: what the player sees of it, who hears of the result, and which screen comes next. Also
// asks a player who wants to give up whether they mean it.
#pragma once

#include <optional>

#include "driftpeak/duel/DuelData.hpp"
#include "driftpeak/duel/EDuelEndResult.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/project/arena/Matches.hpp"
#include "driftpeak/project/duel/EDuelResult.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

using project::EDuelResult;

class GameEndHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    // Called when a side has won or lost. Only the first call counts.
    void OnGameEnd(EDuelEndResult result);
    bool GameEnded() const { return mEnd || mIsBrokenOff; }
    const std::optional<EDuelEndResult>& End() const { return mEnd; }
    // Ends a live duel that can't go on. Nobody wins it, and the player is told why.
    void BreakOff(std::string_view reasonId);
    // Called by the director when the duel has ended, and all that it had to say is said.
    void ShowEndGame();
    void OnForfeitClicked();
    // True while the player is asked whether they give up.
    bool ForfeitPopupActive() const { return mForfeitPopup.has_value(); }
    // Stops waiting for the server, and ends a live duel.
    void OnConnectionLost();

private:
    bool IsIn(ECardGameContext context) const;

    // Keeps the player from touching the duel.
    void StopPlaying();
    void ShowLostPopup();
    std::string_view LossDescriptionId() const;
    void OnLostPopupClosed(const project::PopupAnswer& answer);
    bool HasEnergyToTryAgain() const;
    void OnForfeitAnswered(const project::PopupAnswer& answer);

    // Ends the duel. Each of the steps below leads to the next one.
    void EndGame(EDuelResult result);
    void PlayEndAnimation();
    void FinishFlow();
    void BragFriend() const;
    void CompleteArenaDuel();
    void OnArenaAnswered();
    project::MatchResultTypes ArenaResult() const;
    void CompleteStoryNode() const;
    void CompleteFriendDuel() const;
    void LeaveWhenRewardsAreSeen();
    void LeaveScreen();
    void TryAgain() const;

    std::optional<EDuelEndResult> mEnd;
    bool mIsBrokenOff = false;
    EDuelResult mDuelResult = EDuelResult::LOSE_RESULT;
    std::optional<std::int32_t> mForfeitPopup;
    bool mIsAwaitingArena = false;
};

}  // namespace driftpeak::screen::cardgame
