/*
 * Fills the document of a new player, and adds to an older one what it lacks. A new document is
 * built in a fixed order: player, avatar, containers and items, league, campaign, energy. Later
 * steps lean on earlier ones: the avatar is selected before its belongings are made, and the
 * league takes its id. The avatar and the items also go into the managers' caches, so the game can
 * go on from there without reading the document again.
 */
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"

#include <algorithm>

#include "common/core/engine/EGameEnvironments.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/deck/BackupCardAssociation.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/save/DefaultCampaign.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

using common::ManagerA;
using core::ContainerTypes;
using core::CurrencyTypes;
using core::ItemPointer;
using core::ItemTypes;

namespace {

// How many copies players get of a card that they are given as a whole.
constexpr std::int32_t FULL_STACK = 3;

struct StartingAmount {
    CurrencyTypes currency;
    std::int32_t amount;
};
// `GetStartingAmount` looks amounts up here, and `CreateItemList` walks the table once more to
// tell the screens. A currency that isn't listed starts at 0.
constexpr StartingAmount STARTING_AMOUNTS[] = {
    {CurrencyTypes::RMT, 10},
    {CurrencyTypes::CARD_PIECE, 100},
    {CurrencyTypes::INGAME, 1000},
};
// Replaces the amount of a listed currency only; the others stay at 0 for developers too.
constexpr std::int32_t DEVELOPERS_AMOUNT = 100'000;
constexpr std::int32_t STARTING_ENERGY = 200;

core::InventoryCacheLogic& Items() { return ManagerA::Require<core::InventoryManager>().CacheLogic(); }

void CreatePlayer(VEXMJSONSave& save) {
    save.player = std::make_shared<Player>();
    save.player->id = VEXMData::GetNextId();
    // Without a user of the social network, the names stay as a new `Player` has them.
    if (const FBUserBO* const user = IFacebookManagerMobile::FindOwnUser()) {
        save.player->firstName = user->first_name;
        save.player->lastName = user->last_name;
    }
}

// Makes the player's avatar. All that is made after this belongs to it.
void CreatePlayersAvatar(VEXMJSONSave& save) {
    const FBUserBO* const user = IFacebookManagerMobile::FindOwnUser();
    // Without a user the name is empty, and a negative number counts as 0.
    const auto avatar = CreateAvatar(VEXMData::GetNextId(), user ? user->name : "", {},
                                     std::max(IFacebookManagerMobile::OwnNumber(), 0.0));
    save.avatars = {avatar};
    auto& avatars = ManagerA::Require<core::AvatarManager>();
    avatars.CacheLogic().PutAvatar(avatar);
    avatars.SetSelectedAvatarId(avatar->id);
}

// Puts the container into the cache at once, so that items made after this find it there.
void AddContainer(VEXMJSONSave& save, ContainerTypes type) {
    const auto container = ObjectGenerator::CreateContainer(VEXMData::GetNextId());
    container->itemTemplateId = static_cast<std::int32_t>(type);
    Items().PutItem(container);
    save.items.push_back(container);
}

// Only appends to the document; the caches don't learn of the item here. If the template yields no
// item, nothing is added, though an id has been drawn by then.
void AddItem(VEXMJSONSave& save, std::int32_t itemTemplateId, std::int32_t quantity) {
    const auto item = ObjectGenerator::CreateItemFromTemplateId(itemTemplateId, VEXMData::GetNextId());
    if (!item) return;
    item->quantity = quantity;
    save.items.push_back(item);
}

std::int32_t GetStartingAmount(CurrencyTypes currency) {
    const auto* const start = std::ranges::find(STARTING_AMOUNTS, currency, &StartingAmount::currency);
    if (start == std::end(STARTING_AMOUNTS)) return 0;
    return common::IsForDevelopers() ? DEVELOPERS_AMOUNT : start->amount;
}

void CreateItemList(VEXMJSONSave& save, bool hasEveryCard) {
    AddContainer(save, ContainerTypes::INVENTORY);
    AddContainer(save, ContainerTypes::CURRENCY);
    // Each currency template gets an item, even with an amount of 0.
    for (const auto& currency : Items().GetItemTemplateByItemTypeId(ItemTypes::CURRENCY))
        AddItem(save, currency->id, GetStartingAmount(CurrencyTypes{Items().GetSubTypeId(*currency)}));
    // One step per stack, so the deck must list its cards in runs of three. With 15 entries, i is
    // 0, 3, 6, 9 and 12: templates 93, 82, 88, 89 and 91, each with quantity 3.
    for (std::size_t i = 0; i < VEXMDefaultDataUtil::DEFAULT_DECK.size(); i += FULL_STACK)
        AddItem(save, VEXMDefaultDataUtil::DEFAULT_DECK[i], FULL_STACK);
    if (hasEveryCard)
        for (const auto& card : Items().GetItemTemplateByItemTypeId(ItemTypes::CARD))
            AddItem(save, card->id, FULL_STACK);
    // `AddItem` left the caches alone, so the whole list goes in now, before the screens are told
    // of the amounts.
    Items().PutItemList(save.items);
    // The player earns 0 of each currency: this tells the screens the new amounts.
    if (auto* const currencies = common::FindManager<CurrencyManagerProject>())
        for (const StartingAmount& start : STARTING_AMOUNTS)
            currencies->UpdateCurrency(start.currency, 0, MoneyTypes::MONEY_SELL, false);
}

void CreateEnergy(VEXMJSONSave& save) {
    save.energyAvatar = std::make_shared<core::Energy>();
    save.energyAvatar->energy = save.energyAvatar->maximumEnergy = STARTING_ENERGY;
    save.energyAvatar->lastUpdateDate = platform::Date{platform::Runtime::Current().clock.CalendarNow()};
}

}  // namespace

// Expects a document without items, as these are appended to the list.
void VEXMDefaultDataUtil::CreateDefaultJSONSave(bool isProgressionUnlocked) {
    VEXMJSONSave& save = VEXMData::CurrentSave();
    save.matches = std::make_shared<Matches>();
    save.playerRegistry = std::make_shared<PlayerRegistry>();
    CreatePlayer(save);
    CreatePlayersAvatar(save);
    CreateItemList(save, isProgressionUnlocked);
    // `front` is valid, as `CreatePlayersAvatar` has just set the list to one avatar.
    save.league = CreateLeague(save.avatars.front()->id);
    DefaultCampaign(save).Complete(isProgressionUnlocked);
    CreateEnergy(save);
}

void VEXMDefaultDataUtil::ValidateJSONSave() { DefaultCampaign(VEXMData::CurrentSave()).Complete(); }

void VEXMDefaultDataUtil::ValidateBackupCardData() {
    VEXMJSONSave& save = VEXMData::CurrentSave();
    const bool hasAny = std::ranges::any_of(save.items, [](const ItemPointer& item) {
        return BackupCardAssociation::GetTemplateIsBackup(item->itemTemplateId);
    });
    // One backup card of any kind is enough: a player who has it doesn't get the other kinds.
    if (hasAny) return;
    for (const auto& pair : BackupCardAssociation::PAIRS) AddItem(save, pair.backupTemplateId, FULL_STACK);
}

}  // namespace driftpeak::project
