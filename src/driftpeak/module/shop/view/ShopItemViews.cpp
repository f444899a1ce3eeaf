/*
 * Decides what the lists of boosters, power-ups, decks and deals contain and how an item is
 * displayed. The base class calls FindItems and passes each result to CreateDisplay. Boosters and
 * decks come straight from their shop group and get a callback that opens their detail view, while
 * power-ups and deals are sorted by shopOrder and have no such view.
 */
#include "driftpeak/module/shop/view/ShopItemViews.hpp"

#include <algorithm>
#include <functional>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/shop/display/BuyBoosterPackShopDisplay.hpp"
#include "driftpeak/module/shop/display/BuyDealShopDisplay.hpp"
#include "driftpeak/module/shop/display/BuyPowerupShopDisplay.hpp"
#include "driftpeak/module/shop/display/BuyStarterDeckShopDisplay.hpp"
#include "driftpeak/module/shop/view/ShopCollectionView.hpp"
#include "driftpeak/module/shop/view/ShopDetailedDeckView.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::screen::shop {

using common::ManagerA;
using platform::DisplayPointer;
using platform::Make;
using project::ShopItemGroupEnum;
using project::ShopManagerProject;

namespace {

using ShopItems = std::vector<ShopManagerProject::ShopItemPointer>;
using ClipPointer = std::shared_ptr<platform::MovieClip>;

ShopItems FindGroup(ShopItemGroupEnum group) {
    return ManagerA::Require<ShopManagerProject>().GetShopItems(group);
}

// Takes its own copy of the list, which callers can move in. Items with the same shopOrder keep
// their order.
ShopItems InOrder(ShopItems shopItems) {
    std::ranges::stable_sort(shopItems, {}, &project::ShopItem::shopOrder);
    return shopItems;
}

}  // namespace

ShopItems ShopBoosterPackView::FindItems() const { return FindGroup(ShopItemGroupEnum::LOOT); }

DisplayPointer ShopBoosterPackView::CreateDisplay(const ShopItemPointer& shopItem, ClipPointer buyClip) {
    // A shop item without a matching booster gives null, and the list then leaves it out.
    const auto* const pack = project::EBoosterPackInfo::GetBoosterByShopItemId(shopItem->id);
    if (!pack) return nullptr;
    // The callback keeps the pointer to the booster, so the booster's data must last as long as
    // the display. ChangeView copies its arguments, and std::cref makes it pass on a reference to
    // the same booster instead of a copy.
    return Make<BuyBoosterPackShopDisplay>(
        *pack, shopItem, std::move(buyClip),
        platform::Callback<void()>{
            this, [this, pack, shopItem] { ChangeView<ShopCollectionView>(std::cref(*pack), shopItem); }});
}

// Starts from the power-ups and looks for the shop item of each. Those that the shop doesn't have
// are skipped.
ShopItems ShopPowerupView::FindItems() const {
    ShopItems shopItems;
    for (const auto& powerUp : ManagerA::Require<project::InventoryManagerGame>().GetCompletePowerUpsList())
        if (auto shopItem = ManagerA::Require<ShopManagerProject>().GetShopItemByItemTemplateId(powerUp->id))
            shopItems.push_back(std::move(shopItem));
    return InOrder(std::move(shopItems));
}

DisplayPointer ShopPowerupView::CreateDisplay(const ShopItemPointer& shopItem, ClipPointer buyClip) {
    return Make<BuyPowerupShopDisplay>(shopItem, std::move(buyClip));
}

ShopItems ShopStarterDeckView::FindItems() const { return FindGroup(ShopItemGroupEnum::STARTER_DECK); }

// Works as for the boosters: null when no deck belongs to the shop item, and otherwise a callback
// that passes the deck on by reference.
DisplayPointer ShopStarterDeckView::CreateDisplay(const ShopItemPointer& shopItem, ClipPointer buyClip) {
    const auto* const deck = project::EStarterPack::GetStarterPackByShopItemId(shopItem->id);
    if (!deck) return nullptr;
    return Make<BuyStarterDeckShopDisplay>(
        *deck, shopItem, std::move(buyClip),
        platform::Callback<void()>{
            this, [this, deck, shopItem] { ChangeView<ShopDetailedDeckView>(std::cref(*deck), shopItem); }});
}

ShopItems ShopDealView::FindItems() const {
    auto deals = InOrder(FindGroup(ShopItemGroupEnum::BUNDLE));
    // Drops the deals marked as backorder. Removing them keeps the order of the rest, so the sort
    // before it still holds.
    std::erase_if(deals, [](const auto& deal) { return deal->backorder; });
    return deals;
}

DisplayPointer ShopDealView::CreateDisplay(const ShopItemPointer& shopItem, ClipPointer buyClip) {
    return Make<BuyDealShopDisplay>(shopItem, std::move(buyClip));
}

}  // namespace driftpeak::screen::shop
