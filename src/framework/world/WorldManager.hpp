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

    // Made with the first call.
    WorldIso& GetWorld();

    // These wait for the next area, if none is shown.
    void AddSceneObject(const GeometryPointer& object);
    void RemoveSceneObject(const GeometryPointer& object);
    void AddSceneObjectList(const IWorldIso::ObjectList& objects);
    void RemoveSceneObjectList(const IWorldIso::ObjectList& objects);

    // Walks the player's avatar there, and tells the server.
    void MoveAvatar(const tovra::Point3D& destination);
    // Tells the server that the player's avatar stops. Here, it walks on.
    void StopAvatar();
    // Puts an avatar there at once. If it is the player's, the server hears of it.
    void ForceAvatarPosition(const tovra::Point3D& position, AvatarIso& avatar);
    // Walks an avatar from one place to another, without the server. False if there is no way.
    bool MoveLocalAvatar(AvatarIso& avatar, const tovra::Point3D& start, const tovra::Point3D& end);
    // The same for anything that can move, from where it is.
    bool MoveGeometry(Geometry& object, const tovra::Point3D& destination);

private:
    using Path = framework::Path;  // of who walks; events have paths, too
    using AvatarManager = driftpeak::core::AvatarManager;
    using AvatarManagerEvent = driftpeak::core::AvatarManagerEvent;

    bool IsWorldReady() const { return mWorld && mWorld->IsLoaded(); }
    std::shared_ptr<AvatarIso> SelectedAvatar() const;
    void Update(std::uint32_t frames);
    void UpdateAvatar(AvatarIso& avatar, std::uint32_t frames);

    void OnAvatarCreated(AvatarManagerEvent& event);
    void OnAvatarRemoved(AvatarManagerEvent& event);
    void OnAvatarMoved(AvatarManagerEvent& event);

    std::shared_ptr<WorldIso> mWorld;
};

}  // namespace framework
