// Owns the isometric world, and lets avatars walk in it: the player's own where they want to go, and the
// others as the server tells.
//
// The player's avatar doesn't wait for the server, which only hears of the way. Whoever shows the world loads
// an area into it.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "framework/world/WorldIso.hpp"
#include "framework/world/WorldManagerEvent.hpp"
#include "framework/world/avatar/AvatarIso.hpp"

namespace framework {

class WorldManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.world::WorldManager";

    void Init() override;
    void Dispose() override;

    // The world. It is made when it is first asked for.
    WorldIso& GetWorld();

    // These four change what stands in the world. If no area is shown, that happens when the next one is.
    void AddSceneObject(const GeometryPointer& object);
    void RemoveSceneObject(const GeometryPointer& object);
    void AddSceneObjectList(const IWorldIso::ObjectList& objects);
    void RemoveSceneObjectList(const IWorldIso::ObjectList& objects);

    // Lets the player's avatar walk to a place, and tells the server.
    void MoveAvatar(const tovra::Point3D& destination);
    // Tells the server that the player's avatar has stopped. On this device, the avatar walks on.
    void StopAvatar();
    // Puts an avatar at a place at once, without walking. If it is the player's, the server is told.
    void ForceAvatarPosition(const tovra::Point3D& position, AvatarIso& avatar);
    // Walks an avatar from one place to another, without the server. False if there is no way.
    bool MoveLocalAvatar(AvatarIso& avatar, const tovra::Point3D& start, const tovra::Point3D& end);
    // The way that an object would walk to a place, from where it is. Null if there is none.
    std::unique_ptr<framework::Path> GetGeometryPath(const Geometry& object,
                                                     const tovra::Point3D& destination);
    // Lets any object that can move walk to a place, from where it is. False if there is no way.
    bool MoveGeometry(Geometry& object, const tovra::Point3D& destination);

private:
    using Path = framework::Path;  // the way of somebody who walks, not the path of an event
    using AvatarManager = driftpeak::core::AvatarManager;
    using AvatarManagerEvent = driftpeak::core::AvatarManagerEvent;

    bool IsWorldReady() const { return mWorld && mWorld->IsLoaded(); }
    std::shared_ptr<AvatarIso> SelectedAvatar() const;
    // Null, with a line in the log, if there is no way.
    std::unique_ptr<Path> FindWay(const tovra::Point3D& from, const tovra::Point3D& to);
    void Update(std::uint32_t frames);
    void UpdateAvatar(AvatarIso& avatar, std::uint32_t frames);

    void OnAvatarCreated(AvatarManagerEvent& event);
    void OnAvatarRemoved(AvatarManagerEvent& event);
    void OnAvatarMoved(AvatarManagerEvent& event);

    std::shared_ptr<WorldIso> mWorld;
};

}  // namespace framework
