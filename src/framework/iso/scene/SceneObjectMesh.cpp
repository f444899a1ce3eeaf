/*
 * Asks the manager for the clip of one orientation, and shows it when the manager hands it to
 * `OnPicture`, at once or later. `mIsLoaded` is set with the request and cleared by `Unload`,
 * which makes the manager drop a late picture.
 */
#include "framework/iso/scene/SceneObjectMesh.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "framework/iso/scene/SceneObjectResourceManager.hpp"

namespace framework {

void SceneObjectMesh::Load(int orientation, LoaderPriority priority) {
    if (std::exchange(mIsLoaded, true)) return;
    auto& resources = common::ManagerA::Provide<SceneObjectResourceManager>();
    if (!resources.IsResourceLoaded(ResourceId()) && !resources.IsResourcePending(ResourceId()))
        resources.LoadResource(ResourceId(), priority);
    resources.AddChildAngle(ResourceId(), orientation,
                            std::static_pointer_cast<DisplayContainer>(shared_from_this()));
}

void SceneObjectMesh::Unload() {
    mIsLoaded = false;
    // Must come before the reset, since the check compares what is shown with `mPicture`.
    if (!ShowsSomethingElse()) Hide();
    mPicture.reset();
    mOverlay->RemoveFromParent();
}

void SceneObjectMesh::RotateMesh(int orientation) {
    if (mIsLoaded) {
        // `Load` does nothing while `mIsLoaded` is set.
        Unload();
        Load(orientation);
    }
    AdjusteSizeToAngle(orientation);
}

void SceneObjectMesh::OnPicture(std::shared_ptr<platform::Image> picture) {
    if (ShowsSomethingElse()) return;
    mPicture = std::move(picture);
    Show(mPicture);
    AddChild(mOverlay);
    DispatchEvent(platform::Event(ADDED_TO_CONTAINER));
}

}  // namespace framework
