/*
 * Runs a duel against another player by putting the server between the end of one round and the
 * next pick phase. A pick phase is first requested and begins only when the server's notice comes
 * back. Cards, surrender and result go out through the manager together with a checksum of the
 * duel. A surrender of the opponent is remembered, because it can arrive at a moment when the duel
 * cannot end yet.
 */
#include "driftpeak/module/cardgame/flowhandling/LivePvpFlow.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"
#include "driftpeak/module/cardgame/player/LocalPlayer.hpp"
#include "driftpeak/module/cardgame/player/OpponentPlayer.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"

namespace driftpeak::screen::cardgame {

void LivePvpFlow::Init() {
    DefaultFlow::Init();
    using Event = project::LivePvPManagerEvent;
    mManager = &common::ManagerA::Require<project::LivePvPManager>();
    mManager->AddEventListener(Event::ON_START_ROUND_NOTIFICATION, {this, &LivePvpFlow::OnStartRound});
    mManager->AddEventListener(Event::ON_OPPONENT_SURRENDER, {this, &LivePvpFlow::OnOpponentSurrendered});
    // The lambda keeps only a view of the reason, which is enough because both reasons are string
    // literals.
    const auto breakOff = [this](platform::EventType type, std::string_view reasonId) {
        mManager->AddEventListener(type, {this, [this, reasonId] { mSession.gameEnd->BreakOff(reasonId); }});
    };
    breakOff(Event::TIMEOUT_OCCURED, "LIVE_DUEL_SILENT_DESC");
    breakOff(Event::ON_KLANG_END_NOTIFICATION, "LIVE_DUEL_CLOSED_DESC");
}

void LivePvpFlow::OnPickPhaseStart() {
    // Picks up a surrender that came outside the pick phase, before another round is requested.
    if (mHasOpponentSurrendered) return mSession.gameEnd->OnGameEnd(EDuelEndResult::OPPONENT_SURRENDER);
    mSession.opponentPlayer->ShowProcessing(true);
    // Set before the request, so that the answer finds the flag however soon it comes.
    mIsAwaitingRound = true;
    mManager->DoStartRoundRequest();
}

// The server may tell this twice, if a request was sent again.
void LivePvpFlow::OnStartRound() {
    // The exchange lets only the first notice through: a second one finds false and cannot open
    // the pick phase again. The duel may also have been broken off during the wait, and then no
    // phase may start.
    if (std::exchange(mIsAwaitingRound, false) && !mSession.gameEnd->GameEnded())
        DefaultFlow::OnPickPhaseStart();
}

void LivePvpFlow::OnKlangButtonClicked() {
    mManager->DoKlangReadyRequest(GetChecksum(), GetRound(),
                                  mSession.localPlayer->Hand().RetreiveCardPlacedForLivePvP());
}

void LivePvpFlow::OnForfeit() { mManager->DoSurrenderRequest(GetChecksum(), GetRound()); }

// The other player may give up while this one still watches the last round.
void LivePvpFlow::OnOpponentSurrendered() {
    mHasOpponentSurrendered = true;
    // In any other state only the flag is set, and the next OnPickPhaseStart ends the duel.
    if (mSession.CurrentState() == ECardGameState::PICK_CARD_STATE)
        mSession.gameEnd->OnGameEnd(EDuelEndResult::OPPONENT_SURRENDER);
}

void LivePvpFlow::OnGameEnd() {
    // After a surrender no result is sent. Otherwise the end must already be known here, as it is
    // dereferenced.
    if (!mHasOpponentSurrendered)
        mManager->DoKlangEndRequest(GetChecksum(), GetWinnerId(*mSession.gameEnd->End(), mSession.info,
                                                               project::IFacebookManagerMobile::OwnNumber()));
    DefaultFlow::OnGameEnd();
}

double LivePvpFlow::GetChecksum() const { return static_cast<double>(mSession.duel->GetChecksum()); }
std::int32_t LivePvpFlow::GetRound() const { return mSession.duel->rounds->CurrentRound(); }

void LivePvpFlow::Dispose() {
    // The manager is null if Init has not run.
    if (mManager) mManager->KillWatchdog();
    DefaultFlow::Dispose();
}

}  // namespace driftpeak::screen::cardgame
