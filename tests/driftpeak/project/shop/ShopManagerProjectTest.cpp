/*
 * Buys, sells and lists entries of a small made-up shop, then checks the rules of the economy's
 * records and lookup tables. MakeData builds the catalogue, and the fixture puts it behind a shop
 * whose player owns 1000 coins at a fixed calendar time. A test picks an entry by group and place,
 * passes it to the shop, and reads the result from the inventory counts, from events and from the
 * reported quest actions. Coins and cards add up within a test, so the expected numbers depend on
 * the order of the calls. The last two tests use neither the fixture nor its catalogue.
 */
#include "driftpeak/project/shop/ShopManagerProject.hpp"

#include <gmock/gmock.h>

#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/shop/EBoosterPackInfo.hpp"
#include "driftpeak/project/shop/EStarterPack.hpp"
#include "support/Economy.hpp"
#include "support/FaultOf.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::project {
namespace {

using core::CurrencyTypes;
using test::FaultOf;
using testing::ElementsAre;
using Purchase = ShopManagerProject::Purchase;

constexpr std::int32_t CARD = test::FIRST_CARD;
constexpr std::int32_t COINS = test::COINS;
// The calendar time of the tests. Entries run from 0 to 2 * NOW unless changed, so this lies in
// the middle of their sale period.
constexpr double NOW = 1'000'000;

// Makes an entry with a single price and a quantity of one. The cost is what a buyer pays. The
// value is what one item brings when it is sold back, and stays 0 where no test sells the item.
std::shared_ptr<ShopItem> Entry(std::int32_t id, ShopItemTypes type, std::int32_t itemTemplateId,
                                std::int32_t cost, std::int32_t value = 0) {
    const auto entry = std::make_shared<ShopItem>();
    entry->id = id;
    entry->shopItemTypeId = type;
    entry->itemTemplateId = itemTemplateId;
    entry->quantity = 1;
    entry->startDate = platform::Date{0};
    entry->endDate = platform::Date{2 * NOW};
    const auto price = std::make_shared<core::ShopItemConversion>();
    price->cost = cost;
    price->value = value;
    entry->shopItemConversions = {price};
    return entry;
}

std::shared_ptr<core::ShopItemGroup> Group(ShopItemGroupEnum id,
                                           std::vector<std::shared_ptr<core::ShopItem>> entries) {
    const auto group = std::make_shared<core::ShopItemGroup>();
    group->id = static_cast<std::int32_t>(id);
    group->shopItem = std::move(entries);
    return group;
}

// Builds the catalogue that the tests count on. Entries are later found by their place in a group,
// so a new one belongs at the end of its list, and a changed price changes the expected coins.
test::EconomyData MakeData() {
    // The next three entries each break one condition for being listed: the first starts after
    // NOW, the second is on backorder, and the third has no end date.
    const auto future = Entry(6, ShopItemTypes::ITEM, CARD + 1, 10);
    future->startDate = platform::Date{2 * NOW};
    const auto backorder = Entry(7, ShopItemTypes::ITEM, CARD + 2, 10);
    backorder->backorder = true;
    const auto endless = Entry(8, ShopItemTypes::ITEM, CARD + 3, 10);
    endless->endDate.reset();

    test::EconomyData data;
    data.shops[0]->id = 1;
    // Card CARD is in two groups: entry 1 in LOOT has the value 7, and entry 5 in CARD has the
    // value 30. The different values show which one a sale is paid by.
    data.shops[0]->shopItemGroups = {
        Group(ShopItemGroupEnum::LOOT,
              {Entry(1, ShopItemTypes::LOOT, CARD, 500, 7), Entry(2, ShopItemTypes::LOOT, 0, 500)}),
        Group(ShopItemGroupEnum::CARD,
              {Entry(5, ShopItemTypes::ITEM, CARD, 100, 30), future, backorder, endless}),
        Group(ShopItemGroupEnum::POWER_UP, {Entry(9, ShopItemTypes::ITEM, test::POWER_UP, 40)}),
        Group(ShopItemGroupEnum::ENERGY, {Entry(10, ShopItemTypes::ITEM, test::ENERGY_BOOST, 20)}),
        Group(ShopItemGroupEnum::BUNDLE, {Entry(11, ShopItemTypes::BUNDLE, 0, 60)}),
    };
    // Tied to entry 11 by its shopItemId. Buying that entry brings two cards and one power-up for
    // 60 coins.
    data.bundles = {test::Bundle(1, core::BundleTypes::SHOP_BUNDLE, &BundleShopItemTemplate::shopItemId, 11,
                                 {test::Product(CARD, 2), test::Product(test::POWER_UP, 1)})};
    const auto booster = std::make_shared<LootShopItemTemplate>();
    // Belongs to entry 1. Entry 2 in the same group has no such template, which makes it a booster
    // that can't be opened.
    booster->shopItemId = 1;
    booster->lootGroups = {std::make_shared<LootGroupTemplate>()};
    // Two draws from three cards of equal weight, so the result varies but can be checked for
    // doubles.
    booster->lootGroups[0]->nbItems = 2;
    for (std::int32_t i = 0; i < 3; ++i) {
        const auto card = std::make_shared<LootItemTemplate>();
        card->id = i;
        card->itemTemplate = CARD + i;
        card->weight = 1;
        booster->lootGroups[0]->lootItemTemplates.push_back(card);
    }
    data.loots = {booster};
    return data;
}

// Holds the economy and a record of the actions that it reports to the quests.
class ShopManagerProjectTest : public testing::Test {
protected:
    ShopManagerProjectTest() {
        mEconomy.inventory.runtime.clock.SetCalendar(NOW);
        mEconomy.inventory.Give(1, COINS, 1000);
        // Set after the coins are given, so that mActions starts without anything that this gift
        // might report. The empty list that is returned means that no quest has changed.
        LocalQuestActionListener::SetReceiver(
            [this](ActionTypes action, QuestTargetTypes, std::int32_t value, bool) {
                mActions.emplace_back(action, value);
                return QuestList();
            });
    }
    // Returns the catalogue's own entry, not a copy, so a test that changes it also changes what
    // later lookups find. The place counts from 0 and isn't checked. The cast holds because Entry
    // makes each of these records as a project ShopItem.
    ShopManagerProject::ShopItemPointer Find(ShopItemGroupEnum group, std::size_t place) const {
        return std::static_pointer_cast<ShopItem>(mEconomy.shop->CacheLogic()
                                                      .GetShopItemGroupById(static_cast<std::int32_t>(group))
                                                      ->shopItem[place]);
    }
    // True only if this action came with this value exactly once, so a report that is sent twice
    // fails too.
    bool WasReported(ActionTypes action, std::int32_t value) const {
        return std::ranges::count(mActions, std::pair(action, value)) == 1;
    }

    test::Economy mEconomy{MakeData()};
    std::vector<std::pair<ActionTypes, std::int32_t>> mActions;
};

TEST_F(ShopManagerProjectTest, GivesWhatIsPaidFor) {
    int bought = 0;
    mEconomy.shop->AddEventListener(ShopManagerEvent::BUY_ITEM_RESPONSE, [&] { ++bought; });
    const auto card = Find(ShopItemGroupEnum::CARD, 0);
    // The price is multiplied by the quantity: 100 for one card, 300 for three, and 100 again for
    // the quantity 0. That makes five cards, and 1000 - 500 = 500 coins.
    EXPECT_EQ(mEconomy.shop->BuyShopItem(card), Purchase::SUCCESS);
    card->quantity = 3;
    EXPECT_EQ(mEconomy.shop->BuyShopItem(card), Purchase::SUCCESS);
    card->quantity = 0;  // 0 counts as one
    EXPECT_EQ(mEconomy.shop->BuyShopItem(card), Purchase::SUCCESS);
    EXPECT_EQ(mEconomy.Count(CARD), 5);
    EXPECT_EQ(mEconomy.Count(COINS), 500);

    // The energy costs 20 and the bundle 60, which leaves 500 - 80 = 420 coins. The bundle's two
    // cards raise the count from 5 to 7.
    EXPECT_EQ(mEconomy.shop->BuyShopItem(Find(ShopItemGroupEnum::ENERGY, 0)), Purchase::SUCCESS);
    EXPECT_EQ(mEconomy.CountEnergy(), 5);
    EXPECT_EQ(mEconomy.shop->BuyShopItem(Find(ShopItemGroupEnum::BUNDLE, 0)), Purchase::SUCCESS);
    EXPECT_EQ(mEconomy.Count(CARD), 7);
    EXPECT_EQ(mEconomy.Count(test::POWER_UP), 1);
    EXPECT_EQ(mEconomy.Count(COINS), 420);

    // The booster costs 500, more than the 420 coins left. The two entries after it are cheap
    // enough, but one names an item template that doesn't exist and the other has no bundle.
    EXPECT_EQ(mEconomy.shop->BuyShopItem(Find(ShopItemGroupEnum::LOOT, 0)), Purchase::NOT_ENOUGH_CURRENCY);
    EXPECT_EQ(mEconomy.shop->BuyShopItem(Entry(12, ShopItemTypes::ITEM, 999, 10)), Purchase::UNAVAILABLE);
    EXPECT_EQ(mEconomy.shop->BuyShopItem(Entry(12, ShopItemTypes::BUNDLE, 0, 10)), Purchase::UNAVAILABLE);
    // A price in this currency isn't taken from the inventory. The shop only answers that the
    // payment goes another way, and gives nothing yet.
    card->shopItemConversions[0]->currencyTypeId = CurrencyTypes::FACEBOOK_CREDITS;
    EXPECT_EQ(mEconomy.shop->BuyShopItem(card), Purchase::FACEBOOK);
    EXPECT_EQ(mEconomy.Count(CARD), 7);
    EXPECT_EQ(mEconomy.Count(COINS), 420);
    // Three card purchases, the energy and the bundle. The four refused ones sent no response
    // event.
    EXPECT_EQ(bought, 5);
}

TEST_F(ShopManagerProjectTest, OpensBoosters) {
    std::vector<std::int32_t> cards;
    // Notes the drawn cards as they are announced, since the draw is random and the test can't
    // know them beforehand.
    mEconomy.loots->AddEventListener(LootEvent::LOOT_CONSUMED, [&](LootEvent& event) {
        for (const auto& loot : event.lootList) cards.push_back(loot->item->itemTemplateId);
    });
    EXPECT_EQ(mEconomy.shop->BuyShopItem(Find(ShopItemGroupEnum::LOOT, 0)), Purchase::SUCCESS);
    ASSERT_EQ(cards.size(), 2);
    // One opening doesn't draw the same card twice, though the weights are equal.
    EXPECT_NE(cards[0], cards[1]);
    for (const std::int32_t card : cards) EXPECT_EQ(mEconomy.Count(card), 1);
    EXPECT_EQ(mEconomy.Count(COINS), 500);

    // This entry sells a booster that doesn't exist.
    EXPECT_EQ(mEconomy.shop->BuyShopItem(Find(ShopItemGroupEnum::LOOT, 1)), Purchase::UNAVAILABLE);
    // The 500 coins would just have paid for the entry, so it was refused for its missing booster,
    // and before any coins were taken.
    EXPECT_EQ(mEconomy.Count(COINS), 500);

    // What a server has drawn keeps the id that it has there.
    ConsumeLootResponse response;
    // Two items of the same template with different ids. They end up as one stack, which keeps the
    // first id, 4711, and has the quantity 2.
    for (const std::int32_t id : {4711, 4712}) {
        response.lootItemsData.push_back(std::make_shared<LootItem>());
        response.lootItemsData.back()->item = ObjectGenerator::CreateItemFromTemplateId(test::POWER_UP, id);
    }
    mEconomy.loots->OnConsumeLootResponse(response);
    const auto drawn = mEconomy.inventory.Find(4711);
    ASSERT_TRUE(drawn);
    EXPECT_EQ(drawn->quantity, 2);
}

TEST_F(ShopManagerProjectTest, PaysForWhatThereIsToSell) {
    const auto stack = mEconomy.inventory.Give(2, CARD, 5);
    // The sale pays coins although another currency is passed. Two cards at the value 30 of entry
    // 5 bring 60, so 1000 becomes 1060. The value 7 of the LOOT entry isn't used.
    mEconomy.shop->DoQuickShopSell(CurrencyTypes::RMT, stack, 2);
    EXPECT_EQ(mEconomy.Count(CARD), 3);
    EXPECT_EQ(mEconomy.Count(COINS), 1060);
    EXPECT_TRUE(WasReported(ActionTypes::SELL_CARD, 2));
    EXPECT_TRUE(WasReported(ActionTypes::EARN_VEX_COINS, 60));

    // Asks for 100, but only the three cards left are sold, for 90 coins: 1060 + 90 = 1150. The
    // empty stack and the negative amount then change nothing.
    mEconomy.shop->DoQuickShopSell(CurrencyTypes::INGAME, stack, 100);
    mEconomy.shop->DoQuickShopSell(CurrencyTypes::INGAME, stack, 1);
    mEconomy.shop->DoQuickShopSell(CurrencyTypes::INGAME, stack, -1);
    EXPECT_EQ(mEconomy.Count(CARD), 0);
    EXPECT_EQ(mEconomy.Count(COINS), 1150);
}

TEST_F(ShopManagerProjectTest, ListsWhatIsOnSale) {
    // Reduces a list to its ids, in the order in which the shop returns them.
    const auto list = [&](ShopItemGroupEnum group) {
        std::vector<std::int32_t> ids;
        for (const auto& entry : mEconomy.shop->GetShopItemListByShopGroup(group)) ids.push_back(entry->id);
        return ids;
    };
    EXPECT_THAT(list(ShopItemGroupEnum::CARD), ElementsAre(5));
    // Looking up an entry is less strict than listing it. Entry 6, which hasn't started, isn't
    // found, but entry 7 is, in spite of its backorder. UNUSED is no group of this catalogue, and
    // the search still finds an entry of the CARD group.
    EXPECT_FALSE(mEconomy.shop->GetShopItemByTemplateID(ShopItemGroupEnum::CARD, CARD + 1));
    EXPECT_TRUE(mEconomy.shop->GetShopItemByTemplateID(ShopItemGroupEnum::UNUSED, CARD + 2));
    // The member pointer selects the field to compare, so 7 is an entry's id here and not an item
    // template.
    EXPECT_TRUE(mEconomy.shop->GetShopItemByTemplateID(ShopItemGroupEnum::CARD, 7, &ShopItem::id));
    // Without a second argument the first match wins, which is entry 1 in LOOT. The groups in the
    // second argument are left out, so the search goes on to entry 5.
    EXPECT_EQ(mEconomy.shop->GetShopItemByItemTemplateId(CARD)->id, 1);
    EXPECT_EQ(mEconomy.shop->GetShopItemByItemTemplateId(CARD, {ShopItemGroupEnum::LOOT})->id, 5);
    // The group has two entries, but only entry 1 has a loot template.
    EXPECT_EQ(mEconomy.shop->GetLootShopItemTemplateListByShopGroup(ShopItemGroupEnum::LOOT).size(), 1);
    // The cheat lifts the conditions for listing, so the future, backordered and endless entries
    // appear too.
    mEconomy.shop->isCheatActivated = true;
    EXPECT_THAT(list(ShopItemGroupEnum::CARD), ElementsAre(5, 6, 7, 8));
}

// While responses are held, the coins go at once but the goods wait. One purchase waits at a time:
// the next one first delivers it and then waits itself.
TEST_F(ShopManagerProjectTest, HoldsBackWhatAPurchaseBrings) {
    mEconomy.shop->HoldResponse();
    const auto card = Find(ShopItemGroupEnum::CARD, 0);
    mEconomy.shop->BuyShopItem(card);
    EXPECT_EQ(mEconomy.Count(COINS), 900);
    EXPECT_EQ(mEconomy.Count(CARD), 0);
    mEconomy.shop->BuyShopItem(card);  // which brings what the first one has bought
    EXPECT_EQ(mEconomy.Count(CARD), 1);
    mEconomy.shop->DoQuickShop(CurrencyTypes::INGAME, {card});  // and so does this
    EXPECT_EQ(mEconomy.Count(CARD), 2);
    // Delivers the third card and also ends the holding, so the purchase after it brings its card
    // at once.
    mEconomy.shop->ReceivePendingResponse();
    EXPECT_EQ(mEconomy.Count(CARD), 3);
    mEconomy.shop->BuyShopItem(card);
    EXPECT_EQ(mEconomy.Count(CARD), 4);
}

// What may be sent to a server. The game's own data is never asked.
TEST(EconomyRecordsTest, SayWhatIsWrongWithThem) {
    // Gives the records a clock, against which the expiration date is checked.
    const test::TestRuntime runtime;
    ShopItem shopItem;
    EXPECT_EQ(FaultOf(shopItem), "Error : this.quantity must be greater than 1 in ShopItem.");
    // One more than a signed 16-bit number can hold. The quantity is still unset here, so the type
    // is checked before it, and only the first fault is told.
    shopItem.shopItemTypeId = ShopItemTypes{32768};
    EXPECT_EQ(FaultOf(shopItem), "Error : this.shopItemTypeId must be within -32768 to 32767 in ShopItem.");
    // The limit itself is allowed, even though it needn't be a named type.
    shopItem.shopItemTypeId = ShopItemTypes{32767};
    shopItem.quantity = 1;
    EXPECT_EQ(FaultOf(shopItem), "");

    BundleQuestTemplate bundle;
    bundle.expirationDate = platform::Date{runtime.clock.CalendarNow() + 1};
    bundle.products = {std::make_shared<core::ProductTemplate>()};
    EXPECT_EQ(FaultOf(bundle), "");
    bundle.products.push_back(nullptr);
    EXPECT_EQ(FaultOf(bundle), "Error : this.products[1] was null in BundleQuestTemplate.");
    // Moves the date from one after now to one before it. The null product is still in the list,
    // so the date is checked first.
    bundle.expirationDate->time -= 2;
    EXPECT_EQ(FaultOf(bundle), "Error : this.expirationDate must not be past in BundleQuestTemplate.");

    LootItem loot;
    loot.lootTypeId = LootTypes{40000};
    EXPECT_EQ(FaultOf(loot), "Error : this.lootTypeId must be within -32768 to 32767 in LootItem.");
    core::ProductItem product;
    // One below the smallest 16-bit number, to test the lower end of the range as well.
    product.productTypeId = core::ProductTypes{-32769};
    EXPECT_EQ(FaultOf(product), "Error : this.productTypeId must be within -32768 to 32767 in ProductItem.");
}

TEST(ShopTablesTest, FindTheirRows) {
    EXPECT_EQ(EBoosterPackInfo::GetBoosterByShopItemId(872)->id, 7);
    EXPECT_EQ(EBoosterPackInfo::GetBoosterByCardTemplateId(857)->id, 7);
    EXPECT_EQ(EBoosterPackInfo::GetBoosterByCardTemplateId(1), nullptr);
    const auto findByCards = [](std::vector<std::int32_t> cards) {
        return EBoosterPackInfo::GetBoosterByCardTemplateIdList(cards);
    };
    // The cards of one booster. They are found as a whole list: with a single card exchanged, the
    // other eight don't suffice for a match.
    std::vector<std::int32_t> cards = {230, 372, 20, 452, 268, 453, 377, 399, 400};
    EXPECT_EQ(findByCards(cards)->id, 2);
    cards.back() = 471;  // a card of another deck
    EXPECT_EQ(findByCards(cards), nullptr);
    EXPECT_EQ(EBoosterPackInfo::GetCardTemplateIdList(CardSeries::SERIE_1).size(), 572);
    EXPECT_EQ(EBoosterPackInfo::GetCardTemplateIdList(CardSeries::SERIE_2).size(), 190);
    EXPECT_EQ(EStarterPack::GetStarterPackByChapterCompleted(21)->shopItemId, 781);
    // A pack without a shop entry can still be found, by the id that stands for this.
    EXPECT_EQ(EStarterPack::GetStarterPackByShopItemId(EStarterPack::NOT_SOLD)->id, 8);
}

}  // namespace
}  // namespace driftpeak::project
