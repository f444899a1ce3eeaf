// The store of Android devices. Its billing service takes one call at a time: the others wait for their turn.
//
// A purchase counts once the bought item has been consumed, as only then can it be bought again. Items that
// an earlier run left unconsumed are consumed after the next load of details, and nothing is told of them.
#pragma once

#include <deque>
#include <functional>

#include "mobile/apppurchase/StoreHandler.hpp"

namespace mobile {

class GooglePlayHandler : public StoreHandler {
public:
    explicit GooglePlayHandler(std::shared_ptr<IBillingService> billing) : mBilling(std::move(billing)) {
        mIsSupported = mBilling->IsSupported();
    }

    void Init() override;
    void LoadProductDetail() override;
    void BuyProduct(std::string_view purchaseId) override;

private:
    void OnStarted(bool isSupported);
    void OnDetails(const StoreAnswer& answer);
    void OnLeftovers(const StoreAnswer& owned);
    void OnPurchased(const std::string& purchaseId, const StoreAnswer& answer);
    void Consume(const std::string& purchaseId, StoreCallback onAnswer = {});

    // Puts a call into the queue. As the last thing that it does with its answer, it must call `Next`.
    void Enqueue(std::function<void()> call);
    void Next();
    void SendNext();

    const std::shared_ptr<IBillingService> mBilling;
    bool mIsBusy = false;
    std::deque<std::function<void()>> mCalls;
};

}  // namespace mobile
