// The other player of a live duel: lays what their device tells.
//
// They hold cards that nobody here knows. So all of them stay in the deck, until they are named.
#pragma once

#include "driftpeak/duel/CardChooser.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/project/livepvp/LivePvpMessages.hpp"

namespace driftpeak::duel {

class AwayPlayer : public CardChooser {
public:
    // The callback comes in each pick phase, when the cards are known.
    AwayPlayer(Duel& duel, platform::Callback<void()> onCardsChosen)
        : mDuel(duel), mPlayer(duel.CurrentOpponentPlayer()), mOnCardsChosen(std::move(onCardsChosen)) {}

    void StartPickCard() override;
    bool IsChoosing() const override { return mIsChoosing; }
    // Takes the cards that they lay from their deck, as far as they can have them. Whatever breaks the rules
    // is left out when the cards are placed.
    void OnKlangReadyNotification(const project::KlangReadyNotification& notification);

protected:
    // Takes a card of this template from the other player's deck. Gives no card if they can't have such a
    // one.
    virtual CardBO TakeCard(std::int32_t templateId);

    Duel& mDuel;
    PlayerBO& mPlayer;
    bool mIsChoosing = false;

private:
    platform::Callback<void()> mOnCardsChosen;
};

}  // namespace driftpeak::duel
