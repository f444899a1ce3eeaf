// Loads what items there are and what they cost, fetches the items of an avatar, and changes them.
//
// Every operation is told by an event, also when it fails. Where the device answers in the server's place,
// the event comes before the call returns: listen first.
#pragma once

#include <functional>
#include <map>
#include <set>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/inventory/InventoryCacheLogic.hpp"
#include "driftpeak/core/inventory/InventoryManagerDal.hpp"
#include "driftpeak/core/inventory/InventoryManagerEvent.hpp"
#include "driftpeak/core/inventory/InventoryMessages.hpp"
#include "tovraToolKit/math/Point3D.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace driftpeak::core {

class AvatarManager;

// What somebody wants to do with an item, and so what must be possible.
struct ActionNeeded {
    bool movable = false;
    bool tradable = false;
};

class InventoryManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.inventory::InventoryManager";

    void Init() override;
    void Dispose() override;
    void RefreshCachedData(std::int32_t fileVersion) override;

    InventoryCacheLogic& CacheLogic() const { return *mCacheLogic; }

    // Fetches the avatar's items, unless they are known.
    void RegisterAvatar(const std::shared_ptr<Avatar>& avatar);
    void UnregisterAvatar(const Avatar& avatar);
    bool IsAvatarIdRegistered(std::int32_t avatarId) const {
        return mCacheLogic->IsAvatarIdRegistered(avatarId);
    }
    // `EVENT_ON_GET_ITEMS` tells of the items.
    void GetItemListByContainerId(std::int32_t containerId);

    void ConsumeItem(std::int32_t itemId, std::int32_t chargeCount);
    void DeleteItem(std::int32_t itemId, std::int32_t quantity);
    void SplitItem(std::int32_t itemId, std::int32_t containerId, std::int32_t quantity,
                   const tovra::Point3D& position = {});
    void StackItem(std::int32_t itemIdFrom, std::int32_t itemIdTo, std::int32_t quantity);
    void MoveItem(std::int32_t itemId, std::int32_t containerId, const tovra::Point3D& position = {},
                  std::int32_t rotationZ = 0);
    // These two are for worlds where avatars wear things: the item goes to a place on the body, or back.
    void EquipWearable(std::int32_t itemId, Slots slot, std::int32_t rotationZ = 0,
                       const tovra::Point3D& position = {});
    void UnequipWearable(std::int32_t itemId, std::int32_t containerId, std::int32_t rotationZ = 0,
                         const tovra::Point3D& position = {});
    // Gives the item if all that is needed may be done with it. Null otherwise.
    ItemPointer ValidateItemForAction(std::int32_t itemId, const ActionNeeded& needed) const;

    // Called by the data access when the server answers.
    virtual void OnGetItemsResponse(GetItemsResponse& response);
    void OnConsumeItemResponse(ConsumeItemResponse& response);
    void OnTrashItemResponse(TrashItemResponse& response);
    void OnSplitItemResponse(SplitItemResponse& response);
    void OnStackItemResponse(StackItemResponse& response);
    void OnMoveItemResponse(MoveItemResponse& response);
    void OnEquipItemResponse(EquipItemResponse& response);
    void OnUnequipItemResponse(UnequipItemResponse& response);

protected:
    virtual std::shared_ptr<InventoryCacheLogic> CreateCacheLogic();
    virtual std::shared_ptr<InventoryManagerDal> CreateDal();
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<InventoryManagerEvent>(type);
    }

    void DispatchInventoryEvent(platform::EventType type, std::int32_t returnCode, ItemPointer item = nullptr,
                                ItemList items = {}, std::shared_ptr<Avatar> avatar = nullptr);
    // False, with a log line, if there is no such item, or if it has no charges.
    virtual bool UpdateItemChargeCount(std::int32_t itemId, std::int32_t chargeCount);
    common::AbstractDal& Dal() const { return *mDal; }

private:
    using DataHandler = std::function<void()>;
    void LoadTemplates(const std::string& query, DataHandler onLoaded);
    void LoadPrices(const std::string& query, DataHandler onLoaded);
    template <class Record>
    using RecordHandler = std::function<void(const std::vector<std::shared_ptr<Record>>&)>;
    template <class Record>
    void LoadRecords(const std::string& path, RecordHandler<Record> onLoaded);
    void CountLoadedFile();

    bool AreItemsHere(const Avatar& avatar) const;
    void RequestItems(std::int32_t avatarId, std::int32_t containerId);
    // Stores an item that the server has moved, and tells the event.
    void PutMovedItem(platform::EventType type, const common::AbstractResponse& response,
                      const ItemPointer& item);
    bool UpdateItemQty(std::int32_t itemId, std::int32_t quantity);
    // False, with a log line, if an item doesn't exist or isn't the player's. If it doesn't exist, the
    // operation's event tells the failure.
    bool ValidateItems(platform::EventType operation, std::initializer_list<std::int32_t> itemIds);
    bool IsOwnItem(std::int32_t itemId) const;
    // False if the server refused. Then the operation's event tells its code.
    bool IsAccepted(const common::AbstractResponse& response, platform::EventType operation);

    std::shared_ptr<InventoryCacheLogic> mCacheLogic;
    std::shared_ptr<InventoryManagerDal> mDal;
    // For each avatar whose items are being fetched, who has yet to be answered for: the avatar, the player's
    // avatar that holds what all of them share, or both.
    std::map<std::int32_t, std::set<std::int32_t>> mPendingAvatarRegistration;
    int mAceFileToLoad = 0;
};

}  // namespace driftpeak::core
