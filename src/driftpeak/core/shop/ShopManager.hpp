// Loads the catalogue, and opens one of its shops.
//
// A quick shop is open at once. Through the server, a catalogue is opened, and carts are filled and then
// bought or sold: each operation sends a request, unless it can't succeed, and is told by an event when the
// answer has come. Nothing changes before that.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/shop/ShopCacheLogic.hpp"
#include "driftpeak/core/shop/ShopEvent.hpp"
#include "driftpeak/core/shop/ShopManagerDal.hpp"
#include "driftpeak/core/shop/ShopMessages.hpp"
#include "driftpeak/core/shop/ShoppingCart.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace driftpeak::core {

class ShopManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.shop::ShopManager";
    static constexpr std::int32_t NO_PRICE = ShopCacheLogic::NO_PRICE;

    void Init() override;
    void Dispose() override;
    void RefreshCachedData(std::int32_t fileVersion) override;

    const ShopCacheLogic& CacheLogic() const { return mCacheLogic; }

    // Told by `OPEN_QUICK_SHOP` before it returns. Mind the order of the containers.
    void OpenQuickShop(std::int32_t shopId, std::int32_t containerIdTo, std::int32_t currencyContainerId);
    void CloseQuickShop();
    void DoQuickTransaction(std::vector<std::shared_ptr<BuyableShopItem>> buyables,
                            std::vector<std::shared_ptr<SellableShopItem>> sellables);

    void OpenCatalog(std::int32_t shopId, std::int32_t containerIdFrom, std::int32_t containerIdTo);
    void CloseCatalog();
    // Leaves the shop, whatever the server thinks, and empties the carts.
    void Clear();

    // In the open shop; null when there is none.
    std::shared_ptr<ShopItemGroup> GetShopItemGroupById(std::int32_t groupId) const;
    std::shared_ptr<ShopItem> GetShopItemById(std::int32_t itemTemplateId) const;

    // In any shop, or else by the template itself. `NO_PRICE`, with a log line, when there is none.
    std::int32_t GetShopItemBuyCost(std::int32_t itemTemplateId, CurrencyTypes currency) const;
    std::int32_t GetShopItemSellCost(std::int32_t itemTemplateId, CurrencyTypes currency) const;
    // What the open shop pays for one, with the promotions of today; 0 when it doesn't buy it.
    std::int32_t GetInventoryItemValueByCurrencyType(std::int32_t itemTemplateId,
                                                     CurrencyTypes currency) const;

    // The currency of the carts.
    CurrencyTypes CurrencyTypeId() const { return mCurrencyType; }
    void SetCurrencyTypeId(CurrencyTypes currency) { mCurrencyType = currency; }

    const ShoppingCart& SellShoppingCart() const { return mSellCart; }
    void AddItemToSell(std::int32_t itemId, std::int32_t quantity);
    void RemoveItemFromSell(std::int32_t itemId, std::int32_t quantity);
    void ClearSellShoppingCart();
    void Sell();

    const ShoppingCart& BuyShoppingCart() const { return mBuyCart; }
    void AddItemToBuy(std::int32_t itemTemplateId, std::int32_t quantity);
    void RemoveItemFromBuy(std::int32_t itemTemplateId, std::int32_t quantity);
    void ClearBuyShoppingCart();
    void Buy();

    // For the data access.
    void OnAddItemToBuyResponse(AddItemToBuyResponse& response);
    void OnAddItemToSellResponse(AddItemToSellResponse& response);
    void OnBuyItemResponse(BuyItemResponse& response);
    void OnClearItemsFromBuyResponse(ClearItemsFromBuyResponse& response);
    void OnClearItemsFromSellResponse(ClearItemsFromSellResponse& response);
    void OnCloseCatalogResponse(CloseCatalogResponse& response);
    void OnOpenCatalogResponse(OpenCatalogResponse& response);
    void OnQuickTransactionResponse(QuickTransactionResponse& response);
    void OnRemoveItemFromBuyResponse(RemoveItemFromBuyResponse& response);
    void OnRemoveItemFromSellResponse(RemoveItemFromSellResponse& response);
    void OnSellItemResponse(SellItemResponse& response);

protected:
    virtual std::shared_ptr<ShopManagerDal> CreateDal() { return platform::Make<ShopManagerDal>(*this); }
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<ShopEvent>(type);
    }
    common::AbstractDal& Dal() const { return *mDal; }
    // By which the catalogue's dates are meant, in milliseconds since 1970.
    virtual double Today() const;

private:
    void OnShopDefinition(const tovra::FileContent& content);
    // False for a file that can't be read, or has no shop. One that has none empties the catalogue.
    bool ReadCatalogue(const tovra::FileContent& content);

    // What keeps an operation from the server; it is told as the event's code.
    std::int32_t FindObstacle() const;
    // The operation's event, if there is a reason to refuse it.
    bool IsRefused(platform::EventType operation, std::int32_t code);
    void DispatchShopEvent(platform::EventType type, std::int32_t code,
                           std::vector<std::shared_ptr<Item>> items = {});
    // False, with the operation's event, for an answer that refuses it.
    bool IsAccepted(const common::AbstractResponse& response, platform::EventType operation);
    void ApplyTransaction(const ShopTransactionResponse& response);
    std::int32_t SellPriceOf(std::int32_t itemId) const;
    std::int32_t CheckItemToSell(std::int32_t itemId, std::int32_t quantity) const;
    std::int32_t CheckItemToBuy(std::int32_t itemTemplateId, std::int32_t quantity) const;

    ShopCacheLogic mCacheLogic;
    std::shared_ptr<ShopManagerDal> mDal;
    bool mIsShopDefinitionLoaded = false;

    bool mIsInShop = false;
    std::shared_ptr<Shop> mShop;  // the open one
    std::int32_t mShopId = 0;
    std::int32_t mContainerIdTo = 0;
    std::int32_t mCurrencyContainerId = 0;
    CurrencyTypes mCurrencyType{};
    ShoppingCart mSellCart;
    ShoppingCart mBuyCart;
};

}  // namespace driftpeak::core
