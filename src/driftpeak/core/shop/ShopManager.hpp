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

    // `OPEN_QUICK_SHOP` is told before this returns. Mind the order of the containers: first where goods go,
    // then the purse.
    void OpenQuickShop(std::int32_t shopId, std::int32_t containerIdTo, std::int32_t currencyContainerId);
    void CloseQuickShop();
    void DoQuickTransaction(std::vector<std::shared_ptr<BuyableShopItem>> buyables,
                            std::vector<std::shared_ptr<SellableShopItem>> sellables);

    void OpenCatalog(std::int32_t shopId, std::int32_t containerIdFrom, std::int32_t containerIdTo);
    void CloseCatalog();
    // Leaves the shop without telling the server, and empties the carts.
    void Clear();

    // All groups of the open shop.
    std::vector<std::shared_ptr<ShopItemGroup>> GetShopItemGroup() const;
    // These two search the open shop. Null if there is no such group or entry.
    std::shared_ptr<ShopItemGroup> GetShopItemGroupById(std::int32_t groupId) const;
    std::shared_ptr<ShopItem> GetShopItemById(std::int32_t itemTemplateId) const;

    // The price in any shop, or else that of the template itself. `NO_PRICE`, with a log line, if there is
    // none.
    std::int32_t GetShopItemBuyCost(std::int32_t itemTemplateId, CurrencyTypes currency) const;
    std::int32_t GetShopItemSellCost(std::int32_t itemTemplateId, CurrencyTypes currency) const;
    // What the open shop pays for one item, with the promotions of today. 0 if it doesn't buy it.
    std::int32_t GetInventoryItemValueByCurrencyType(std::int32_t itemTemplateId,
                                                     CurrencyTypes currency) const;

    // The currency in which the carts are counted.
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

    // Called by the data access when the server answers.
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
    // The time by which promotions begin and end, in milliseconds since 1970.
    virtual double Today() const;

private:
    void OnShopDefinition(const tovra::FileContent& content);
    // Replaces the catalogue. If the file can't be read or holds no shop, everything stays as it is, and the
    // result is false.
    bool ReadCatalogue(const tovra::FileContent& content);

    // Says what keeps an operation from the server: a code for the operation's event.
    std::int32_t FindObstacle() const;
    // True if the code is a reason to refuse the operation. Then its event is told.
    bool IsRefused(platform::EventType operation, std::int32_t code);
    void DispatchShopEvent(platform::EventType type, std::int32_t code,
                           std::vector<std::shared_ptr<Item>> items = {});
    // False if the answer refuses the operation. Then its event is told.
    bool IsAccepted(const common::AbstractResponse& response, platform::EventType operation);
    void ApplyTransaction(const ShopTransactionResponse& response);
    std::int32_t SellPriceOf(std::int32_t itemId) const;
    std::int32_t CheckItemToSell(std::int32_t itemId, std::int32_t quantity) const;
    std::int32_t CheckItemToBuy(std::int32_t itemTemplateId, std::int32_t quantity) const;

    ShopCacheLogic mCacheLogic;
    std::shared_ptr<ShopManagerDal> mDal;
    bool mIsShopDefinitionLoaded = false;

    bool mIsInShop = false;
    std::shared_ptr<Shop> mShop;  // the shop that is open
    std::int32_t mShopId = 0;
    std::int32_t mContainerIdTo = 0;
    std::int32_t mCurrencyContainerId = 0;
    CurrencyTypes mCurrencyType{};
    ShoppingCart mSellCart;
    ShoppingCart mBuyCart;
};

}  // namespace driftpeak::core
