// The framework's inventory, which asks the server for everything.
#include "driftpeak/core/inventory/InventoryManager.hpp"

#include <gmock/gmock.h>

#include "support/Inventory.hpp"

namespace driftpeak::core {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr std::int32_t AVATAR = test::Inventory::AVATAR;
constexpr std::int32_t OTHER_AVATAR = 8;
constexpr std::int32_t INVENTORY_ID = test::Inventory::INVENTORY_ID;
constexpr std::int32_t PURSE_ID = test::Inventory::PURSE_ID;

class InventoryManagerTest : public testing::Test {
protected:
    // The two containers are looked up before the fixture's own inventory manager is disposed of.
    // They then go into the cache of the manager under test, so the tests can use both container
    // ids without an answer from the server.
    InventoryManagerTest() {
        manager->Init();
        game.runtime.RunUntil([this] { return manager->IsInit(); });
        const ItemList containers{game.Find(INVENTORY_ID), game.Find(PURSE_ID)};
        game.Manager().Dispose();
        manager->CacheLogic().PutItemList(containers);
        // One listener serves eight event types. The tests therefore see the return codes of
        // different operations in one list, in the order in which the events came.
        for (const auto type :
             {InventoryManagerEvent::EVENT_ON_ITEM_STACKED, InventoryManagerEvent::EVENT_ON_ITEM_SPLITTED,
              InventoryManagerEvent::EVENT_ON_ITEM_MOVED, InventoryManagerEvent::EVENT_ON_ITEM_DELETED,
              InventoryManagerEvent::EVENT_ON_ITEM_EQUIPED, InventoryManagerEvent::EVENT_ON_ITEM_UNEQUIPED,
              InventoryManagerEvent::EVENT_ON_GET_ITEMS, InventoryManagerEvent::EVENT_ON_AVATAR_REGISTERED})
            manager->AddEventListener(type, [this](InventoryManagerEvent& event) {
                codes.push_back(event.ReturnCode());
                // This is overwritten by each event, so it tells the length of the latest event's
                // list and nothing about earlier ones.
                listed = event.itemList.size();
            });
    }

    // The item is only built here and lies in no cache until a test puts it there or sends it in
    // an answer. The template is fixed, because these tests tell items apart by id, quantity,
    // container and owner.
    static ItemPointer MakeItem(std::int32_t id, std::int32_t quantity, std::int32_t containerId,
                                std::int32_t avatarId = AVATAR) {
        const auto item = std::make_shared<Item>();
        item->id = id;
        item->itemTemplateId = test::FIRST_CARD;
        item->avatarId = avatarId;
        item->quantity = quantity;
        item->containerId = containerId;
        return item;
    }
    // What lies in a container: the id and the quantity of each item.
    std::vector<std::pair<std::int32_t, std::int32_t>> ListContent(std::int32_t containerId) const {
        // A container whose content is unknown gives the same empty result as one that is known to
        // be empty. A test that must tell the two apart has to ask the cache itself, as the later
        // tests do.
        std::vector<std::pair<std::int32_t, std::int32_t>> rows;
        for (const auto& item :
             manager->CacheLogic().GetItemListByContainerId(containerId).value_or(ItemList()))
            rows.emplace_back(item->id, item->quantity);
        return rows;
    }
    // The cast is to a reference, so a message of another type throws std::bad_cast and the test
    // fails. At least one message must have been sent before, since back() on an empty list is
    // undefined.
    template <class Request>
    const Request& LastSent() const {
        return dynamic_cast<const Request&>(*game.registry.channel->sent.back());
    }
    void Answer(common::ServerMessage&& answer) { game.registry.channel->Answer(std::move(answer)); }

    // Members are built in the order of their declaration, so the registry and the runtime exist
    // before the manager is made.
    test::Inventory game;
    std::shared_ptr<InventoryManager> manager = platform::Make<InventoryManager>();
    std::vector<std::int32_t> codes;
    std::size_t listed = 0;
};

// Each operation goes the same way: call the manager, look at the request it sent, answer in the
// server's place, then compare the containers. The steps build on one another, so item 3 from the
// split is the one that is moved and deleted later.
TEST_F(InventoryManagerTest, DoesWhatTheServerAnswers) {
    manager->CacheLogic().PutItemList({MakeItem(1, 5, INVENTORY_ID), MakeItem(2, 1, INVENTORY_ID)});

    manager->StackItem(1, 2, 5);
    EXPECT_EQ(LastSent<StackItemRequest>().itemIdTo, 2);
    StackItemResponse stacked;
    // All 5 pieces of item 1 go onto item 2, which had 1, so the answer reports 6. It sets no
    // quantity for the source, and item 1 must then be gone from the container.
    stacked.sourceItemId = 1;
    stacked.destinationItemId = 2;
    stacked.destinationItemQuantity = 6;
    Answer(std::move(stacked));
    EXPECT_THAT(ListContent(INVENTORY_ID), ElementsAre(std::pair(2, 6)));
    EXPECT_EQ(listed, 2u);  // the event also lists the emptied stack

    // The position is cut to whole numbers towards zero. 1.9 becomes 1 and -1.9 becomes -1, where
    // rounding down would give -2.
    manager->SplitItem(2, INVENTORY_ID, 2, {1.9, -1.9, 0});
    EXPECT_EQ(LastSent<SplitItemRequest>().x, 1);
    EXPECT_EQ(LastSent<SplitItemRequest>().y, -1);
    SplitItemResponse split;
    // The stack of 6 is divided into 4 that stay in item 2 and 2 that form the new item 3.
    split.sourceItemId = 2;
    split.sourceItemQuantity = 4;
    split.newItem = MakeItem(3, 2, INVENTORY_ID);
    Answer(std::move(split));
    EXPECT_THAT(ListContent(INVENTORY_ID), ElementsAre(std::pair(2, 4), std::pair(3, 2)));

    manager->MoveItem(3, PURSE_ID);
    EXPECT_EQ(LastSent<MoveItemRequest>().containerIdTo, PURSE_ID);
    MoveItemResponse moved;
    // The answer carries a new object with the known id 3. The cache must take the id out of the
    // old container as well as add it to the new one, or the item would be listed twice.
    moved.item = MakeItem(3, 2, PURSE_ID);
    Answer(std::move(moved));
    EXPECT_THAT(ListContent(INVENTORY_ID), ElementsAre(std::pair(2, 4)));
    EXPECT_THAT(ListContent(PURSE_ID), ElementsAre(std::pair(3, 2)));

    // Clothes lie in the avatar's look while they are worn.
    const auto hat = std::make_shared<Wearable>();
    // MakeItem builds a plain Item, but the equip call needs a Wearable, so the fields are copied
    // over.
    platform::CopyFields(*MakeItem(4, 1, INVENTORY_ID), *hat);
    manager->CacheLogic().PutItem(hat);
    manager->EquipWearable(4, Slots::NONE, 90);
    EXPECT_EQ(LastSent<EquipItemRequest>().rotationZ, 90);
    EquipItemResponse worn;
    // A clone is changed here, so that hat keeps INVENTORY_ID as its container and can serve
    // unchanged as the answer to the unequip request below.
    worn.item = platform::CloneRecord(*hat);
    // The purse stands in for the container of the look, which is why item 4 shows up beside item
    // 3.
    worn.item->containerId = PURSE_ID;
    Answer(std::move(worn));
    EXPECT_THAT(ListContent(PURSE_ID), ElementsAre(std::pair(3, 2), std::pair(4, 1)));
    manager->UnequipWearable(4, INVENTORY_ID);
    EXPECT_EQ(LastSent<UnequipItemRequest>().containerId, INVENTORY_ID);
    UnequipItemResponse takenOff;
    takenOff.item = hat;
    Answer(std::move(takenOff));
    EXPECT_THAT(ListContent(PURSE_ID), ElementsAre(std::pair(3, 2)));

    manager->DeleteItem(3, 1);
    EXPECT_EQ(LastSent<TrashItemRequest>().itemId, 3);
    TrashItemResponse refused;
    refused.itemId = 3;
    // An answer with an exception still raises an event, now with the exception's code 5, but the
    // cache keeps the item.
    refused.exception = std::make_shared<common::AbstractException>();
    refused.exception->code = 5;
    Answer(std::move(refused));
    EXPECT_THAT(ListContent(PURSE_ID), ElementsAre(std::pair(3, 2)));
    // The channel takes a second answer without a new request. This one has no exception, so item
    // 3 goes.
    TrashItemResponse deleted;
    deleted.itemId = 3;
    Answer(std::move(deleted));
    EXPECT_THAT(ListContent(PURSE_ID), IsEmpty());
    // In order: stack, split, move, equip, unequip, the refused deletion and the one that worked.
    EXPECT_THAT(codes, ElementsAre(0, 0, 0, 0, 0, 5, 0));
}

TEST_F(InventoryManagerTest, AsksNothingAboutItemsThatAreNotThePlayers) {
    // Item 1 is in the cache but belongs to avatar 8, while item 99 is unknown. Neither call
    // reaches the channel, and the first one ends without any event.
    manager->CacheLogic().PutItem(MakeItem(1, 1, INVENTORY_ID, OTHER_AVATAR));
    manager->DeleteItem(1, 1);
    manager->DeleteItem(99, 1);
    EXPECT_THAT(game.registry.channel->sent, IsEmpty());
    EXPECT_THAT(codes, ElementsAre(1));  // only the missing item is refused
}

// Avatar 8 belongs to player 7, so its registration needs the items of both. One event is due when
// both answers are in.
TEST_F(InventoryManagerTest, FetchesTheItemsOfAnAvatarAndOfItsPlayer) {
    const auto avatar = std::make_shared<Avatar>();
    avatar->id = OTHER_AVATAR;
    avatar->avatarPlayerId = AVATAR;
    common::ManagerA::Require<AvatarManager>().CacheLogic().PutAvatar(avatar);
    // The constructor has already put containers into the cache. They are dropped, so that what is
    // found later can come only from the answers below.
    manager->CacheLogic().ClearItem();

    // Container id 0 marks an answer about all the items of an avatar. Another id limits the
    // answer to the content of that container.
    const auto answer = [this](std::int32_t avatarId, std::int32_t containerId, const ItemList& items) {
        GetItemsResponse response;
        response.avatarId = avatarId;
        response.containerId = containerId;
        response.items = items;
        Answer(std::move(response));
    };
    const auto makeContainer = [](std::int32_t id, std::int32_t avatarId) {
        const auto container = MakeItem(id, 1, 0, avatarId);
        container->itemTemplateId = test::INVENTORY;
        return container;
    };
    manager->RegisterAvatar(avatar);
    // The second call comes while the first is still waiting for its answers, and it must not send
    // the two requests again.
    manager->RegisterAvatar(avatar);
    EXPECT_EQ(game.registry.channel->sent.size(), 2u);
    answer(OTHER_AVATAR, 0, {makeContainer(200, OTHER_AVATAR)});
    EXPECT_THAT(codes, IsEmpty());
    // The server may tell of a card before the container that holds it.
    answer(AVATAR, 0, {MakeItem(1, 3, INVENTORY_ID), makeContainer(INVENTORY_ID, AVATAR)});
    EXPECT_THAT(codes, ElementsAre(0));
    EXPECT_THAT(ListContent(INVENTORY_ID), ElementsAre(std::pair(1, 3)));

    // An avatar may own nothing but what its player's avatars share.
    constexpr std::int32_t POOR_AVATAR = 9;
    // The clone keeps avatarPlayerId 7. That player's items are known by now, so one request, for
    // avatar 9 alone, is enough.
    const auto poor = platform::CloneRecord(*avatar);
    poor->id = POOR_AVATAR;
    common::ManagerA::Require<AvatarManager>().CacheLogic().PutAvatar(poor);
    manager->RegisterAvatar(poor);
    EXPECT_EQ(LastSent<GetItemsRequest>().avatarId, POOR_AVATAR);
    answer(POOR_AVATAR, 0, {});
    EXPECT_THAT(codes, ElementsAre(0, 0));

    // Container 200 itself is known since the registration, but not its content, so the manager
    // has to ask.
    manager->GetItemListByContainerId(200);
    EXPECT_EQ(LastSent<GetItemsRequest>().containerId, 200);
    answer(OTHER_AVATAR, 200, {});
    EXPECT_TRUE(manager->CacheLogic().GetItemListByContainerId(200));  // the container is known to be empty
    // Now the content is known, so the event comes from the cache. That leaves four requests in
    // all: two for the first registration, one for avatar 9 and one for container 200.
    manager->GetItemListByContainerId(200);
    EXPECT_EQ(game.registry.channel->sent.size(), 4u);
    EXPECT_THAT(codes, ElementsAre(0, 0, 0, 0));

    // Item 1 belongs to the player and not to avatar 8, so it outlives the avatar's registration.
    manager->UnregisterAvatar(*avatar);
    EXPECT_FALSE(manager->IsAvatarIdRegistered(OTHER_AVATAR));
    EXPECT_THAT(ListContent(INVENTORY_ID), ElementsAre(std::pair(1, 3)));
}

TEST_F(InventoryManagerTest, TradesAndForgetsItems) {
    InventoryCacheLogic& cache = manager->CacheLogic();
    const auto foreign = MakeItem(3, 1, INVENTORY_ID, 9);
    const ItemList items{MakeItem(1, 1, INVENTORY_ID), MakeItem(2, 1, INVENTORY_ID, OTHER_AVATAR), foreign};
    cache.PutItemList(items);
    // The trade swaps the owners 7 and 8 in both directions. Item 3 is in the list too, but its
    // owner 9 takes no part and must stay.
    cache.ApplyTrade(AVATAR, OTHER_AVATAR, items);
    EXPECT_EQ(items[0]->avatarId, OTHER_AVATAR);
    EXPECT_EQ(items[1]->avatarId, AVATAR);
    EXPECT_EQ(foreign->avatarId, 9);

    // After the trade avatar 8 owns item 1, so that is the item forgotten here, while items 2 and
    // 3 remain.
    cache.ClearCacheByAvatarId(OTHER_AVATAR);
    EXPECT_FALSE(cache.IsAvatarIdRegistered(OTHER_AVATAR));
    // A part of its content was forgotten, so the content counts as unknown.
    EXPECT_FALSE(cache.GetItemListByContainerId(INVENTORY_ID));
    // One put makes the container answer again. Item 2 is listed too, although it was not put in a
    // second time.
    cache.PutItem(foreign);
    EXPECT_THAT(ListContent(INVENTORY_ID), ElementsAre(std::pair(2, 1), std::pair(3, 1)));
    // Clearing by container removes what lies inside and keeps the container's own item.
    cache.ClearCacheByContainerId(INVENTORY_ID);
    EXPECT_FALSE(cache.GetItemById(2));
    EXPECT_TRUE(cache.GetItemById(INVENTORY_ID));
}

}  // namespace
}  // namespace driftpeak::core
