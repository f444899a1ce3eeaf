// The shop's lists of what is sold as one piece.
#pragma once

#include "driftpeak/module/shop/view/ShopItemListView.hpp"

namespace driftpeak::screen::shop {

// Four shop lists that differ only in the key they hand to ShopItemListView, in the items
// FindItems returns and in how CreateDisplay draws one of them. Both overrides are private, so
// other classes can reach them only through the base class. Each key is also the name of the
// button that opens the view from ShopMenuView.
class ShopBoosterPackView : public ShopItemListView {
public:
    ShopBoosterPackView() : ShopItemListView("shop_booster_btn") {}

private:
    std::vector<ShopItemPointer> FindItems() const override;
    platform::DisplayPointer CreateDisplay(const ShopItemPointer& shopItem,
                                           std::shared_ptr<platform::MovieClip> buyClip) override;
};

class ShopPowerupView : public ShopItemListView {
public:
    ShopPowerupView() : ShopItemListView("shop_powerups_btn") {}

private:
    std::vector<ShopItemPointer> FindItems() const override;
    platform::DisplayPointer CreateDisplay(const ShopItemPointer& shopItem,
                                           std::shared_ptr<platform::MovieClip> buyClip) override;
};

class ShopStarterDeckView : public ShopItemListView {
public:
    ShopStarterDeckView() : ShopItemListView("shop_starter_decks_btn") {}

private:
    std::vector<ShopItemPointer> FindItems() const override;
    platform::DisplayPointer CreateDisplay(const ShopItemPointer& shopItem,
                                           std::shared_ptr<platform::MovieClip> buyClip) override;
};

class ShopDealView : public ShopItemListView {
public:
    // Takes no arguments, because the menu opens the view with ChangeView<ShopDealView>() and has
    // none to pass.
    ShopDealView() : ShopItemListView("shop_deals_btn") {}

private:
    std::vector<ShopItemPointer> FindItems() const override;
    platform::DisplayPointer CreateDisplay(const ShopItemPointer& shopItem,
                                           std::shared_ptr<platform::MovieClip> buyClip) override;
};

}  // namespace driftpeak::screen::shop
