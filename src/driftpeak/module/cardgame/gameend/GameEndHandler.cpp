#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::screen::cardgame {

void GameEndHandler::OnGameEnd(EDuelEndResult result) {
    if (std::exchange(mEnd, result)) return;
    mDuelResult = PlayerWin(result, mSession.info) ? EDuelResult::WIN_RESULT : EDuelResult::LOSE_RESULT;
    if (GameTimedOut(result)) mSession.hud->RoundLimit().DisplayGameEndedTimeOut();
    mSession.flowEvents->DispatchEvent(GameFlowEvent::GAME_END);
}

void GameEndHandler::ShowEndGame() { LeaveScreen(); }

void GameEndHandler::OnForfeitClicked() { LeaveScreen(); }

void GameEndHandler::OnConnectionLost() {}

void GameEndHandler::LeaveScreen() {
    project::IScreens::Current().ChangeModule(project::EGlintModuleDefinition::MAP);
}

}  // namespace driftpeak::screen::cardgame
