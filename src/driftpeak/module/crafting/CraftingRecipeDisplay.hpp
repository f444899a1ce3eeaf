// The recipe of one card: two ingredients, and what becomes of them. Until one is shown, the places are
// empty.
#pragma once

#include "driftpeak/module/crafting/CraftingProductDisplay.hpp"

namespace driftpeak::screen::crafting {

class CraftingRecipeDisplay : public platform::DisplayContainer {
public:
    // The clip plays over the button that crafts.
    CraftingRecipeDisplay(std::shared_ptr<platform::MovieClip> clip, double width)
        : mWidth(width), mProduct(platform::Make<CraftingProductDisplay>(std::move(clip))) {}

    // Shows the first recipe that makes the card.
    void Show(std::int32_t cardTemplateId);
    // Called when the player has got or lost cards.
    void Refresh();

    platform::Point ProductPosition() const { return {mProduct->X(), mProduct->Y()}; }

protected:
    void OnCreated() override;

private:
    void AddSign(std::string_view picture, double x);

    const double mWidth;
    std::array<std::shared_ptr<CraftingIngredientDisplay>, 2> mIngredients;
    const std::shared_ptr<CraftingProductDisplay> mProduct;
    std::shared_ptr<const core::Recipe> mRecipe;
};

}  // namespace driftpeak::screen::crafting
