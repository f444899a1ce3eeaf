/*
 * Shows a card at full size in the left half of the stage and what can be done with it in the
 * right half. CardTransactionPopup::Draw looks up the card's shop item and passes it to DrawOffer,
 * which each subclass fills in. Buying offers one button, or a text that names another source;
 * selling adds arrows that set a quantity. After a successful trade both end in Complete, which
 * closes the popup with the card's new quantity.
 */
#include "driftpeak/popup/CardTransactionPopups.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/popup/Purchase.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/popup/CardTransactionPopupData.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/shop/EBoosterPackInfo.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "mobile/display/TopBar.hpp"
#include "utils/card/DetailedCardFace.hpp"

namespace driftpeak::popup {

using common::ManagerA;
using mobile::Assets;
using platform::Make;
using project::ECommonButton;
using project::InventoryManagerGame;
using project::ShopManagerProject;
using utils::AnimatedButton;

namespace {

constexpr double GAP = 36;  // from the middle of the stage to the card, and to the panel
constexpr double PANEL_WIDTH = 400;
constexpr project::ButtonLook BUTTON{.width = 244, .height = 124};

InventoryManagerGame& Inventory() { return ManagerA::Require<InventoryManagerGame>(); }
ShopManagerProject& Shop() { return ManagerA::Require<ShopManagerProject>(); }

}  // namespace

// The clip that AddTransactionButton takes from ExternalAssets() comes from this file, so the two
// have to name the same animation size.
mobile::ExternalAssetManager::Names CardTransactionPopup::ExternalAssetList() const {
    return {std::string(AnimatedButton::ANIM_PATH) + std::string(AnimatedButton::BIG_ANIM_NAME)};
}

std::int32_t CardTransactionPopup::CardTemplateId() const {
    return GetData<project::CardTransactionPopupData>().cardTemplateId;
}

void CardTransactionPopup::Draw() {
    const double middle = StageWidth() / 2;
    const auto card =
        UI().AddChild(Make<utils::DetailedCardFace>(CardTemplateId(), utils::EDetailedCard::FULL));
    // The card's right edge lies GAP left of the middle and the offer starts GAP right of it,
    // which leaves 72 between them.
    card->SetPosition(middle - GAP - card->Width(), (StageHeight() - card->Height()) / 2);
    card->LoadCardVisual();
    // The shop may have no item for this card, so both versions of DrawOffer have to cope with a
    // null pointer.
    DrawOffer(Shop().GetCardShopItem(CardTemplateId()), middle + GAP);

    UI().AddChild(Make<mobile::TopBar>(mobile::TopBarContent{.onClose = {this, [this] { Close(); }}}));
}

// Centres the panel vertically by its height. Callers that place things on it work out the same
// top edge themselves.
void CardTransactionPopup::AddPanel(double x, double height) {
    const auto panel = UI().AddChild(Assets().GetScale9Image(
        project::EScale9Definition::SHOPPOPUP_TRANSACTION_CARD_PANEL, PANEL_WIDTH, height));
    panel->SetPosition(x, (StageHeight() - height) / 2);
}

std::shared_ptr<utils::ExtendedTransactionButton> CardTransactionPopup::AddTransactionButton(
    const project::CommonButton& kind, double x, double y) {
    auto button = UI().AddChild(Make<utils::ExtendedTransactionButton>(
        Assets().GetButton({.kind = kind, .width = BUTTON.width, .height = BUTTON.height}),
        ExternalAssets().GetMovieClip(AnimatedButton::BIG_ANIM_NAME), project::EElementLayerList::DIALOG));
    button->SetPosition(x, y);
    return button;
}

// Reads the quantity from the inventory's cache, so it has to run after the trade; before it, the
// caller would be told the old number.
void CardTransactionPopup::Complete() {
    CloseWith(project::CardQuantityChange{CardTemplateId(),
                                          Inventory().GetCardQuantityFromCache(CardTemplateId())});
}

void BuyCardPopup::DrawOffer(const ShopItemPointer& shopItem, double x) {
    // A card that is not in the shop, or is on backorder, gets a text in place of the button.
    if (!shopItem || shopItem->backorder) {
        constexpr double HEIGHT = 300;
        AddText(
            {.x = x, .y = (StageHeight() - HEIGHT) / 2, .width = PANEL_WIDTH, .height = HEIGHT, .size = 40},
            project::Localize(project::ELocalizationName::POPUP, FindOtherSource()));
        return;
    }
    constexpr double RIM = 44;
    // Panel and button are both centred on the stage, so a height of 124 + 2 * 44 = 212 leaves a
    // rim of 44 above and below the button.
    AddPanel(x, BUTTON.height + 2 * RIM);
    const auto button =
        AddTransactionButton(ECommonButton::GREEN_BUTTON, x + (PANEL_WIDTH - BUTTON.width) / 2,
                             (StageHeight() - BUTTON.height) / 2);
    ShowPrice(*button, *shopItem);
    // The handler keeps its own copy of the item pointer, because it runs long after DrawOffer has
    // returned. The button is held as a raw pointer, since a shared one inside the button's own
    // handler would keep the button alive in a cycle.
    mobile::OnTap(*button, {this, [this, shopItem, button = button.get()] {
                                // When Buy returns false the popup stays open, and the player can
                                // try again.
                                if (Buy(shopItem, *button)) Complete();
                            }});
}

std::string_view BuyCardPopup::FindOtherSource() const {
    const auto& crafting = ManagerA::Require<project::CraftingManagerKX>().CacheLogic();
    // Recipes are checked first, so a card that can be crafted and is also found in booster packs
    // gets the text about crafting.
    if (!crafting.GetRecipeByResultItem(CardTemplateId()).empty()) return "popup_buycardpopup_craftingonly";
    return project::EBoosterPackInfo::GetBoosterByCardTemplateId(CardTemplateId())
               ? "popup_buycardpopup_boosterpackonly"
               : "popup_buycardpopup_comingsoon";
}

// Works from the edges inwards: the picture and the arrows hang from the top of the panel, the
// button and the maximum are measured from its bottom. The number sits between the two arrows.
void SellCardPopup::DrawOffer(const ShopItemPointer& shopItem, double x) {
    constexpr double HEIGHT = 400;
    constexpr double RIM = 30;
    const double y = (StageHeight() - HEIGHT) / 2;
    mMaximum = Inventory().GetQuantityAvailableToSellByCardTemplateId(CardTemplateId());
    const bool hasPrice = shopItem && !shopItem->shopItemConversions.empty();
    // Without an item or a conversion the price is 0. It serves only for the amount on the button;
    // Sell passes no price to the shop.
    mUnitPrice = hasPrice ? shopItem->shopItemConversions.front()->value : 0;

    AddPanel(x, HEIGHT);
    const auto picture = AddPicture("shoppopup_transaction_sell_card", x + RIM, y + RIM);
    const double arrowsX = x + RIM + picture->Width() + RIM;
    // Captures the layout values by reference, which is fine for the two calls below. The tap
    // handler outlives them and therefore copies the change it needs.
    const auto addArrow = [&](std::string_view name, double arrowY, std::int32_t change) {
        const auto arrow = UI().AddChild(Assets().GetBaseButton(name));
        arrow->SetPosition(arrowsX, arrowY);
        mobile::OnTap(*arrow, {this, [this, change] { ChangeQuantity(change); }});
        return arrow;
    };
    constexpr double NUMBER = 60;
    mPlus = addArrow("shoppopup_sellcard_up_btn", y + RIM, 1);
    const double numberY = mPlus->Y() + mPlus->Height();
    mMinus = addArrow("shoppopup_sellcard_down_btn", numberY + NUMBER, -1);
    mQuantityText = UI().AddChild(utils::TextFieldFromFormat(
        {.x = arrowsX, .y = numberY, .width = mPlus->Width(), .height = NUMBER, .size = 48}, ""));

    constexpr double MAXIMUM = 40;
    // Counted up from the panel's bottom: 400 - 30 - 40 - 124 puts the button 206 below the top,
    // with room for the line about the maximum underneath.
    const double buttonY = y + HEIGHT - RIM - MAXIMUM - BUTTON.height;
    mSellButton = AddTransactionButton(ECommonButton::GOLD_BUTTON, x + RIM, buttonY);
    mSellButton->SetText("shop_sell_popup_sell");
    mobile::OnTap(*mSellButton, {this, &SellCardPopup::Sell});
    AddText({.x = x + RIM + (BUTTON.width - 200) / 2,
             .y = buttonY + BUTTON.height + 4,
             .width = 200,
             .height = MAXIMUM,
             .size = 24,
             .color = project::ETextColor::BROWN},
            Localize("shop_sell_popup_maximum") + std::to_string(mMaximum));
    // A change of 0 fills in the cost and the number for the starting quantity of 1 and sets both
    // arrows. It has to come last, as ChangeQuantity uses the button, the text and the arrows made
    // above.
    ChangeQuantity(0);
}

// The only place where the quantity changes, so the cost, the number and the arrows stay in step
// with it.
void SellCardPopup::ChangeQuantity(std::int32_t change) {
    mQuantity += change;
    mSellButton->SetCost(mUnitPrice * mQuantity, core::CurrencyTypes::INGAME);
    mQuantityText->SetText(std::to_string(mQuantity));
    // Each tap moves the quantity by one, so testing for the end values is enough. With a maximum
    // of 3, plus is disabled at 3 and minus at 1.
    mPlus->SetEnabled(mQuantity != mMaximum);
    mMinus->SetEnabled(mQuantity != 1);
}

void SellCardPopup::Sell() {
    const auto inventory = Inventory().InventoryContainer();
    const auto cards = Inventory().CacheLogic().GetItemListByItemTemplateId(inventory->id, CardTemplateId());
    // The cards are looked up at the time of the tap. If none is left, the popup closes without
    // reporting a change.
    if (cards.empty()) return Close();
    Shop().DoQuickShopSell(core::CurrencyTypes::INGAME, cards.front(), mQuantity);
    // The sale is saved before the popup closes and reports the new quantity.
    project::VEXMData::Save();
    Complete();
}

}  // namespace driftpeak::popup
