/*
 * Turns the answers of the iOS store into the events of `StoreHandler`. `Init` decides whether
 * buying is possible and creates the timer; until it has found a usable store, a load is refused
 * without asking. A load races against that timer, so a silent store still ends in a failed event.
 */
#include "mobile/apppurchase/AppStoreHandler.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace mobile {

using tovra::Log;

void AppStoreHandler::Init() {
    constexpr double TEN_SECONDS_TIMEOUT = 10'000;
    mTimeOut = platform::Make<platform::Timer>(
        TEN_SECONDS_TIMEOUT, 1,
        platform::Callback<void()>{this, [this] { TellFailedLoad("Timeout while loading products"); }});
    if (!mStore->IsSupported())
        Log::Report("AppStoreHandler/Init", "App purchase not supported on this platform.", Log::WARNING);
    else if (!mStore->ArePurchasesAvailable())
        Log::Report("AppStoreHandler/Init",
                    "App purchase not authorised on this device. See " +
                        common::ManagerA::Util->GetVar("web", "support_page").value_or(""),
                    Log::WARNING);
    else
        mIsSupported = true;
    // Told as a success in all three cases; only `mIsSupported` holds the difference.
    Tell(StoreHandlerEvent::INITIALIZATION_COMPLETE);
}

void AppStoreHandler::LoadProductDetail() {
    if (!mIsSupported) return Tell(StoreHandlerEvent::ITEM_DETAIL_RECEIVED, false);
    mTimeOut->Restart();
    mStore->LoadDetails(PurchaseIds(), {this, &AppStoreHandler::OnDetails});
}

void AppStoreHandler::OnDetails(const StoreAnswer& answer) {
    // Stopped before anything is told, so that an answer in time, even a failed one, isn't
    // followed by a time-out.
    mTimeOut->Reset();
    if (!answer.isSuccess) return TellFailedLoad("Failed to load products : " + answer.reason);
    mProductDetails = answer.products;
    Tell(StoreHandlerEvent::ITEM_DETAIL_RECEIVED);
}

void AppStoreHandler::BuyProduct(std::string_view purchaseId) {
    // The answer comes later, when the caller's text may be gone, so the callback keeps its own
    // copy.
    const std::string id(purchaseId);
    mStore->Purchase(id, {this, [this, id](const StoreAnswer& answer) {
                              answer.isSuccess ? TellPurchase(id) : TellFailedPurchase(id, answer.reason);
                          }});
}

}  // namespace mobile
