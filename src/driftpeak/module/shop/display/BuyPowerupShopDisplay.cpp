/*
 * Builds the shop tile of a power-up and keeps the owned amount on it up to date. The amount is
 * read from the inventory once, on creation. After that, Buy only adds to the number shown.
 */
#include "driftpeak/module/shop/display/BuyPowerupShopDisplay.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "mobile/asset/AssetCreationUtil.hpp"

namespace driftpeak::screen::shop {

void BuyPowerupShopDisplay::OnCreated() {
    constexpr double ICON_Y = 72;
    constexpr double ICON_SCALE = 1.25;
    constexpr double TEXT_Y = 246;
    DisplayContainer::OnCreated();
    const auto& inventory = common::ManagerA::Require<project::InventoryManagerGame>();
    const auto powerUp = inventory.CacheLogic().GetTemplateById(mShopItem->itemTemplateId);
    ShopPlate::Add(*this, true);
    ShopPlate::AddTexts(*this, powerUp->resourceNameId, powerUp->resourceDescriptionId, TEXT_Y);
    const auto icon = AddChild(mobile::CreatePowerUpVisual(mShopItem->itemTemplateId));
    icon->SetTouchable(false);
    icon->SetScale(ICON_SCALE);
    ShopPlate::Center(*icon, ICON_Y);
    mQuantity = AddChild(platform::Make<utils::QuantityPanel>(utils::EQuantityPanel::OWNED));
    // The panel's offset from a power-up is multiplied by the icon's scale, so that the two keep
    // their relative places. This needs the icon's final position, so it comes after Center.
    mQuantity->SetPosition(icon->X() + utils::QuantityPanel::DIST_FROM_POWER_UP.x * ICON_SCALE,
                           icon->Y() + utils::QuantityPanel::DIST_FROM_POWER_UP.y * ICON_SCALE);
    mQuantity->SetQuantity(inventory.GetItemOwnedAmount(mShopItem->itemTemplateId));
    AddBuyButton(*this);
}

void BuyPowerupShopDisplay::Buy() {
    // Counts up by one only if the purchase reports success; otherwise the number stays.
    if (popup::Buy(mShopItem, *mBuyButton)) mQuantity->SetQuantity(mQuantity->Quantity() + 1);
}

}  // namespace driftpeak::screen::shop
