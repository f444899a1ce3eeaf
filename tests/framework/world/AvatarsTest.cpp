// Avatars walk in the isometric world, enter its zones, and use its objects.
#include <gmock/gmock.h>

#include "driftpeak/core/scripting/ScriptingManager.hpp"
#include "framework/world/actionzone/ActionZoneManager.hpp"
#include "framework/world/avatar/AvatarControler.hpp"
#include "framework/world/behavior/MovableBehavior.hpp"
#include "framework/world/interactiveobject/InteractiveObjectManager.hpp"
#include "support/GameContent.hpp"
#include "support/IsoWorld.hpp"

namespace framework {
namespace {

using driftpeak::core::AvatarManagerEvent;
using testing::ElementsAre;
using testing::IsEmpty;
using tovra::Point3D;
// Server messages in these tests name the second avatar by this id, and RemoveAvatar() takes it
// too.
constexpr std::int32_t OTHER = 12;

// Collects the end of every walk, whoever walked, in the order in which the walks end. The place
// is copied while the event is handled, so a later move doesn't change what was noted.
class AvatarsTest : public testing::Test {
protected:
    AvatarsTest() {
        world.worlds->AddEventListener(WorldManagerEvent::PATH_COMPLETE, [this](WorldManagerEvent& event) {
            arrivals.push_back(event.isoGeometry->Position3D());
        });
    }
    // Makes a second avatar from a record, as the server would describe it. The result is null if
    // the manager makes something other than an AvatarIso.
    std::shared_ptr<AvatarIso> AddOther(const Point3D& place) {
        driftpeak::core::Avatar record;
        record.id = OTHER;
        record.x = place._x;
        record.y = place._y;
        record.z = place._z;
        return std::dynamic_pointer_cast<AvatarIso>(world.avatars.CreateAvatar(record, false));
    }

    test::IsoWorld world;
    std::vector<Point3D> arrivals;
};

TEST_F(AvatarsTest, WalkWhereThePlayerOrTheServerWants) {
    const auto player = world.AddPlayer({2, 2, 0});
    const auto other = AddOther({8, 8, 0});
    std::shared_ptr<const driftpeak::core::MoveAvatarResponse> told;
    world.avatars.AddEventListener(AvatarManagerEvent::EVENT_ON_AVATAR_MOVE,
                                   [&](AvatarManagerEvent& event) { told = event.path; });
    world.worlds->MoveAvatar({7, 2, 0});  // nobody moves, as no area is shown yet
    EXPECT_EQ(told, nullptr);
    world.Enter();
    world.Step();

    // The player already stands on this tile, so there is no route and the server is told nothing.
    world.worlds->MoveAvatar({2, 2, 0});
    EXPECT_EQ(told, nullptr);
    world.worlds->MoveAvatar({7, 2, 0});
    ASSERT_NE(told, nullptr);
    // Five tiles from x 2 to x 7 count as 50, which is 10 for a tile. A straight route is told by
    // its two ends alone, without the tiles between them.
    EXPECT_EQ(told->distance, 50);
    EXPECT_EQ(told->speed, 6);
    ASSERT_EQ(told->nodePathArray.size(), 2u);
    EXPECT_EQ(told->nodePathArray[1]->x, 7);

    // The other avatar is moved by an answer on the channel, with its own speed and nodes, while
    // the player is still on the way. Neither walk may disturb the other.
    driftpeak::core::MoveAvatarResponse move;
    move.avatarId = OTHER;
    move.speed = 3;
    for (const double x : {8.0, 11.0}) {
        move.nodePathArray.push_back(std::make_shared<driftpeak::core::NodePath>());
        move.nodePathArray.back()->x = x;
        move.nodePathArray.back()->y = 8;
        move.nodePathArray.back()->z = 0;
    }
    world.game.registry.channel->Answer(std::move(move));
    // A step covers a thirtieth of the speed in tiles. After 10 steps speed 6 has led the player 2
    // tiles, from 2 to 4, and speed 3 has led the other avatar 1 tile, from 8 to 9.
    world.Step(10);
    EXPECT_EQ(player->IsoGeometry()->Position3D(), Point3D(4, 2, 0));
    EXPECT_EQ(other->IsoGeometry()->Position3D(), Point3D(9, 8, 0));
    EXPECT_EQ(other->IsoGeometry()->Orientation(), OrientationOf(1, 0));
    // The player needs 15 more steps for the last 3 tiles and the other avatar 20 for its last 2,
    // so 30 are enough for both and the player arrives first.
    world.Step(30);
    EXPECT_THAT(arrivals, ElementsAre(Point3D(7, 2, 0), Point3D(11, 8, 0)));

    // Of several objects at a point, those that are given count first.
    for (const auto& avatar : {player, other})
        world.game.runtime.RunUntil([&] { return avatar->IsoGeometry()->GetMesh()->NumChildren() > 0; });
    // A point a little above the player's feet lies within the figure, which is why the pictures
    // have to be loaded before this.
    platform::Point point = player->IsoGeometry()->Position2D();
    point.y -= 10;
    EXPECT_EQ(world.World().GetObjectUnderMouse(point), player->IsoGeometry());
    // This shifts the picture on the screen onto the player's, so that both lie under the point.
    // The place in the world stays (11, 8, 0), as the check further down shows.
    other->IsoGeometry()->SetPosition(point.x, point.y + 10);
    // The list is read and also filled: the object given in it wins, and the player, which is
    // under the point too, is in it afterwards.
    IWorldIso::ObjectList candidates = {other->IsoGeometry()};
    EXPECT_EQ(world.World().GetObjectUnderMouse(point, candidates), other->IsoGeometry());
    EXPECT_THAT(candidates, testing::Contains(player->IsoGeometry()));

    // Routes with impossible places are ignored.
    for (const double x : {platform::UNSET, 1e300}) {
        // The first route has an unset x and the second one far outside the map. Neither may move
        // the avatar or break the steps that follow.
        driftpeak::core::MoveAvatarResponse nonsense;
        nonsense.avatarId = OTHER;
        nonsense.nodePathArray = {std::make_shared<driftpeak::core::NodePath>()};
        nonsense.nodePathArray[0]->x = x;
        world.game.registry.channel->Answer(std::move(nonsense));
    }
    world.Step(3);
    EXPECT_EQ(other->IsoGeometry()->Position3D(), Point3D(11, 8, 0));

    // A listener may remove the avatar, and even leave the area.
    world.worlds->AddEventListener(WorldManagerEvent::PATH_COMPLETE, [&] {
        world.avatars.RemoveAvatar(OTHER);
        world.World().UnloadArea();
    });
    // One tile takes the player 5 steps. The listener then unloads the area in the middle of a
    // step, and the remaining 15 run without one. The test's own pointer keeps the removed avatar
    // readable, so its disposal can be checked.
    world.worlds->MoveAvatar({6, 2, 0});
    world.Step(20);
    EXPECT_FALSE(world.World().IsLoaded());
    EXPECT_TRUE(other->IsoGeometry()->IsDisposed());
}

TEST_F(AvatarsTest, BeginBesideTheMiddleOfATile) {
    const auto player = world.AddPlayer({2.25, 3, 0});
    world.Enter();
    std::shared_ptr<const driftpeak::core::MoveAvatarResponse> told;
    world.avatars.AddEventListener(AvatarManagerEvent::EVENT_ON_AVATAR_MOVE,
                                   [&](AvatarManagerEvent& event) { told = event.path; });
    // This goal differs from where the player stands but lies on the same tile, so it makes no
    // route.
    world.worlds->MoveAvatar({2.4, 3.1, 0});
    EXPECT_EQ(told, nullptr);
    world.worlds->MoveAvatar({2, 6, 0});
    ASSERT_NE(told, nullptr);
    // The route starts where the player really is, at 2.25, and not at the tile's own 2. It still
    // ends exactly on the goal.
    EXPECT_EQ(told->nodePathArray[0]->x, 2.25);
    world.Step(60);
    EXPECT_THAT(arrivals, ElementsAre(Point3D(2, 6, 0)));

    // A forced place is also reported as a path, beginning at the new place. It isn't rounded to a
    // tile: 9.5 stays 9.5 after further steps.
    world.worlds->ForceAvatarPosition({9.5, 9, 0}, *player);
    EXPECT_EQ(told->nodePathArray[0]->x, 9.5);
    world.Step(3);
    EXPECT_EQ(player->IsoGeometry()->Position3D(), Point3D(9.5, 9, 0));
}

TEST_F(AvatarsTest, EnterZonesThatTakeThemElsewhere) {
    // A script manager that is ready as soon as it is asked to load and knows one script, number
    // 3, which sends the avatar to zone 92. Any other number does nothing.
    struct Scripts : driftpeak::core::ScriptingManager {
        void LoadScripts() override { InitComplete(); }
        void ExecuteScript(std::int32_t id) override {
            if (id != 3) return;
            const auto teleport = std::make_shared<driftpeak::core::TeleportAction>();
            teleport->actionZoneId = 92;
            const auto script = std::make_shared<driftpeak::core::Script>();
            script->actions = {teleport};
            Run(script);
        }
    };
    const auto scripts = platform::Make<Scripts>();
    common::ManagerA::SetManager(driftpeak::core::ScriptingManager::DEFINITION, scripts);
    const auto zones = platform::Make<ActionZoneManager>();
    common::ManagerA::SetManager(ActionZoneManager::DEFINITION, zones);
    // The manager is initialized and activated before the area is entered, so it is listening when
    // the zones and the player appear.
    zones->Init();
    zones->Activate();
    EXPECT_TRUE(zones->IsInit());
    std::vector<std::string> events;
    for (const auto type :
         {ActionZoneManagerEvent::EVENT_ACTIONZONE_ENTER, ActionZoneManagerEvent::EVENT_ACTIONZONE_EXIT})
        zones->AddEventListener(type, [&](ActionZoneManagerEvent& event) {
            events.push_back(std::string(event.Type().Text()) + " " +
                             std::to_string(event.actionZone->DtbId()));
        });

    // Action zones reach from their corner to higher x, and to lower y.
    const auto from = world.Put<driftpeak::core::ActionZone>(91, {6, 3, 0}, test::IsoWorld::ZONE);
    from->scriptId = 3;
    from->sizeX = 2;
    from->sizeY = 2;
    from->sizeZ = 0;
    // The player comes out at (15.5, 15.5), half a tile from this corner to higher x and to lower
    // y, which is the middle of a zone of one tile.
    world.Put<driftpeak::core::ActionZone>(92, {15, 16, 0}, test::IsoWorld::ZONE);
    const auto player = world.AddPlayer({2, 2, 0});
    world.Enter();
    // The way along y 2 crosses zone 91, which reaches from x 6 to 8 and from y 3 down to 1. The
    // teleport ends this walk before x 12.
    world.worlds->MoveAvatar({12, 2, 0});
    world.Step(60);
    EXPECT_EQ(player->IsoGeometry()->Position3D(), Point3D(15.5, 15.5, 0));
    // The zone that is left reports its exit before the new one reports the entry, though the
    // avatar jumps between them.
    EXPECT_THAT(events, ElementsAre("ACTIONZONE_ENTER 91", "ACTIONZONE_EXIT 91", "ACTIONZONE_ENTER 92"));
    world.areas->LeaveArea();
    world.Serve();
    EXPECT_THAT(zones->TargetList(), IsEmpty());

    // Deactivating keeps the list of zones. The area goes while the manager is inactive, and after
    // the next activation none of its zones may be left in the list.
    zones->Deactivate();
    EXPECT_THAT(zones->ZoneList(), testing::SizeIs(2));
    world.World().UnloadArea();
    zones->Activate();
    EXPECT_THAT(zones->ZoneList(), IsEmpty());
}

TEST_F(AvatarsTest, UseObjectsWhenItIsTheirTurn) {
    const auto objects = platform::Make<InteractiveObjectManager>();
    common::ManagerA::SetManager(InteractiveObjectManager::DEFINITION, objects);
    objects->Init();
    const auto player = world.AddPlayer({2, 2, 0});
    // The player waits for a turn at the third spot, (5, 10), and uses the object from the second,
    // (9, 10).
    const auto info = platform::Make<ObjectInfo>(ObjectInfoTemplate{.hasQueue = true, .itemId = 70},
                                                 ObjectSpots{{10, 10}, {9, 10}, {5, 10}, {1, 1}});
    const auto object = objects->CreateInteractiveObject(info);
    world.Enter();
    world.World().CurrentCamera().SetPosition3D({10, 10, 0});
    world.World().AddSceneObject(object);
    world.Step();
    EXPECT_EQ(object->DisplayStatus(), ECullingState::VISIBLE);  // though it has no picture yet
    std::vector<std::int32_t> positions;
    objects->AddEventListener(
        InteractiveObjectEvent::EVENT_ON_START_INTERACT,
        [&](InteractiveObjectEvent& event) { positions.push_back(event.queuePosition); });

    objects->StartInteract(70, 0);
    // The answer puts the player at queue position 1, so the player walks to the waiting spot and
    // is marked as waiting.
    driftpeak::core::StartInteractResponse second;
    second.itemId = 70;
    second.queuePosition = 1;
    world.game.registry.channel->Answer(std::move(second));
    EXPECT_TRUE(player->isWaitingInteraction);
    world.Step(60);
    EXPECT_EQ(player->IsoGeometry()->Position3D(), Point3D(5, 10, 0));
    // This update for the same item gives the player the turn: the mark goes, and the player walks
    // on from (5, 10) to (9, 10). It raises no second start event, so the list of positions still
    // holds the single 1.
    driftpeak::core::UpdateInteractResponse turn;
    turn.itemId = 70;
    world.game.registry.channel->Answer(std::move(turn));
    world.Step(60);
    EXPECT_EQ(player->IsoGeometry()->Position3D(), Point3D(9, 10, 0));
    EXPECT_FALSE(player->isWaitingInteraction);
    EXPECT_EQ(player->interactiveObjectInfo.lock(), info);
    EXPECT_THAT(positions, ElementsAre(1));

    objects->UnLoad();
    // The test still holds the info, so the weak pointer can't have run out by itself. It is empty
    // because unloading resets it.
    EXPECT_EQ(player->interactiveObjectInfo.lock(), nullptr);
    EXPECT_EQ(objects->FindInteractiveObjectByID(70), nullptr);
    world.Step();
}

TEST(AvatarControler, ShowsTheFaceThatComesWithTheGame) {
    test::GameContent game;
    const auto figure = platform::Make<AvatarControler>();
    figure->ChangeVisual(driftpeak::core::AvatarTemplates::GENERIC);
    // The face is the second child and loads later than the call, so the test waits for both
    // children before it asks for index 1.
    ASSERT_TRUE(game.runtime.RunUntil([&] { return figure->NumChildren() == 2; }));
    EXPECT_TRUE(std::dynamic_pointer_cast<platform::Image>(figure->GetChildAt(1)));
}

TEST(MovableBehavior, LoopsPausesAndGoesStraightAhead) {
    test::IsoWorld world;
    world.Enter();
    const auto walk = platform::Make<MovableBehavior>();
    const auto object = platform::Make<Geometry>(platform::Make<Mesh>(), walk);
    walk->Activate();
    walk->SetSpeed(30);
    EXPECT_FALSE(walk->FollowPath(nullptr));
    // At speed 30 an update covers one tile, so three updates reach the end at x 3. The loop then
    // begins again at 0 instead of stopping, and two more updates lead to 1.
    EXPECT_TRUE(walk->FollowPath(world.World().FindPath({0, 0, 0}, {3, 0, 0}), true));
    for (int i = 0; i < 3; ++i) walk->Update(1);
    EXPECT_EQ(object->Position3D()._x, 3);
    walk->Update(1);
    walk->Update(1);
    EXPECT_EQ(object->Position3D()._x, 1);
    EXPECT_TRUE(walk->IsMoving());
    walk->Pause();
    walk->Update(1);
    EXPECT_EQ(object->Position3D()._x, 1);
    walk->Resume();
    // Without looping the current round is still walked to its end at x 3, and only then does the
    // movement stop. The straight move below starts from there.
    walk->SetIsLoopingOnPath(false);
    for (int i = 0; i < 3; ++i) walk->Update(1);
    EXPECT_FALSE(walk->IsMoving());

    walk->SetSpeed(0.5);
    walk->MoveWithoutPath({3, 9, 0});
    // Without a path, an update advances by the speed itself: y becomes 0.5, although 7 is passed.
    walk->Update(7);
    EXPECT_EQ(object->Position3D(), Point3D(3, 0.5, 0));
    walk->Stop();
    walk->Update(1);
    EXPECT_EQ(object->Position3D(), Point3D(3, 0.5, 0));
}

}  // namespace
}  // namespace framework
