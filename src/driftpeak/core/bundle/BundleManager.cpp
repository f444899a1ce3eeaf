/*
 * Loads the definitions of rewards at startup, then keeps the cache in step with what the server
 * sends about bundles. Requests go out through `mDal`; answers and notifications come back to the
 * handlers, which update the cache or the inventory before they dispatch a `BundleEvent`, so
 * listeners find the new state in place. `Init` has to run before the first request, as it creates
 * `mDal`.
 */
#include "driftpeak/core/bundle/BundleManager.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"

namespace driftpeak::core {

using common::ManagerA;

void BundleManager::Init() {
    mDal = CreateDal();
    const std::string path = ManagerA::Util->GetVar("bundle", "bundle_folder").value_or("");
    // False means that no load is under way and no callback will come, so the handler is called
    // directly with null. Either way `InitComplete` is reached.
    if (!ManagerA::LoaderManager->LoadByte(path, {this, &BundleManager::OnTemplatesLoaded}))
        OnTemplatesLoaded(nullptr);
}

// If the definitions can't be read, the game goes on without rewards rather than not at all.
void BundleManager::OnTemplatesLoaded(const tovra::FileContent& content) {
    if (const auto definitions = common::ReadRecords<BundleTemplate>(content))
        for (const auto& definition : *definitions) mCacheLogic.PutTemplate(definition);
    InitComplete();
}

void BundleManager::Dispose() {
    mCacheLogic.Clear();
    // `mDal` is still null if `Dispose` comes before `Init`.
    if (mDal) mDal->Dispose();
}

bool BundleManager::RequestUnconsumedBundleList(std::int32_t avatarId) {
    // Known means that at least one bundle of the avatar is cached. An avatar with none is asked
    // for again at each call.
    if (mCacheLogic.BundlesPutInCache(avatarId)) return true;
    mDal->DoAmfRequest(GetUnconsumedBundleRequest());
    return false;
}

void BundleManager::RequestUnconsumedBundleByTypeList(BundleTypes type) {
    GetUnconsumedBundleByTypeRequest request;
    request.bundleTypeId = type;
    mDal->DoAmfRequest(request);
}

void BundleManager::RequestConsumeBundle(std::vector<std::int32_t> bundleIds) {
    // With nothing to consume, no request is sent. The event still goes out, with `isSuccess` left
    // false, so a waiting listener gets its answer.
    if (bundleIds.empty()) return DispatchBundleEvent(BundleEvent::BUNDLE_CONSUMED);
    // This loop has to come before the move below, which takes the ids out of `bundleIds`.
    for (const std::int32_t bundleId : bundleIds) mCacheLogic.RemoveBundle(bundleId);
    ConsumeBundleRequest request;
    request.bundleIds = std::move(bundleIds);
    mDal->DoAmfRequest(request);
}

// Entries of the server's lists that are no records read as null. They are dropped where a message comes in,
// as nobody who uses the lists expects them.
void BundleManager::OnConsumeBundleResponse(ConsumeBundleResponse& response) {
    if (response.exception) return DispatchBundleEvent(BundleEvent::BUNDLE_CONSUMED);
    // The erased list serves twice: for the inventory in `BundleConsumed`, then as the event's
    // `productsData`.
    std::erase(response.productsData, nullptr);
    BundleConsumed(response.productsData);
    DispatchBundleEvent(BundleEvent::BUNDLE_CONSUMED, {}, response.productsData, true);
}

void BundleManager::OnGetUnconsumedBundleByTypeResponse(GetUnconsumedBundleByTypeResponse& response) {
    if (response.exception) return;
    std::erase(response.bundles, nullptr);
    for (const auto& bundle : response.bundles) mCacheLogic.PutBundle(bundle);
    DispatchBundleEvent(BundleEvent::BUNDLE_RECEIVED, response.bundles);
}

void BundleManager::OnGetUnconsumedBundleResponse(GetUnconsumedBundleResponse& response) {
    if (response.exception) return;
    std::erase(response.bundles, nullptr);
    for (const auto& bundle : response.bundles) mCacheLogic.PutBundle(bundle);
    // The event carries no list, unlike the answer by type; listeners look the bundles up through
    // `CacheLogic`.
    DispatchBundleEvent(BundleEvent::UNCONSUMED_BUNDLE_CACHED);
}

void BundleManager::OnRaiseBundleConsumedNotification(RaiseBundleConsumedNotification& notification) {
    std::erase(notification.productsData, nullptr);
    BundleConsumed(notification.productsData);
    DispatchBundleEvent(BundleEvent::BUNDLE_CONSUMED);
}

void BundleManager::OnRaiseBundleNotification(RaiseBundleNotification& notification) {
    // A notification without a bundle changes nothing and raises no event.
    if (!notification.bundle) return;
    mCacheLogic.PutBundle(notification.bundle);
    DispatchBundleEvent(BundleEvent::BUNDLE_RECEIVED, {notification.bundle});
}

void BundleManager::BundleConsumed(const ProductList& products) {
    auto& items = ManagerA::Require<InventoryManager>().CacheLogic();
    for (const auto& product : products) {
        const auto item = std::dynamic_pointer_cast<ProductItem>(product);
        const auto currency = std::dynamic_pointer_cast<ProductCurrency>(product);
        // Items and currencies both end as an `Item` in the inventory: a currency brings its
        // purse's item with the new amount, not the amount gained. A product of another class, or
        // one whose item is null, gives null here and is skipped.
        const auto granted = item ? item->item : currency ? currency->updatedCurrency : nullptr;
        if (granted) items.AddLocalItem(granted);
    }
}

void BundleManager::DispatchBundleEvent(platform::EventType type, BundleList bundles, ProductList products,
                                        bool isSuccess) {
    // `CreateEvent` returns the base type, so the cast is needed to reach the lists. It is
    // virtual: an override must return a `BundleEvent` or a class derived from it, or the cast
    // gives null and the next line dereferences it.
    const auto event = std::dynamic_pointer_cast<BundleEvent>(CreateEvent(type));
    event->SetSuccess(isSuccess);
    event->bundleList = std::move(bundles);
    event->productsData = std::move(products);
    DispatchEvent(*event);
}

}  // namespace driftpeak::core
