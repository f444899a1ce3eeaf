/*
 * Keeps the known items and their templates, answers questions about what containers hold, and
 * applies trades and moves to the items. mItems finds items by id, container, avatar or template,
 * while mItemContentCached holds the ids of containers whose content counts as known; the listing
 * methods refuse the others. Items enter through PutItem, which flags their container, so a
 * container should be put before its content. To change a field that mItems searches by, an item
 * is taken out, changed and put back.
 */
#include "driftpeak/core/inventory/InventoryCacheLogic.hpp"

#include <algorithm>
#include <ranges>

#include "driftpeak/core/area/AreaMessages.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/core/inventory/WorldItems.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/util/StringUtil.hpp"

namespace driftpeak::core {

using tovra::Log;

namespace {

void Report(const std::string& operation, const std::string& message, Log::Level level) {
    Log::Report("InventoryCacheLogic::" + operation, message, level);
}

std::int32_t ToId(auto enumerator) { return static_cast<std::int32_t>(enumerator); }

}  // namespace

// Keeps the order of the items, so a list sorted by id stays sorted.
template <class Predicate>
ItemList InventoryCacheLogic::Filter(const ItemList& items, Predicate predicate) {
    ItemList filtered;
    std::ranges::copy_if(items, std::back_inserter(filtered), predicate);
    return filtered;
}

// Logs an error when the item is missing. Code for which a missing item is normal asks mItems
// directly instead.
ItemPointer InventoryCacheLogic::GetItemById(std::int32_t itemId) const {
    const auto item = mItems.GetById(itemId);
    if (!item)
        Report("GetItemById", "Item not found in cache for ItemId:" + std::to_string(itemId), Log::ERROR);
    return item;
}

// Finds the top-level container of a type for an avatar. The search goes by the owner that
// GetOwnerAvatarId gives, which need not be the avatar asked for.
ItemPointer InventoryCacheLogic::GetFloatingContainer(std::int32_t avatarId, ContainerTypes type) const {
    const std::int32_t owner = GetOwnerAvatarId(avatarId, type);
    // An owner without a single item probably isn't loaded, hence only a warning. If the owner has
    // items but not this container, the end of the method reports that as critical.
    if (!IsAvatarIdRegistered(owner)) {
        Report("GetFloatingContainer",
               "Inventory is not in cache for aAvatarId:" + std::to_string(avatarId) +
                   ", aContainerTypeId:" + std::to_string(ToId(type)),
               Log::WARNING);
        return nullptr;
    }
    for (const auto& item : mItems.GetBy<&Item::containerId>(TOP_LEVEL_CONTAINER_ID)) {
        if (item->avatarId != owner) continue;
        const auto itemTemplate = GetTemplateById(item->itemTemplateId);
        if (itemTemplate && itemTemplate->containerTypeId == type) return item;
    }
    Report("GetFloatingContainer",
           "Floating Container Item of type " + std::to_string(ToId(type)) +
               " not found for aAvatarId:" + std::to_string(avatarId),
           Log::CRITICAL);
    return nullptr;
}

// The id under which the avatar's containers of a type are kept.
std::int32_t InventoryCacheLogic::GetOwnerAvatarId(std::int32_t avatarId, ContainerTypes type) const {
    // An unknown avatar and a type without ownership both end as NO_AVATAR, so callers get an id
    // in every case.
    const auto avatar = FindAvatar(avatarId);
    if (!avatar)
        Report("GetOwnerAvatarId:", "Avatar amf not found: " + std::to_string(avatarId), Log::WARNING);
    const Ownership* const ownership = avatar ? GetOwnership(type) : nullptr;
    return ownership ? ownership->GetOwnershipAvatarID(*avatar) : AvatarManager::NO_AVATAR;
}

// Gives a pointer to a shared constant, which the caller must not delete, or null for a type that
// is not handled here.
const Ownership* InventoryCacheLogic::GetOwnership(ContainerTypes type) const {
    switch (type) {
        case ContainerTypes::INVENTORY:
            return &Ownerships::INVENTORY_BACKPACK_DATA;
        case ContainerTypes::LOOK:
            return &Ownerships::INVENTORY_LOOK_DATA;
        case ContainerTypes::AREA:
            return &Ownerships::INVENTORY_AREA_DATA;
        case ContainerTypes::CURRENCY:
            return &Ownerships::INVENTORY_CURRENCY_DATA;
        case ContainerTypes::NONE:
            return &Ownerships::INVENTORY_GENERIC_DATA;
        default:
            Report("GetOwnership",
                   "Unhandled aContainerTypeId: " + std::to_string(ToId(type)) +
                       ". If this happens, it mean that you need to override this method and add your game "
                       "specific ContainerTypes.",
                   Log::ERROR);
            return nullptr;
    }
}

ItemPointer InventoryCacheLogic::GetFloatingContainerByItemId(std::int32_t itemId) const {
    // The first lookup is silent, but a holder missing further up is logged by GetItemById and
    // ends the climb with null. If item 30 lies in container 20, and that in the top-level
    // container 10, the result is container 10. An item that is itself at the top level is its own
    // result.
    auto item = mItems.GetById(itemId);
    while (item && item->containerId != TOP_LEVEL_CONTAINER_ID) item = GetItemById(item->containerId);
    return item;
}

bool InventoryCacheLogic::CanBeListed(std::int32_t containerId) const {
    const auto container = GetItemById(containerId);
    // The tests run in this order and stop at the first that fails, so the message names the most
    // basic obstacle. The log shows it under GetItemListByContainerId, even when
    // GetItemListByItemTemplateId was called.
    const char* const obstacle = !container                    ? "Container not found in cache."
                                 : !IsContainer(container)     ? "Item is not a container."
                                 : !IsContentCached(container) ? "Container's content has not been retreived "
                                                                 "from the server."
                                                               : nullptr;
    if (obstacle)
        Report("GetItemListByContainerId",
               std::string(obstacle) + " aContainerId:" + std::to_string(containerId), Log::NORMAL);
    return !obstacle;
}

// No value means that the content isn't known, while an empty list means that the container is
// known to be empty. Callers must keep the two apart.
std::optional<ItemList> InventoryCacheLogic::GetItemListByContainerId(std::int32_t containerId) const {
    if (!CanBeListed(containerId)) return std::nullopt;
    auto items = mItems.GetBy<&Item::containerId>(containerId);
    // Sorted by id, so that the result doesn't depend on the order in which mItems gives the
    // items.
    std::ranges::sort(items, {}, &Item::id);
    return items;
}

std::optional<ItemList> InventoryCacheLogic::GetItemListByItemType(std::int32_t containerId,
                                                                   ItemTypes type) const {
    const auto items = GetItemListByContainerId(containerId);
    if (!items) return std::nullopt;
    return Filter(*items, [&](const ItemPointer& item) {
        const auto itemTemplate = GetTemplateById(item->itemTemplateId);
        // An item whose template is missing has no known type and is left out.
        return itemTemplate && itemTemplate->itemTypeId == type;
    });
}

std::optional<ItemList> InventoryCacheLogic::GetItemListByItemSubType(std::int32_t containerId,
                                                                      ItemTypes type,
                                                                      std::int32_t subTypeId) {
    const auto items = GetItemListByItemType(containerId, type);
    if (!items) return std::nullopt;
    return Filter(*items, [&](const ItemPointer& item) {
        // The template can be used without a test, because GetItemListByItemType lets only items
        // with a template through.
        return GetSubTypeId(*GetTemplateById(item->itemTemplateId)) == subTypeId;
    });
}

// Lists the content of a container and of the containers in it, level by level, without the
// container itself. If container 1 holds container 2 and item 3, and container 2 holds item 4, the
// result is 2, 3, 4.
std::optional<ItemList> InventoryCacheLogic::GetItemListByContainerIdRecursive(
    std::int32_t containerId) const {
    auto items = GetItemListByContainerId(containerId);
    if (!items) return std::nullopt;
    // The list grows while it is walked, so it needs an index and a fresh size at each step; an
    // iterator could be invalidated by the insertion. The item is copied out for the same reason.
    for (std::size_t i = 0; i < items->size(); ++i) {
        const auto item = (*items)[i];
        if (!IsContainer(item)) continue;
        const auto content = GetItemListByContainerId(item->id);
        // An inner container that can't be listed is reported and passed over, so the result may
        // lack its content and still have a value.
        if (content)
            items->insert(items->end(), content->begin(), content->end());
        else
            Report("GetItemListByContainerIdRecursive", "Recursive ItemList retreival failed.", Log::ERROR);
    }
    return items;
}

ItemList InventoryCacheLogic::GetItemListByItemTemplateId(std::int32_t containerId,
                                                          std::int32_t itemTemplateId) const {
    // Unlike GetItemListByContainerId, this gives an empty list for unknown content too, so the
    // caller can't tell it from a container without such items.
    if (!CanBeListed(containerId)) return {};
    // Searched by template first, as there are far fewer items of a template than in a container.
    ItemList items = Filter(mItems.GetBy<&Item::itemTemplateId>(itemTemplateId),
                            [&](const ItemPointer& item) { return item->containerId == containerId; });
    std::ranges::sort(items, {}, &Item::id);
    return items;
}

ItemList InventoryCacheLogic::GetItemListByCategory(std::int32_t containerId, Categories category) const {
    // Unknown content is treated as empty here.
    return Filter(GetItemListByContainerId(containerId).value_or(ItemList()), [&](const ItemPointer& item) {
        const auto itemTemplate = GetTemplateById(item->itemTemplateId);
        return itemTemplate && itemTemplate->categoryId == category;
    });
}

bool InventoryCacheLogic::IsAvatarIdRegistered(std::int32_t avatarId) const {
    // An avatar counts as registered as soon as one item in the cache belongs to it.
    return mItems.HasAny<&Item::avatarId>(avatarId);
}

bool InventoryCacheLogic::IsContainer(const ItemPointer& item) const {
    if (!item) return false;
    const auto itemTemplate = GetTemplateById(item->itemTemplateId);
    // What makes a container is the room its template gives it, not its type. Without a template,
    // an item doesn't count as one.
    return itemTemplate && itemTemplate->maxContainerItemCount > 0;
}

bool InventoryCacheLogic::IsContentCached(const ItemPointer& item) const {
    return item && mItemContentCached.contains(item->id);
}

void InventoryCacheLogic::PutItem(const ItemPointer& item) {
    // An item may be null: the server can send items that this version doesn't know.
    if (!item) return Report("PutItem", "Trying to put 'null' into cache.", Log::WARNING);
    // Putting an item marks the content of its container as known, so the container can be listed
    // from then on. If the container isn't in the cache, that is logged and the item is stored all
    // the same.
    ContentCachedFlag(item->containerId, true);
    mItems.Put(item);
}

// Sets or clears the mark that a container's content is known. The top level is no item of its own
// and so has no mark.
void InventoryCacheLogic::ContentCachedFlag(std::int32_t containerId, bool isCached) {
    if (containerId == TOP_LEVEL_CONTAINER_ID) return;
    if (mItems.GetById(containerId)) {
        if (isCached)
            mItemContentCached.insert(containerId);
        else
            mItemContentCached.erase(containerId);
        return;
    }
    Log::Report("com.ziruvurizor.driftpeak.core.inventory.InventoryCacheLogic::ContentCachedFlag",
                tovra::StringUtil::Format(
                    "Trying to flag container {0} as {1}, but the container itself is not in cache yet!",
                    containerId, isCached ? "cached" : "uncached"),
                Log::ERROR);
}

// Takes out this one item. What it holds stays in the cache, and so does its own mark in
// mItemContentCached; ClearCacheByContainerId sees to both itself.
void InventoryCacheLogic::RemoveItem(const ItemPointer& item) {
    if (item)
        mItems.Remove(*item);
    else
        Report("RemoveItem", "Trying to remove 'null' from cache.", Log::WARNING);
}

// The items are reordered first, because PutItem can mark a container only if that is already in
// the cache.
void InventoryCacheLogic::PutItemList(const ItemList& items) {
    for (const auto& item : SortByContainerHierarchy(items)) PutItem(item);
}

// Puts top-level items first, then the other containers, then the rest, and drops nulls. A
// container goes right behind its holder if that is already in the list, else to the front. Say 3
// lies in 2, 2 lies in the top-level container 1, and they arrive as 3, 2, 1. Then 3 goes in
// first, 2 goes to the front as its holder isn't in the list, 1 goes to the top-level items, and
// the result is 1, 2, 3.
ItemList InventoryCacheLogic::SortByContainerHierarchy(const ItemList& items) const {
    ItemList sorted;
    ItemList containers;  // each container stands behind the one that holds it
    ItemList others;
    for (const auto& item : items) {
        if (!item) continue;
        if (item->containerId == TOP_LEVEL_CONTAINER_ID) {
            sorted.push_back(item);
        } else if (IsContainer(item)) {
            // The containers that this one holds may have come before it.
            auto place = std::ranges::find(containers, item->containerId, &Item::id);
            place = place == containers.end() ? containers.begin() : place + 1;
            containers.insert(place, item);
        } else {
            others.push_back(item);
        }
    }
    sorted.insert(sorted.end(), containers.begin(), containers.end());
    sorted.insert(sorted.end(), others.begin(), others.end());
    return sorted;
}

void InventoryCacheLogic::RemoveItemList(const ItemList& items) {
    for (const auto& item : items) RemoveItem(item);
}

void InventoryCacheLogic::RemoveItemByIdList(std::span<const std::int32_t> itemIds) {
    // Ids that aren't in the cache are logged by GetItemById and skipped.
    for (const std::int32_t id : itemIds)
        if (const auto item = GetItemById(id)) RemoveItem(item);
}

// The item must not be null, as its container is read before PutItem would test it. An unknown
// content is only reported; the item is put in any case.
void InventoryCacheLogic::AddLocalItem(const ItemPointer& item) {
    if (!IsContentCached(GetItemById(item->containerId)))
        Report("AddLocalItem",
               "You have altered local cache for a container that is not synchronized whit the server... Are "
               "you sure you know what you are doing?",
               Log::ERROR);
    PutItem(item);
}

// Swaps the owner of each item between the two avatars. Items of anyone else are reported and
// skipped, and the rest are still traded.
void InventoryCacheLogic::ApplyTrade(std::int32_t avatarIdA, std::int32_t avatarIdB, const ItemList& items) {
    for (const auto& item : items) {
        if (item->avatarId != avatarIdA && item->avatarId != avatarIdB) {
            Report("ApplyTrade",
                   "Trying to trade an item that does not belong to user A or B, item.id: " +
                       std::to_string(item->id) + " item.avatarId: " + std::to_string(item->avatarId),
                   Log::CRITICAL);
            continue;
        }
        // Items are searched by avatarId, so this one is taken out while it still has the old
        // value.
        mItems.Remove(*item);
        // With the avatars 7 and 9, an item of 7 goes to 9 and an item of 9 goes to 7.
        item->avatarId = item->avatarId == avatarIdA ? avatarIdB : avatarIdA;
        PutItem(item);
    }
}

void InventoryCacheLogic::ApplyMoveItem(std::span<const std::shared_ptr<MoveItem>> moves) {
    for (const auto& move : moves) {
        const auto item = GetItemById(move->itemId);
        // GetItemById has already logged a missing item, and the other moves still apply.
        if (!item) continue;
        // Has to come before containerId changes, as mItems finds items by it. PutItem then files
        // the item under its new container and marks that one's content as known.
        mItems.Remove(*item);
        item->posX = move->x;
        item->posY = move->y;
        item->posZ = move->z;
        item->containerId = move->containerIdTo;
        PutItem(item);
    }
}

// Items and marks go together: a mark left behind would let a container that is put again pass as
// known.
void InventoryCacheLogic::ClearItem() {
    mItemContentCached.clear();
    mItems.Clear();
}

// Removes everything known to lie in a container, at any depth, but keeps the container itself.
// Its mark is cleared, so listing it gives no value until content is put again.
void InventoryCacheLogic::ClearCacheByContainerId(std::int32_t containerId) {
    ContentCachedFlag(containerId, false);
    ItemList queue = mItems.GetBy<&Item::containerId>(containerId);
    // The queue is a list of its own, so removing items from mItems doesn't disturb it. It grows
    // as inner containers add their content, hence the index and the copied item.
    for (std::size_t i = 0; i < queue.size(); ++i) {
        const auto item = queue[i];
        if (IsContainer(item) && IsContentCached(item)) {
            mItemContentCached.erase(item->id);
            std::ranges::copy(mItems.GetBy<&Item::containerId>(item->id), std::back_inserter(queue));
        }
        RemoveItem(item);
    }
}

void InventoryCacheLogic::ClearCacheByAvatarId(std::int32_t avatarId) {
    for (const auto& item : GetItemListByAvatarId(avatarId)) {
        // Top-level containers stay, so GetFloatingContainer can still find them.
        if (item->containerId == TOP_LEVEL_CONTAINER_ID) continue;
        ContentCachedFlag(item->containerId, false);
        RemoveItem(item);
    }
}

void InventoryCacheLogic::ClearCacheExcludingAvatarIdList(std::span<const std::int32_t> avatarIds) {
    ItemList kept;
    // Collected before the cache is cleared, since it couldn't be searched afterwards.
    for (const std::int32_t id : avatarIds)
        std::ranges::copy(GetItemListByAvatarId(id), std::back_inserter(kept));
    ClearItem();
    // This also sets the marks anew, but only for containers that hold one of the kept items.
    PutItemList(kept);
}

// May give null, with a warning in the log, so callers have to test the result.
std::shared_ptr<ItemTemplate> InventoryCacheLogic::GetTemplateById(std::int32_t itemTemplateId) const {
    const auto itemTemplate = mTemplates.GetById(itemTemplateId);
    if (!itemTemplate)
        Report("GetTemplateById",
               "Template not found in cache for aItemTemplateId:" + std::to_string(itemTemplateId) +
                   ", verifiy if template.ace is up to date.",
               Log::WARNING);
    return itemTemplate;
}

TemplateList InventoryCacheLogic::GetItemTemplateListByItemSubTypeId(ItemTypes type,
                                                                     std::int32_t subTypeId) const {
    TemplateList templates = GetItemTemplateByItemTypeId(type);
    // Erases from this method's own list; the cached templates are not touched.
    std::erase_if(templates, [&](const auto& candidate) { return GetSubTypeId(*candidate) != subTypeId; });
    return templates;
}

// Finds the sub type by trying the known kinds of template in turn. For a WearableTemplate the
// first two casts fail, the third stores wearableTypeId as a number, and the remaining ones are
// not tried.
std::int32_t InventoryCacheLogic::GetSubTypeId(const ItemTemplate& itemTemplate) const {
    std::int32_t subType = NO_SUB_TYPE;
    // The member pointer alone tells the compiler which class to cast to, so a new kind needs just
    // one more call below.
    const auto read = [&]<class Kind, class SubType>(SubType Kind::*field) {
        const auto* const kind = dynamic_cast<const Kind*>(&itemTemplate);
        if (kind) subType = ToId(kind->*field);
        return kind != nullptr;
    };
    const bool isRead = read(&ConsumableTemplate::consumableTypeId) ||
                        read(&CurrencyTemplate::currencyTypeId) || read(&WearableTemplate::wearableTypeId) ||
                        read(&TileTemplate::tileTypeId) || read(&AreaTemplate::areaTypeId) ||
                        read(&ActionZoneTemplate::actionZoneTypeId) ||
                        read(&InteractiveObjectTemplate::interactiveObjectTypeId);
    // Decided by whether a kind matched and not by the number, so a stored value that equals
    // NO_SUB_TYPE is still a proper result.
    if (isRead) return subType;
    const auto* const type = common::GetById(itemTemplate.itemTypeId);
    if (!type) {
        Report("GetSubTypeId", "ItemTypes was not found!", Log::ERROR);
    } else if (type->id > ItemTypes::ITEM) {
        Report("GetSubTypeId",
               "Unhandled ItemTypes: " + std::string(type->enumName) +
                   ". If this happens, it mean that you need to override the GetSubTypeId method and add you "
                   "game specific ItemTypes.",
               Log::ERROR);
    }
    return subType;
}

void InventoryCacheLogic::PutItemTemplate(const std::shared_ptr<ItemTemplate>& itemTemplate) {
    mTemplates.Put(itemTemplate);
}

// Gives the first price of the item in this currency, or null if it has none. The result shares
// ownership, so it outlives the local list.
std::shared_ptr<ItemTemplateConversion>
InventoryCacheLogic::GetItemTemplateConversionByItemTemplateIdFilterOnCurrencyTypeId(
    std::int32_t itemTemplateId, CurrencyTypes currency) const {
    const PriceList prices = GetItemTemplateConversionByItemTemplateId(itemTemplateId);
    const auto price = std::ranges::find(prices, currency, &ItemTemplateConversion::currencyTypeId);
    return price == prices.end() ? nullptr : *price;
}

void InventoryCacheLogic::Dispose() {
    // Clears the marks of known content along with the items.
    ClearItem();
    ClearItemTemplate();
    ClearItemTemplateConversion();
    ClearItemConversion();
    mWearableSlots.Clear();
    mBodySlots.Clear();
}

}  // namespace driftpeak::core
