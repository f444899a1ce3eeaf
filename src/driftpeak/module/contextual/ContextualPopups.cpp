/*
 * Draws two sales popups, one for a card and one for a starter deck, and settles what a purchase
 * does to each. Both read what they offer from the popup data they were opened with and leave the
 * purchase itself to SalePopup, with OnBought as the step after it. The card popup then counts the
 * copies anew, while the deck popup grants its gift and closes.
 */
#include "driftpeak/module/contextual/ContextualPopups.hpp"

#include <boost/algorithm/string/replace.hpp>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/popup/MotifPanel.hpp"
#include "driftpeak/popup/Purchase.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "utils/card/DetailedCardFace.hpp"
#include "utils/card/PackCovers.hpp"

namespace driftpeak::screen {

using common::ManagerA;
using platform::HorizontalAlign;
using platform::Make;
using platform::Point;
using platform::Rectangle;
using project::EScale9Definition;
using project::InventoryManagerGame;
using project::ShopItemGroupEnum;
using project::ShopManagerProject;

namespace {

InventoryManagerGame& Inventory() { return ManagerA::Require<InventoryManagerGame>(); }

}  // namespace

ShopManagerProject::ShopItemPointer FindShopItem(const project::EStarterPack& deck) {
    return ManagerA::Require<ShopManagerProject>().GetShopItem(deck.shopItemId);
}

mobile::ExternalAssetManager::Names ContextualPopup::ExternalAssetList() const {
    // Extends SalePopup's list; the blue panel, the badge and the energy picture are fetched
    // through ExternalAssets in the Draw methods.
    auto names = SalePopup::ExternalAssetList();
    names.emplace_back("asset/popup/contextualofferpopup/contextualofferpopup_all");
    return names;
}

void ContextualCardPopup::Draw() {
    constexpr Rectangle PANEL{24, 84, 852, 492};
    constexpr Point CARD{64, 130};
    constexpr double CARD_SCALE = 0.61;
    // The text column ends at 356 + 490 = 846, which leaves 30 to the panel's right edge at 24 +
    // 852 = 876.
    constexpr double TEXT_X = 356;
    constexpr double TEXT_WIDTH = 490;

    const std::int32_t cardTemplateId = GetData<ContextualCardPopupData>().cardTemplateId;
    AddBigBackground();
    AddTitle(Localize("popup_contextualoffer_title"));
    AddCloseButton();
    popup::AddMotifPanel(UI(),
                         ExternalAssets().GetScale9Image(EScale9Definition::CONTEXTUALOFFERPOPUP_BLUEBG,
                                                         PANEL.width, PANEL.height),
                         {PANEL.x, PANEL.y});
    AddText({.x = TEXT_X,
             .y = 128,
             .width = TEXT_WIDTH,
             .height = 60,
             .size = 48,
             .horizontal = HorizontalAlign::LEFT},
            Localize("popup_contextualoffer_card_title"));
    std::string text = Localize("popup_contextualoffer_card_desc");
    // The id must belong to a known template, whose name goes into the text here;
    // ValidateContextualCardOffer chooses among templates that it has found.
    boost::replace_all(text, "[card]",
                       project::Localize(project::ELocalizationName::INVENTORY,
                                         utils::FindCardTemplate(cardTemplateId)->resourceNameId));
    AddText({.x = TEXT_X,
             .y = 204,
             .width = TEXT_WIDTH,
             .height = 190,
             .size = 40,
             .horizontal = HorizontalAlign::LEFT,
             .vertical = platform::VerticalAlign::TOP},
            text);
    AddBuyButton(Shop().GetShopItemByItemTemplateId(cardTemplateId), TEXT_X, 418);

    const auto card =
        UI().AddChild(Make<utils::DetailedCardFace>(cardTemplateId, utils::EDetailedCard::FULL, CARD_SCALE));
    card->SetPosition(CARD.x, CARD.y);
    card->LoadCardVisual();
    const auto badge = UI().AddChild(ExternalAssets().GetImage("contextualofferpopup_cardqty"));
    // Centred below the card: at a card width of 200 and a badge width of 120, x is 64 + 40 = 104.
    badge->SetPosition(CARD.x + (card->Width() - badge->Width()) / 2, CARD.y + card->Height() + 8);
    // Lies exactly over the badge and starts empty. It is kept as a member because ShowQuantity
    // sets its text now and again after each purchase.
    mQuantity = UI().AddChild(utils::TextFieldFromFormat({.x = badge->X(),
                                                          .y = badge->Y(),
                                                          .width = badge->Width(),
                                                          .height = badge->Height(),
                                                          .size = 30,
                                                          .color = project::ETextColor::BROWN},
                                                         ""));
    ShowQuantity();
}

void ContextualCardPopup::ShowQuantity() {
    // Asked of the inventory at each call, so that a copy just bought is counted; two copies read
    // as 2x.
    const std::int32_t owned =
        Inventory().GetItemOwnedAmount(GetData<ContextualCardPopupData>().cardTemplateId);
    mQuantity->SetText(std::to_string(owned) + "x");
}

void ContextualDeckPopup::Draw() {
    constexpr Rectangle PANEL{24, 84, 752, 376};
    constexpr Point COVER{52, 136};
    constexpr double TEXT_X = 280;
    constexpr double TEXT_WIDTH = 470;
    constexpr double GIFT_Y = 236;
    constexpr double PRICE_Y = 338;

    // The popup data holds only a reference to the deck, too, so the deck has to outlive the
    // popup.
    const project::EStarterPack& deck = GetData<ContextualDeckPopupData>().starterPackInfo;
    AddSmallBackground();
    AddTitle(Localize("popup_contextualoffer_title"));
    AddCloseButton();
    popup::AddMotifPanel(
        UI(), mobile::Assets().GetScale9Image(EScale9Definition::POPUP_BG_BLACK, PANEL.width, PANEL.height),
        {PANEL.x, PANEL.y});
    AddText({.x = TEXT_X, .y = 112, .width = TEXT_WIDTH, .height = 50, .size = 40},
            Localize("popup_contextualoffer_deck_title"));
    AddText({.x = TEXT_X, .y = 164, .width = TEXT_WIDTH, .height = 78, .size = 28},
            Localize("popup_contextualoffer_deck_desc"));
    const auto energy = UI().AddChild(ExternalAssets().GetImage("contextualofferpopup_energyreward"));
    energy->SetPosition(TEXT_X, GIFT_Y);
    // The text takes what the picture leaves of the column: with a picture 60 wide it starts at
    // 350 and is 400 wide, and still ends at 750.
    AddText({.x = TEXT_X + energy->Width() + 10,
             .y = GIFT_Y,
             .width = TEXT_WIDTH - energy->Width() - 10,
             .height = energy->Height(),
             .size = 30,
             .horizontal = HorizontalAlign::LEFT},
            Localize("popup_contextualoffer_deck_free"));
    AddText({.x = PANEL.x,
             .y = PANEL.y + PANEL.height + 8,
             .width = PANEL.width,
             .height = 50,
             .size = 24,
             .color = project::ETextColor::BROWN},
            Localize("popup_contextualoffer_deck_later"));
    const auto cover = UI().AddChild(utils::GetStarterDeck(deck));
    cover->SetPosition(COVER.x, COVER.y);
    cover->SetTouchable(false);

    std::string worth = Localize("popup_contextualoffer_deck_worth");
    boost::replace_all(worth, "[x]", std::to_string(deck.worthValue));
    // The worth and the button share one row, 10 apart, and the button ends with the column at
    // 750.
    AddText({.x = TEXT_X,
             .y = PRICE_Y,
             .width = TEXT_WIDTH - BUY_BUTTON.width - 10,
             .height = BUY_BUTTON.height,
             .size = 28},
            worth);
    // The shop item must exist; ValidateContextualDeckOffer opens the popup only for a deck that
    // the shop has.
    AddBuyButton(FindShopItem(deck), TEXT_X + TEXT_WIDTH - BUY_BUTTON.width, PRICE_Y);
}

void ContextualDeckPopup::Buy(const ShopItemPointer& shopItem, utils::AnimatedButton& button) {
    // The ordinary purchase of SalePopup is handed over as a callback, so that it runs as one step
    // of BuyStarterDeck.
    popup::BuyStarterDeck(
        GetData<ContextualDeckPopupData>().starterPackInfo, [&] { SalePopup::Buy(shopItem, button); }, false);
}

void ContextualDeckPopup::OnBought() {
    const std::int32_t gift = GetData<ContextualDeckPopupData>().starterPackInfo.bonusTemplateId;
    // The gift is looked up by its template but granted by the id of its shop item. Without such
    // an item there is no gift, and the popup closes all the same.
    if (const auto energy = Shop().GetShopItemByTemplateIdAndShopItemGroupId(gift, ShopItemGroupEnum::ENERGY))
        ManagerA::Require<project::BundleManagerProject>().CreateShopBundle(energy->id);
    Close();
}

}  // namespace driftpeak::screen
