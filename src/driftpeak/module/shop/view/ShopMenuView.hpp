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
    // Adds a button with a picture and a caption. Both are called like the button.
    void AddMenuButton(mobile::Element& row, const std::string& name, platform::Callback<void()> onTap) const;
};

}  // namespace driftpeak::screen::shop
