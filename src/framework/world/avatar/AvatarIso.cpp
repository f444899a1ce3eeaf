/*
 * Ties an avatar's data to one geometry that is made with the avatar and lives as long: new data
 * moves it, and disposing of the avatar disposes of it too.
 */
#include "framework/world/avatar/AvatarIso.hpp"

namespace framework {

namespace {

std::shared_ptr<Mesh> MakeAvatarMesh() {
    constexpr double SIZE = 150;
    const auto mesh = platform::Make<Mesh>();
    mesh->SetScreenBounds({0, 0, SIZE, SIZE});
    return mesh;
}

}  // namespace

AvatarIso::AvatarIso(std::shared_ptr<Mesh> mesh, std::shared_ptr<IBehavior> behavior)
    : mGeometry(platform::Make<Geometry>(mesh ? std::move(mesh) : MakeAvatarMesh(), std::move(behavior))) {
    mGeometry->SetUsePreComputedDepth(false);
}

void AvatarIso::SetAvatarInfo(const driftpeak::core::Avatar& avatar) {
    AbstractAvatar::SetAvatarInfo(avatar);
    // A position counts as a whole. If x, y or z is unset, the geometry stays where it was.
    const bool isPlaced = platform::IsSet(avatar.x) && platform::IsSet(avatar.y) && platform::IsSet(avatar.z);
    if (isPlaced) mGeometry->SetPosition3D({avatar.x, avatar.y, avatar.z});
}

void AvatarIso::Dispose() {
    AbstractAvatar::Dispose();
    mGeometry->Dispose();
}

}  // namespace framework
