// Sells currency for money: from the player's tap, through the device's store, to the credited currency.
//
//     auto& purchases = ManagerA::Provide<AppPurchaseHandler>();
//     if (purchases.IsDataLoaded()) purchases.PurchaseProduct(product);
//
// Nothing is bought while the saves of device and server differ, as the player may then choose the one
// without the purchase: they are asked to choose a save instead. A sheet takes all touches until the purchase
// has ended.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "mobile/service/DeviceServices.hpp"
#include "platform/display/DisplayObject.hpp"
#include "platform/loop/Timer.hpp"

namespace mobile {

struct AppPurchaseHandlerEvent {
#define PURCHASE_EVENT(name) "com.ziruvurizor.mobile.apppurchase.event.AppPurchaseHandlerEvent::" name
    static constexpr platform::EventType LOAD_DATA_COMPLETED = PURCHASE_EVENT("LOAD_DATA_COMPLETED");
    static constexpr platform::EventType LOAD_DATA_FAILED = PURCHASE_EVENT("LOAD_DATA_FAILED");
    static constexpr platform::EventType PURCHASE_COMPLETED = PURCHASE_EVENT("PURCHASE_COMPLETED");
    static constexpr platform::EventType PURCHASE_FAILED = PURCHASE_EVENT("PURCHASE_FAILED");
#undef PURCHASE_EVENT
};

class AppPurchaseHandler : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.mobile.apppurchase::AppPurchaseHandler";

    explicit AppPurchaseHandler(std::shared_ptr<StoreHandler> store = DeviceServices::Current().store)
        : mStore(store ? std::move(store) : platform::Make<StoreHandler>()) {}

    // On devices without a store, this succeeds, too.
    void Init() override { mStore->Init(); }
    // Asks the store for prices and names. `LOAD_DATA_COMPLETED` or `LOAD_DATA_FAILED` tells the outcome.
    void LoadData() { mStore->LoadProductDetail(); }
    bool IsDataLoaded() const { return mIsDataLoaded; }
    const ProductDetail* GetProductDetails(const EAppPurchaseProduct& product) const {
        return mStore->GetProductDetails(product);
    }

    // Buys a product, which is a row of the table. `PURCHASE_COMPLETED` or `PURCHASE_FAILED` tells the
    // outcome. Neither comes if the data can't be loaded first, or if the player has to choose a save.
    void PurchaseProduct(const EAppPurchaseProduct& product);

protected:
    void OnCreated() override;

private:
    using Products = std::vector<const EAppPurchaseProduct*>;

    void OnDetailReceived(StoreHandlerEvent& event);
    void OnSaveDateSynced();
    void OnSaveDateUnsynced();
    void OnSaveDateMissing();
    void StopWaitingForSaveDate();
    void OnPurchaseComplete(StoreHandlerEvent& event);
    void Tell(platform::EventType type);
    void ShowBlocker();
    void HideBlocker();

    const std::shared_ptr<StoreHandler> mStore;
    bool mIsDataLoaded = false;
    const EAppPurchaseProduct* mPostponed = nullptr;  // to be bought once the data is loaded
    Products mRequested;                              // these wait for the dates of the saves
    Products mSent;                                   // these wait for the store
    std::shared_ptr<platform::Timer> mSaveDateTimeOut;
    platform::DisplayPointer mBlocker;
};

}  // namespace mobile
