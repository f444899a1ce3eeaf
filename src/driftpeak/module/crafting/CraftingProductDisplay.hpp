// The card that a recipe makes, and the button that makes it.
#pragma once

#include "driftpeak/module/crafting/CraftingIngredientDisplay.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "utils/button/TransactionButton.hpp"

namespace driftpeak::screen::crafting {

class CraftingProductDisplay : public CraftingItemDisplay {
public:
    // The clip plays over the button.
    explicit CraftingProductDisplay(std::shared_ptr<platform::MovieClip> clip);

    // Shows what the recipe makes. Called again whenever the player has other cards or currencies.
    void DisplayRecipe(const std::shared_ptr<const core::Recipe>& recipe);

protected:
    void OnCreated() override;

private:
    void ShowPrice();
    void Craft();
    void OnCrafted(const project::CraftingEventKX& event);
    void Celebrate();

    // The button is kept for all recipes. With a new one, the clip that still plays over it would be gone.
    const std::shared_ptr<utils::TransactionButton> mButton;
    platform::DisplayPointer mShade;  // lies over the card while the player lacks ingredients
    std::shared_ptr<const core::Recipe> mRecipe;
};

}  // namespace driftpeak::screen::crafting
