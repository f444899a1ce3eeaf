// The framework's shop, which sells through the server.
#include "driftpeak/core/shop/ShopManager.hpp"

#include <gmock/gmock.h>

#include "common/core/manager/ManagerEvent.hpp"
#include "driftpeak/core/currency/CurrencyManager.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "support/Inventory.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::core {
namespace {

using testing::Contains;
using testing::ElementsAre;

constexpr std::int32_t CARD = test::FIRST_CARD;
constexpr std::int32_t OTHER_CARD = CARD + 1;
// The test's server sends this code, and the buy event must return it unchanged.
constexpr std::int32_t REFUSED_BY_SERVER = 1234;

// Cost and value are equal, so lookups for buying and for selling find the same number. The dates
// use the unit of CalendarNow.
std::shared_ptr<ShopItemPromotion> MakePromotion(std::int32_t value, double start, double end) {
    const auto promotion = std::make_shared<ShopItemPromotion>();
    promotion->value = promotion->cost = value;
    promotion->startDate = platform::Date{start};
    promotion->endDate = platform::Date{end};
    return promotion;
}

// Makes an entry with a single conversion: the cost is what the player pays for one piece, the
// value what they get for selling one.
std::shared_ptr<ShopItem> MakeEntry(std::int32_t itemTemplateId, std::int32_t cost, std::int32_t value) {
    const auto entry = std::make_shared<ShopItem>();
    entry->itemTemplateId = itemTemplateId;
    entry->shopItemConversions = {std::make_shared<ShopItemConversion>()};
    entry->shopItemConversions[0]->cost = cost;
    entry->shopItemConversions[0]->value = value;
    return entry;
}

// Keeps the return codes of the shop's events in the order they come, so a test can compare a run
// of calls with one list. Calls that the manager turns down give their code at once; the others
// give it when the test answers for the server.
class ShopManagerTest : public testing::Test {
protected:
    ShopManagerTest() {
        common::ManagerA::SetManager(CurrencyManager::DEFINITION, platform::Make<CurrencyManager>());
        for (const auto type : {ShopEvent::OPEN_CATALOG, ShopEvent::CLOSE_CATALOG, ShopEvent::ADD_ITEM_BUY,
                                ShopEvent::ADD_ITEM_SELL, ShopEvent::REMOVE_ITEM_BUY,
                                ShopEvent::REMOVE_ITEM_SELL, ShopEvent::CLEAR_BUY_CART, ShopEvent::BUY,
                                ShopEvent::SELL, ShopEvent::OPEN_QUICK_SHOP, ShopEvent::QUICK_TRANSACTION})
            manager->AddEventListener(type,
                                      [this](ShopEvent& event) { codes.push_back(event.ReturnCode()); });
        manager->Activate();
        // The amounts in the tests rest on these: 100 coins pay for two cards at 40, but not for
        // three, and item 2 is a stack of 3 cards to sell.
        game.Give(1, test::COINS, 100);
        game.Give(2, CARD, 3);
        game.Manager().CacheLogic().GetTemplateById(CARD)->sellable = true;
    }

    void Load(const std::vector<std::shared_ptr<Shop>>& shops) {
        game.runtime.WriteApplicationFile("shop.ace",
                                          platform::AsText(platform::Compress(platform::WriteAmf(shops))));
        pugi::xml_document config;
        config.load_string(R"(<config><shop><var name="shop_path" value="shop.ace"/></shop></config>)");
        game.registry.util->ReadConfig(config);
        bool isAnswered = false;
        // Both outcomes end the wait, since NeedsACatalogue loads a list that is rejected.
        for (const auto type :
             {common::ManagerEvent::INITIALIZATION_COMPLETE, common::ManagerEvent::INITIALIZATION_FAILED})
            manager->AddEventListener(type, [&] { isAnswered = true; });
        manager->Init();
        game.runtime.RunUntil([&] { return isAnswered; });
        // The listeners hold a reference to the local isAnswered, so they must go before Load
        // returns. Otherwise a later event of these types would write to a variable that is gone.
        manager->RemoveEventListeners(common::ManagerEvent::INITIALIZATION_COMPLETE);
        manager->RemoveEventListeners(common::ManagerEvent::INITIALIZATION_FAILED);
    }
    void LoadShop() {
        const auto shop = std::make_shared<Shop>();
        shop->id = 1;
        shop->shopItemGroups = {std::make_shared<ShopItemGroup>()};
        shop->shopItemGroups[0]->shopItem = {MakeEntry(CARD, 40, 10), MakeEntry(OTHER_CARD, 30, 5)};
        shop->shopItemGroups[0]->shopItem[1]->backorder = true;
        Load({shop});
    }
    // The key says which field takes the id: answers about buying name the item template, those
    // about selling name the item itself.
    template <class Response>
    void Answer(std::int32_t id, std::int32_t quantity, std::int32_t Response::*key) {
        Response response;
        response.*key = id;
        response.quantity = quantity;
        game.registry.channel->Answer(std::move(response));
    }
    // The codes of all events since the last call.
    std::vector<std::int32_t> TakeCodes() { return std::exchange(codes, {}); }
    // Empties the list while counting, so each call counts what was sent since the one before.
    std::size_t CountSent() { return std::exchange(game.registry.channel->sent, {}).size(); }

    test::Inventory game;
    std::shared_ptr<ShopManager> manager = platform::Make<ShopManager>();
    std::vector<std::int32_t> codes;
};

TEST_F(ShopManagerTest, BuysACartThroughTheServer) {
    LoadShop();
    // No shop is open yet, and shop 2 does not exist, so both calls end in the manager without a
    // request.
    manager->AddItemToBuy(CARD, 1);
    manager->OpenCatalog(2, test::Inventory::PURSE_ID, test::Inventory::INVENTORY_ID);
    EXPECT_THAT(TakeCodes(), ElementsAre(SHOP_NOT_SELECTED, SHOP_NOT_FOUND));
    manager->OpenCatalog(1, test::Inventory::PURSE_ID, test::Inventory::INVENTORY_ID);
    game.registry.channel->Answer(OpenCatalogResponse());
    EXPECT_EQ(CountSent(), 1);

    // The three additions fail for different reasons: a quantity of 0, a card on backorder and an
    // id the shop lacks. The cart stays empty, so Buy fails too, and the server hears of none of
    // it.
    manager->AddItemToBuy(CARD, 0);
    manager->AddItemToBuy(OTHER_CARD, 1);
    manager->AddItemToBuy(99, 1);
    manager->Buy();
    EXPECT_THAT(TakeCodes(),
                ElementsAre(SUCCESS, INVALID_QUANTITY, ITEM_BACKORDER, ITEM_NOT_FOUND, EMPTY_SHOPPING_CART));
    EXPECT_EQ(CountSent(), 0);

    // The cart changes with the server's answer, not with the call: two cards at 40 make 80.
    Answer(CARD, 2, &AddItemToBuyResponse::itemTemplateId);
    EXPECT_EQ(manager->BuyShoppingCart().value, 80);
    // A third card makes 120, more than the 100 coins, so the next Buy is refused locally.
    // Removing 4 of 3 is refused as well. The answer then takes one card out, which leaves 80, and
    // the last Buy is the one request sent. It has no code yet, as its answer is still to come.
    Answer(CARD, 1, &AddItemToBuyResponse::itemTemplateId);
    manager->Buy();
    manager->RemoveItemFromBuy(CARD, 4);
    Answer(CARD, 1, &RemoveItemFromBuyResponse::itemTemplateId);
    manager->Buy();
    EXPECT_THAT(TakeCodes(), ElementsAre(SUCCESS, SUCCESS, NOT_ENOUGHT_MONEY, INVALID_QUANTITY, SUCCESS));
    EXPECT_EQ(CountSent(), 1);

    BuyItemResponse refused;
    refused.exception = std::make_shared<common::AbstractException>();
    refused.exception->code = REFUSED_BY_SERVER;
    game.registry.channel->Answer(std::move(refused));
    // A refused purchase leaves the cart as it was, so the player can try again.
    EXPECT_EQ(manager->BuyShoppingCart().lines.size(), 1);
    BuyItemResponse bought;
    bought.itemsAdded = {std::make_shared<Item>()};
    bought.itemsAdded[0]->id = 50;
    bought.itemsAdded[0]->containerId = test::Inventory::INVENTORY_ID;
    // Item 2 is the stack of cards from the fixture. No item 77 was ever given, and an unknown id
    // must not stop the rest of the answer from being applied.
    bought.itemsDeleted = {2, 77};
    game.registry.channel->Answer(std::move(bought));
    EXPECT_TRUE(game.Find(50));
    EXPECT_FALSE(game.Find(2));
    EXPECT_TRUE(manager->BuyShoppingCart().lines.empty());
    EXPECT_THAT(TakeCodes(), ElementsAre(REFUSED_BY_SERVER, SUCCESS));
}

// A server could tell of such quantities.
TEST(ShoppingCart, NeverHoldsMoreThanCanBeCounted) {
    ShoppingCart cart;
    cart.Add(CARD, INT32_MAX, 7);
    // The quantity is already at its limit of 2147483647, so 5 more change nothing.
    cart.Add(CARD, 5, 7);
    // A negative removal must not act as an addition, and INT32_MIN can't be negated within 32
    // bits.
    cart.Remove(CARD, INT32_MIN, 7);
    EXPECT_EQ(cart.QuantityOf(CARD), INT32_MAX);
    // At 7 apiece the true sum is far above the limit, so the value stops there like the quantity.
    EXPECT_EQ(cart.value, INT32_MAX);
}

TEST_F(ShopManagerTest, SellsNoMoreThanThereIs) {
    LoadShop();
    manager->OpenQuickShop(1, test::Inventory::INVENTORY_ID, test::Inventory::PURSE_ID);
    Answer(2, 2, &AddItemToSellResponse::itemId);
    EXPECT_EQ(manager->SellShoppingCart().value, 20);
    // The cart already holds 2 of the 3 cards. Two more would make 4 and are refused; one more
    // makes 3 and goes to the server, so it adds no code here.
    manager->AddItemToSell(2, 2);
    manager->AddItemToSell(2, 1);
    manager->RemoveItemFromSell(3, 1);
    EXPECT_THAT(TakeCodes(), ElementsAre(SUCCESS, SUCCESS, INVALID_QUANTITY, ITEM_NOT_FOUND));
    Answer(2, 2, &RemoveItemFromSellResponse::itemId);
    EXPECT_EQ(manager->SellShoppingCart().value, 0);
    manager->OpenQuickShop(5, 0, 0);
    EXPECT_EQ(TakeCodes().back(), INVALID_SHOP_DEFINITION);
    // Opening an unknown shop also gives up the one that was open, so its entries can no longer be
    // found through the manager.
    EXPECT_FALSE(manager->GetShopItemById(CARD));
}

TEST_F(ShopManagerTest, TakesTheSmallestPromotionOfToday) {
    // The cases need the clock to stay before now + 1 until they are checked, or the running
    // promotions would be over.
    const double now = game.runtime.clock.CalendarNow();
    struct Case {
        std::vector<std::shared_ptr<ShopItemPromotion>> promotions;
        std::int32_t value;
    };
    // Without promotions the conversion's 10 counts. Of two running ones the smaller wins, 25
    // against 40, and a start at exactly now counts as running. A zero depends on its place:
    // before the 30 it gives way to it, after the 30 it leads back to the conversion's 10. In the
    // last case one promotion ends at exactly now and the other hasn't begun, so 10 counts again.
    const Case cases[] = {
        {{}, 10},
        {{MakePromotion(40, 0, now + 1), MakePromotion(25, now, now + 1)}, 25},
        {{MakePromotion(0, 0, now + 1), MakePromotion(30, 0, now + 1)}, 30},
        {{MakePromotion(30, 0, now + 1), MakePromotion(0, 0, now + 1)}, 10},
        {{MakePromotion(5, 0, now), MakePromotion(5, now + 1, now + 2)}, 10},
    };
    LoadShop();
    manager->OpenQuickShop(1, 0, 0);
    for (const Case& test : cases) {
        manager->GetShopItemById(CARD)->shopItemPromotions = test.promotions;
        EXPECT_EQ(manager->GetInventoryItemValueByCurrencyType(CARD, CurrencyTypes::INGAME), test.value);
    }
    // These functions don't look at the dates of promotions.
    EXPECT_EQ(manager->GetShopItemBuyCost(CARD, CurrencyTypes::INGAME), 5);
    // MakeEntry leaves the currency at its default, so the entry has no price for RMT.
    EXPECT_EQ(manager->GetShopItemBuyCost(CARD, CurrencyTypes::RMT), ShopManager::NO_PRICE);
    const auto& cache = manager->CacheLogic();
    EXPECT_EQ(cache.GetShopItemSellCostFromShopItemPromotion(CARD, CurrencyTypes::INGAME), 5);
    EXPECT_EQ(cache.GetShopItemBuyCostFromShopItemConversion(CARD, CurrencyTypes::INGAME), 40);
    EXPECT_EQ(cache.GetShopItemSellCostFromShopItemConversion(CARD, CurrencyTypes::INGAME), 10);
    EXPECT_EQ(cache.GetShopItemBuyCostFromShopItemPromotion(OTHER_CARD, CurrencyTypes::INGAME),
              ShopManager::NO_PRICE);
}

TEST_F(ShopManagerTest, BringsBackWhatWaitedForItsTime) {
    const double now = game.runtime.clock.CalendarNow();
    constexpr double FOREVER = 1e15;
    const auto sell = [&](double start, double end) {
        // The id follows from the start, so that the three entries differ: starts at now - 2, now
        // and now + 1 give CARD - 2, CARD and CARD + 1.
        auto entry = MakeEntry(CARD + static_cast<std::int32_t>(start - now), 40, 10);
        entry->startDate = platform::Date{start};
        entry->endDate = platform::Date{end};
        return entry;
    };
    ShopCacheLogic cache;
    const auto shop = std::make_shared<Shop>();
    const auto group = std::make_shared<ShopItemGroup>();
    shop->shopItemGroups = {group};
    cache.AddShopToCache(shop);
    group->shopItem = {sell(now - 2, now - 1), sell(now, FOREVER), sell(now + 1, FOREVER)};
    // Looks at index 0 when it is called. The entry filled below is at index 1 now, and moves to 0
    // once the outdated one before it is taken out.
    const auto promotions = [&] { return group->shopItem[0]->shopItemPromotions.size(); };
    group->shopItem[1]->shopItemPromotions = {MakePromotion(1, 0, now), MakePromotion(2, now + 2, now + 3),
                                              MakePromotion(3, 0, now - 1)};

    // One entry is over and one is yet to come, which leaves one. Of its promotions, the one that
    // ended at now - 1 is dropped and the one from now + 2 waits. The one that ends at exactly now
    // stays, though the price lookup above would pass it over.
    cache.ExcludeInvalidShopItems(*group, now);
    EXPECT_EQ(group->shopItem.size(), 1);
    EXPECT_EQ(promotions(), 1);
    // A start at exactly the given time counts as begun, so the entry comes back, while the
    // promotion waits one step longer.
    cache.ValidateFutureShopContent(now + 1);
    EXPECT_EQ(group->shopItem.size(), 2);
    EXPECT_EQ(promotions(), 1);
    cache.ValidateFutureShopContent(now + 2);
    EXPECT_EQ(promotions(), 2);
    // What has come back leaves the waiting lists, so it can't be added a second time.
    EXPECT_TRUE(cache.GetFutureShopItemList().empty());
    EXPECT_TRUE(cache.GetFutureShopItemPromotionList().empty());
}

TEST_F(ShopManagerTest, NeedsACatalogue) {
    Load({});
    EXPECT_FALSE(manager->IsInit());
    // Even without a catalogue the call is answered with an event, so whoever waits for one isn't
    // left hanging.
    manager->OpenQuickShop(1, 0, 0);
    EXPECT_THAT(TakeCodes(), ElementsAre(INVALID_SHOP_DEFINITION));
}

TEST_F(ShopManagerTest, KeepsItsCatalogueWhenARefreshedOneIsBroken) {
    LoadShop();
    game.runtime.WriteApplicationFile("shop.ace", "no shops");
    // Made after LoadShop, so the first line that ends the wait below comes from the refresh.
    const test::TraceLines log;
    manager->RefreshCachedData(12);
    game.runtime.RunUntil([&] { return !log.lines.empty(); });
    EXPECT_THAT(log.lines, Contains(testing::HasSubstr("Shop.ace could not be read")));
    // The entry from the first load is still there: a catalogue that can't be read must not
    // replace a good one.
    EXPECT_TRUE(manager->CacheLogic().GetShopItemById(CARD));
}

}  // namespace
}  // namespace driftpeak::core
