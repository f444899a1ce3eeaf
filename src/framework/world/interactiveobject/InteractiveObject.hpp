// The object in the isometric world that shows an interactive object, and plays its animations.
#pragma once

#include "framework/iso/scene/Geometry.hpp"
#include "framework/world/interactiveobject/ObjectInfo.hpp"

namespace framework {

class InteractiveObject : public Geometry {
public:
    explicit InteractiveObject(std::shared_ptr<Mesh> mesh = platform::Make<Mesh>())
        : Geometry(std::move(mesh)) {}

    const std::shared_ptr<ObjectInfo>& ObjectInformation() const { return mInfo; }
    void SetObjectInformation(std::shared_ptr<ObjectInfo> info);

    // Plays an animation in one of its variants. If there is no such clip, nothing changes.
    void PlayAnimationState(const std::string& anim, std::int32_t state = 1);
    const AnimState& CurrentAnimation() const { return mAnimation; }

    void Dispose() override;

private:
    std::shared_ptr<ObjectInfo> mInfo;
    AnimState mAnimation;
};

}  // namespace framework
