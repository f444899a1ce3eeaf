/*
 * Connects the server's answers to a shop with the ShopManager that acts on them.
 */
#include "driftpeak/core/shop/ShopManagerDal.hpp"

#include "driftpeak/core/shop/ShopManager.hpp"

namespace driftpeak::core {

ShopManagerDal::ShopManagerDal(ShopManager& manager) {
    // Each handler takes its own response type, and a handler that is missing from this list isn't
    // handed to the data access.
    Receive(manager, &ShopManager::OnAddItemToBuyResponse, &ShopManager::OnAddItemToSellResponse,
            &ShopManager::OnBuyItemResponse, &ShopManager::OnClearItemsFromBuyResponse,
            &ShopManager::OnClearItemsFromSellResponse, &ShopManager::OnCloseCatalogResponse,
            &ShopManager::OnOpenCatalogResponse, &ShopManager::OnQuickTransactionResponse,
            &ShopManager::OnRemoveItemFromBuyResponse, &ShopManager::OnRemoveItemFromSellResponse,
            &ShopManager::OnSellItemResponse);
}

}  // namespace driftpeak::core
