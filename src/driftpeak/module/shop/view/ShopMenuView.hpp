// What the shop has: the way to its other views.
#pragma once

#include "driftpeak/module/shop/view/AbstractShopView.hpp"

namespace driftpeak::screen::shop {

class ShopMenuView : public AbstractShopView {
public:
    ShopMenuView() : AbstractShopView("shop_title", "shop_back_btn") {}

    void Back() override { CloseShop(); }

private:
    void CreateContent() override;
    // Its texture, its caption and its name are called alike.
    void AddMenuButton(mobile::Element& row, const std::string& name, platform::Callback<void()> onTap) const;
};

}  // namespace driftpeak::screen::shop
