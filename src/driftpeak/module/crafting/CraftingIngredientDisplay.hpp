// A card that a recipe needs. Where the player has none, a tap sells it to them, or tells where to find it.
#pragma once

#include "driftpeak/module/crafting/CraftingItemDisplay.hpp"

namespace driftpeak::screen::crafting {

class CraftingIngredientDisplay : public CraftingItemDisplay {
public:
    CraftingIngredientDisplay()
        : CraftingItemDisplay("crafting_recipe_background", utils::EDetailedCard::CRAFTING, {15, 12}) {}

    void DisplayCard(std::int32_t cardTemplateId, std::int32_t owned) override;

protected:
    void OnCreated() override;

private:
    void ShowCardTouchPopup() override;
    bool IsBuyable() const;

    platform::DisplayPointer mHint;  // below a card that is missing
};

}  // namespace driftpeak::screen::crafting
