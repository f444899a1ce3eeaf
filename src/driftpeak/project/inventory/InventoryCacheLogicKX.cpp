/*
 * Extends the item cache with questions about all that one avatar owns, and keeps a counter of new
 * objects in step with it. The ownership queries walk through all items and match the avatar on
 * the item itself but the type on its template. Putting and removing run the base class's step
 * first and then tell the counter, which hears of an item only if the selected avatar owns it and
 * its template is known. Currencies that are missing from a purse enter through the same PutItem.
 */
#include "driftpeak/project/inventory/InventoryCacheLogicKX.hpp"

#include <algorithm>
#include <iterator>

#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using core::ItemList;
using core::ItemPointer;
using core::ItemTypes;

ItemList InventoryCacheLogicKX::GetCompleteItemListByItemType(std::int32_t avatarId, ItemTypes type) const {
    ItemList items;
    std::ranges::copy_if(AllItems(), std::back_inserter(items),
                         [&](const auto& item) { return Owns(avatarId, *item, type); });
    return items;
}

std::int32_t InventoryCacheLogicKX::GetQuantityByItemType(std::int32_t avatarId, ItemTypes type) const {
    std::int32_t quantity = 0;
    for (const auto& item : AllItems())
        if (Owns(avatarId, *item, type)) quantity += item->quantity;
    return quantity;
}

// The avatar is compared first, so that a template is looked up only for items that can still
// match. An item without a template matches no type.
bool InventoryCacheLogicKX::Owns(std::int32_t avatarId, const core::Item& item, ItemTypes type) const {
    if (item.avatarId != avatarId) return false;
    const auto itemTemplate = GetTemplateById(item.itemTemplateId);
    return itemTemplate && itemTemplate->itemTypeId == type;
}

core::TemplateList InventoryCacheLogicKX::GetTemplateListByIdList(
    std::span<const std::int32_t> itemTemplateIds) const {
    core::TemplateList templates;
    // An unknown id keeps its place as null, so that the template at index i belongs to the id at
    // index i.
    for (const std::int32_t id : itemTemplateIds) templates.push_back(GetTemplateById(id));
    return templates;
}

std::optional<ItemList> InventoryCacheLogicKX::GetItemListByItemSubType(std::int32_t containerId,
                                                                        ItemTypes type,
                                                                        std::int32_t subTypeId) {
    auto items = InventoryCacheLogic::GetItemListByItemSubType(containerId, type, subTypeId);
    // Only a list that exists but is empty gets filled. If there is no list at all, that answer
    // goes back as it is.
    if (!items || !items->empty() || type != ItemTypes::CURRENCY) return items;
    for (const auto& currency : GetItemTemplateListByItemSubTypeId(type, subTypeId)) {
        tovra::Log::Report("InventoryCacheLogicKX/GetItemListByItemSubType",
                           "Currency Missing, recreating it with an amount of 0 so that it no longer crash. "
                           "Currency Type Id Recreated :: " +
                               std::to_string(subTypeId),
                           tovra::Log::WARNING);
        // Amount and container are set before PutItem hands the item on to the base cache and the
        // counter.
        const auto item = ObjectGenerator::CreateItemFromTemplateId(currency->id, VEXMData::GetNextId());
        item->quantity = 0;
        item->containerId = containerId;
        PutItem(item);
    }
    // The list is fetched again, since the first one was read before the currencies were put in.
    return InventoryCacheLogic::GetItemListByItemSubType(containerId, type, subTypeId);
}

void InventoryCacheLogicKX::PutItem(const ItemPointer& item) {
    InventoryCacheLogic::PutItem(item);
    if (const auto itemTemplate = FindOwnTemplate(item))
        mNewObjectCounter->OnObjectAddedToCache(*itemTemplate);
}

void InventoryCacheLogicKX::RemoveItem(const ItemPointer& item) {
    InventoryCacheLogic::RemoveItem(item);
    if (const auto itemTemplate = FindOwnTemplate(item))
        mNewObjectCounter->OnObjectRemovedFromCache(*itemTemplate);
}

void InventoryCacheLogicKX::PutItemTemplate(const std::shared_ptr<ItemTemplate>& itemTemplate) {
    InventoryCacheLogic::PutItemTemplate(itemTemplate);
    mNewObjectCounter->AddTemplate(*itemTemplate);
}

// Also null for a null item and for an unknown template. In all these cases the counter is not
// told.
std::shared_ptr<ItemTemplate> InventoryCacheLogicKX::FindOwnTemplate(const ItemPointer& item) const {
    const bool isOwn = item && item->avatarId == core::SelectedAvatarId();
    return isOwn ? GetTemplateById(item->itemTemplateId) : nullptr;
}

}  // namespace driftpeak::project
