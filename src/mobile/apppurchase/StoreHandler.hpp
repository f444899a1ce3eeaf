// The way to the device's store of applications. This one is for devices without a store, such as a PC: it
// refuses everything, within the call. One for a real store derives from it.
#pragma once

#include <string>
#include <vector>

#include "mobile/apppurchase/EAppPurchaseProduct.hpp"
#include "mobile/apppurchase/StoreServices.hpp"
#include "platform/event/EventDispatcher.hpp"

namespace mobile {

class StoreHandlerEvent : public platform::Event {
public:
#define STORE_EVENT(name) "com.ziruvurizor.mobile.apppurchase.event.StoreHandlerEvent::" name
    static constexpr platform::EventType INITIALIZATION_COMPLETE = STORE_EVENT("INITIALIZATION_COMPLETE");
    static constexpr platform::EventType ITEM_DETAIL_RECEIVED = STORE_EVENT("ITEM_DETAIL");
    static constexpr platform::EventType PURCHASE_COMPLETE = STORE_EVENT("PURCHASE_COMPLETE");
#undef STORE_EVENT

    explicit StoreHandlerEvent(platform::EventType type, bool isSuccess = true,
                               std::vector<ProductDetail> products = {})
        : Event(type), success(isSuccess), productList(std::move(products)) {}

    const bool success;
    const std::vector<ProductDetail> productList;  // what a purchase was about
};

// Each operation is answered by one of the events above, even if it fails.
class StoreHandler : public platform::EventDispatcher {
public:
    virtual void Init();
    virtual void LoadProductDetail();
    virtual void BuyProduct(std::string_view purchaseId);
    // Whether anything can be bought on this device. `Init` finds out.
    bool IsSupported() const { return mIsSupported; }

    // Null, with a log line, while the store has not described it.
    const ProductDetail* GetProductDetails(const EAppPurchaseProduct& product) const;

protected:
    static std::vector<std::string> PurchaseIds();
    void Tell(platform::EventType type, bool isSuccess = true, std::vector<ProductDetail> products = {}) {
        DispatchEvent(StoreHandlerEvent(type, isSuccess, std::move(products)));
    }
    // Logs why an operation failed, and tells its event.
    void TellFailedLoad(const std::string& message);
    void TellFailedPurchase(const std::string& purchaseId, const std::string& reason);
    void TellPurchase(const std::string& purchaseId);

    bool mIsSupported = false;
    std::vector<ProductDetail> mProductDetails;  // of the last successful load
};

}  // namespace mobile
