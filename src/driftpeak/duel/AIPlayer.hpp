// The computer opponent: thinks while the player chooses cards.
#pragma once

#include <memory>
#include <optional>
#include <utility>

#include "driftpeak/duel/CardChooser.hpp"
#include "driftpeak/duel/CardGameAI.hpp"
#include "platform/loop/TimeSlicer.hpp"

namespace driftpeak::duel {

class AIPlayer : public CardChooser {
public:
    // The callback comes in each pick phase, when the opponent's cards are chosen.
    AIPlayer(Duel& duel, platform::Callback<void()> onCardsChosen)
        : mPlayer(duel.CurrentOpponentPlayer()), mAI(duel), mOnCardsChosen(std::move(onCardsChosen)) {}

    // Fills the hand, and begins to search.
    void StartPickCard() override;
    bool IsChoosing() const override { return mSearch && mSearch->IsRunning(); }
    void ForceCards(std::span<const std::pair<std::int32_t, int>> cards) override;

    // Ends a search that still runs.
    void Dispose() override;

private:
    void SetFinalChoice();

    PlayerBO& mPlayer;
    CardGameAI mAI;
    platform::Callback<void()> mOnCardsChosen;
    std::shared_ptr<platform::TimeSlicer> mSearch;
    std::optional<CardPlacements> mForcedCards;
    bool mIsChoiceDone = false;
};

}  // namespace driftpeak::duel
