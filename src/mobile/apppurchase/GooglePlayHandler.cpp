/*
 * Feeds the billing service from the queue `mCalls`. `mIsBusy` is set when a call is sent and
 * cleared by `Next`, which then sends the following one. Some answers ask the service a second
 * thing within the same turn, and only the last answer ends it. A path that ended without `Next`
 * would leave the later calls waiting.
 */
#include "mobile/apppurchase/GooglePlayHandler.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace mobile {

void GooglePlayHandler::Init() {
    if (!mIsSupported) return OnStarted(false);
    Enqueue([this] {
        mBilling->Start(common::ManagerA::Util->GetVar("client", "googlePlayKey").value_or(""),
                        {this, &GooglePlayHandler::OnStarted});
    });
}

void GooglePlayHandler::OnStarted(bool isSupported) {
    mIsSupported = isSupported;
    if (!isSupported)
        tovra::Log::Report("GooglePlayHandler/Init", "App purchase not supported on this platform.",
                           tovra::Log::CRITICAL);
    Tell(StoreHandlerEvent::INITIALIZATION_COMPLETE);
    Next();
}

// --- The details, and what was left over ---

void GooglePlayHandler::LoadProductDetail() {
    // Only when the call's turn comes is it known whether the service has started.
    Enqueue([this] {
        if (mIsSupported) return mBilling->LoadDetails(PurchaseIds(), {this, &GooglePlayHandler::OnDetails});
        // Nothing was asked of the service, so no answer will end this turn and the call does so
        // itself.
        Tell(StoreHandlerEvent::ITEM_DETAIL_RECEIVED, false);
        Next();
    });
}

void GooglePlayHandler::OnDetails(const StoreAnswer& answer) {
    if (!answer.isSuccess) {
        TellFailedLoad("Failed to load products : " + answer.reason);
        return Next();
    }
    mProductDetails = answer.products;
    // The turn goes on without `Next`, which `OnLeftovers` calls. The event for the details thus
    // waits until the owned items are known.
    mBilling->LoadOwnedItems({this, &GooglePlayHandler::OnLeftovers});
}

void GooglePlayHandler::OnLeftovers(const StoreAnswer& owned) {
    // The turn is still busy, so these calls only join the queue. With two leftovers, the event is
    // told first, then `Next` sends the first one, and its answer sends the second.
    for (const ProductDetail& item : owned.products) Consume(item.productId);
    Tell(StoreHandlerEvent::ITEM_DETAIL_RECEIVED);
    Next();
}

// --- A purchase ---

void GooglePlayHandler::BuyProduct(std::string_view purchaseId) {
    Enqueue([this, id = std::string(purchaseId)] {
        mBilling->Purchase(id, {this, [this, id](const StoreAnswer& answer) { OnPurchased(id, answer); }});
    });
}

void GooglePlayHandler::OnPurchased(const std::string& purchaseId, const StoreAnswer& answer) {
    if (!answer.isSuccess) {
        TellFailedPurchase(purchaseId, answer.reason);
        return Next();
    }
    // This only queues the consumption, as the turn of the purchase is still running. The owned
    // items are loaded first, because the service consumes only what was among those last loaded.
    // With an empty queue the order is Purchase, LoadOwnedItems, Consume.
    Consume(purchaseId, {this, [this, purchaseId](const StoreAnswer& consumed) {
                             if (consumed.isSuccess) return TellPurchase(purchaseId);
                             Tell(StoreHandlerEvent::PURCHASE_COMPLETE, false, {{.productId = purchaseId}});
                         }});
    mBilling->LoadOwnedItems({this, &GooglePlayHandler::Next});
}

void GooglePlayHandler::Consume(const std::string& purchaseId, StoreCallback onAnswer) {
    Enqueue([this, purchaseId, onAnswer] {
        mBilling->Consume(purchaseId, {this, [this, onAnswer](const StoreAnswer& answer) {
                                           // The outcome is told while the turn is still busy. If
                                           // a listener asks for another purchase, it joins the
                                           // queue, and `Next` gets to it in order.
                                           onAnswer(answer);
                                           Next();
                                       }});
    });
}

// --- One call at a time ---

void GooglePlayHandler::Enqueue(std::function<void()> call) {
    mCalls.push_back(std::move(call));
    if (!mIsBusy) SendNext();
}

void GooglePlayHandler::Next() {
    mIsBusy = false;
    if (!mCalls.empty()) SendNext();
}

void GooglePlayHandler::SendNext() {
    mIsBusy = true;
    // The call is taken out of the queue before it runs, as it may reach `Next` before it returns,
    // such as a load without support. Were it still in front, it would be sent again.
    const auto call = std::move(mCalls.front());
    mCalls.pop_front();
    call();
}

}  // namespace mobile
