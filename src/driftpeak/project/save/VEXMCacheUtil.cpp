#include "driftpeak/project/save/VEXMCacheUtil.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "driftpeak/project/arena/IArenaManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"

namespace driftpeak::project {

using common::ManagerA;
using core::ContainerTypes;
using core::ItemList;

namespace {

// Null, and nothing logged, for a manager that isn't part of the game.
template <class Manager>
Manager* Find() {
    return ManagerA::HasManager(Manager::DEFINITION) ? ManagerA::GetManager<Manager>() : nullptr;
}

void Append(ItemList& items, const std::optional<ItemList>& added) {
    if (added) items.insert(items.end(), added->begin(), added->end());
}

// Each container before what it holds. Decks come among the items of the inventory, then again, each with its
// cards. Empty when there is no inventory, or no purse.
ItemList GatherItems(std::int32_t avatarId) {
    const auto& cache = ManagerA::GetManager<core::InventoryManager>()->CacheLogic();
    if (!cache.IsAvatarIdRegistered(avatarId)) return {};
    const auto inventory = cache.GetFloatingContainer(avatarId, ContainerTypes::INVENTORY);
    const auto purse = cache.GetFloatingContainer(avatarId, ContainerTypes::CURRENCY);
    if (!inventory || !purse) return {};

    ItemList items{inventory};
    Append(items, cache.GetItemListByContainerId(inventory->id));
    for (const auto& deck :
         cache.GetItemListByItemType(inventory->id, core::ItemTypes::DECK).value_or(ItemList())) {
        items.push_back(deck);
        Append(items, cache.GetItemListByContainerId(deck->id));
    }
    items.push_back(purse);
    Append(items, cache.GetItemListByContainerId(purse->id));
    return items;
}

}  // namespace

void VEXMCacheUtil::ClearCaches() {
    ManagerA::GetManager<core::AvatarManager>()->CacheLogic().ClearAvatar();
    ManagerA::GetManager<core::InventoryManager>()->CacheLogic().ClearItem();
    if (auto* const arena = Find<IArenaManager>()) arena->ClearRecords();
}

void VEXMCacheUtil::SetJSONCache(const VEXMJSONSave& save) {
    ClearCaches();
    ManagerA::GetManager<core::AvatarManager>()->CacheLogic().PutAvatarList(save.avatars);
    auto& items = ManagerA::GetManager<core::InventoryManager>()->CacheLogic();
    for (const auto& item : save.items) items.PutItem(item);

    auto* const arena = Find<IArenaManager>();
    if (arena && save.matches) arena->PutMatches(save.matches);
    if (arena && save.playerRegistry) arena->PutPlayerRegistry(save.playerRegistry);
    if (auto* const friends = Find<IFacebookManagerMobile>()) friends->LoadSettings();
    if (arena) arena->LoadSettings();
}

bool VEXMCacheUtil::SaveJSONCache(VEXMJSONSave& save) {
    auto* const avatars = ManagerA::GetManager<core::AvatarManager>();
    if (!avatars) return false;
    ItemList items = GatherItems(avatars->GetSelectedAvatarId());
    if (items.empty()) return false;
    save.items = std::move(items);
    save.avatars = avatars->CacheLogic().GetAvatarList();
    if (const auto* const arena = Find<IArenaManager>()) {
        save.matches = arena->GetCurrentUserMatches();
        save.playerRegistry = arena->GetCurrentUserPlayerRegistry();
    }
    return true;
}

}  // namespace driftpeak::project
