/*
 * Holds what the handlers of real stores share, besides the refusals for a device without one: the
 * list of ids to ask for, the search in `mProductDetails`, and the helpers that turn an outcome
 * into a log line and an event. Derived classes fill `mProductDetails` and call these helpers from
 * their answers.
 */
#include "mobile/apppurchase/StoreHandler.hpp"

#include "tovraToolKit/display/Log.hpp"

namespace mobile {

using tovra::Log;

// Succeeds although nothing can be bought, as `mIsSupported` stays false.
void StoreHandler::Init() { Tell(StoreHandlerEvent::INITIALIZATION_COMPLETE); }
void StoreHandler::LoadProductDetail() { Tell(StoreHandlerEvent::ITEM_DETAIL_RECEIVED, false); }
void StoreHandler::BuyProduct(std::string_view) { Tell(StoreHandlerEvent::PURCHASE_COMPLETE, false); }

const ProductDetail* StoreHandler::GetProductDetails(const EAppPurchaseProduct& product) const {
    const auto found = std::ranges::find(mProductDetails, product.purchaseId, &ProductDetail::productId);
    // The pointer leads into `mProductDetails`, so it holds only until the next successful load
    // replaces the details.
    if (found != mProductDetails.end()) return &*found;
    Log::Report("StoreHandler/GetProductDetails",
                "Could not find product details for product id : " + std::string(product.purchaseId),
                Log::ERROR);
    return nullptr;
}

std::vector<std::string> StoreHandler::PurchaseIds() {
    std::vector<std::string> ids;
    for (const EAppPurchaseProduct& product : APP_PURCHASE_PRODUCTS) ids.emplace_back(product.purchaseId);
    return ids;
}

void StoreHandler::TellFailedLoad(const std::string& message) {
    Log::Report("StoreHandler/LoadProductDetail", message, Log::ERROR);
    Tell(StoreHandlerEvent::ITEM_DETAIL_RECEIVED, false);
}

void StoreHandler::TellFailedPurchase(const std::string& purchaseId, const std::string& reason) {
    Log::Report("StoreHandler/BuyProduct",
                EAppPurchaseProduct::GetProductById(purchaseId)
                    ? "Failed to purchase " + purchaseId + ", reason : " + reason
                    : "Unrecognized product : " + purchaseId,
                Log::ERROR);
    // The id goes along even if the table doesn't know it, so that listeners can tell which
    // purchase has ended.
    Tell(StoreHandlerEvent::PURCHASE_COMPLETE, false, {{.productId = purchaseId}});
}

void StoreHandler::TellPurchase(const std::string& purchaseId) {
    const EAppPurchaseProduct* const product = EAppPurchaseProduct::GetProductById(purchaseId);
    // A purchase can succeed without loaded details. The event then carries a product with nothing
    // but its id, and the search logs an error. An id that isn't in the table skips the search.
    const ProductDetail* const detail = product ? GetProductDetails(*product) : nullptr;
    Tell(StoreHandlerEvent::PURCHASE_COMPLETE, true,
         {detail ? *detail : ProductDetail{.productId = purchaseId}});
}

}  // namespace mobile
