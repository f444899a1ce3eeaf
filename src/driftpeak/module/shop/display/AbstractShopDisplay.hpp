// The base of what the shop sells as one piece: boosters, power-ups, decks and deals. Each buys itself when
// its button is tapped.
#pragma once

#include "driftpeak/module/shop/display/ShopPlate.hpp"
#include "driftpeak/popup/Purchase.hpp"

namespace driftpeak::screen::shop {

class AbstractShopDisplay : public platform::DisplayContainer {
public:
    using ShopItemPointer = project::ShopManagerProject::ShopItemPointer;

    // Takes the clip that plays over the button when something is bought.
    AbstractShopDisplay(ShopItemPointer shopItem, std::shared_ptr<platform::MovieClip> buyClip)
        : mShopItem(std::move(shopItem)), mBuyClip(std::move(buyClip)) {}

protected:
    void AddBuyButton(platform::DisplayContainer& parent, double y = ShopPlate::BUTTON_Y) {
        mBuyButton = ShopPlate::AddButton(parent, project::ECommonButton::GREEN_BUTTON, mBuyClip, y);
        popup::ShowPrice(*mBuyButton, *mShopItem);
        mBuyButton->AddEventListener(platform::DisplayEvent::TRIGGERED, {this, &AbstractShopDisplay::Buy});
    }
    virtual void Buy() { popup::Buy(mShopItem, *mBuyButton); }

    const ShopItemPointer mShopItem;
    std::shared_ptr<utils::TransactionButton> mBuyButton;

private:
    const std::shared_ptr<platform::MovieClip> mBuyClip;
};

}  // namespace driftpeak::screen::shop
