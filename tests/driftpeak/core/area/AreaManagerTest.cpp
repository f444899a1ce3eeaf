// Areas as the server has them, and the editor's changes on their way there.
#include "driftpeak/core/area/AreaManager.hpp"

#include <gmock/gmock.h>

#include "support/Inventory.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::core {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Error = EAreaActionError;
using Event = AreaManagerEvent;

constexpr std::int32_t OWNER = test::Inventory::AVATAR;
constexpr std::int32_t INVENTORY_ID = test::Inventory::INVENTORY_ID;
// The id is used in two ways: the manager reports it as the area's id, and the item cache lists
// what lies in the area under it as a container id.
constexpr std::int32_t AREA = 500;

// An edit that only writes down where an item is.
class MoveAction : public AreaItemAction {
public:
    // The old place is read when the action is made, so the action must be built before the item
    // moves. If an item at 1 is moved to 2, mOld is 1 and mNew is 2, and undoing gives 1 again.
    MoveAction(const ItemPointer& item, double position)
        : AreaItemAction(EAreaAction::MOVE_AREAOBJECT, item, AREA), mNew(position), mOld(item->posX) {}

protected:
    std::int32_t Apply() override { return Put(mNew); }
    std::int32_t Revert() override { return Put(mOld); }

private:
    // Applying and reverting share this one step. A negative position returns 201 before the item
    // is touched, so a refused edit leaves posX as it was, and a caller can recognise the code as
    // coming from here.
    std::int32_t Put(double position) {
        if (position < 0) return 201;
        ItemData()->posX = position;
        return Error::ERROR_NONE;
    }
    double mNew;
    double mOld;
};
// Supplies the move action and no other. That is why MoveAreaObject works in these tests while
// AddAreaObject answers ERROR_ACTION_NOT_OVERRIDDEN.
class Editor : public AreaManager {
protected:
    std::shared_ptr<AreaItemAction> CreateMoveAction(const ItemPointer& item,
                                                     const tovra::Point3D& position) override {
        return std::make_shared<MoveAction>(item, position._x);
    }
};

class AreaManagerTest : public testing::Test {
protected:
    // The manager is initialised but not activated, so a test can also look at it in its idle
    // state. Each event becomes its type's text, then "refused " if it failed, then the area id,
    // as in "ENTER_AREA refused 3". The colon in "SAVE_ALL:" belongs to the type's own text.
    AreaManagerTest() {
        manager->Init();
        for (const auto type : {Event::START_EDITION, Event::STOP_EDITION, Event::SAVE_ALL, Event::ENTER_AREA,
                                Event::ENTER_AVATAR_AREA, Event::LEAVE_AREA, Event::GET_PARTIAL_AREA,
                                Event::GET_COMPLETE_AREA, Event::GET_DYNAMIC_AREA_ITEM, Event::DROP_ITEM,
                                Event::PICKUP_ITEM, Event::MOVE_ITEM, Event::ADD_AREA})
            manager->AddEventListener(type, [this](Event& event) {
                events.push_back(std::string(event.Type().Text()) + " " +
                                 (event.Success() ? "" : "refused ") + std::to_string(event.areaId));
                // Many events carry no actions, and front() on an empty list would be undefined.
                // The code stays until another event with actions arrives; -1 means that none has
                // come yet.
                if (!event.actionList.empty()) lastCode = event.actionList.front()->ErrorCode();
            });
    }

    // A response counts as refused because it has an exception. Its other fields keep their
    // defaults, so the events that follow from it show -1 and not the id of the area that was
    // asked for.
    template <class Response>
    Response Refused() const {
        Response response;
        response.exception = std::make_shared<common::AbstractException>();
        return response;
    }
    void Answer(common::ServerMessage&& answer) { game.registry.channel->Answer(std::move(answer)); }
    std::size_t SentCount() const { return game.registry.channel->sent.size(); }
    // The cast to a reference throws std::bad_cast if the newest request is of another type, which
    // fails the test. Something must have been sent before, as back() needs a list that is not
    // empty.
    template <class Request>
    const Request& LastSent() const {
        return dynamic_cast<const Request&>(*game.registry.channel->sent.back());
    }
    // Hands over the events and leaves the list empty, so that the next check sees just what
    // happened after this one.
    std::vector<std::string> TakeEvents() { return std::exchange(events, {}); }

    // The area is shaped like an item that lies in the player's inventory, which lets a test look
    // it up there by its id. Passing another owner shows how the manager treats areas that are not
    // the player's.
    std::shared_ptr<Area> MakeArea(std::int32_t owner = OWNER) const {
        const auto area = std::make_shared<Area>();
        area->id = AREA;
        area->avatarId = owner;
        area->itemTemplateId = test::DECK;  // any kind of container will do
        area->containerId = INVENTORY_ID;
        return area;
    }
    // Brings the manager to the point where edits are accepted: active, in an area, with the
    // area's content known and the edition confirmed by the server. The join and the content are
    // simply told, without a request before them. The events of these steps are dropped, so a
    // test's own list starts empty.
    void StartEditing() {
        manager->Activate();
        JoinAreaResponse joined;
        joined.areaId = AREA;
        Answer(std::move(joined));
        GetCompleteAreaResponse complete;
        complete.area = MakeArea();
        Answer(std::move(complete));
        manager->StartEdition(AREA);
        Answer(StartEditResponse());
        events.clear();
    }

    // Declared before the manager, so the inventory and its registry are built first and destroyed
    // after it.
    test::Inventory game;
    std::shared_ptr<Editor> manager = platform::Make<Editor>();
    std::vector<std::string> events;
    std::int32_t lastCode = -1;
};

// While inactive, a call is answered by a refusal and nothing reaches the server. JoinArea and
// StopEdition repeat the id they were given; joining by an avatar's id reports -1. AddAreaObject
// gets a null item here, yet the answer is about activation, so that check comes first.
TEST_F(AreaManagerTest, RefusesEverythingUntilItIsActive) {
    manager->JoinArea(3);
    manager->JoinAreaByAvatarId(3);
    manager->StopEdition(3);
    manager->SaveAll();
    EXPECT_THAT(TakeEvents(), ElementsAre("ENTER_AREA refused 3", "ENTER_AVATAR_AREA refused -1",
                                          "STOP_EDITION refused 3", "SAVE_ALL: refused -1"));
    EXPECT_EQ(manager->Undo()->ErrorCode(), Error::ERROR_EDITOR_NOT_ACTIVATED);
    EXPECT_EQ(manager->RollBackAll().front()->ErrorCode(), Error::ERROR_EDITOR_ALREADY_EDITING);
    EXPECT_EQ(manager->AddAreaObject(nullptr), Error::ERROR_EDITOR_NOT_ACTIVATED);
    EXPECT_EQ(SentCount(), 0u);
}

TEST_F(AreaManagerTest, JoinsAndLeaves) {
    manager->Activate();
    manager->JoinArea(AREA, {1, 2, 0});
    EXPECT_EQ(LastSent<JoinAreaRequest>().positionY, 2);
    // A refusal must not leave the manager believing that it is in the area it asked for.
    Answer(Refused<JoinAreaResponse>());
    EXPECT_EQ(manager->AreaId(), AreaManager::NO_AREA);

    JoinAreaByAvatarResponse joined;
    joined.areaId = AREA;
    joined.roomId = 3;
    joined.positionX = 1;
    joined.positionY = 2;
    joined.positionZ = 0;
    std::optional<tovra::Point3D> spawn;
    // This second listener works beside the fixture's, which still writes down the same event.
    manager->AddEventListener(Event::ENTER_AVATAR_AREA, [&](Event& event) { spawn = event.spawnPosition; });
    Answer(std::move(joined));
    EXPECT_EQ(manager->AreaId(), AREA);
    EXPECT_EQ(manager->RoomId(), 3);
    EXPECT_EQ(spawn, tovra::Point3D(1, 2, 0));

    LeaveAreaResponse left;
    left.areaId = AREA;
    Answer(std::move(left));
    EXPECT_EQ(manager->AreaId(), AreaManager::NO_AREA);
    EXPECT_THAT(events, ElementsAre("ENTER_AREA refused -1", "ENTER_AVATAR_AREA 500", "LEAVE_AREA 500"));
}

TEST_F(AreaManagerTest, KeepsWhatIsInAnArea) {
    manager->Activate();
    const InventoryCacheLogic& cache = game.Manager().CacheLogic();

    // The response has an area but no items. The cache must then hold an empty list for it, which
    // differs from having no list at all.
    GetDynamicAreaItemsResponse nothing;
    nothing.area = MakeArea();
    Answer(std::move(nothing));
    EXPECT_THAT(cache.GetItemListByContainerId(AREA), testing::Optional(IsEmpty()));

    const auto item = game.Give(1, test::FIRST_CARD, 1);
    item->posX = 4;
    manager->DropItem(item);
    EXPECT_EQ(LastSent<DropItemRequest>().x, 4);
    // The item was given no rotation, and the request must leave the field unset rather than fill
    // in a number.
    EXPECT_FALSE(platform::IsSet(LastSent<DropItemRequest>().rotationZ));
    DropItemResponse dropped;
    // The reply is a copy, so changing its container does not alter the item the test holds. The
    // cache has to follow the server's record.
    dropped.item = platform::CloneRecord(*item);
    dropped.item->containerId = AREA;
    Answer(std::move(dropped));
    EXPECT_EQ(cache.GetItemListByContainerId(AREA)->size(), 1u);

    // A null item, and one whose container 12345 is neither the area nor the inventory, are
    // refused on the spot. The count of sent messages stays the same, but the listeners are still
    // told.
    const std::size_t sent = SentCount();
    manager->DropItem(nullptr);
    const auto astray = platform::CloneRecord(*item);
    astray->containerId = 12345;
    manager->PickupItem(astray);
    EXPECT_EQ(SentCount(), sent);
    EXPECT_THAT(events, ElementsAre("GET_DYNAMIC_AREA_ITEM 500", "DROP_ITEM -1", "DROP_ITEM refused -1",
                                    "PICKUP_ITEM refused -1"));
}

// Three owners are tried: 99 is refused, while OWNER and 0 are accepted. The id in these events is
// -1 in each case, so the word "refused" is what tells the outcomes apart.
TEST_F(AreaManagerTest, FetchesAnAreaOnceItsOwnersItemsAreHere) {
    manager->Activate();
    GetPartialAreaResponse ofAStranger;
    ofAStranger.area = MakeArea(99);
    Answer(std::move(ofAStranger));
    GetPartialAreaResponse own;
    own.area = MakeArea();
    Answer(std::move(own));
    EXPECT_THAT(TakeEvents(), ElementsAre("GET_PARTIAL_AREA refused -1", "GET_PARTIAL_AREA -1"));
    EXPECT_NE(game.Find(AREA), nullptr);
    GetPartialAreaResponse ofNobody;
    ofNobody.area = MakeArea(0);
    Answer(std::move(ofNobody));
    EXPECT_THAT(events, ElementsAre("GET_PARTIAL_AREA -1"));
}

TEST_F(AreaManagerTest, SavesTheLastPlaceOfEachThing) {
    const auto first = game.Give(1, test::FIRST_CARD, 1);
    const auto second = game.Give(2, test::FIRST_CARD, 1);
    EXPECT_EQ(manager->MoveAreaObject(first, 1), Error::ERROR_EDITOR_NOT_ACTIVATED);
    StartEditing();
    // With no edits there is nothing to send. The reason arrives in the event's first action, from
    // which the fixture takes lastCode.
    manager->SaveAll();
    EXPECT_EQ(lastCode, Error::ERROR_EDITOR_NO_ACTION);
    EXPECT_EQ(manager->MoveAreaObject(nullptr, 1), Error::ERROR_INSTANCE_UNDEFINED);
    EXPECT_EQ(manager->AddAreaObject(first), Error::ERROR_ACTION_NOT_OVERRIDDEN);
    EXPECT_EQ(manager->MoveAreaObject(first, -1), 201);
    // The first item goes to 1, 2 and 3, the second to 4 and 5. Undo takes back the latest edit,
    // the move to 5, which leaves the places 3 and 4 to be saved.
    for (const double place : {1, 2, 3}) EXPECT_EQ(manager->MoveAreaObject(first, place), Error::ERROR_NONE);
    EXPECT_EQ(manager->MoveAreaObject(second, 4), Error::ERROR_NONE);
    EXPECT_EQ(manager->MoveAreaObject(second, 5), Error::ERROR_NONE);
    EXPECT_EQ(manager->Undo()->ErrorCode(), Error::ERROR_NONE);

    manager->SaveAll();
    // Four edits shrink to two moves, one per item with its last place. The item edited last comes
    // first: item 2 at x 4, then item 1 at x 3. The list is copied, so it does not depend on later
    // messages.
    const auto moves = LastSent<MoveItemsRequest>().items;
    ASSERT_EQ(moves.size(), 2u);
    EXPECT_EQ(moves[0]->itemId, 2);
    EXPECT_EQ(moves[0]->x, 4);
    EXPECT_EQ(moves[1]->x, 3);
    EXPECT_EQ(moves[1]->containerIdTo, AREA);
    // Sending alone does not move the item to the area's container; that waits for the server's
    // consent.
    EXPECT_EQ(first->containerId, INVENTORY_ID);

    // If the server refuses, all edits can still be saved, or undone.
    Answer(Refused<MoveItemsResponse>());
    manager->SaveAll();
    EXPECT_EQ(LastSent<MoveItemsRequest>().items.size(), 2u);
    Answer(MoveItemsResponse());
    EXPECT_EQ(first->containerId, AREA);
    EXPECT_EQ(game.Manager().CacheLogic().GetItemListByContainerId(AREA)->size(), 2u);
    EXPECT_EQ(manager->Undo()->ErrorCode(), Error::ERROR_EDITOR_NO_ACTION);
    // The first refusal is the empty save. The save that the server turned down shows up as a
    // refused MOVE_ITEM, and a SAVE_ALL follows once the repeated save is accepted.
    EXPECT_THAT(events, ElementsAre("SAVE_ALL: refused 500", "MOVE_ITEM refused -1", "SAVE_ALL: 500"));
}

TEST_F(AreaManagerTest, KeepsWhatIsEditedWhileASaveWaits) {
    const auto item = game.Give(1, test::FIRST_CARD, 1);
    StartEditing();
    manager->MoveAreaObject(item, 1);
    manager->SaveAll();
    // There is nothing to undo, as the edit is being saved.
    EXPECT_EQ(manager->Undo()->ErrorCode(), Error::ERROR_EDITOR_NO_ACTION);
    // A save asked for while another is under way is held back until the answer comes. It takes
    // the edits as they are by then, so the move to 2, made after this call, goes along with it.
    manager->SaveAll();
    manager->MoveAreaObject(item, 2);
    const std::size_t sent = SentCount();
    Answer(MoveItemsResponse());
    EXPECT_EQ(SentCount(), sent + 1);  // only the second save was sent
    // The answer to the first save, which carried x 1, must not pull the item back from its newer
    // place.
    EXPECT_EQ(item->posX, 2);
    EXPECT_EQ(LastSent<MoveItemsRequest>().items.front()->x, 2);

    game.registry.channel->isConnected = false;
    Answer(Refused<MoveItemsResponse>());
    manager->SaveAll();
    EXPECT_THAT(events, ElementsAre("SAVE_ALL: 500", "MOVE_ITEM refused -1", "SAVE_ALL: refused 500"));
    // Just the move to 2 is left to roll back, since the move to 1 has been saved. Its old place
    // is 1, so the item returns there and not to where it began.
    EXPECT_EQ(manager->RollBackAll().size(), 1u);
    EXPECT_EQ(item->posX, 1);
}

}  // namespace
}  // namespace driftpeak::core
