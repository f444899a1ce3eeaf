/*
 * Connects avatars with the isometric world: puts their objects into it, lets them walk, and tells
 * the server where the player's avatar goes. Init registers for the avatar manager's events and
 * for the frame update, and Dispose undoes both before it takes the world down. A walk of the
 * player is begun here first and then sent as a request, while the walks of other avatars come in
 * through OnAvatarMoved with a ready route. In each frame, Update moves the avatars, has their
 * objects put in place and sends PATH_COMPLETE when a walk has ended.
 */
#include "framework/world/WorldManager.hpp"

#include <algorithm>
#include <cmath>

#include "common/core/client/UpdateManager.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/area/AreaManager.hpp"
#include "framework/world/avatar/AvatarKX.hpp"
#include "framework/world/behavior/MovableBehavior.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/math/MathUtil.hpp"

namespace framework {

using common::ManagerA;
using driftpeak::core::EAvatarState;
using driftpeak::core::MoveAvatarRequest;
using driftpeak::core::NodePath;
using tovra::Log;
using tovra::Point3D;

namespace {

// The priority of the avatar manager's update, which tells the news of avatars before the world is updated.
constexpr std::int32_t UPDATE_PRIORITY = 2;

void Report(const std::string& operation, const char* message, Log::Level level) {
    Log::Report("WorldManager::" + operation, message, level);
}

double Rounded(double value) { return tovra::MathUtil::ToPrecision(value, 2); }
Point3D Rounded(Point3D place) {
    place.ForEach([](double part) { return Rounded(part); });
    return place;
}

// Null if the object has no behavior or one of another kind. The object still owns the result, so
// the pointer must not be kept longer than the object keeps its behavior.
MovableBehavior* WalkOf(const Geometry& object) {
    return dynamic_cast<MovableBehavior*>(object.Behavior().get());
}

// The part of the object that lets it walk. Null if it can't walk, or is at the destination already.
MovableBehavior* ValidateGeometryForMove(const Geometry& object, const Point3D& destination) {
    MovableBehavior* const walk = WalkOf(object);
    if (!walk || object.Position3D() != destination) return walk;
    Report("ValidateGeometryForMove", "There is no need to move.", Log::WARNING);
    return nullptr;
}

std::shared_ptr<NodePath> MakeNode(const Point3D& place) {
    const auto node = std::make_shared<NodePath>();
    node->x = place._x;
    node->y = place._y;
    node->z = place._z;
    return node;
}

// Tells the server of a path: its start, its turns and its end. The path is passed as a copy, as the object
// still walks on the original.
MoveAvatarRequest MakeRequest(Path path) {
    MoveAvatarRequest request;
    // The length is taken before Compress thins out the nodes.
    request.distance = Rounded(path.Length());
    request.speed = path.Speed();
    path.Compress();
    // The route begins at the point of a tile, and the offset moves this first node to where the
    // avatar really stood: (2, 4) with an offset of (0.3, 0) becomes (2.3, 4).
    if (util::SingleLinkedNode* const start = path.GetPath().FirstObject())
        if (path.AvatarStartingOffset()) start->Add(*path.AvatarStartingOffset());
    request.nodePathArray = path.CreateNodeList();
    return request;
}

// Reads the route that the server has sent. Nothing if it isn't valid.
std::optional<util::SingleLinkedList> ReadRoute(const driftpeak::core::MoveAvatarResponse& response) {
    constexpr double FARTHEST = 1e6;
    util::SingleLinkedList route;
    // One missing or unusable node makes the whole route invalid, so that nobody walks along half
    // of it.
    for (const auto& node : response.nodePathArray) {
        if (!node) return std::nullopt;
        // The comparison is negated so that it catches NaN as well: NaN < 1e6 is false, and so the
        // route is refused. A part of 999999 passes, 1000000 doesn't.
        for (const double part : {node->x, node->y, node->z})
            if (!(std::abs(part) < FARTHEST)) return std::nullopt;
        route.Push({node->x, node->y, node->z});
    }
    if (route.Length() == 0) return std::nullopt;
    return route;
}

}  // namespace

void WorldManager::Init() {
    auto& avatars = ManagerA::Require<AvatarManager>();
    // Set before the listeners below are added. The handlers cast the avatars they hear of to
    // AvatarIso, and pass over those that aren't of that type.
    avatars.SetAvatarClass([] { return platform::Make<AvatarKX>(); });
    avatars.AddEventListener(AvatarManagerEvent::EVENT_ON_AVATAR_CREATED,
                             {this, &WorldManager::OnAvatarCreated});
    avatars.AddEventListener(AvatarManagerEvent::EVENT_ON_REMOVE_AVATAR,
                             {this, &WorldManager::OnAvatarRemoved});
    avatars.AddEventListener(AvatarManagerEvent::EVENT_ON_AVATAR_MOVE, {this, &WorldManager::OnAvatarMoved});
    common::UpdateManager::GetInstance().RegisterForUpdate({this, &WorldManager::Update}, UPDATE_PRIORITY);
    InitComplete();
}

void WorldManager::Dispose() {
    common::UpdateManager::GetInstance().UnregisterForUpdate({this, &WorldManager::Update});
    // Init can't do without the avatar manager, but here it may be gone already, so it is looked
    // for and not required.
    if (auto* const avatars = common::FindManager<AvatarManager>()) {
        avatars->RemoveEventListener(AvatarManagerEvent::EVENT_ON_AVATAR_CREATED,
                                     {this, &WorldManager::OnAvatarCreated});
        avatars->RemoveEventListener(AvatarManagerEvent::EVENT_ON_REMOVE_AVATAR,
                                     {this, &WorldManager::OnAvatarRemoved});
        avatars->RemoveEventListener(AvatarManagerEvent::EVENT_ON_AVATAR_MOVE,
                                     {this, &WorldManager::OnAvatarMoved});
    }
    // By now no event or update leads here, so GetWorld can't be called by one of them and make a
    // new world while this one is taken down.
    if (!mWorld) return;
    mWorld->UnloadArea();
    mWorld->Discard();
    mWorld.reset();
}

WorldIso& WorldManager::GetWorld() {
    // The world is made when it is first asked for, and would be made anew after Dispose.
    if (!mWorld) mWorld = platform::Make<WorldIso>(common::FindManager<driftpeak::core::AreaManager>());
    return *mWorld;
}

// --- Who is in the world ---

void WorldManager::AddSceneObject(const GeometryPointer& object) {
    // Being too early is logged but doesn't stop the call: the object goes in as a visitor, and
    // the world keeps it until an area is shown.
    if (!IsWorldReady())
        Report("AddSceneObject", "It is too soon to add a scene object, world is not ready.", Log::ERROR);
    GetWorld().AddSceneObject(object, false);
}

void WorldManager::RemoveSceneObject(const GeometryPointer& object) {
    // Goes on after the log line here, too, as a visitor that waits for an area must be taken off
    // the world's list.
    if (!IsWorldReady())
        Report("RemoveSceneObject", "Can't remove a scene object, world is not ready.", Log::ERROR);
    GetWorld().RemoveSceneObject(object, false);
}

void WorldManager::AddSceneObjectList(const IWorldIso::ObjectList& objects) {
    for (const GeometryPointer& object : objects) AddSceneObject(object);
}

void WorldManager::RemoveSceneObjectList(const IWorldIso::ObjectList& objects) {
    // A copy, as the caller may give the list of the world itself.
    for (const GeometryPointer& object : IWorldIso::ObjectList(objects)) RemoveSceneObject(object);
}

void WorldManager::OnAvatarCreated(AvatarManagerEvent& event) {
    // An avatar that isn't an AvatarIso has no object for this world, and is passed over.
    const auto avatar = std::dynamic_pointer_cast<AvatarIso>(event.avatarInstance);
    if (avatar) AddSceneObject(avatar->IsoGeometry());
}

void WorldManager::OnAvatarRemoved(AvatarManagerEvent& event) {
    const auto avatar = std::dynamic_pointer_cast<AvatarIso>(event.avatarInstance);
    if (avatar) RemoveSceneObject(avatar->IsoGeometry());
}

// --- Walking ---

std::shared_ptr<AvatarIso> WorldManager::SelectedAvatar() const {
    return std::dynamic_pointer_cast<AvatarIso>(ManagerA::Require<AvatarManager>().GetSelectedAvatar());
}

std::unique_ptr<Path> WorldManager::FindWay(const Point3D& from, const Point3D& to) {
    // Just the destination is rounded. The start is passed on as it is, as FindPath works out from
    // it where on its tile the walker stands.
    auto path = GetWorld().FindPath(from, Rounded(to));
    if (!path) Report("MoveAvatar", "Invalid path.", Log::CRITICAL);
    return path;
}

std::unique_ptr<Path> WorldManager::GetGeometryPath(const Geometry& object, const Point3D& destination) {
    if (!ValidateGeometryForMove(object, destination)) return nullptr;
    auto path = FindWay(object.Position3D(), destination);
    // The path carries the object's base speed, which MakeRequest reads from the path to tell the
    // server.
    if (path) path->SetSpeed(object.BaseSpeed());
    return path;
}

bool WorldManager::MoveGeometry(Geometry& object, const Point3D& destination) {
    auto path = GetGeometryPath(object, destination);
    // WalkOf needs no check here, as GetGeometryPath gives a path only for an object that can
    // walk.
    return path && WalkOf(object)->FollowPath(std::move(path));
}

void WorldManager::MoveAvatar(const Point3D& destination) {
    const auto avatar = SelectedAvatar();
    if (!avatar) return;
    if (!IsWorldReady()) return Report("OnAvatarMoved", "It is too soon to move an avatar.", Log::ERROR);
    if (!MoveGeometry(*avatar->IsoGeometry(), destination)) return;
    // The path now belongs to the behavior, so it is read back from there. The avatar starts to
    // walk without waiting for the server, which is why OnAvatarMoved passes over the player's own
    // avatar.
    const Path& path = *WalkOf(*avatar->IsoGeometry())->CurrentPath();
    ManagerA::Require<AvatarManager>().RequestMoveAvatar(MakeRequest(path));
}

void WorldManager::OnAvatarMoved(AvatarManagerEvent& event) {
    if (!IsWorldReady()) return Report("OnAvatarMoved", "It is too soon to move an avatar.", Log::ERROR);
    const auto& avatars = ManagerA::Require<AvatarManager>();
    // The player's avatar is on its way already.
    if (event.path && event.path->avatarId == avatars.GetSelectedAvatarId()) return;
    const auto avatar =
        event.path ? std::dynamic_pointer_cast<AvatarIso>(avatars.GetAvatarById(event.path->avatarId))
                   : nullptr;
    MovableBehavior* const walk = avatar ? WalkOf(*avatar->IsoGeometry()) : nullptr;
    auto route = event.path ? ReadRoute(*event.path) : std::nullopt;
    // An event without a path, an unknown avatar, an object that can't walk and an invalid route
    // all end here, before the avatar is changed.
    if (!walk || !route)
        return Report("OnAvatarMoved", "error = There is no such avatar, or no such way.", Log::ERROR);
    // A speed of 0 or below is ignored, and the avatar keeps the one it had.
    if (event.path->speed > 0) walk->SetSpeed(event.path->speed);
    // The server's route is followed as it came, without a search for a way.
    walk->FollowPath(std::make_unique<Path>(std::move(*route), GetWorld()));
}

void WorldManager::ForceAvatarPosition(const Point3D& position, AvatarIso& avatar) {
    Geometry& object = *avatar.IsoGeometry();
    // Null also if the avatar is at the position already. Then nothing changes, and the server
    // isn't told.
    MovableBehavior* const walk = ValidateGeometryForMove(object, position);
    if (!walk) return;
    // A route of one node: the path consists of nothing but the new position.
    util::SingleLinkedList route;
    route.Push({position._x, position._y, position._z});
    // Before there is ground, there is no path on it.
    if (IsWorldReady())
        walk->FollowPath(std::make_unique<Path>(route, GetWorld()));
    else
        object.SetPosition3D(position);
    // The server hears of the player's own avatar alone. For another avatar, the change stays on
    // this side.
    if (SelectedAvatar().get() != &avatar) return;
    if (walk->IsMoving()) avatar.state = EAvatarState::MOVE_STATE;
    MoveAvatarRequest request;
    request.distance = 0;
    request.speed = walk->Speed();
    request.nodePathArray = {MakeNode(Rounded(position))};
    ManagerA::Require<AvatarManager>().RequestMoveAvatar(request);
}

// Lets an avatar walk on this side, without a request to the server. The way is searched from the
// given start, not from where the object stands.
bool WorldManager::MoveLocalAvatar(AvatarIso& avatar, const Point3D& start, const Point3D& end) {
    MovableBehavior* const walk = ValidateGeometryForMove(*avatar.IsoGeometry(), start);
    if (!walk) return false;
    auto path = FindWay(Rounded(start), end);
    if (!path) return false;
    // Should FollowPath not get the avatar moving, UpdateAvatar finds it standing in this state
    // and sets it back to idle.
    avatar.state = EAvatarState::MOVE_STATE;
    return walk->FollowPath(std::move(path));
}

void WorldManager::StopAvatar() {
    const auto avatar = SelectedAvatar();
    const MovableBehavior* const walk = avatar ? WalkOf(*avatar->IsoGeometry()) : nullptr;
    // One check covers three cases: no avatar is selected, it can't walk, or it stands still. In
    // none of them is a request sent.
    if (!walk || !walk->IsMoving())
        return Log::Report("AvatarManager::StopAvatar", "Invalid avatar or not moving.", Log::ERROR);
    MoveAvatarRequest request;
    request.distance = 1;
    request.speed = avatar->IsoGeometry()->BaseSpeed();
    // The sole node is the place that the avatar has reached by now, not the end of its path.
    request.nodePathArray = {MakeNode(Rounded(avatar->IsoGeometry()->Position3D()))};
    ManagerA::Require<AvatarManager>().RequestMoveAvatar(request);
}

void WorldManager::Update(std::uint32_t frames) {
    // Whoever hears that an avatar has arrived may remove avatars, or leave the area.
    const auto instances = ManagerA::Require<AvatarManager>().GetAvatarList();
    for (const auto& instance : instances) {
        // Asked anew for each avatar, as a listener may have left the area after the one before.
        // UpdateAvatar uses mWorld without a check of its own.
        if (!IsWorldReady()) return;
        const auto avatar = std::dynamic_pointer_cast<AvatarIso>(instance);
        // The list is a copy, so it may still hold an avatar that was removed during this loop,
        // whose object is disposed of.
        if (avatar && !avatar->IsoGeometry()->IsDisposed()) UpdateAvatar(*avatar, frames);
    }
}

void WorldManager::UpdateAvatar(AvatarIso& avatar, std::uint32_t frames) {
    // These shared pointers keep the object and its behavior alive even if the avatar loses them
    // during its update.
    const GeometryPointer object = avatar.IsoGeometry();
    const auto walk = std::dynamic_pointer_cast<MovableBehavior>(object->Behavior());
    // Compared with the same question after the update, this tells whether the walk has ended in
    // this very frame.
    const bool wasMoving = walk && walk->IsMoving();
    avatar.Update(frames);
    const bool isMoving = walk && walk->IsMoving();
    // A walking object is put in its place in each frame, a standing one just when it asks for it.
    if (object->NeedUpdate() || isMoving) mWorld->AddUpdatedSceneObject(object);
    if (isMoving) return;
    // Also puts the state right if it says that the avatar walks although nothing moves, as after
    // a walk that didn't begin or was stopped elsewhere. No event is sent in that case.
    if (wasMoving || avatar.state == EAvatarState::MOVE_STATE) avatar.state = EAvatarState::IDLE_STATE;
    if (!wasMoving) return;
    walk->Stop();  // if it has only paused, it must not go on after the event
    WorldManagerEvent event(WorldManagerEvent::PATH_COMPLETE);
    event.isoGeometry = object;
    // Comes last, as listeners may remove the avatar or leave the area, and nothing here may rely
    // on either afterwards.
    DispatchEvent(event);
}

}  // namespace framework
