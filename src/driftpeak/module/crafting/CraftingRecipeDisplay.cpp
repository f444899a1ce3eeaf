/*
 * Lays out a recipe as one row, ingredient plus ingredient equals product, and fills it from the
 * crafting and inventory caches. OnCreated makes the places once; Show picks the recipe and
 * Refresh writes it into them, so Refresh can run again alone when the player's cards change.
 */
#include "driftpeak/module/crafting/CraftingRecipeDisplay.hpp"

#include <map>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::crafting {

using common::ManagerA;

void CraftingRecipeDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    constexpr double SLOT = CraftingItemDisplay::WIDTH;
    constexpr double SIGN = 72;
    // Half of the width that three slots and two signs leave free goes to the left, which centres
    // the row.
    double x = (mWidth - 3 * SLOT - 2 * SIGN) / 2;
    for (auto& ingredient : mIngredients) {
        ingredient = AddChild(platform::Make<CraftingIngredientDisplay>());
        ingredient->SetX(x);
        x += SLOT + SIGN;
    }
    AddChild(mProduct)->SetX(x);
    AddSign("crafting_plus_sign", mIngredients[1]->X() - SIGN / 2);
    AddSign("crafting_equal_sign", x - SIGN / 2);
}

void CraftingRecipeDisplay::AddSign(std::string_view picture, double x) {
    const auto sign = AddChild(mobile::Assets().GetImage(picture));
    sign->SetPosition(x - sign->Width() / 2, (CraftingItemDisplay::HEIGHT - sign->Height()) / 2);
}

void CraftingRecipeDisplay::Show(std::int32_t cardTemplateId) {
    const auto recipes =
        ManagerA::Require<project::CraftingManagerKX>().CacheLogic().GetRecipeByResultItem(cardTemplateId);
    // A second tap on the same card ends here, and a card without a recipe leaves the former one
    // in view.
    if (recipes.empty() || recipes.front() == mRecipe) return;
    mRecipe = recipes.front();
    Refresh();
}

void CraftingRecipeDisplay::Refresh() {
    if (!mRecipe) return;
    auto& inventory = ManagerA::Require<project::InventoryManagerGame>();
    inventory.BuildLocalCache();
    // How many copies of each card the places before this one need.
    std::map<std::int32_t, std::int32_t> taken;
    std::size_t place = 0;
    for (const auto& ingredient : mRecipe->ingredients) {
        const std::int32_t id = ingredient->itemTemplateId;
        if (!inventory.CacheLogic().FindTemplate<project::CardTemplate>(id)) continue;
        if (place == mIngredients.size()) break;
        // Copies already given to earlier places are subtracted. If both ingredients are the same
        // card and the player has one copy, the first place gets 1 and the second 0.
        mIngredients[place++]->DisplayCard(id, inventory.GetCardQuantityFromCache(id, false) - taken[id]++);
    }
    mProduct->DisplayRecipe(mRecipe);
}

}  // namespace driftpeak::screen::crafting
