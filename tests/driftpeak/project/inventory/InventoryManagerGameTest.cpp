/*
 * Runs the deck and item operations of InventoryManagerGame on a test inventory and compares the
 * rows left in its containers. Give puts stacks into the inventory, Build makes a deck from them,
 * Update replaces the deck's cards, and ListContent reads the result from the cache. The listeners
 * note event names and keep the deck an event carries in mDeck; Update needs it, so a Build has to
 * come first. Other tests feed in server answers, inventory changes and template files and check
 * what the cache keeps.
 */
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

#include <gmock/gmock.h>

#include "common/core/manager/ManagerEvent.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/inventory/CardTemplateListUtil.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "support/Inventory.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::project {
namespace {

using core::InventoryManagerEvent;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using Event = InventoryManagerEventGame;
using Cards = InventoryManagerGame::Cards;

// Ids for items created locally count down from here. A first deck gets NEW_ID and its cards
// NEW_ID - 1, NEW_ID - 2 and so on, so an expected id also tells how many items were created
// before.
constexpr std::int32_t NEW_ID = INT32_MAX;
constexpr std::int32_t CARD = test::FIRST_CARD;

class InventoryManagerGameTest : public testing::Test {
protected:
    InventoryManagerGameTest() {
        for (const auto type : {Event::ON_BUILD_DECK, Event::ON_UPDATE_DECK, Event::DEFAULT_DECK_UPDATED,
                                Event::ON_UPDATE_FULL_DECK, Event::ON_CONSUME_ITEMS})
            mManager.AddEventListener(type, [this](Event& event) {
                // Keeps what follows the last colon, which is the bare name of the event.
                mEvents.emplace_back(event.Type().Text().substr(event.Type().Text().rfind(':') + 1));
                // An event without an item leaves mDeck as it was. An item of another class sets
                // it to null, because the cast fails.
                if (event.eventItem) mDeck = std::dynamic_pointer_cast<FullDeck>(event.eventItem);
            });
    }

    // What lies in a container: the id, the template and the quantity of each item.
    using Row = std::array<std::int32_t, 3>;
    // A container the cache doesn't know gives an empty list, just like one that holds nothing.
    // The expected rows are in ascending order of id.
    std::vector<Row> ListContent(std::int32_t containerId) const {
        std::vector<Row> rows;
        const auto items = mManager.CacheLogic().GetItemListByContainerId(containerId);
        for (const auto& item : items.value_or(core::ItemList()))
            rows.push_back({item->id, item->itemTemplateId, item->quantity});
        return rows;
    }
    // Makes a line of a request and doesn't touch the cache. The id names either a stack in the
    // inventory or a card already in the deck.
    static std::shared_ptr<Card> Entry(std::int32_t id, std::int32_t itemTemplateId, std::int32_t quantity) {
        const auto card = std::make_shared<Card>();
        card->id = id;
        card->itemTemplateId = itemTemplateId;
        card->quantity = quantity;
        return card;
    }
    void Build(Cards cards) {
        const auto deck = std::make_shared<FullDeck>();
        deck->deckName = "Mine";
        deck->amfCards = std::move(cards);
        mManager.BuildDeck(deck);
    }
    // The cards passed are the whole content the deck should have afterwards, not a difference.
    // The other fields are taken from the cached deck.
    void Update(Cards cards) {
        const auto deck = InventoryManagerGame::ConvertDeckToFullDeck(*mManager.GetDeckById(mDeck->id));
        deck->amfCards = std::move(cards);
        mManager.UpdateFullDeck(deck);
    }

    test::Inventory mInventory;
    // Refers into mInventory, so it has to be declared after it.
    InventoryManagerGame& mManager = mInventory.Manager();
    std::vector<std::string> mEvents;
    std::shared_ptr<FullDeck> mDeck;
};

TEST_F(InventoryManagerGameTest, BuildsADeckFromTheInventory) {
    mInventory.Give(1, CARD, 3);
    mInventory.Give(2, CARD + 1, 2);
    // The template is left at 0, because the id of the stack already tells which card is meant.
    Build({Entry(1, 0, 2), Entry(2, 0, 2)});

    EXPECT_THAT(mEvents, ElementsAre("ON_BUILD_DECK_RESPONSE"));
    ASSERT_TRUE(mDeck);
    EXPECT_EQ(mDeck->id, NEW_ID);
    EXPECT_EQ(mDeck->deckName, "Mine");
    // The second card was created last and has the lower id, so it is listed first.
    EXPECT_THAT(ListContent(mDeck->id), ElementsAre(Row{NEW_ID - 2, CARD + 1, 2}, Row{NEW_ID - 1, CARD, 2}));
    // Stack 1 keeps 3 - 2 = 1 copy, and stack 2 is used up and gone. The deck is itself an item in
    // the inventory.
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID),
                ElementsAre(Row{1, CARD, 1}, Row{NEW_ID, test::DECK, 1}));

    // Without the flag only copies outside decks count, here 1. With it the 2 in the deck are
    // added.
    EXPECT_EQ(mManager.GetItemOwnedAmount(CARD), 1);
    EXPECT_EQ(mManager.GetItemOwnedAmount(CARD, true), 3);
    EXPECT_EQ(mManager.GetCardQuantityFromCache(CARD + 1), 0);
    // One copy in the inventory and 2 + 2 in the deck make 5. Only the first card still has a copy
    // outside the deck.
    EXPECT_EQ(InventoryManagerGame::GetCardCount(mManager.GetCompleteCardList()), 5);
    EXPECT_EQ(mManager.GetCompleteDifferentFloatingCardList().size(), 1u);
}

TEST_F(InventoryManagerGameTest, ChangesTheCardsOfADeck) {
    mInventory.Give(1, CARD, 3);
    mInventory.Give(2, CARD + 1, 1);
    mInventory.Give(3, CARD + 2, 1);
    Build({Entry(1, 0, 2), Entry(2, 0, 1)});  // the deck's cards get the next two ids

    // One copy of the first card and the whole second card go back, and another card comes.
    Update({Entry(NEW_ID - 1, CARD, 1), Entry(3, CARD + 2, 1)});
    // The card that comes in gets NEW_ID - 3. The second card has no stack left to return to, so a
    // new one is made under NEW_ID - 4, while the first card's copy joins stack 1.
    EXPECT_THAT(ListContent(mDeck->id), ElementsAre(Row{NEW_ID - 3, CARD + 2, 1}, Row{NEW_ID - 1, CARD, 1}));
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID),
                ElementsAre(Row{1, CARD, 2}, Row{NEW_ID - 4, CARD + 1, 1}, Row{NEW_ID, test::DECK, 1}));

    // The same cards again change nothing, and use up no ids.
    Update({Entry(NEW_ID - 1, CARD, 1), Entry(NEW_ID - 3, CARD + 2, 1)});
    // An empty list takes all cards out but keeps the deck. The third card returns as NEW_ID - 5,
    // the next free id, which proves that the update before it used none.
    Update({});
    EXPECT_THAT(ListContent(mDeck->id), IsEmpty());
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID),
                ElementsAre(Row{1, CARD, 3}, Row{NEW_ID - 5, CARD + 2, 1}, Row{NEW_ID - 4, CARD + 1, 1},
                            Row{NEW_ID, test::DECK, 1}));
    // One build and three updates: the update that changed nothing also raises its event.
    EXPECT_EQ(mEvents.size(), 4u);
}

// While responses are held, one of them waits at a time. A newer one pushes the waiting one into
// the cache and takes its place, and receiving the pending one also ends the holding.
TEST_F(InventoryManagerGameTest, HoldsBackAnUpdateOfDecks) {
    const auto answer = [&](std::int32_t deckId) {
        UpdateFullDeckResponse response;
        response.decks = {ObjectGenerator::CreateDeck(deckId)};
        mManager.OnUpdateFullDeckResponse(response);
    };
    const auto isThere = [&](std::int32_t deckId) {
        return mManager.CacheLogic().GetItemById(deckId) != nullptr;
    };
    mManager.HoldResponse();
    answer(NEW_ID - 1);
    EXPECT_FALSE(isThere(NEW_ID - 1));
    answer(NEW_ID - 2);  // which lets the first one through
    EXPECT_TRUE(isThere(NEW_ID - 1));
    EXPECT_FALSE(isThere(NEW_ID - 2));
    mManager.ReceivePendingResponse();
    EXPECT_TRUE(isThere(NEW_ID - 2));
    // Nothing is held any more, so this response is applied at once.
    answer(NEW_ID - 3);
    EXPECT_TRUE(isThere(NEW_ID - 3));
}

TEST_F(InventoryManagerGameTest, KeepsAStackThatIsEmptiedAndFilledInOneChange) {
    mInventory.Give(1, CARD, 2);
    Build({Entry(1, 0, 1)});
    // The deck's card goes back to its stack. The new card takes the last copy from there.
    Update({Entry(1, CARD, 1)});
    // The entry named stack 1 and not the deck's own card, so the deck gets a new item with the
    // next id. The stack survives under its old id with one copy.
    EXPECT_THAT(ListContent(mDeck->id), ElementsAre(Row{NEW_ID - 2, CARD, 1}));
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID),
                ElementsAre(Row{1, CARD, 1}, Row{NEW_ID, test::DECK, 1}));

    // The same while all copies are in the deck, so that there is no stack.
    Update({Entry(1, CARD, 2)});
    // Stack 1 no longer exists when this entry names it. Still, one copy stays in the deck and one
    // goes back, and none of the two is lost.
    Update({Entry(1, CARD, 1)});
    EXPECT_EQ(mManager.GetItemOwnedAmount(CARD), 1);
    EXPECT_EQ(mManager.GetItemOwnedAmount(CARD, true), 2);
}

TEST_F(InventoryManagerGameTest, ListsCardsWithTheirCopies) {
    mInventory.Give(1, CARD, 3);
    mInventory.Give(2, CARD + 1, 1);
    Build({Entry(2, 0, 1)});
    CardTemplateList templates;
    for (std::int32_t i = 0; i < 3; ++i)
        templates.push_back(
            std::dynamic_pointer_cast<CardTemplate>(mManager.CacheLogic().GetTemplateById(CARD + i)));
    const auto list = [&](bool ownedOnly, const CardTemplateList& keepList) {
        return CardTemplateListUtil::GenerateCardTemplateDataListFromCardTemplateList(mManager, templates,
                                                                                      ownedOnly, keepList)
            .quantityList;
    };
    // The second card is owned, but its single copy is in the deck, so it counts 0 like the third,
    // which the player doesn't have. Asking for owned cards drops both zeros, unless the card is
    // on the keep list.
    EXPECT_THAT(list(false, {}), ElementsAre(3, 0, 0));
    EXPECT_THAT(list(true, {}), ElementsAre(3));
    EXPECT_THAT(list(true, {templates[1]}), ElementsAre(3, 0));
}

TEST_F(InventoryManagerGameTest, KnowsACompleteDefaultDeck) {
    mInventory.Give(1, CARD, 20);
    Build({Entry(1, 0, 15)});
    // The deck has its 15 cards but isn't the default one yet, and both are required.
    EXPECT_FALSE(mManager.PlayerHasValidDefaultDeck());
    const auto deck = mManager.GetDeckById(mDeck->id);
    deck->isDefaultDeck = true;
    mManager.UpdateDeck(deck);
    EXPECT_TRUE(mManager.PlayerHasValidDefaultDeck());
    // Marking the deck as default raises the general event first and then the one for the default
    // deck.
    EXPECT_THAT(mEvents, ElementsAre("ON_BUILD_DECK_RESPONSE", "ON_UPDATE_DECK", "DEFAULT_DECK_UPDATED"));

    const test::TraceLines log;
    // With 14 cards the deck is incomplete, so it loses its default mark and the log says why.
    mManager.UpdateDeckAndCards({deck}, {{Entry(NEW_ID - 1, CARD, 14)}});
    EXPECT_FALSE(mManager.GetDeckById(mDeck->id)->isDefaultDeck);
    EXPECT_THAT(log.lines, Contains(testing::HasSubstr("doesn't have the required 15 cards")));
    // Each deck needs a list of cards. One deck with no list is reported in the log.
    mManager.UpdateDeckAndCards({deck}, {});
    EXPECT_THAT(log.lines, Contains(testing::HasSubstr("Amount of decks and lists")));
}

TEST_F(InventoryManagerGameTest, NeitherLosesNorDoublesCardsInOddInventories) {
    // The same card lies in two stacks, which Update has to empty separately.
    mInventory.Give(1, CARD, 1);
    mInventory.Give(2, CARD, 1);
    mInventory.Give(3, CARD + 1, 1);
    mInventory.Give(4, CARD + 2, 3);
    Build({});
    Update({Entry(1, CARD, 1), Entry(2, CARD, 1)});  // takes copies from two stacks
    // Matches a row by template and quantity and ignores the id, which may be new.
    const auto isCard = [](const auto& quantity) { return ElementsAre(testing::_, CARD, quantity); };
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID), testing::Not(Contains(isCard(testing::_))));

    // New game data no longer has some cards.
    const core::TemplateList templates = mManager.CacheLogic().GetItemTemplateList();
    // Only the templates are replaced. The items of the two cards left out remain in the cache
    // without a template.
    mManager.CacheLogic().ClearItemTemplate();
    for (const auto& itemTemplate : templates)
        if (itemTemplate->id != CARD && itemTemplate->id != CARD + 2)
            mManager.CacheLogic().PutItemTemplate(itemTemplate);
    Update({Entry(3, CARD + 1, 1)});
    // Both copies leave the deck and end up in one stack of 2, although their template is unknown.
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID), Contains(isCard(2)));
    EXPECT_EQ(ListContent(mDeck->id).size(), 1u);
    // Such cards can't be put into a new deck: they stay where they are.
    Build({Entry(4, 0, 2)});
    EXPECT_TRUE(ListContent(mDeck->id).empty());
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID), Contains(Row{4, CARD + 2, 3}));
    // Nor can they be put into a deck that exists. That gets the other cards, and an event tells of the
    // change.
    mInventory.Give(5, CARD + 3, 1);
    // Earlier events are dropped so that the check sees this update alone.
    mEvents.clear();
    Update({Entry(4, CARD + 2, 2), Entry(5, CARD + 3, 1)});
    EXPECT_THAT(mEvents, ElementsAre("ON_UPDATE_FULL_DECK"));
    EXPECT_THAT(ListContent(mDeck->id), ElementsAre(ElementsAre(testing::_, CARD + 3, 1)));
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID), Contains(Row{4, CARD + 2, 3}));
}

// Null entries in a list are passed over, and the entries after them are still handled: the card
// stands behind a null and arrives all the same.
TEST_F(InventoryManagerGameTest, LeavesOutWhatItCannotRead) {
    CurrencyChangedNotification notification;
    notification.updatedCurrencies = {nullptr};
    mManager.OnCurrencyChangedNotification(notification);
    const auto change = std::make_shared<InventoryChange>();
    const auto card = Entry(7, CARD, 1);
    // The container tells where an added item goes, so it has to be set before the change is
    // parsed.
    card->containerId = test::Inventory::INVENTORY_ID;
    change->addedItems = {nullptr, card};
    change->deletedItems = {nullptr};
    mManager.ParseInventoryChange(change);
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID), ElementsAre(Row{7, CARD, 1}));
}

TEST_F(InventoryManagerGameTest, UsesAStackUp) {
    mInventory.Give(1, test::ENERGY_BOOST, 2);
    mManager.ConsumeItem(1, 1);
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID), ElementsAre(Row{1, test::ENERGY_BOOST, 1}));
    // Taking the last unit removes the item itself instead of leaving a stack of 0.
    mManager.ConsumeItem(1, 1);
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID), IsEmpty());
}

TEST_F(InventoryManagerGameTest, ConsumesAUnitForEachEntry) {
    mInventory.Give(1, test::POWER_UP, 2);
    mInventory.Give(2, test::POWER_UP, 3);
    // Stack 1 is named three times but holds 2 units. The third request takes nothing, not even
    // from stack 2 with the same template, which goes from 3 to 2 for its own entry. The whole
    // list raises one event.
    mManager.ConsumeItems({1, 2, 1, 1});
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID), ElementsAre(Row{2, test::POWER_UP, 2}));
    EXPECT_THAT(mEvents, ElementsAre("ON_CONSUME_ITEMS"));
}

TEST_F(InventoryManagerGameTest, AppliesWhatAnOperationDid) {
    const auto energy = platform::Make<EnergyManager>();
    energy->SetCurrentEnergy(std::make_shared<core::Energy>());
    const auto currencies = platform::Make<CurrencyManagerProject>();
    int currencyChanges = 0;
    currencies->AddEventListener(CurrencyManagerEvent::UPDATE_CURRENCY, [&] { ++currencyChanges; });
    // The change is parsed without being given these managers, so they are registered for it to
    // find.
    common::ManagerA::SetManager(EnergyManager::DEFINITION, energy);
    common::ManagerA::SetManager(CurrencyManagerProject::DEFINITION, currencies);
    std::vector<std::pair<ActionTypes, std::int32_t>> actions;
    // The receiver is static and refers to a local list, so it has to be taken away again before
    // the test ends.
    LocalQuestActionListener::SetReceiver(
        [&](ActionTypes action, QuestTargetTypes, std::int32_t value, bool) {
            actions.emplace_back(action, value);
            return QuestList();
        });

    const auto coins = mInventory.Give(1, test::COINS, 100);
    const auto card = mInventory.Give(2, CARD, 4);
    const auto change = std::make_shared<InventoryChange>();
    change->addedItems = {ObjectGenerator::CreateItemFromTemplateId(test::ENERGY_BOOST, 3)};
    change->addedItems[0]->quantity = 2;
    // The new quantity is set on a copy, so the item from Give still has 100 and the gain can be
    // worked out.
    change->updatedItems = {ObjectGenerator::CopyItem(*coins), ObjectGenerator::CopyItem(*card)};
    change->updatedItems[0]->quantity = 150;
    // The card is listed as updated and as deleted, and it is still there afterwards with its 4
    // copies.
    change->deletedItems = {card};
    mManager.ParseInventoryChange(change);
    // A missing change is accepted and adds no action.
    mManager.ParseInventoryChange(nullptr);
    LocalQuestActionListener::SetReceiver(nullptr);

    // The two boosts turn into energy and don't show up as an item in the inventory.
    EXPECT_EQ(energy->CurrentEnergy()->energy, 10);
    EXPECT_EQ(currencyChanges, 1);
    EXPECT_EQ(mInventory.Find(1)->quantity, 150);
    EXPECT_THAT(ListContent(test::Inventory::INVENTORY_ID), ElementsAre(Row{2, CARD, 4}));
    // Coins going from 100 to 150 report both the gain of 50 and the new total of 150.
    EXPECT_THAT(actions,
                ElementsAre(std::pair(ActionTypes::EARN_VEX_COINS, 50),
                            std::pair(ActionTypes::HAVE_CURRENCY, 150), std::pair(ActionTypes::OWN_CARD, 4)));
}

TEST_F(InventoryManagerGameTest, LosesNothingWhenItemsAreGatheredAndPutBack) {
    for (std::int32_t i = 0; i < 5; ++i) mInventory.Give(i + 1, CARD + i, 3);
    mInventory.Give(6, test::COINS, 10);
    // One stack moves into the deck completely and one only in part, so both cases are among the
    // items put back.
    Build({Entry(1, 0, 3), Entry(2, 0, 1)});
    const auto inventory = ListContent(test::Inventory::INVENTORY_ID);
    const auto cards = ListContent(mDeck->id);

    auto& cache = mManager.GameCacheLogic();
    // The list has to be taken before the cache is cleared, since it is what gets put back.
    core::ItemList all = cache.GetItemListByAvatarId(test::Inventory::AVATAR);
    // The reversed order shows that the result doesn't depend on which item arrives first, a
    // container or its content.
    std::ranges::reverse(all);
    cache.ClearItem();
    const test::TraceLines log;
    cache.PutItemList(all);
    // Nothing is logged either, so each item found its place.
    EXPECT_THAT(log.lines, IsEmpty());
    EXPECT_EQ(ListContent(test::Inventory::INVENTORY_ID), inventory);
    EXPECT_EQ(ListContent(mDeck->id), cards);
    EXPECT_EQ(cache.GetItemListByAvatarId(test::Inventory::AVATAR).size(), all.size());
}

// Asking for a currency that the purse lacks creates it with quantity 0.
TEST_F(InventoryManagerGameTest, PutsAMissingCurrencyIntoThePurse) {
    mInventory.Give(1, test::COINS, 5);
    auto& cache = mManager.GameCacheLogic();
    cache.RemoveItem(mInventory.Find(1));
    const auto find = [&] {
        return cache.GetItemListByItemSubType(test::Inventory::PURSE_ID, core::ItemTypes::CURRENCY, 0);
    };
    ASSERT_TRUE(find());
    // The lookup above already created the item, and asking again adds no second one.
    EXPECT_EQ(find()->size(), 1u);
    EXPECT_EQ(find()->front()->quantity, 0);
    // An unknown subtype gives an empty list and creates nothing.
    EXPECT_EQ(
        cache.GetItemListByItemSubType(test::Inventory::PURSE_ID, core::ItemTypes::CURRENCY, 99)->size(), 0u);
}

TEST_F(InventoryManagerGameTest, RegistersAnAvatarOnce) {
    int registered = 0;
    // Success is added as 0 or 1, so a failed registration would not raise the count.
    mManager.AddEventListener(InventoryManagerEvent::EVENT_ON_AVATAR_REGISTERED,
                              [&](InventoryManagerEvent& event) { registered += event.Success(); });
    const auto avatar =
        common::ManagerA::Require<core::AvatarManager>().GetAvatarAMF(test::Inventory::AVATAR);
    mManager.RegisterAvatar(avatar);
    EXPECT_EQ(registered, 1);
    // With the cache empty the avatar has no items, yet registering it must still report success.
    mManager.CacheLogic().ClearItem();
    mManager.RegisterAvatar(avatar);  // this avatar owns nothing yet
    EXPECT_EQ(registered, 2);
}

TEST_F(InventoryManagerGameTest, ReplacesTheDeckOfThePlayerWhoseDeckArrives) {
    constexpr std::int32_t FRIEND = 8;
    const auto answer = [this](std::int32_t deckId) {
        GetDefaultDeckAvatarResponse response;
        response.fullDeck = std::make_shared<FullDeck>();
        response.fullDeck->id = deckId;
        response.fullDeck->avatarId = FRIEND;
        // The deck has to be kept although its container isn't in the cache.
        response.fullDeck->containerId = 900;  // an inventory that only the server knows
        mInventory.registry.channel->Answer(std::move(response));
    };
    mManager.GetAvatarDefaultDeck(FRIEND, 1);
    answer(500);
    EXPECT_TRUE(mInventory.Find(500));
    mManager.GetAvatarDefaultDeck(FRIEND, 1);
    // Two requests are open when the answer comes, and the later one is for another player. The
    // avatar in the answer decides whose deck is replaced, so 500 goes and 501 takes its place.
    mManager.GetAvatarDefaultDeck(FRIEND + 1, 1);
    answer(501);
    EXPECT_FALSE(mInventory.Find(500));
    EXPECT_TRUE(mInventory.Find(501));
}

TEST_F(InventoryManagerGameTest, RefreshesItsTemplatesAndKeepsThemWhenTheirFileIsBroken) {
    std::int32_t version = 0;
    mManager.AddEventListener(common::ManagerEvent::REFRESH_CACHED_DATA,
                              [&](common::ManagerEvent& event) { version = event.FileVersion(); });
    // The templates are removed first, so that finding one later proves that the file was loaded.
    mManager.CacheLogic().ClearItemTemplate();
    mManager.RefreshCachedData(11);
    // Loading takes several turns of the loop, and the event that ends it carries the version
    // asked for.
    ASSERT_TRUE(mInventory.runtime.RunUntil([&] { return version == 11; }));
    EXPECT_TRUE(mManager.CacheLogic().GetTemplateById(CARD));

    const test::TraceLines log;
    mInventory.runtime.WriteApplicationFile("templates.ace", "no templates");
    mManager.RefreshCachedData(12);
    // Runs until the failure is logged. The templates from the load before must still be there
    // then, so the old ones can't be dropped before the new ones are read.
    mInventory.runtime.RunUntil([&] { return !log.lines.empty(); });
    EXPECT_THAT(log.lines, Contains(testing::HasSubstr("Error while loading .ace info")));
    EXPECT_TRUE(mManager.CacheLogic().GetTemplateById(CARD));
}

}  // namespace
}  // namespace driftpeak::project
