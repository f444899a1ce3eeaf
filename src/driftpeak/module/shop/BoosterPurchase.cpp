/*
 * Buys a booster pack and shows its cards in a popup, by listening for the consumed loot only
 * while the purchase runs. The listener gathers the new card ids and passes the caller's handler
 * on to the popup. If no loot event arrives during the purchase, no popup opens and the handler is
 * not called from here.
 */
#include "driftpeak/module/shop/BoosterPurchase.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/shop/display/PackGauge.hpp"
#include "driftpeak/module/shop/popup/PackageBoughtPopup.hpp"
#include "driftpeak/popup/Purchase.hpp"
#include "driftpeak/project/loot/LootManagerVEX.hpp"
#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::screen::shop {

void BuyBooster(const project::EBoosterPackInfo& pack,
                const project::ShopManagerProject::ShopItemPointer& shopItem, utils::AnimatedButton& button,
                const project::PopupAnswerHandler& onSeen) {
    // Counted before buying, because afterwards the new cards could be in the number.
    const std::int32_t ownedBefore = CountOwnedCards(pack);
    // The handler refers to locals and parameters of this function, so it must be removed again
    // before the function returns.
    const platform::EventHandler open{platform::UNOWNED, [&](const project::LootEvent& event) {
                                          auto data = std::make_shared<PackageBoughtPopupData>(pack);
                                          for (const auto& card : event.lootList)
                                              data->newCards.push_back(card->item->itemTemplateId);
                                          data->packageCardsOwned = ownedBefore;
                                          project::IScreens::Current().ShowPopup(std::move(data), onSeen);
                                      }};
    auto& boosters = common::ManagerA::Require<project::LootManagerVEX>();
    boosters.AddEventListener(project::LootEvent::LOOT_CONSUMED, open);
    popup::Buy(shopItem, button);
    boosters.RemoveEventListener(project::LootEvent::LOOT_CONSUMED, open);
}

}  // namespace driftpeak::screen::shop
