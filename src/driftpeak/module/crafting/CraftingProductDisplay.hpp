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

    // Also after each change of what the player has.
    void DisplayRecipe(const std::shared_ptr<const core::Recipe>& recipe);

protected:
    void OnCreated() override;

private:
    void ShowPrice();
    void Craft();
    void OnCrafted(const project::CraftingEventKX& event);
    void Celebrate();

    // One for all recipes: a new one would take the clip of the craft away, which still plays.
    const std::shared_ptr<utils::TransactionButton> mButton;
    platform::DisplayPointer mShade;  // while cards are missing
    std::shared_ptr<const core::Recipe> mRecipe;
};

}  // namespace driftpeak::screen::crafting
