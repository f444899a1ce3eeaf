/*
 * Adds to the card display a hint and another tap for a card that the player lacks but can get.
 * IsBuyable decides both: DisplayCard shows the hint by it, and ShowCardTouchPopup asks it again
 * at the tap to choose between the purchase popup and the full card.
 */
#include "driftpeak/module/crafting/CraftingIngredientDisplay.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/popup/CardTransactionPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/shop/EBoosterPackInfo.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::crafting {

using common::ManagerA;

void CraftingIngredientDisplay::OnCreated() {
    constexpr double FOOT = 306;  // the lower edge of the card
    constexpr double MARGIN = 20;
    CraftingItemDisplay::OnCreated();
    // The hint fills the space below the card: 242 - 40 = 202 wide and 400 - 306 - 20 = 74 high.
    mHint = AddChild(utils::TextFieldFromFormat(
        {.x = MARGIN, .y = FOOT, .width = WIDTH - 2 * MARGIN, .height = HEIGHT - FOOT - MARGIN, .size = 26},
        project::Localize(project::ELocalizationName::CRAFTING, "crafting_missing_card")));
    mHint->SetVisible(false);
}

void CraftingIngredientDisplay::DisplayCard(std::int32_t cardTemplateId, std::int32_t owned) {
    // The base class goes first, since IsBuyable reads the card and the quantity that it sets.
    CraftingItemDisplay::DisplayCard(cardTemplateId, owned);
    mHint->SetVisible(IsBuyable());
}

void CraftingIngredientDisplay::ShowCardTouchPopup() {
    if (!IsBuyable()) return CraftingItemDisplay::ShowCardTouchPopup();
    project::IScreens::Current().ShowPopup(
        std::make_shared<project::BuyCardPopupData>(Card()->CardTemplateId()),
        {this, [this](const project::PopupAnswer& answer) {
             // An answer without a change in quantity is told to nobody, as no cards have changed.
             if (answer.Get<project::CardQuantityChange>()) TellCardsChanged();
         }});
}

// True if a tap can lead the player to the card: it is sold alone, or the popup tells of another way to it.
bool CraftingIngredientDisplay::IsBuyable() const {
    // A single copy is enough: the hint goes away and a tap shows the full card.
    if (Card()->CardQuantity() > 0) return false;
    const std::int32_t id = Card()->CardTemplateId();
    const auto shopItem = ManagerA::Require<project::ShopManagerProject>().GetCardShopItem(id);
    return (shopItem && !shopItem->backorder) ||
           !ManagerA::Require<project::CraftingManagerKX>().CacheLogic().GetRecipeByResultItem(id).empty() ||
           project::EBoosterPackInfo::GetBoosterByCardTemplateId(id);
}

}  // namespace driftpeak::screen::crafting
