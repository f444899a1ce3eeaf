// The base of popups that sell one thing of the shop. A player who lacks the money may get some in another
// popup, and comes back to this one.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "utils/button/AnimatedButton.hpp"

namespace driftpeak::popup {

class SalePopup : public Popup {
protected:
    using ShopItemPointer = project::ShopManagerProject::ShopItemPointer;
    static constexpr project::ButtonLook BUY_BUTTON{.width = 240, .height = 84};

    static project::ShopManagerProject& Shop();

    mobile::ExternalAssetManager::Names ExternalAssetList() const override;
    // Adds a button that shows the price. Each tap buys one.
    void AddBuyButton(const ShopItemPointer& shopItem, double x, double y);
    virtual void Buy(const ShopItemPointer& shopItem, utils::AnimatedButton& button);
    // Called when the player has paid, and the goods are in the inventory and saved.
    virtual void OnBought() = 0;
};

}  // namespace driftpeak::popup
