/*
 * Links a geometry in the world to its ObjectInfo, which supplies the clips and the angle for its
 * animations.
 */
#include "framework/world/interactiveobject/InteractiveObject.hpp"

#include "platform/display/MovieClip.hpp"

namespace framework {

void InteractiveObject::SetObjectInformation(std::shared_ptr<ObjectInfo> info) {
    mInfo = std::move(info);
    // The info holds its object weakly, so the two don't keep each other alive.
    if (mInfo)
        mInfo->interactiveObjectGeometry = std::static_pointer_cast<InteractiveObject>(shared_from_this());
}

void InteractiveObject::PlayAnimationState(const std::string& anim, std::int32_t state) {
    if (!mInfo || !mInfo->customDomain) return;
    const std::string clip =
        "object_" + anim + "_" + std::to_string(mInfo->angle) + "_" + std::to_string(state);
    if (!mInfo->customDomain->HasDefinition(clip)) return;
    // Set only once the clip is found, so a missing clip leaves CurrentAnimation as it was.
    mAnimation = {anim, state};
    GetMesh()->Show(mInfo->customDomain->GetSymbol(clip));
}

void InteractiveObject::Dispose() {
    Geometry::Dispose();
    if (mInfo) mInfo->Dispose();
}

}  // namespace framework
