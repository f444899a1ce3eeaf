// The player's side, as they see and play it.
#pragma once

#include "driftpeak/module/cardgame/player/LocalPlayerHand.hpp"

namespace driftpeak::screen::cardgame {

class LocalPlayer : public AbstractHandler {
public:
    explicit LocalPlayer(DuelSession& session)
        : AbstractHandler(session), mHand(platform::Make<LocalPlayerHand>(session)) {}

    LocalPlayerHand& Hand() const { return *mHand; }

    void OnVisualCreated() override;
    void StartPickCard();
    // Called when the player has chosen their cards for this round.
    void OnKlangButtonClicked();
    void Dispose() override;

private:
    const std::shared_ptr<LocalPlayerHand> mHand;
};

}  // namespace driftpeak::screen::cardgame
