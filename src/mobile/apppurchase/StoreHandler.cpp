#include "mobile/apppurchase/StoreHandler.hpp"

#include "tovraToolKit/display/Log.hpp"

namespace mobile {

void StoreHandler::Init() { DispatchEvent(StoreHandlerEvent(StoreHandlerEvent::INITIALIZATION_COMPLETE)); }

void StoreHandler::LoadProductDetail() {
    DispatchEvent(StoreHandlerEvent(StoreHandlerEvent::ITEM_DETAIL_RECEIVED, false));
}

void StoreHandler::BuyProduct(std::string_view) {
    DispatchEvent(StoreHandlerEvent(StoreHandlerEvent::PURCHASE_COMPLETE, false));
}

const ProductDetail* StoreHandler::GetProductDetails(const EAppPurchaseProduct& product) const {
    const auto found = std::ranges::find(mProductDetails, product.purchaseId, &ProductDetail::productId);
    if (found != mProductDetails.end()) return &*found;
    tovra::Log::Report("StoreHandler/GetProductDetails",
                       "Could not find product details for product id : " + std::string(product.purchaseId),
                       tovra::Log::ERROR);
    return nullptr;
}

}  // namespace mobile
