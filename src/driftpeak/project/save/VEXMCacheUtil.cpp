/*
 * Fills the managers' caches from a save document, and collects their state into a document again.
 * Filling empties the caches first, so that nothing of an earlier player stays. Collecting starts
 * from the selected avatar and changes the document only once the avatar and its items have been
 * found. Where `FindManager` finds no manager, that part is skipped in both directions. Items
 * travel as one flat list, whose order carries meaning.
 */
#include "driftpeak/project/save/VEXMCacheUtil.hpp"

#include "common/core/manager/FindManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/arena/ArenaManagerVEX.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/sound/SoundManagerVEX.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"

namespace driftpeak::project {

using common::ManagerA;
using core::ContainerTypes;
using core::ItemList;

namespace {

void Append(ItemList& items, const std::optional<ItemList>& added) {
    if (added) items.insert(items.end(), added->begin(), added->end());
}

// Lists each container before what it holds. Decks come among the items of the inventory, and then again,
// each with its cards. Empty if there is no inventory or no purse.
ItemList GatherItems(std::int32_t avatarId) {
    const auto& cache = ManagerA::Require<core::InventoryManager>().CacheLogic();
    // An empty list is the sign for `SaveJSONCache` that no player is loaded.
    if (!cache.IsAvatarIdRegistered(avatarId)) return {};
    const auto inventory = cache.GetFloatingContainer(avatarId, ContainerTypes::INVENTORY);
    const auto purse = cache.GetFloatingContainer(avatarId, ContainerTypes::CURRENCY);
    if (!inventory || !purse) return {};

    // An inventory with a deck and a loose card, the deck holding one card of its own, and a purse
    // with one entry give: inventory, the deck and the loose card, the deck again, its card,
    // purse, entry.
    ItemList items{inventory};
    Append(items, cache.GetItemListByContainerId(inventory->id));
    for (const auto& deck :
         cache.GetItemListByItemType(inventory->id, core::ItemTypes::DECK).value_or(ItemList())) {
        // The second entry of the deck leads its own cards. `SetCache` thus passes the deck to
        // `PutItem` twice.
        items.push_back(deck);
        Append(items, cache.GetItemListByContainerId(deck->id));
    }
    // The inventory and the purse are listed even if nothing is in them, so a loaded player never
    // gives an empty list.
    items.push_back(purse);
    Append(items, cache.GetItemListByContainerId(purse->id));
    return items;
}

}  // namespace

// Empties the caches only. The document keeps its own lists of records, so the caches can be
// filled from it again, as `VEXMDataImpl::ClearLocalData` does.
void VEXMCacheUtil::ClearCaches() {
    ManagerA::Require<core::AvatarManager>().CacheLogic().ClearAvatar();
    if (auto* const energy = common::FindManager<EnergyManager>()) energy->SetCurrentEnergy(nullptr);
    ManagerA::Require<core::InventoryManager>().CacheLogic().ClearItem();
    if (auto* const league = common::FindManager<LeagueManagerVEX>()) league->CacheLogic().ClearLeague();
    if (auto* const quests = common::FindManager<QuestManagerVEX>()) quests->CacheLogic().ClearQuest();
    if (auto* const campaign = common::FindManager<WorldmapManagerVEX>()) campaign->CacheLogic().ClearCache();
    if (auto* const arena = common::FindManager<ArenaManagerVEX>()) {
        arena->CacheLogic().ClearMatches();
        arena->CacheLogic().ClearPlayerRegistry();
    }
}

void VEXMCacheUtil::SetJSONCache(const VEXMJSONSave& save) {
    // Takes the part that both forms of the save share. The friends' settings follow once the
    // player's records are in place.
    SetCache(save);
    if (auto* const friends = common::FindManager<IFacebookManagerMobile>()) friends->LoadSettings();
}

void VEXMCacheUtil::SetCache(const PlayerInfo& save) {
    ClearCaches();
    auto& avatars = ManagerA::Require<core::AvatarManager>();
    avatars.CacheLogic().PutAvatarList(save.avatars);
    // The selected id may still be that of an earlier player. If the save has no such avatar, its
    // first one is selected, so `save.avatars` must not be empty here.
    if (!avatars.CacheLogic().GetAvatarById(avatars.GetSelectedAvatarId()))
        avatars.SetSelectedAvatarId(save.avatars.front()->id);
    auto& items = ManagerA::Require<InventoryManagerGame>().GameCacheLogic();
    // Goes in the saved order, so that a container is put before what it holds.
    for (const auto& item : save.items) items.PutItem(item);
    items.NewItemCounter().ResetCounter();  // the player has had all of these before

    if (auto* const quests = common::FindManager<QuestManagerVEX>())
        for (const auto& quest : save.quests) quests->CacheLogic().PutQuest(quest);
    auto* const league = common::FindManager<LeagueManagerVEX>();
    // A save without a league leaves the cache as `ClearCaches` left it. Energy, below, is passed
    // on even if it is null.
    if (league && save.league) league->CacheLogic().PutLeague(save.league);
    if (auto* const energy = common::FindManager<EnergyManager>())
        energy->SetCurrentEnergy(save.energyAvatar);
    if (auto* const campaign = common::FindManager<WorldmapManagerVEX>()) {
        for (const auto& map : save.worldMapArray) campaign->CacheLogic().PutWorldMap(map);
        for (const auto& map : save.storyMapArray) campaign->CacheLogic().PutStoryMap(map);
        campaign->CacheLogic().PutMapProgression(save.mapProgression);
    }
    auto* const arena = common::FindManager<ArenaManagerVEX>();
    if (arena && save.matches) arena->CacheLogic().PutMatches(save.matches);
    if (arena && save.playerRegistry) arena->CacheLogic().PutPlayerRegistry(save.playerRegistry);
    // The unsent duels aren't taken from `save`. They are loaded after the matches and the
    // registry have been put.
    if (arena) arena->CacheLogic().LoadUnsentDuels();
    if (auto* const sounds = common::FindManager<SoundManagerVEX>()) sounds->LoadSettings();
}

bool VEXMCacheUtil::SaveJSONCache(PlayerInfo& save) {
    auto* const avatars = common::FindManager<core::AvatarManager>();
    if (!avatars) return false;
    const std::int32_t avatarId = avatars->GetSelectedAvatarId();
    const auto avatar = avatars->CacheLogic().GetAvatarById(avatarId);
    core::ItemList items = GatherItems(avatarId);
    // Everything that can fail is checked before the first assignment, so a result of false leaves
    // the document untouched.
    if (!avatar || items.empty()) return false;
    save.items = std::move(items);
    // Only the player's own avatar is saved, as the cache may know other players' avatars, too.
    save.avatars = {avatar};

    // Without the manager, the document keeps the quests it had instead of losing them. The same
    // goes for the other managers below.
    if (auto* const quests = common::FindManager<QuestManagerVEX>())
        save.quests = quests->CacheLogic().GetQuestList();
    if (auto* const league = common::FindManager<LeagueManagerVEX>())
        save.league = league->CacheLogic().GetLeagueByAvatarId(avatarId);
    if (const auto* const energy = common::FindManager<EnergyManager>())
        save.energyAvatar = energy->CurrentEnergy();
    if (auto* const campaign = common::FindManager<WorldmapManagerVEX>()) {
        save.worldMapArray = campaign->CacheLogic().GetWorldMapList();
        save.storyMapArray = campaign->CacheLogic().GetStoryMapList();
        save.mapProgression = campaign->CacheLogic().GetMapProgression();
    }
    if (const auto* const arena = common::FindManager<ArenaManagerVEX>()) {
        // Matches and registry are looked up for the current user, and not by `avatarId` as the
        // league is.
        save.matches = arena->GetCurrentUserMatches();
        save.playerRegistry = arena->GetCurrentUserPlayerRegistry();
    }
    return true;
}

}  // namespace driftpeak::project
