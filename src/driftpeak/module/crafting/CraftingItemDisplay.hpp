// A place in a recipe, with a card in half its size and how many copies of it the player can spare. A tap
// shows the card in full size.
#pragma once

#include "utils/card/DetailedCardFace.hpp"

namespace driftpeak::screen::crafting {

class CraftingItemDisplay : public platform::DisplayContainer {
public:
    static constexpr double WIDTH = 242;
    static constexpr double HEIGHT = 400;

    // The player has crafted or bought a card. The display's parents are told, too.
    static constexpr platform::EventType CARDS_CHANGED = "crafting_cards_changed";

    virtual void DisplayCard(std::int32_t cardTemplateId, std::int32_t owned);

protected:
    CraftingItemDisplay(std::string_view background, utils::EDetailedCard kind, platform::Point cardPosition)
        : mBackground(background), mKind(kind), mCardPosition(cardPosition) {}

    void OnCreated() override;
    virtual void ShowCardTouchPopup();
    void TellCardsChanged() { DispatchEvent(platform::Event(CARDS_CHANGED, true)); }

    // Null before the first card.
    const std::shared_ptr<utils::DetailedCardFace>& Card() const { return mCard; }

private:
    const std::string_view mBackground;
    const utils::EDetailedCard mKind;
    const platform::Point mCardPosition;
    std::shared_ptr<utils::DetailedCardFace> mCard;
};

}  // namespace driftpeak::screen::crafting
