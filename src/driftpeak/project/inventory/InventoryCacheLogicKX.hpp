// The card game's view of all items: whole collections, and what is new in them.
#pragma once

#include "driftpeak/core/inventory/InventoryCacheLogic.hpp"
#include "driftpeak/project/inventory/NewObjectCounter.hpp"

namespace driftpeak::project {

class InventoryCacheLogicKX : public core::InventoryCacheLogic {
public:
    // All items of a type that the avatar owns, wherever they lie, by rising id.
    core::ItemList GetCompleteItemListByItemType(std::int32_t avatarId, core::ItemTypes type) const;
    // How many copies of such items the avatar owns.
    std::int32_t GetQuantityByItemType(std::int32_t avatarId, core::ItemTypes type) const;
    // A template for each id, or null where there is none.
    core::TemplateList GetTemplateListByIdList(std::span<const std::int32_t> itemTemplateIds) const;
    NewObjectCounter& NewItemCounter() const { return *mNewObjectCounter; }

    // If the player's purse lacks a currency, it is put there with an amount of 0.
    std::optional<core::ItemList> GetItemListByItemSubType(std::int32_t containerId, core::ItemTypes type,
                                                           std::int32_t subTypeId) override;
    void PutItem(const core::ItemPointer& item) override;
    void RemoveItem(const core::ItemPointer& item) override;
    void PutItemTemplate(const std::shared_ptr<ItemTemplate>& itemTemplate) override;

protected:
    // Whether the containers of a type belong to the player or to one of their avatars.
    const core::Ownership* GetOwnership(core::ContainerTypes type) const override {
        return type == core::ContainerTypes::DECK ? &core::Ownerships::INVENTORY_LOOK_DATA
                                                  : InventoryCacheLogic::GetOwnership(type);
    }

private:
    bool Owns(std::int32_t avatarId, const core::Item& item, core::ItemTypes type) const;
    // The template of an item. Null if another avatar owns the item.
    std::shared_ptr<ItemTemplate> FindOwnTemplate(const core::ItemPointer& item) const;

    std::shared_ptr<NewObjectCounter> mNewObjectCounter = platform::Make<NewObjectCounter>();
};

}  // namespace driftpeak::project
