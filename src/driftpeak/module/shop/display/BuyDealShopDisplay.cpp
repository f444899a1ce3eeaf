/*
 * Builds the shop tile of a deal when the display is created: plate, cover, texts and buy button.
 * The cover and the texts come from two separate lookups with the same shop item id. Either may
 * find nothing, and the tile then goes without that part.
 */
#include "driftpeak/module/shop/display/BuyDealShopDisplay.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/shop/EDealsInfo.hpp"

namespace driftpeak::screen::shop {

void BuyDealShopDisplay::OnCreated() {
    constexpr double COVER_SCALE = 0.93;
    constexpr double COVER_Y = 60;
    constexpr double TEXT_Y = 278;
    DisplayContainer::OnCreated();
    ShopPlate::Add(*this, true);
    if (const auto* const deal = project::EDealsInfo::GetDealInfoByShopItemId(mShopItem->id)) {
        const auto cover = AddChild(
            mobile::Assets().GetImage("shop_deals_cover", static_cast<std::size_t>(deal->visualFrame)));
        cover->SetTouchable(false);
        // The scale is set before Center, which reads the width to find the middle.
        cover->SetScale(COVER_SCALE);
        ShopPlate::Center(*cover, COVER_Y);
    }
    const auto bundle = common::ManagerA::Require<project::BundleManagerProject>().CacheLogic().FindTemplate(
        &project::BundleShopItemTemplate::shopItemId, mShopItem->id, core::BundleTypes::SHOP_BUNDLE);
    if (bundle) ShopPlate::AddTexts(*this, bundle->resourceNameId, bundle->resourceDescriptionId, TEXT_Y);
    AddBuyButton(*this);
}

}  // namespace driftpeak::screen::shop
