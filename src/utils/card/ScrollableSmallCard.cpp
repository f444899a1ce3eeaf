#include "utils/card/ScrollableSmallCard.hpp"

#include <map>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace utils {

using common::ManagerA;
using driftpeak::project::CraftingManagerKX;
using driftpeak::project::InventoryManagerGame;

namespace {

// What a recipe costs besides its cards; every one of them names exactly one currency.
constexpr std::int32_t CURRENCY_TEMPLATES[] = {-5, 1, 2};

// Of the sign: whole when the player has all cards of the first recipe, half with some of them.
double GetCraftableAlpha(std::int32_t cardTemplateId) {
    const auto recipes =
        ManagerA::Require<CraftingManagerKX>().CacheLogic().GetRecipeByResultItem(cardTemplateId);
    if (recipes.empty()) return 0;
    const auto& inventory = ManagerA::Require<InventoryManagerGame>();
    std::map<std::int32_t, std::int32_t> needed;  // one card may stand in several lines
    std::size_t owned = 0;
    const auto& ingredients = recipes.front()->ingredients;
    for (const auto& ingredient : ingredients) {
        const std::int32_t id = ingredient->itemTemplateId;
        if (std::ranges::count(CURRENCY_TEMPLATES, id) > 0) continue;
        if (inventory.GetItemOwnedAmount(id) >= ++needed[id]) ++owned;
    }
    if (owned + 1 == ingredients.size()) return 1;
    return owned > 0 ? 0.5 : 0;
}

}  // namespace

void ScrollableSmallCard::RefreshRender() {
    const std::int32_t id = CardData().cardTemplate->id;
    if (mFace) {
        mFace->DisplayCardTemplate(id);
    } else {
        constexpr double OVERLAP = 4;
        mFace = platform::Make<CardFace>(id, ECompactCard::SMALL_CARD);
        AddChild(mQuantity);
        AddChild(mFace);
        mQuantity->SetY(CardFace::CARD_HEIGHT - OVERLAP);
    }
    SoftRefresh();
}

void ScrollableSmallCard::SoftRefresh() {
    ShowState();
    mQuantity->SetX((CardFace::CARD_WIDTH - mQuantity->Width()) / 2);
}

void CraftingScrollableSmallCard::ShowState() {
    mQuantity->SetVisible(false);
    if (!mCraftableIcon) mCraftableIcon = mobile::Assets().GetImage("crafting_craftable_icon");
    AddChild(mCraftableIcon)->SetX(CardFace::CARD_WIDTH - mCraftableIcon->Width());
    mCraftableIcon->SetAlpha(GetCraftableAlpha(CardData().cardTemplate->id));
}

}  // namespace utils
