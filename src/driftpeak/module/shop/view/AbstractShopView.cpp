/*
 * Gives the shop's views a common look, header and way of moving on. CreateContent adds the frame
 * with two localized texts and ties its buttons to Back and CloseShop. Neither swaps a view
 * itself: both dispatch a ShopViewEvent, and for a change of view the event carries a function
 * that makes the next one.
 */
#include "driftpeak/module/shop/view/AbstractShopView.hpp"

#include "driftpeak/module/shop/view/ShopMenuView.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/display/Quad.hpp"

namespace driftpeak::screen::shop {

namespace {

constexpr shared::TradeView::Look LOOK{.background = "menubackground_greenbg",
                                       .fill = 0x1E3A2A,
                                       .topStrip = {"shop_topbackground", {20, 10, 232, 50}},
                                       .currencyPlate = "shop_currencybg"};

}  // namespace

AbstractShopView::AbstractShopView(std::string_view titleKey, std::string_view backKey)
    : TradeView(project::ELocalizationName::SHOP, LOOK), mTitleKey(titleKey), mBackKey(backKey) {}

void AbstractShopView::CreateContent() {
    AddFrame({.title = Localize(mTitleKey),
              .back = Localize(mBackKey),
              .onBack = {this, &AbstractShopView::Back},
              .onClose = {this, &AbstractShopView::CloseShop}});
}

// The track goes in before the thumb, so that it lies behind it, and is higher by RIM above and
// below. The returned range ends at the view's width less the thumb's, so the thumb's right edge
// stops at the view's edge.
mobile::ScrollBar AbstractShopView::AddScrollBar(double y) {
    constexpr double RIM = 4;
    const auto thumb = mobile::Assets().GetImage("shop_card_scroller_slider");
    const auto track = AddChild(platform::Make<platform::Quad>(Width(), thumb->Height() + 2 * RIM, 0x0B1220));
    track->SetY(y);
    track->SetAlpha(0.5);
    AddChild(thumb)->SetY(y + RIM);
    return {thumb, 0, Width() - thumb->Width(), track};
}

void AbstractShopView::Back() { ChangeView<ShopMenuView>(); }

}  // namespace driftpeak::screen::shop
