/*
 * Builds the first page of the shop, with the shopkeeper at the lower right and two rows of four
 * buttons at the left. CreateContent puts the rows in a column that shrinks on narrow screens, and
 * AddMenuButton makes each button from a single name. Six buttons replace this view through
 * ChangeView, while the ones for currency and energy open a popup and leave the view in place.
 */
#include "driftpeak/module/shop/view/ShopMenuView.hpp"

#include <algorithm>

#include "driftpeak/module/shop/view/ShopCardViews.hpp"
#include "driftpeak/module/shop/view/ShopItemViews.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::shop {

using mobile::Assets;
using mobile::EElementAlign;
using mobile::Element;
using platform::Make;
using project::PopupManagerUtil;

void ShopMenuView::CreateContent() {
    AbstractShopView::CreateContent();
    const auto shopkeeper = AddChild(Assets().GetImage("shop_character"));
    shopkeeper->SetPosition(Width() - shopkeeper->Width(), Height() - shopkeeper->Height());
    // The picture must not take the taps that land within its rectangle.
    shopkeeper->SetTouchable(false);

    constexpr double GAP = 8;
    constexpr double WIDTH = 928;
    // The width at the right that stays free, so that the shopkeeper's face is seen.
    constexpr double SHOPKEEPER = 350;
    const auto column = AddChild(Make<Element>(mobile::ElementLayout{
        .left = 30, .top = HEADER_HEIGHT + 50, .align = EElementAlign::TOP, .gap = GAP}));
    // Shrinks the rows to the width left of the shopkeeper, but never enlarges them. A view 1136
    // wide gives (1136 - 350) / 928, about 0.85; from 1278 on the scale stays 1.
    column->SetScale(std::min(1.0, (Width() - SHOPKEEPER) / WIDTH));
    const auto addRow = [&] {
        return column->AddChild(
            Make<Element>(mobile::ElementLayout{.align = EElementAlign::LEFT, .gap = GAP}));
    };
    const auto upper = addRow();
    AddMenuButton(*upper, "shop_booster_btn", {this, [this] { ChangeView<ShopBoosterPackView>(); }});
    AddMenuButton(*upper, "shop_cards_btn", {this, [this] { ChangeView<ShopCardView>(); }});
    AddMenuButton(*upper, "shop_powerups_btn", {this, [this] { ChangeView<ShopPowerupView>(); }});
    AddMenuButton(*upper, "shop_currency_btn",
                  {this, [] { PopupManagerUtil::ShowCurrencyPopup(project::ECurrencyPopupContext::SHOP); }});
    const auto lower = addRow();
    AddMenuButton(*lower, "shop_starter_decks_btn", {this, [this] { ChangeView<ShopStarterDeckView>(); }});
    AddMenuButton(*lower, "shop_energy_btn",
                  {this, [] { PopupManagerUtil::ShowEnergyPopup(project::EEnergyPopupContext::SHOP); }});
    AddMenuButton(*lower, "shop_deals_btn", {this, [this] { ChangeView<ShopDealView>(); }});
    AddMenuButton(*lower, "shop_sells_btn", {this, [this] { ChangeView<ShopSellView>(); }});
}

// One name serves as the key of the picture, the key of the caption and the name of the display
// object, so all three have to be changed together.
void ShopMenuView::AddMenuButton(Element& row, const std::string& name,
                                 platform::Callback<void()> onTap) const {
    constexpr utils::GlintTextFormat CAPTION{.x = 8, .y = 166, .width = 198, .height = 44, .size = 34};
    // The container holds background and button together, so that the row lays them out as one
    // element.
    const auto place = row.AddChild(Make<platform::DisplayContainer>());
    const auto background = place->AddChild(Assets().GetImage("shop_btn_background"));
    const auto button = place->AddChild(Assets().GetBaseButton(name, Localize(name), CAPTION));
    button->SetPosition((background->Width() - button->Width()) / 2,
                        (background->Height() - button->Height()) / 2);
    button->SetName(name);
    mobile::OnTap(*button, std::move(onTap));
}

}  // namespace driftpeak::screen::shop
