/*
 * Answers the inventory's requests on the device, from the cache. The constructor binds request
 * types to the handlers below, and each handler fills a response and passes it straight to the
 * manager's matching method before it returns. Building a deck and consuming several items count
 * on copies and describe the outcome as an InventoryChange, which the manager then stores.
 * Consuming charges of a single item writes to the cached item itself.
 */
#include "driftpeak/project/inventory/InventoryManagerDal.hpp"

#include <algorithm>
#include <stdexcept>

#include "driftpeak/project/inventory/DeckUpdate.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/save/VEXMData.hpp"

namespace driftpeak::project {

using core::ContainerTypes;
using core::ItemList;
using core::ItemPointer;

namespace {

// Gives a copy of an item to count on, which is made at its first use. The item itself stays as it is until
// the change is applied. Null if there is no such item.
std::shared_ptr<Item> FindCopy(ItemList& copies, const InventoryCacheLogicKX& cache, std::int32_t itemId) {
    // The search by id lets repeated ids share one copy, so that their subtractions add up. A
    // stack of 3 that is named twice, with 1 each time, ends at 1 and not twice at 2.
    const auto copy = std::ranges::find(copies, itemId, &Item::id);
    if (copy != copies.end()) return *copy;
    const auto item = cache.GetItemById(itemId);
    return item ? copies.emplace_back(ObjectGenerator::CopyItem(*item)) : nullptr;
}

}  // namespace

InventoryManagerDal::InventoryManagerDal(InventoryManagerGame& manager) : core::InventoryManagerDal(manager) {
    Receive(
        manager, &InventoryManagerGame::OnBuildDeckResponse, &InventoryManagerGame::OnConsumeItemsResponse,
        &InventoryManagerGame::OnCurrencyChangedNotification, &InventoryManagerGame::OnDestroyDeckResponse,
        &InventoryManagerGame::OnGetDefaultDeckAvatarResponse,
        &InventoryManagerGame::OnGetGuildRewardResponse, &InventoryManagerGame::OnUpdateDeckResponse,
        &InventoryManagerGame::OnUpdateFullDeckResponse);
}

InventoryManagerDalMobile::InventoryManagerDalMobile(InventoryManagerGame& manager)
    : InventoryManagerDal(manager), mManager(manager) {
    Answer(&InventoryManagerDalMobile::DoBuildDeckRequest, &InventoryManagerDalMobile::DoUpdateDeckRequest,
           &InventoryManagerDalMobile::DoUpdateFullDeckRequest,
           &InventoryManagerDalMobile::DoConsumeItemRequest,
           &InventoryManagerDalMobile::DoConsumeItemsRequest, &InventoryManagerDalMobile::DoGetItemsRequest);
    Retire<DestroyDeckRequest, core::MoveItemRequest, core::SplitItemRequest, core::StackItemRequest,
           core::TrashItemRequest, core::EquipItemRequest, core::UnequipItemRequest>();
    PassOn<GetDefaultDeckAvatarRequest>();
}

InventoryCacheLogicKX& InventoryManagerDalMobile::Cache() const { return mManager.GameCacheLogic(); }

std::int32_t InventoryManagerDalMobile::InventoryId() const {
    const auto inventory = mManager.InventoryContainer();
    // The callers need a real container id for the cards and decks they place, so a request that
    // comes before the inventory is loaded ends here.
    if (!inventory) throw std::logic_error("The player's inventory is not there yet");
    return inventory->id;
}

void InventoryManagerDalMobile::DoBuildDeckRequest(const BuildDeckRequest& request) {
    // The deck gets its id before its cards are made, because each card names that id as its
    // container.
    const auto deck = ObjectGenerator::CreateDeck(VEXMData::GetNextId());
    deck->itemTemplateId = static_cast<std::int32_t>(ContainerTypes::DECK);
    deck->deckName = request.deck->deckName;
    deck->containerId = InventoryId();

    BuildDeckResponse response;
    response.inventoryChange = std::make_shared<InventoryChange>();
    ItemList stacks;
    // Each entry names a stack by its id and tells how many copies go into the deck. The stack
    // loses that number, and a new card of the same template, with its own id, takes it over.
    // Taking 2 from a stack of 3 leaves 1, and the stack is reported as updated. Taking all 3
    // leaves 0, and it is reported as deleted.
    for (const auto& entry : request.deck->amfCards.value_or(std::vector<std::shared_ptr<Card>>())) {
        const auto owned = Cache().GetItemById(entry->id);
        const auto card = owned ? std::dynamic_pointer_cast<Card>(ObjectGenerator::CreateItemFromTemplateId(
                                      owned->itemTemplateId, VEXMData::GetNextId()))
                                : nullptr;
        // An entry whose stack is unknown, or whose template yields no card, is skipped before
        // anything is subtracted. The lookup below therefore runs only for ids that the cache
        // knows.
        if (!card) continue;
        FindCopy(stacks, Cache(), entry->id)->quantity -= entry->quantity;
        card->containerId = deck->id;
        card->quantity = entry->quantity;
        deck->amfCards->push_back(card);
        // The card is listed in the deck and also as added, because the manager stores a new
        // deck's cards from the change.
        response.inventoryChange->addedItems.push_back(card);
    }
    for (const auto& stack : stacks)
        (stack->quantity > 0 ? response.inventoryChange->updatedItems
                             : response.inventoryChange->deletedItems)
            .push_back(stack);
    response.deck = deck;
    mManager.OnBuildDeckResponse(response);
}

// The deck comes back as it was sent, with an empty change, since no stacks are touched here.
void InventoryManagerDalMobile::DoUpdateDeckRequest(const UpdateDeckRequest& request) {
    UpdateDeckResponse response;
    response.deck = request.deck;
    response.inventoryChange = std::make_shared<InventoryChange>();
    mManager.OnUpdateDeckResponse(response);
}

void InventoryManagerDalMobile::DoUpdateFullDeckRequest(const UpdateFullDeckRequest& request) {
    UpdateFullDeckResponse response;
    response.decks = request.deck;
    // An empty request gets an empty change. That keeps front() from being called on an empty list
    // and needs no inventory id.
    response.inventoryChange = request.deck.empty()
                                   ? std::make_shared<InventoryChange>()
                                   : DeckUpdate(Cache(), InventoryId()).Apply(*request.deck.front());
    mManager.OnUpdateFullDeckResponse(response);
}

// The rest is held at 0 or above: 5 charges less 2 leave 3, and 2 less 5 leave 0. One assignment
// writes it to both the cached item and the response. For an id that is unknown or not a
// consumable, only the id is filled in.
void InventoryManagerDalMobile::DoConsumeItemRequest(const core::ConsumeItemRequest& request) {
    core::ConsumeItemResponse response;
    response.itemId = request.itemId;
    // The answer tells how much is left of the stack. At 0, the manager removes it.
    if (const auto item = std::dynamic_pointer_cast<core::Consumable>(Cache().GetItemById(request.itemId)))
        item->quantity = response.itemChargeCount = std::max(item->quantity - request.chargeCount, 0);
    mManager.OnConsumeItemResponse(response);
}

void InventoryManagerDalMobile::DoConsumeItemsRequest(const ConsumeItemsRequest& request) {
    // Each id takes one charge, and an id may be repeated. With stacks 7 and 9 holding 3 and 1,
    // the ids 7, 7, 9 leave 1 in stack 7, which is updated, and 0 in stack 9, which is deleted.
    ItemList copies;
    for (const std::int32_t itemId : request.itemIds)
        if (const auto copy = FindCopy(copies, Cache(), itemId))
            copy->quantity = std::max(copy->quantity - 1, 0);

    ConsumeItemsResponse response;
    response.inventoryChange = std::make_shared<InventoryChange>();
    for (const auto& copy : copies)
        if (copy->quantity > 0) response.inventoryChange->updatedItems.push_back(copy);
    // From here the copies run backwards, so used-up items are listed in reverse order of their
    // first use, while the updated ones above keep that order.
    std::ranges::reverse(copies);
    for (const auto& copy : copies)
        if (copy->quantity == 0) response.inventoryChange->deletedItems.push_back(copy);
    mManager.OnConsumeItemsResponse(response);
}

// The request's two ids are echoed, while the items are those of the selected avatar's inventory.
// Without an inventory no items are filled in, but the manager still gets its answer.
void InventoryManagerDalMobile::DoGetItemsRequest(const core::GetItemsRequest& request) {
    core::GetItemsResponse response;
    response.avatarId = request.avatarId;
    response.containerId = request.containerId;
    if (const auto inventory = mManager.InventoryContainer())
        response.items = Cache().GetItemListByContainerId(inventory->id).value_or(ItemList());
    mManager.OnGetItemsResponse(response);
}

}  // namespace driftpeak::project
