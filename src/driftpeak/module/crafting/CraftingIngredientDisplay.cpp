#include "driftpeak/module/crafting/CraftingIngredientDisplay.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/popup/CardTransactionPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/shop/EBoosterPackInfo.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"

namespace driftpeak::screen::crafting {

using common::ManagerA;

void CraftingIngredientDisplay::ShowCardTouchPopup() {
    if (!IsBuyable()) return CraftingItemDisplay::ShowCardTouchPopup();
    project::IScreens::Current().ShowPopup(
        std::make_shared<project::BuyCardPopupData>(Card()->CardTemplateId()),
        {this, [this](const project::PopupAnswer& answer) {
             if (answer.Get<project::CardQuantityChange>()) TellCardsChanged();
         }});
}

// Also when there is another way to the card, which the popup tells.
bool CraftingIngredientDisplay::IsBuyable() const {
    if (Card()->CardQuantity() > 0) return false;
    const std::int32_t id = Card()->CardTemplateId();
    const auto shopItem = ManagerA::Require<project::ShopManagerProject>().GetCardShopItem(id);
    return (shopItem && !shopItem->backorder) ||
           !ManagerA::Require<project::CraftingManagerKX>().CacheLogic().GetRecipeByResultItem(id).empty() ||
           project::EBoosterPackInfo::GetBoosterByCardTemplateId(id);
}

}  // namespace driftpeak::screen::crafting
