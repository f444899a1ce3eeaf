// All items that the game knows, with their templates and prices, and who holds what.
//
// An item lies in a container, which is an item too: cards lie in a deck, and the deck in the inventory. The
// containers at the top lie in none. Each avatar has one for each container type, its "floating" containers,
// such as the inventory and the purse.
//
// The server sends the content of containers when it is asked for. So a container may be known while its
// content is not: then its lists are no lists at all (`std::nullopt`), rather than empty. Its content counts
// as known from the first item that is put into it. Put a container before what lies in it.
#pragma once

#include <optional>
#include <set>
#include <span>

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/avatar/Ownerships.hpp"
#include "driftpeak/core/inventory/WorldItems.hpp"
#include "platform/base/Object.hpp"

namespace driftpeak::core {

struct MoveItem;

using ItemPointer = std::shared_ptr<Item>;
using ItemList = std::vector<ItemPointer>;
using TemplateList = std::vector<std::shared_ptr<ItemTemplate>>;
using PriceList = std::vector<std::shared_ptr<ItemTemplateConversion>>;
using ItemPriceList = std::vector<std::shared_ptr<ItemConversion>>;
using WearableSlotList = std::vector<std::shared_ptr<SlotToWearableType>>;
using BodySlotList = std::vector<std::shared_ptr<MorphologyToSlot>>;

// Picks what is of one kind from a list of items or templates: PickKind<Card>(items).
template <class Kind, class Base>
std::vector<std::shared_ptr<Kind>> PickKind(const std::vector<std::shared_ptr<Base>>& list) {
    std::vector<std::shared_ptr<Kind>> picked;
    for (const auto& element : list)
        if (auto found = std::dynamic_pointer_cast<Kind>(element)) picked.push_back(std::move(found));
    return picked;
}

class InventoryCacheLogic : public platform::Object, public platform::IDisposable {
public:
    static constexpr std::int32_t TOP_LEVEL_CONTAINER_ID = 0;
    static constexpr std::int32_t NO_SUB_TYPE = INT32_MIN;

    // Null, with a log line, when there is none. The records are shared: what changes them changes the store.
    ItemPointer GetItemById(std::int32_t itemId) const;
    ItemPointer GetFloatingContainer(std::int32_t avatarId, ContainerTypes type) const;
    // The floating container in which an item lies, even if other containers are in between.
    ItemPointer GetFloatingContainerByItemId(std::int32_t itemId) const;

    // What lies in a container, by rising id. Nothing while its content is not known.
    std::optional<ItemList> GetItemListByContainerId(std::int32_t containerId) const;
    std::optional<ItemList> GetItemListByItemType(std::int32_t containerId, ItemTypes type) const;
    virtual std::optional<ItemList> GetItemListByItemSubType(std::int32_t containerId, ItemTypes type,
                                                             std::int32_t subTypeId);
    // What lies in a container, and in the containers in it, level by level. Nothing while its content is not
    // known.
    std::optional<ItemList> GetItemListByContainerIdRecursive(std::int32_t containerId) const;
    // An empty list may also mean that the container's content is not known.
    ItemList GetItemListByItemTemplateId(std::int32_t containerId, std::int32_t itemTemplateId) const;
    ItemList GetItemListByCategory(std::int32_t containerId, Categories category) const;

    // All items of an avatar, in whatever container they lie.
    ItemList GetItemListByAvatarId(std::int32_t avatarId) const {
        return mItems.GetBy<&Item::avatarId>(avatarId);
    }

    bool IsAvatarIdRegistered(std::int32_t avatarId) const;
    bool IsContainer(const ItemPointer& item) const;
    bool IsContentCached(const ItemPointer& item) const;
    // Says whether the content of a container is known: putting an item into it does that, too.
    void ContentCachedFlag(std::int32_t containerId, bool isCached);

    virtual void PutItem(const ItemPointer& item);
    virtual void RemoveItem(const ItemPointer& item);
    // Puts many items, in any order: containers are put before their content.
    void PutItemList(const ItemList& items);
    ItemList SortByContainerHierarchy(const ItemList& items) const;
    void RemoveItemList(const ItemList& items);
    void RemoveItemByIdList(std::span<const std::int32_t> itemIds);
    // Puts an item that the device made, not the server. Logs if the content of its container is not known.
    void AddLocalItem(const ItemPointer& item);
    // Gives each of the items to the other one of two avatars.
    void ApplyTrade(std::int32_t avatarIdA, std::int32_t avatarIdB, const ItemList& items);
    // Puts items where an edited area has them.
    void ApplyMoveItem(std::span<const std::shared_ptr<MoveItem>> moves);

    void ClearItem();
    // Forgets what lies in the container, and in the containers in it.
    void ClearCacheByContainerId(std::int32_t containerId);
    // Forgets all items of an avatar but the floating containers.
    void ClearCacheByAvatarId(std::int32_t avatarId);
    void ClearCacheExcludingAvatarIdList(std::span<const std::int32_t> avatarIds);

    // Null, with a log line, when there is none.
    std::shared_ptr<ItemTemplate> GetTemplateById(std::int32_t itemTemplateId) const;
    // The template as what it is, or null when it is of another kind: FindTemplate<CardTemplate>(id).
    template <class Kind>
    std::shared_ptr<Kind> FindTemplate(std::int32_t itemTemplateId) const {
        return std::dynamic_pointer_cast<Kind>(GetTemplateById(itemTemplateId));
    }
    const TemplateList& GetItemTemplateList() const { return mTemplates.GetList(); }
    TemplateList GetItemTemplateByItemTypeId(ItemTypes type) const {
        return mTemplates.GetBy<&ItemTemplate::itemTypeId>(type);
    }
    // The templates of containers of a type.
    TemplateList GetItemTemplateByContainerTypeId(ContainerTypes type) const {
        return mTemplates.GetBy<&ItemTemplate::containerTypeId>(type);
    }
    TemplateList GetItemTemplateListByItemSubTypeId(ItemTypes type, std::int32_t subTypeId) const;
    // The kind within the item type: which currency, which consumable, … `NO_SUB_TYPE` for items that have no
    // such kinds.
    std::int32_t GetSubTypeId(const ItemTemplate& itemTemplate) const;
    virtual void PutItemTemplate(const std::shared_ptr<ItemTemplate>& itemTemplate);
    void RemoveItemTemplate(const ItemTemplate& itemTemplate) { mTemplates.Remove(itemTemplate); }
    void ClearItemTemplate() { mTemplates.Clear(); }

    // Null if there is none.
    std::shared_ptr<ItemTemplateConversion> GetItemTemplateConversionById(std::int32_t id) const {
        return mPrices.GetById(id);
    }
    PriceList GetItemTemplateConversionByItemTemplateId(std::int32_t itemTemplateId) const {
        return mPrices.GetBy<&ItemTemplateConversion::itemTemplateId>(itemTemplateId);
    }
    PriceList GetItemTemplateConversionByCurrencyTypeId(CurrencyTypes currency) const {
        return mPrices.GetBy<&ItemTemplateConversion::currencyTypeId>(currency);
    }
    const PriceList& GetItemTemplateConversionList() const { return mPrices.GetList(); }
    // Null if the template has no price in that currency.
    std::shared_ptr<ItemTemplateConversion> GetItemTemplateConversionByItemTemplateIdFilterOnCurrencyTypeId(
        std::int32_t itemTemplateId, CurrencyTypes currency) const;
    void PutItemTemplateConversion(const std::shared_ptr<ItemTemplateConversion>& price) {
        mPrices.Put(price);
    }
    void RemoveItemTemplateConversion(const ItemTemplateConversion& price) { mPrices.Remove(price); }
    void ClearItemTemplateConversion() { mPrices.Clear(); }

    // Prices of single items. Nothing in this game has one.
    std::shared_ptr<ItemConversion> GetItemConversionById(std::int32_t id) const {
        return mItemPrices.GetById(id);
    }
    ItemPriceList GetItemConversionByItemId(std::int32_t itemId) const {
        return mItemPrices.GetBy<&ItemConversion::itemId>(itemId);
    }
    ItemPriceList GetItemConversionByCurrencyTypeId(CurrencyTypes currency) const {
        return mItemPrices.GetBy<&ItemConversion::currencyTypeId>(currency);
    }
    const ItemPriceList& GetItemConversionList() const { return mItemPrices.GetList(); }
    void PutItemConversion(const std::shared_ptr<ItemConversion>& price) { mItemPrices.Put(price); }
    void RemoveItemConversion(const ItemConversion& price) { mItemPrices.Remove(price); }
    void ClearItemConversion() { mItemPrices.Clear(); }

    // Where on the body things can be worn, and which bodies have that place. A world with clothes puts these
    // rows in.
    std::shared_ptr<SlotToWearableType> GetSlotToWearableTypeById(std::int32_t id) const {
        return mWearableSlots.GetById(id);
    }
    WearableSlotList GetSlotToWearableTypeByWearableTypeId(WearableTypes type) const {
        return mWearableSlots.GetBy<&SlotToWearableType::wearableTypeId>(type);
    }
    WearableSlotList GetSlotToWearableTypeBySlotId(Slots slot) const {
        return mWearableSlots.GetBy<&SlotToWearableType::slotId>(slot);
    }
    const WearableSlotList& GetSlotToWearableTypeList() const { return mWearableSlots.GetList(); }
    void PutSlotToWearableType(const std::shared_ptr<SlotToWearableType>& row) { mWearableSlots.Put(row); }
    void RemoveSlotToWearableType(const SlotToWearableType& row) { mWearableSlots.Remove(row); }
    void ClearSlotToWearableType() { mWearableSlots.Clear(); }

    std::shared_ptr<MorphologyToSlot> GetMorphologyToSlotById(std::int32_t id) const {
        return mBodySlots.GetById(id);
    }
    BodySlotList GetMorphologyToSlotByMorphologyId(Morphologies morphology) const {
        return mBodySlots.GetBy<&MorphologyToSlot::morphologyId>(morphology);
    }
    BodySlotList GetMorphologyToSlotBySlotId(Slots slot) const {
        return mBodySlots.GetBy<&MorphologyToSlot::slotId>(slot);
    }
    const BodySlotList& GetMorphologyToSlotList() const { return mBodySlots.GetList(); }
    void PutMorphologyToSlot(const std::shared_ptr<MorphologyToSlot>& row) { mBodySlots.Put(row); }
    void RemoveMorphologyToSlot(const MorphologyToSlot& row) { mBodySlots.Remove(row); }
    void ClearMorphologyToSlot() { mBodySlots.Clear(); }

    void Dispose() override;

protected:
    const ItemList& AllItems() const { return mItems.GetList(); }
    // Whose data the containers of a type are. Null, with a log line, for types that this class doesn't know.
    virtual const Ownership* GetOwnership(ContainerTypes type) const;

private:
    std::int32_t GetOwnerAvatarId(std::int32_t avatarId, ContainerTypes type) const;
    // False, with a log line, if there is no such container, or if its content is not known.
    bool CanBeListed(std::int32_t containerId) const;
    template <class Predicate>
    static ItemList Filter(const ItemList& items, Predicate predicate);

    common::RecordStore<Item, &Item::itemTemplateId, &Item::avatarId, &Item::containerId> mItems;
    common::RecordStore<ItemTemplate, &ItemTemplate::itemTypeId, &ItemTemplate::containerTypeId> mTemplates;
    common::RecordStore<ItemTemplateConversion, &ItemTemplateConversion::itemTemplateId,
                        &ItemTemplateConversion::currencyTypeId>
        mPrices;
    common::RecordStore<ItemConversion, &ItemConversion::itemId, &ItemConversion::currencyTypeId> mItemPrices;
    common::RecordStore<SlotToWearableType, &SlotToWearableType::wearableTypeId, &SlotToWearableType::slotId>
        mWearableSlots;
    common::RecordStore<MorphologyToSlot, &MorphologyToSlot::morphologyId, &MorphologyToSlot::slotId>
        mBodySlots;
    std::set<std::int32_t> mItemContentCached;  // containers whose content is known
};

}  // namespace driftpeak::core
