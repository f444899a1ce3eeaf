// The stores of applications on phones, as the game uses them. A port to a phone implements the one of its
// system and gives the handler that speaks with it to `DeviceServices`. Answers come within the main loop.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/base/Callback.hpp"

namespace mobile {

// A product as the store describes it to the player.
struct ProductDetail {
    std::string name;
    std::string description;
    std::string price;  // in the player's currency
    std::string productId;
};

struct StoreAnswer {
    bool isSuccess = false;
    std::vector<ProductDetail> products;  // what was asked for; of owned items only the ids
    std::string reason;                   // why the operation failed
};

using StoreCallback = platform::Callback<void(const StoreAnswer&)>;

// The billing service of Android. It takes one call at a time.
class IBillingService {
public:
    virtual ~IBillingService() = default;

    virtual bool IsSupported() const = 0;
    virtual void Start(const std::string& publicKey,
                       platform::Callback<void(bool isSupported)> onStarted) = 0;
    virtual void LoadDetails(const std::vector<std::string>& purchaseIds, StoreCallback onAnswer) = 0;
    virtual void LoadOwnedItems(StoreCallback onAnswer) = 0;
    virtual void Purchase(const std::string& purchaseId, StoreCallback onAnswer) = 0;
    // Takes a bought item back, so that it can be bought again. It must be among the owned items last loaded.
    virtual void Consume(const std::string& purchaseId, StoreCallback onAnswer) = 0;
};

// The store service of iOS.
class IStoreService {
public:
    virtual ~IStoreService() = default;

    virtual bool IsSupported() const = 0;
    virtual bool ArePurchasesAvailable() const = 0;  // the owner of the device may forbid them
    // Fails if the store doesn't know one of the products. The reason then lists all that it doesn't know.
    virtual void LoadDetails(const std::vector<std::string>& purchaseIds, StoreCallback onAnswer) = 0;
    // If the player cancels the purchase, it fails. The reason is "(error id)" with the store's number.
    virtual void Purchase(const std::string& purchaseId, StoreCallback onAnswer) = 0;
};

}  // namespace mobile
