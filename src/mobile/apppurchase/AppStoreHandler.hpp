// The store of iOS devices. It takes calls at any time, but may never answer when asked for details.
#pragma once

#include "mobile/apppurchase/StoreHandler.hpp"
#include "platform/loop/Timer.hpp"

namespace mobile {

class AppStoreHandler : public StoreHandler {
public:
    explicit AppStoreHandler(std::shared_ptr<IStoreService> store) : mStore(std::move(store)) {}

    void Init() override;
    // If an answer comes after the time-out, it is told as well.
    void LoadProductDetail() override;
    void BuyProduct(std::string_view purchaseId) override;

private:
    void OnDetails(const StoreAnswer& answer);

    const std::shared_ptr<IStoreService> mStore;
    std::shared_ptr<platform::Timer> mTimeOut;
};

}  // namespace mobile
