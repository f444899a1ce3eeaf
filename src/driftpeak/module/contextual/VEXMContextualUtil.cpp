/*
 * Checks whether the moment suits an offer and, if so, opens the popup for it. Each method stands
 * alone and does nothing when its conditions fail. What keeps them from repeating differs: the
 * card offer uses a flag in memory, the second series a game setting, and the deck offer has no
 * such mark.
 */
#include "driftpeak/module/contextual/VEXMContextualUtil.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/contextual/ContextualPopups.hpp"
#include "driftpeak/module/map/MapModule.hpp"
#include "driftpeak/module/map/enum/WorldNodeEnum.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/popup/Series2PopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "tovraToolKit/math/Random.hpp"
#include "utils/card/CardFace.hpp"

namespace driftpeak::screen {

using common::ManagerA;
using project::EGameSettings;
using project::GameSettings;
using project::IScreens;

namespace {

bool IsForHardCurrency(std::int32_t cardTemplateId) {
    const auto shopItem =
        ManagerA::Require<project::ShopManagerProject>().GetShopItemByItemTemplateId(cardTemplateId);
    // Only the first conversion counts, so a card with RMT in second place is not for hard
    // currency here.
    return shopItem && !shopItem->backorder && !shopItem->shopItemConversions.empty() &&
           shopItem->shopItemConversions.front()->currencyTypeId == core::CurrencyTypes::RMT;
}

void ShowSeries2(const project::PopupAnswer& answer) {
    if (answer.choice != project::EPopupCloseData::LETS_SEE) return;
    // On the map already, moving the pointer is enough; from elsewhere the player is brought to
    // the map.
    if (const auto map = map::MapModule::CurrentMap())
        map->ChangePointerPositionByNodeTemplateId(map::SECOND_SERIES_CHAPTER);
    else
        IScreens::Current().LeaveFor(project::EGlintModuleDefinition::MAP);
}

}  // namespace

void VEXMContextualUtil::ValidateContextualCardOffer(std::span<const std::int32_t> cardTemplateIds) {
    if (!isFirstTime) return;
    const auto& inventory = ManagerA::Require<project::InventoryManagerGame>();
    // A card that was in the deck twice is twice as likely.
    std::vector<std::shared_ptr<const project::CardTemplate>> cards;
    for (const std::int32_t id : cardTemplateIds)
        if (auto card = utils::FindCardTemplate(id);
            card && inventory.GetItemOwnedAmount(id) == 0 && IsForHardCurrency(id))
            cards.push_back(std::move(card));
    if (cards.empty()) return;
    const auto rarest =
        (*std::ranges::max_element(cards, {}, &project::CardTemplate::cardRarityId))->cardRarityId;
    // Keeps only the highest rarity id: of 2, 4 and 4, both cards with 4 stay. The id was copied
    // out first, because erasing moves the elements.
    std::erase_if(cards, [rarest](const auto& card) { return card->cardRarityId != rarest; });
    // Set only now, so that a duel without a fitting card doesn't use up the one offer.
    isFirstTime = false;
    IScreens::Current().ShowPopup(
        std::make_shared<ContextualCardPopupData>((*tovra::Random().GetArrayElement(cards))->id));
}

void VEXMContextualUtil::ValidateContextualDeckOffer(std::int32_t chapterCompleted) {
    const auto* const deck = project::EStarterPack::GetStarterPackByChapterCompleted(chapterCompleted);
    if (deck && FindShopItem(*deck))
        IScreens::Current().ShowPopup(std::make_shared<ContextualDeckPopupData>(*deck));
}

void VEXMContextualUtil::ValidateContextualSeries2Unlock(
    const std::vector<std::int32_t>& worldNodeTemplateIds) {
    auto& settings = GameSettings::GetInstance();
    const auto& campaign = ManagerA::Require<project::WorldmapManagerVEX>().CacheLogic();
    if (std::ranges::count(worldNodeTemplateIds, map::SECOND_SERIES_CHAPTER) == 0 ||
        campaign.GetWorldNodeLockByTemplateId(map::SECOND_SERIES_CHAPTER) ||
        settings.Get(EGameSettings::SERIES_2_UNLOCK))
        return;
    // Set before the popup opens, so that the news isn't repeated, whatever the player answers.
    settings.Set(EGameSettings::SERIES_2_UNLOCK, true);
    // The class has no instances, so there is no object to own the callback.
    IScreens::Current().ShowPopup(std::make_shared<project::Series2UnlockedPopupData>(),
                                  {platform::UNOWNED, ShowSeries2});
}

}  // namespace driftpeak::screen
