/*
 * Lays out shop items in a row that scrolls sideways. The derived class picks the items with
 * FindItems and makes their displays with CreateDisplay, both called once while the content is
 * created, so later changes in the shop don't alter the row.
 */
#include "driftpeak/module/shop/view/ShopItemListView.hpp"

#include "utils/button/AnimatedButton.hpp"

namespace driftpeak::screen::shop {

using utils::AnimatedButton;

mobile::AbstractView::Names ShopItemListView::ExternalAssetList() const {
    return {std::string(AnimatedButton::ANIM_PATH) + std::string(AnimatedButton::SMALL_ANIM_NAME)};
}

void ShopItemListView::CreateContent() {
    constexpr double HEIGHT = 505;
    constexpr double SCROLL_BAR_Y = 690;
    constexpr double GAP = 24;
    AbstractShopView::CreateContent();
    const auto list = AddChild(platform::Make<mobile::ElementScroller>(
        mobile::ElementLayout{.width = Width(),
                              .height = HEIGHT,
                              .top = HEADER_HEIGHT + (SCROLL_BAR_Y - HEADER_HEIGHT - HEIGHT) / 2,
                              .align = mobile::EElementAlign::LEFT,
                              .gap = GAP,
                              .contentOffset = GAP},
        AddScrollBar(SCROLL_BAR_Y)));
    list->AddHitZoneQuad();
    // A clip is fetched anew for each item, as every button needs its own.
    for (const auto& shopItem : FindItems())
        if (const auto display =
                CreateDisplay(shopItem, ExternalAssets().GetMovieClip(AnimatedButton::SMALL_ANIM_NAME)))
            list->AddChild(display);
}

}  // namespace driftpeak::screen::shop
