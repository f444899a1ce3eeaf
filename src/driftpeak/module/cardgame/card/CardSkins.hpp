// All cards of the duel on screen, and where they lie. `ShowState` puts them where the rules have them by
// now; animations move them there by themselves.
#pragma once

#include <vector>

#include "driftpeak/duel/CardBO.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/card/CardSkin.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class CardSkins : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    // The picture of a card. It is made when it is first asked for, as fusions bring new cards.
    std::shared_ptr<CardSkin> Get(CardIndex card);
    void ShowCardVisual(CardIndex card, bool isFaceUp = true) { Get(card)->DisplayFace(isFaceUp); }

    // Lays the card into a slot, above what lies there already.
    void PlaceOnMat(CardIndex card, int slot);
    void PlaceInGraveyard(CardIndex card);

    // Shows the cards on both mats and in the graveyards, with their values. All others are taken off the
    // screen, except for those in the player's hand, which may be on the move.
    void ShowState();
    void HideSpellSlots();

    void Dispose() override;

private:
    void ShowValues(CardIndex card);

    std::vector<std::shared_ptr<CardSkin>> mSkins;  // by the cards' indices
};

}  // namespace driftpeak::screen::cardgame
