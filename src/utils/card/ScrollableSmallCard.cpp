/*
 * Fills the places of a card list with small cards. RefreshRender sets the card's face, creating
 * it the first time, and then calls SoftRefresh, which updates only what ShowState draws.
 * Subclasses override ShowState to replace the number of copies with something else, as the
 * crafting card does with its sign.
 */
#include "utils/card/ScrollableSmallCard.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace utils {

using driftpeak::project::CraftingManagerKX;
using driftpeak::project::ERecipeAvailability;

namespace {

// How clearly the sign is seen: whole if the player has all cards of the first recipe, half if they have some
// of them.
double GetCraftableAlpha(std::int32_t cardTemplateId) {
    const auto& crafting = common::ManagerA::Require<CraftingManagerKX>();
    const auto recipes = crafting.CacheLogic().GetRecipeByResultItem(cardTemplateId);
    // A card without a recipe gets a sign that can't be seen.
    if (recipes.empty()) return 0;
    switch (crafting.GetRecipeAvailability(*recipes.front())) {
        case ERecipeAvailability::ALL:
            return 1;
        case ERecipeAvailability::SOME:
            return 0.5;
        case ERecipeAvailability::NONE:
            break;
    }
    return 0;
}

}  // namespace

void ScrollableSmallCard::RefreshRender() {
    const std::int32_t id = CardData().cardTemplate->id;
    if (mFace) {
        mFace->DisplayCardTemplate(id);
    } else {
        constexpr double OVERLAP = 4;
        mFace = platform::Make<CardFace>(id, ECompactCard::SMALL_CARD);
        // Added before the face, so that the face covers the panel's upper edge where the two
        // overlap by 4 units.
        AddChild(mQuantity);
        AddChild(mFace);
        mQuantity->SetY(CardFace::CARD_HEIGHT - OVERLAP);
    }
    SoftRefresh();
}

void ScrollableSmallCard::SoftRefresh() {
    // Must come before the centring, as the panel gets its width from the background that
    // ShowState may just have replaced.
    ShowState();
    mQuantity->SetX((CardFace::CARD_WIDTH - mQuantity->Width()) / 2);
}

void CraftingScrollableSmallCard::ShowState() {
    mQuantity->SetVisible(false);
    // Created once and kept, since list places are used again for other cards; only its alpha
    // changes.
    if (!mCraftableIcon) mCraftableIcon = mobile::Assets().GetImage("crafting_craftable_icon");
    AddChild(mCraftableIcon)->SetX(CardFace::CARD_WIDTH - mCraftableIcon->Width());
    mCraftableIcon->SetAlpha(GetCraftableAlpha(CardData().cardTemplate->id));
}

}  // namespace utils
