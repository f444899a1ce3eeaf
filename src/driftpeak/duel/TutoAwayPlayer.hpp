// The opponent of the live duel's tutorial: the computer, which tells what it lays as another player's device
// would.
#pragma once

#include "driftpeak/duel/AIPlayer.hpp"
#include "driftpeak/duel/AwayPlayer.hpp"

namespace driftpeak::duel {

class TutoAwayPlayer : public AwayPlayer {
public:
    using AwayPlayer::AwayPlayer;

    void StartPickCard() override;
    // Always false: the player should never see this opponent think.
    bool IsChoosing() const override { return false; }
    void Dispose() override { mComputer->Dispose(); }

protected:
    void OnCreated() override;
    // Takes a card of this template from the opponent's hand, which is known in the tutorial.
    CardBO TakeCard(std::int32_t templateId) override;

private:
    void OnCardsChosen();

    std::shared_ptr<AIPlayer> mComputer;
};

}  // namespace driftpeak::duel
