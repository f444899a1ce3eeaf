/*
 * Changes are worked out on copies of the player's stacks, so the inventory itself stays as it is
 * until somebody applies the result. The first use of a template copies its stacks into `mStacks`,
 * together with the quantity they had. Giving and taking then only alter these copies, and later
 * calls see what earlier ones did. `MakeChange` compares each copy with its first quantity and
 * sorts it into added, updated or deleted items.
 */
#include "driftpeak/project/inventory/InventoryTransaction.hpp"

#include <algorithm>

#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/save/VEXMData.hpp"

namespace driftpeak::project {

using core::ItemList;
using core::ItemPointer;
using core::ItemTypes;

namespace {

// Energy boosts become energy when the change is applied, so they don't join a stack.
bool IsEnergyBoost(const ItemTemplate& itemTemplate) {
    const auto* const consumable = dynamic_cast<const core::ConsumableTemplate*>(&itemTemplate);
    return consumable && consumable->consumableTypeId == core::ConsumableTypes::ENERGY_BOOST;
}

}  // namespace

ItemPointer InventoryTransaction::Give(std::int32_t itemTemplateId, std::int32_t quantity) {
    const auto itemTemplate = mInventory.CacheLogic().GetTemplateById(itemTemplateId);
    if (!itemTemplate) return nullptr;
    // A new id is drawn only if no stack could take the quantity.
    if (auto stack = AddToStack(*itemTemplate, quantity)) return stack;
    const auto item = ObjectGenerator::CreateItemFromTemplateId(itemTemplateId, VEXMData::GetNextId());
    if (!item) return nullptr;
    item->quantity = quantity;
    mStacks.push_back({item, NEW});
    return item;
}

// The caller's object is never stored, only a copy, so later calls can change the quantity without
// touching it.
void InventoryTransaction::Give(const core::Item& item) {
    const auto itemTemplate = mInventory.CacheLogic().GetTemplateById(item.itemTemplateId);
    if (itemTemplate && !AddToStack(*itemTemplate, item.quantity))
        mStacks.push_back({ObjectGenerator::CopyItem(item), NEW});
}

ItemPointer InventoryTransaction::Give(core::CurrencyTypes currency, std::int32_t amount) {
    const auto templates = mInventory.CacheLogic().GetItemTemplateListByItemSubTypeId(
        ItemTypes::CURRENCY, static_cast<std::int32_t>(currency));
    return templates.empty() ? nullptr : Give(templates.front()->id, amount);
}

bool InventoryTransaction::Take(std::int32_t itemTemplateId, std::int32_t quantity) {
    const auto itemTemplate = mInventory.CacheLogic().GetTemplateById(itemTemplateId);
    const ItemList stacks = itemTemplate ? FindStacks(*itemTemplate) : ItemList();
    // Summed in 64 bits, as several large stacks together may exceed 32. The check comes before
    // the first subtraction, so a refusal leaves each stack as it was.
    std::int64_t owned = 0;
    for (const auto& stack : stacks) owned += stack->quantity;
    if (owned < quantity) return false;
    for (const auto& stack : stacks) {
        // Taking 5 from stacks of 3 and 4 takes 3, then 2, and leaves 0 and 2. Once `quantity` is
        // 0, the remaining stacks lose nothing.
        const std::int32_t taken = std::min(stack->quantity, quantity);
        stack->quantity -= taken;
        quantity -= taken;
    }
    return true;
}

ItemPointer InventoryTransaction::AddToStack(const ItemTemplate& itemTemplate, std::int32_t quantity) {
    const ItemList stacks = IsEnergyBoost(itemTemplate) ? ItemList() : FindStacks(itemTemplate);
    if (stacks.empty()) return nullptr;
    stacks.front()->quantity = core::AddQuantity(stacks.front()->quantity, quantity);
    return stacks.front();
}

ItemList InventoryTransaction::FindStacks(const ItemTemplate& itemTemplate) {
    ItemList stacks;
    // Copies come first, since the inventory doesn't know yet what this transaction did. A stack
    // emptied by `Take` is still found here, so a later `Give` refills it under its old id.
    for (const Stack& stack : mStacks)
        if (stack.item->itemTemplateId == itemTemplate.id) stacks.push_back(stack.item);
    if (!stacks.empty()) return stacks;

    const auto& items = mInventory.CacheLogic();
    const auto container =
        items.GetFloatingContainer(core::SelectedAvatarId(), itemTemplate.itemTypeId == ItemTypes::CURRENCY
                                                                 ? core::ContainerTypes::CURRENCY
                                                                 : core::ContainerTypes::INVENTORY);
    if (!container) return stacks;
    for (const auto& item : items.GetItemListByItemTemplateId(container->id, itemTemplate.id)) {
        stacks.push_back(ObjectGenerator::CopyItem(*item));
        mStacks.push_back({stacks.back(), item->quantity});
    }
    return stacks;
}

std::shared_ptr<InventoryChange> InventoryTransaction::MakeChange() const {
    const auto change = std::make_shared<InventoryChange>();
    for (const auto& [item, quantityBefore] : mStacks) {
        // Only the net effect counts: 2 taken and 2 given back leave no trace in the change.
        if (item->quantity == quantityBefore) continue;
        // A currency stays in the purse, even at 0.
        const bool isKept = item->quantity > 0 || dynamic_cast<const core::Currency*>(item.get());
        if (quantityBefore == NEW)
            change->addedItems.push_back(item);
        else
            (isKept ? change->updatedItems : change->deletedItems).push_back(item);
    }
    return change;
}

}  // namespace driftpeak::project
