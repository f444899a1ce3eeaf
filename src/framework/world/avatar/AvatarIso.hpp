// An avatar that can be seen: it has an object in the isometric world, which walks there.
//
// It needs no world. When there is one, the world manager puts the object into it.
#pragma once

#include "driftpeak/core/avatar/AbstractAvatar.hpp"
#include "framework/iso/scene/Geometry.hpp"

namespace framework {

class AvatarIso : public driftpeak::core::AbstractAvatar, public tovra::IUpdatable {
public:
    // Without a mesh, the avatar takes room, and nothing is seen of it.
    explicit AvatarIso(std::shared_ptr<Mesh> mesh = nullptr, std::shared_ptr<IBehavior> behavior = nullptr);

    void SetAvatarInfo(const driftpeak::core::Avatar& avatar) override;
    const GeometryPointer& IsoGeometry() const { return mGeometry; }
    void Update(std::uint32_t frames) override { mGeometry->Update(frames); }
    void Dispose() override;

private:
    const GeometryPointer mGeometry;
};

}  // namespace framework
