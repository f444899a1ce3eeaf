// Computes a round, and plays back what it brought.
#pragma once

#include <vector>

#include "driftpeak/duel/CardBO.hpp"
#include "driftpeak/duel/RoundResult.hpp"
#include "driftpeak/duel/RoundSteps.hpp"

namespace driftpeak::duel {

class RoundHandler {
public:
    explicit RoundHandler(Duel& duel) : mDuel(duel), mCurrentRound(duel.duelInfo.maxNbrRounds) {}

    // How many rounds are left, and how many were played.
    std::int32_t CurrentRound() const { return mCurrentRound; }
    void SetCurrentRound(std::int32_t roundsLeft) { mCurrentRound = roundsLeft; }
    std::int32_t RoundCount() const { return mDuel.duelInfo.maxNbrRounds - mCurrentRound; }
    // Whether the opponent's side goes first in this round.
    bool PlayingPvpOddRound() const { return mDuel.pvp.PlayingPvpOddRound(mCurrentRound); }

    // Computes the whole round. It is over once `PlayRound` has replayed it.
    //
    // A trial, that is a round which is not actual, runs all the same, but leaves nothing to replay and uses
    // nothing up. `RevertToFirstState` undoes it.
    //
    // With one of `ROUND_STEPS`, it goes on from there with the round that was computed last.
    RoundResult CalculateRoundResult(bool isActualRound = true, const RoundStep* startState = nullptr);
    void RevertToFirstState();
    RoundResult& CurrentRoundResult() { return mRoundResult; }
    bool IsActualRoundPlaying() const { return mIsActualRound; }

    void PlayRound();
    // Whoever halted the replay calls this to let it go on.
    void PlayNextRoundResultState();

    // Saves the duel's state for the replay. Effects call this after they have changed something.
    void SaveRoundResultState();
    void AddVisualFeedback(VisualFeedbackData&& data);
    void AddGameEndCheck();

    // These two serve effects between the rounds: one empties the list for the replay, the other gives the
    // first animation that the effects left, or null.
    void ClearRoundResultStates() { mReplay.clear(); }
    const VisualFeedbackData* CurrentVisualFeedback() const;

    // Tells the display when the duel has ended. The round limit only counts after a replay.
    bool VerifyIfGameEnded(bool withRoundLimit = false);

private:
    void PrepareRound();
    // The side that goes first, then the other one. All that depends on an order must take this one.
    // Otherwise the devices of a live duel come to different results.
    std::array<Side, 2> SidesInTurn() const;
    void Run(const RoundStep& step);
    void RaiseTrigger(const RoundStep& step);
    void PlaceCardsOnMat();
    void OnRoundStart();
    void ToggleCardEventListening(bool isOn);
    void LaunchFusion();
    void Fuse(CardBO card);
    void ChannelCollides(ECardChannel channel, ECardGameVisualFeedback kind);
    void OnChannelAttacked(ECardChannel channel);
    void ClearDeadCards();
    void OnRoundEnd();

    void PlayNextEntry();
    void OnReplayEnd();

    Duel& mDuel;
    std::int32_t mCurrentRound;
    bool mIsActualRound = false;
    bool mIsTrial = false;  // true while a trial is computed
    int mFirstState = -1;
    RoundResult mRoundResult;

    std::vector<RoundReplayEntry> mReplay;
    std::size_t mReplayPosition = 0;
    bool mIsPlaying = false;
    bool mGoesOn = false;  // the replay was asked to play its next entry
};

}  // namespace driftpeak::duel
