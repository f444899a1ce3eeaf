// Shows a card in large when the player taps it, over the other side's half of the mat.
#pragma once

#include <optional>

#include "driftpeak/duel/DuelObject.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/module/cardgame/card/CardSkin.hpp"
#include "platform/input/Touch.hpp"
#include "platform/loop/Timer.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class CardZoomingHandler : public AbstractHandler {
public:
    // Longer than a second tap may take, which is for the player's hand.
    static constexpr double DELAY_TILL_SHOW_CARD = 340;

    using AbstractHandler::AbstractHandler;

    // While it is face up, the card can be tapped.
    void RegisterCard(CardIndex card, const std::shared_ptr<CardSkin>& skin);
    void HideZommedCard();
    // The touch that goes on is no tap.
    void SetCardIsDragged() { mCardIsDragged = true; }

    void Dispose() override;

private:
    void OnTouch(CardIndex card, const platform::TouchEvent& event);
    void Show();

    std::optional<CardIndex> mCard;  // shown, or about to be
    std::shared_ptr<CardSkin> mShown;
    std::shared_ptr<platform::Timer> mDelay;
    bool mCardIsDragged = false;
};

}  // namespace driftpeak::screen::cardgame
