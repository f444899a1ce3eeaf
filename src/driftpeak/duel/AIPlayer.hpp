// The computer opponent: thinks while the player chooses cards.
#pragma once

#include <memory>
#include <optional>
#include <utility>

#include "driftpeak/duel/CardGameAI.hpp"
#include "platform/loop/TimeSlicer.hpp"

namespace driftpeak::duel {

class AIPlayer : public platform::Object, public platform::IDisposable {
public:
    // The callback comes in each pick phase, when the opponent's cards are chosen.
    AIPlayer(Duel& duel, platform::Callback<void()> onCardsChosen)
        : mPlayer(duel.CurrentOpponentPlayer()), mAI(duel), mOnCardsChosen(std::move(onCardsChosen)) {}

    // Fills the hand, and begins to search.
    void StartPickCard();
    bool IsSearching() const { return mSearch && mSearch->IsRunning(); }
    // For lessons: lays these cards, given by template and slot, in place of those that the search finds.
    void ForceCards(std::span<const std::pair<std::int32_t, int>> cards);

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
