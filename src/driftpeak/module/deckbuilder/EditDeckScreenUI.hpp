// What the screen draws on which a deck's cards are changed: the deck, and below it the list of cards to take
// from.
#pragma once

#include "driftpeak/common/cardlist/CardListFooter.hpp"
#include "driftpeak/common/deckdisplay/FullDeckDisplay.hpp"
#include "mobile/display/AbstractView.hpp"
#include "platform/display/Button.hpp"

namespace driftpeak::screen::deckbuilder {

class EditDeckScreenUI : public mobile::AbstractView {
public:
    EditDeckScreenUI() : AbstractView(project::ELocalizationName::DECK_BUILDER) {}

    std::shared_ptr<platform::Button> continueButton;
    std::shared_ptr<platform::TextField> deckName;
    std::shared_ptr<platform::TextField> lifePoints;
    std::shared_ptr<shared::FullDeckDisplay> deckDisplay;
    std::shared_ptr<shared::CardListFooter> footer;

    // Lets the list light up. Called when a card goes from the deck back into it.
    void PlayDeckToInventoryAnim();

private:
    void CreateContent() override;
    void AddHeader();

    std::shared_ptr<platform::MovieClip> mDeckToInventory;
};

}  // namespace driftpeak::screen::deckbuilder
