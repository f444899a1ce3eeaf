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
    // Milliseconds from the tap until the card is shown. Within this time, a second tap means something else:
    // it lays the card.
    static constexpr double DELAY_TILL_SHOW_CARD = 340;

    using AbstractHandler::AbstractHandler;

    // Lets taps on the card show it in large, while it is face up.
    void RegisterCard(CardIndex card, const std::shared_ptr<CardSkin>& skin);
    void HideZommedCard();
    // The finger that is down drags a card, so that its touch is no tap.
    void SetCardIsDragged() { mCardIsDragged = true; }

    void Dispose() override;

private:
    void OnTouch(CardIndex card, const platform::TouchEvent& event);
    void Show();

    std::optional<CardIndex> mCard;  // the card that is shown in large, or is about to be
    std::shared_ptr<CardSkin> mShown;
    std::shared_ptr<platform::Timer> mDelay;
    bool mCardIsDragged = false;
};

}  // namespace driftpeak::screen::cardgame
