/*
 * Loads the item templates and prices from two files, then carries item actions to the server and
 * its answers back into the cache. An action such as MoveItem first checks its ids against
 * mCacheLogic and then sends a request through mDal, with the cache left as it is. The matching
 * response method writes what the server answered into the cache, and after that tells the
 * listeners with an InventoryManagerEvent. Registering an avatar spans several answers, which
 * mPendingAvatarRegistration keeps track of. Init has to come before all of this, as it creates
 * both the cache and the mDal object.
 */
#include "driftpeak/core/inventory/InventoryManager.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "platform/base/Numbers.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using common::ManagerA;
using platform::Make;
using tovra::Log;

namespace {

// Return codes of the events sent below. A refusal by the server goes through TellRefusal with the
// server's own code instead.
constexpr std::int32_t SUCCESS = util::GenericEvent::CODE_SUCCESS;
constexpr std::int32_t FAILURE = util::GenericEvent::CODE_FAILURE;

// The operation is a label for the log and need not be the name of a method here: ValidateItems
// reports as "ValidateItem", LoadRecords as "ValidateACELoading" and IsAccepted as
// "GenerateInventoryEvent". Search for the label when tracing a log line.
void Report(const std::string& operation, const std::string& message, Log::Level level) {
    Log::Report("InventoryManager::" + operation, message, level);
}

}  // namespace

std::shared_ptr<InventoryCacheLogic> InventoryManager::CreateCacheLogic() {
    return Make<InventoryCacheLogic>();
}
std::shared_ptr<InventoryManagerDal> InventoryManager::CreateDal() {
    return Make<InventoryManagerDal>(*this);
}

// Reads paths and files through ManagerA's Util and LoaderManager, so both must be set before this
// is called.
void InventoryManager::Init() {
    mCacheLogic = CreateCacheLogic();
    mDal = CreateDal();
    // One for each of the two loads started below. It is set before they start, so that the count
    // is right even if a file is delivered at once. Another load added here needs a higher number.
    mAceFileToLoad = 2;
    LoadTemplates("", [this] { CountLoadedFile(); });
    LoadPrices("", [this] { CountLoadedFile(); });
}

// The files may arrive in either order: the first takes the count from 2 to 1, the second to 0,
// which completes the start. A file that can't be read never gets here, so InitComplete isn't
// called then.
void InventoryManager::CountLoadedFile() {
    if (--mAceFileToLoad == 0) InitComplete();
}

// Loads one file after the other, unlike Init: the prices are asked for once the templates are in,
// and the base class is told the new version once both are. If either file can't be read, the base
// class isn't told. With version 12, both paths end in "?v=12".
void InventoryManager::RefreshCachedData(std::int32_t fileVersion) {
    const std::string query = "?v=" + std::to_string(fileVersion);
    LoadTemplates(query, [this, query, fileVersion] {
        LoadPrices(query, [this, fileVersion] { AbstractManager::RefreshCachedData(fileVersion); });
    });
}

void InventoryManager::LoadTemplates(const std::string& query, DataHandler onLoaded) {
    const std::string path = ManagerA::Util->GetVar("inventory", "item_template_path").value_or("");
    LoadRecords<ItemTemplate>(path + query, [this, onLoaded](const TemplateList& templates) {
        // Cleared only now that the new records have been read, so the old templates serve until
        // then. Templates that the new file no longer has are gone afterwards.
        mCacheLogic->ClearItemTemplate();
        for (const auto& itemTemplate : templates) mCacheLogic->PutItemTemplate(itemTemplate);
        onLoaded();
    });
}

void InventoryManager::LoadPrices(const std::string& query, DataHandler onLoaded) {
    const std::string path =
        ManagerA::Util->GetVar("inventory", "item_template_conversion_path").value_or("");
    LoadRecords<ItemTemplateConversion>(path + query, [this, onLoaded](const PriceList& prices) {
        mCacheLogic->ClearItemTemplateConversion();
        for (const auto& price : prices) mCacheLogic->PutItemTemplateConversion(price);
        onLoaded();
    });
}

// If a file can't be read, everything stays as it is: without its template, an item could not be saved.
template <class Record>
void InventoryManager::LoadRecords(const std::string& path, RecordHandler<Record> onLoaded) {
    // The callback keeps its own copy of onLoaded, because the file may arrive after LoadRecords
    // has returned. Either onLoaded runs with the records, or InitFailed is called, but not both.
    const auto onFile = [this, onLoaded](const tovra::FileContent& content) {
        if (const auto records = common::ReadRecords<Record>(content)) return onLoaded(*records);
        Report("ValidateACELoading", "Error while loading .ace info", Log::ERROR);
        InitFailed();
    };
    // A load counts as foreground only until the manager is initialised; a later refresh runs in
    // the background.
    ManagerA::LoaderManager->LoadByte(path, {this, onFile}, {.isForeground = !IsInit()});
}

// Either pointer is still null if Init has not run, hence the checks.
void InventoryManager::Dispose() {
    if (mDal) mDal->Dispose();
    if (mCacheLogic) mCacheLogic->Dispose();
}

// An avatar needs two sets of items: its own, and those kept under the id of its player, which
// other avatars may share.
bool InventoryManager::AreItemsHere(const Avatar& avatar) const {
    return IsAvatarIdRegistered(avatar.id) && IsAvatarIdRegistered(avatar.avatarPlayerId);
}

// Ends in EVENT_ON_AVATAR_REGISTERED, at once if all items are here, or else from
// OnGetItemsResponse when the last owner is answered. For avatar 7 of player 3, with the items of
// 3 already known, only 7 is asked for.
void InventoryManager::RegisterAvatar(const std::shared_ptr<Avatar>& avatar) {
    if (AreItemsHere(*avatar))
        return DispatchInventoryEvent(InventoryManagerEvent::EVENT_ON_AVATAR_REGISTERED, SUCCESS, nullptr, {},
                                      avatar);
    // All are awaited before the first is asked for, as the answers may come at once.
    std::set<std::int32_t>& awaited = mPendingAvatarRegistration[avatar->id];
    std::vector<std::int32_t> requested;
    // The insert fails for an owner that this avatar already waits for, so registering it again
    // meanwhile sends no second request. It also keeps the request single if both ids are equal.
    for (const std::int32_t owner : {avatar->id, avatar->avatarPlayerId})
        if (!IsAvatarIdRegistered(owner) && awaited.insert(owner).second) requested.push_back(owner);
    // Goes through the separate list and not through `awaited`: an answer that comes at once
    // changes that set, and may erase its whole entry from the map.
    for (const std::int32_t owner : requested)
        RequestItems(owner, InventoryCacheLogic::TOP_LEVEL_CONTAINER_ID);
}

void InventoryManager::UnregisterAvatar(const Avatar& avatar) {
    // This leaves the floating containers, so the next call removes what the avatar still has. It
    // works on a list returned by value, which removing items from the cache doesn't disturb.
    mCacheLogic->ClearCacheByAvatarId(avatar.id);
    // The avatar's own floating containers are forgotten. The player's containers stay, as they may serve
    // other avatars.
    mCacheLogic->RemoveItemList(mCacheLogic->GetItemListByAvatarId(avatar.id));
}

// Answers with EVENT_ON_GET_ITEMS in each case, but not always at once. An unknown id gives a
// failure, and an item that is no container gives success with an empty list. A container whose
// content isn't known is asked for, and OnGetItemsResponse sends the event later.
void InventoryManager::GetItemListByContainerId(std::int32_t containerId) {
    constexpr platform::EventType TYPE = InventoryManagerEvent::EVENT_ON_GET_ITEMS;
    const auto item = mCacheLogic->GetItemById(containerId);
    if (!item) return DispatchInventoryEvent(TYPE, FAILURE);
    if (!mCacheLogic->IsContainer(item))
        return DispatchInventoryEvent(TYPE, SUCCESS, item, {}, FindAvatar(item->avatarId));
    if (!mCacheLogic->IsContentCached(item)) return RequestItems(item->avatarId, containerId);
    DispatchInventoryEvent(TYPE, SUCCESS, item, *mCacheLogic->GetItemListByContainerId(containerId),
                           FindAvatar(item->avatarId));
}

// With TOP_LEVEL_CONTAINER_ID this asks for an avatar's items as a whole, and the answer serves
// registration. With any other container id the answer ends in EVENT_ON_GET_ITEMS.
void InventoryManager::RequestItems(std::int32_t avatarId, std::int32_t containerId) {
    GetItemsRequest request;
    request.avatarId = avatarId;
    request.containerId = containerId;
    mDal->DoAmfRequest(request);
}

void InventoryManager::OnGetItemsResponse(GetItemsResponse& response) {
    if (response.exception) return;
    // The items go in before any event is sent, so listeners can already find them in the cache.
    mCacheLogic->PutItemList(response.items);
    if (response.containerId != InventoryCacheLogic::TOP_LEVEL_CONTAINER_ID) {
        mCacheLogic->ContentCachedFlag(response.containerId, true);  // known, even if it is empty
        return DispatchInventoryEvent(InventoryManagerEvent::EVENT_ON_GET_ITEMS, SUCCESS,
                                      mCacheLogic->GetItemById(response.containerId), response.items,
                                      FindAvatar(response.avatarId));
    }

    // These items may be the last that an avatar has waited for.
    std::vector<std::shared_ptr<Avatar>> registered;
    for (auto& [avatarId, awaited] : mPendingAvatarRegistration)
        awaited.erase(response.avatarId);  // answered, even if they own nothing
    // An entry is complete when each owner still in its set has become known by other means, or
    // when the set is empty. If the avatar itself can't be found yet, its entry stays and is tried
    // again at the next top-level answer.
    std::erase_if(mPendingAvatarRegistration, [&](const auto& pending) {
        const bool isComplete = std::ranges::all_of(
            pending.second, [this](std::int32_t owner) { return IsAvatarIdRegistered(owner); });
        const auto avatar = isComplete ? FindAvatar(pending.first) : nullptr;
        if (avatar) registered.push_back(avatar);
        return avatar != nullptr;
    });
    // Sent only after the map has been cleaned up, because a listener may register another avatar
    // and so change the map while it is being walked.
    for (const auto& avatar : registered)
        DispatchInventoryEvent(InventoryManagerEvent::EVENT_ON_AVATAR_REGISTERED, SUCCESS, nullptr, {},
                               avatar);
}

// Only sends the request. The count in the cache changes in OnConsumeItemResponse, to the value
// that the server gives.
void InventoryManager::ConsumeItem(std::int32_t itemId, std::int32_t chargeCount) {
    if (!ValidateItems(InventoryManagerEvent::EVENT_ON_ITEM_CONSUMED, {itemId})) return;
    ConsumeItemRequest request;
    request.itemId = itemId;
    request.chargeCount = chargeCount;
    mDal->DoAmfRequest(request);
}

void InventoryManager::DeleteItem(std::int32_t itemId, std::int32_t quantity) {
    if (!ValidateItems(InventoryManagerEvent::EVENT_ON_ITEM_DELETED, {itemId})) return;
    TrashItemRequest request;
    request.itemId = itemId;
    request.quantity = quantity;
    mDal->DoAmfRequest(request);
}

void InventoryManager::SplitItem(std::int32_t itemId, std::int32_t containerId, std::int32_t quantity,
                                 const tovra::Point3D& position) {
    // The target container is checked like the item: it too must be in the cache and belong to the
    // player. After this check GetItemById can't return null for either id, which the line that
    // reads avatarId relies on.
    if (!ValidateItems(InventoryManagerEvent::EVENT_ON_ITEM_SPLITTED, {itemId, containerId})) return;
    SplitItemRequest request;
    request.avatarId = mCacheLogic->GetItemById(itemId)->avatarId;
    request.itemId = itemId;
    request.containerId = containerId;
    request.quantity = quantity;
    // This request takes whole numbers, so the position is converted here, whereas Place passes
    // the coordinates on as they are.
    request.x = platform::ToInt32(position._x);
    request.y = platform::ToInt32(position._y);
    request.z = platform::ToInt32(position._z);
    mDal->DoAmfRequest(request);
}

void InventoryManager::StackItem(std::int32_t itemIdFrom, std::int32_t itemIdTo, std::int32_t quantity) {
    // Both stacks must be known and the player's own. The request carries the avatar that holds
    // the source stack.
    if (!ValidateItems(InventoryManagerEvent::EVENT_ON_ITEM_STACKED, {itemIdFrom, itemIdTo})) return;
    StackItemRequest request;
    request.avatarId = mCacheLogic->GetItemById(itemIdFrom)->avatarId;
    request.itemIdFrom = itemIdFrom;
    request.itemIdTo = itemIdTo;
    request.quantity = quantity;
    mDal->DoAmfRequest(request);
}

// Says in a request where an item goes to.
static void Place(auto& request, const tovra::Point3D& position, std::int32_t rotationZ) {
    request.x = position._x;
    request.y = position._y;
    request.z = position._z;
    request.rotationZ = rotationZ;
}

void InventoryManager::MoveItem(std::int32_t itemId, std::int32_t containerId, const tovra::Point3D& position,
                                std::int32_t rotationZ) {
    if (!ValidateItems(InventoryManagerEvent::EVENT_ON_ITEM_MOVED, {itemId, containerId})) return;
    MoveItemRequest request;
    request.itemId = itemId;
    request.containerIdTo = containerId;
    Place(request, position, rotationZ);
    mDal->DoAmfRequest(request);
}

void InventoryManager::EquipWearable(std::int32_t itemId, Slots slot, std::int32_t rotationZ,
                                     const tovra::Point3D& position) {
    // Only the item is checked here, as the target is a slot and not a container with an id.
    if (!ValidateItems(InventoryManagerEvent::EVENT_ON_ITEM_EQUIPED, {itemId})) return;
    EquipItemRequest request;
    request.itemId = itemId;
    request.slotId = slot;
    Place(request, position, rotationZ);
    mDal->DoAmfRequest(request);
}

void InventoryManager::UnequipWearable(std::int32_t itemId, std::int32_t containerId, std::int32_t rotationZ,
                                       const tovra::Point3D& position) {
    if (!ValidateItems(InventoryManagerEvent::EVENT_ON_ITEM_UNEQUIPED, {itemId, containerId})) return;
    UnequipItemRequest request;
    request.itemId = itemId;
    request.containerId = containerId;
    Place(request, position, rotationZ);
    mDal->DoAmfRequest(request);
}

// Checks in two passes: first that all items exist, then that they are the player's. An unknown id
// is logged and answered with a failure event of the given operation, and ends the check, so there
// is one event even if several ids are unknown. An item of someone else is logged without an
// event. Callers must send nothing when this returns false.
bool InventoryManager::ValidateItems(platform::EventType operation,
                                     std::initializer_list<std::int32_t> itemIds) {
    for (const std::int32_t id : itemIds) {
        if (mCacheLogic->GetItemById(id)) continue;
        Report("ValidateItem", "Item could not be found for ID : " + std::to_string(id), Log::ERROR);
        DispatchInventoryEvent(operation, FAILURE);
        return false;
    }
    // Must follow the loop above, because IsOwnItem uses the item without checking for null.
    if (std::ranges::all_of(itemIds, [this](std::int32_t id) { return IsOwnItem(id); })) return true;
    Report("ValidateOwnership", "Item does not belong to the player or to one of is avatars.", Log::ERROR);
    return false;
}

// The item must be in the cache; ValidateItems makes sure of that first.
bool InventoryManager::IsOwnItem(std::int32_t itemId) const {
    return IsOwnAvatar(mCacheLogic->GetItemById(itemId)->avatarId);
}

// Returns the item if it allows the action, or null after logging the first obstacle. Trading
// needs the consent of both the item and its template, while moving depends on the template alone.
// A template that can't be found counts as a refusal. For a tradable item whose template is not
// tradable, the log says "ItemTemplate is not tradable".
ItemPointer InventoryManager::ValidateItemForAction(std::int32_t itemId, const ActionNeeded& needed) const {
    const auto item = mCacheLogic->GetItemById(itemId);
    const auto itemTemplate = item ? mCacheLogic->GetTemplateById(item->itemTemplateId) : nullptr;
    const char* const obstacle =
        !item                                                          ? "Item is not in the cache"
        : needed.tradable && !item->tradable                           ? "Item is not tradable"
        : needed.tradable && !(itemTemplate && itemTemplate->tradable) ? "ItemTemplate is not tradable"
        : needed.movable && !(itemTemplate && itemTemplate->movable)   ? "ItemTemplate is not movable"
                                                                       : nullptr;
    if (!obstacle) return item;
    Report("ValidateItemForAction", obstacle, Log::CRITICAL);
    return nullptr;
}

// Each response to an action passes through here before it touches the cache, so a refused action
// leaves the items as they were. The listeners learn of the refusal through TellRefusal, and the
// caller has only to return.
bool InventoryManager::IsAccepted(const common::AbstractResponse& response, platform::EventType operation) {
    if (!response.exception) return true;
    const std::int32_t code = response.exception->code;
    Report("GenerateInventoryEvent", "Something went wrong : " + std::to_string(code), Log::ERROR);
    TellRefusal(operation, code);
    return false;
}

void InventoryManager::OnConsumeItemResponse(ConsumeItemResponse& response) {
    constexpr platform::EventType TYPE = InventoryManagerEvent::EVENT_ON_ITEM_CONSUMED;
    if (!IsAccepted(response, TYPE)) return;
    const auto item = mCacheLogic->GetItemById(response.itemId);
    UpdateItemChargeCount(response.itemId, response.itemChargeCount);
    DispatchInventoryEvent(TYPE, SUCCESS, item, {item});
}

void InventoryManager::OnTrashItemResponse(TrashItemResponse& response) {
    constexpr platform::EventType TYPE = InventoryManagerEvent::EVENT_ON_ITEM_DELETED;
    if (!IsAccepted(response, TYPE)) return;
    // Fetched before the removal, since the event still has to carry the item once the cache has
    // dropped it.
    const auto item = mCacheLogic->GetItemById(response.itemId);
    mCacheLogic->RemoveItem(item);
    DispatchInventoryEvent(TYPE, SUCCESS, item, {item});
}

void InventoryManager::OnSplitItemResponse(SplitItemResponse& response) {
    constexpr platform::EventType TYPE = InventoryManagerEvent::EVENT_ON_ITEM_SPLITTED;
    if (!IsAccepted(response, TYPE)) return;
    // Held from here on, because UpdateItemQty takes the source out of the cache if nothing is
    // left of it.
    const auto source = mCacheLogic->GetItemById(response.sourceItemId);
    UpdateItemQty(response.sourceItemId, response.sourceItemQuantity);
    if (response.newItem) mCacheLogic->PutItem(response.newItem);
    DispatchInventoryEvent(TYPE, SUCCESS, source, {source, response.newItem});
}

void InventoryManager::OnStackItemResponse(StackItemResponse& response) {
    constexpr platform::EventType TYPE = InventoryManagerEvent::EVENT_ON_ITEM_STACKED;
    if (!IsAccepted(response, TYPE)) return;
    const auto source = mCacheLogic->GetItemById(response.sourceItemId);
    const auto destination = mCacheLogic->GetItemById(response.destinationItemId);
    // The quantities are the new totals, not differences. If all 5 pieces of one stack go onto a
    // stack of 10, the answer holds 0 and 15: the source is removed and the destination set to 15.
    UpdateItemQty(response.sourceItemId, response.sourceItemQuantity);
    UpdateItemQty(response.destinationItemId, response.destinationItemQuantity);
    DispatchInventoryEvent(TYPE, SUCCESS, source, {source, destination});
}

void InventoryManager::OnMoveItemResponse(MoveItemResponse& response) {
    PutMovedItem(InventoryManagerEvent::EVENT_ON_ITEM_MOVED, response, response.item);
}
void InventoryManager::OnEquipItemResponse(EquipItemResponse& response) {
    PutMovedItem(InventoryManagerEvent::EVENT_ON_ITEM_EQUIPED, response, response.item);
}
void InventoryManager::OnUnequipItemResponse(UnequipItemResponse& response) {
    PutMovedItem(InventoryManagerEvent::EVENT_ON_ITEM_UNEQUIPED, response, response.item);
}

// Common end of moving, equipping and unequipping, which differ only in the event type. The item
// comes from the server with its new place and is put into the cache as it is. An accepted answer
// without an item still gives a success event, but an empty one.
void InventoryManager::PutMovedItem(platform::EventType type, const common::AbstractResponse& response,
                                    const ItemPointer& item) {
    if (!IsAccepted(response, type)) return;
    if (!item) return DispatchInventoryEvent(type, SUCCESS);
    mCacheLogic->PutItem(item);
    DispatchInventoryEvent(type, SUCCESS, item, {item});
}

// Sets the total, or removes the item when the total is zero or less. A removed item doesn't get
// the new quantity, so whoever still holds it sees the old one. Returns false if the item is
// unknown.
bool InventoryManager::UpdateItemQty(std::int32_t itemId, std::int32_t quantity) {
    const auto item = mCacheLogic->GetItemById(itemId);
    if (!item) return false;
    if (quantity > 0)
        item->quantity = quantity;
    else
        mCacheLogic->RemoveItem(item);
    return true;
}

// Only a Consumable has charges; another kind of item is left alone with a warning, and the result
// is false. Unlike a quantity of zero, a charge count of zero doesn't remove the item.
bool InventoryManager::UpdateItemChargeCount(std::int32_t itemId, std::int32_t chargeCount) {
    const auto item = mCacheLogic->GetItemById(itemId);
    const auto consumable = std::dynamic_pointer_cast<Consumable>(item);
    if (item && !consumable)
        Report("UpdateItemChargeCount",
               "Item object for aItemId:" + std::to_string(itemId) + " is not a Consumable...", Log::WARNING);
    if (consumable) consumable->chargeCount = chargeCount;
    return consumable != nullptr;
}

void InventoryManager::DispatchInventoryEvent(platform::EventType type, std::int32_t returnCode,
                                              ItemPointer item, ItemList items,
                                              std::shared_ptr<Avatar> avatar) {
    // Item, list and avatar are taken by value and moved into the event, so the listeners' list is
    // separate from the one the caller passed. The items in it are shared, though: changing one
    // changes what the cache holds.
    const auto event = MakeEvent<InventoryManagerEvent>(type, returnCode);
    event->eventItem = std::move(item);
    event->itemList = std::move(items);
    event->avatarAMF = std::move(avatar);
    DispatchEvent(*event);
}

}  // namespace driftpeak::core
