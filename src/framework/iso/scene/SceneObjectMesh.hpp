// The picture of an object that a library holds: one for each way in which the object looks. It is loaded
// when the object comes into view.
#pragma once

#include <memory>

#include "framework/iso/scene/Mesh.hpp"

namespace framework {

class SceneObjectMesh : public Mesh {
public:
    // The picture is there, and tells how large it is.
    static constexpr platform::EventType ADDED_TO_CONTAINER = "added to container";

    using Mesh::Mesh;

    void Load(int orientation, LoaderPriority priority = LoaderPriority::MEDIUM) override;
    void Unload() override;
    void RotateMesh(int orientation) override;
    // Also true while the picture is on its way.
    bool IsLoaded() const { return mIsLoaded; }

    // Lies over the picture, as long as that is shown.
    const std::shared_ptr<platform::DisplayContainer>& Overlay() const { return mOverlay; }

private:
    friend class SceneObjectResourceManager;

    void OnPicture(std::shared_ptr<platform::Image> picture);
    // True when somebody has called `Show`, such as to play an animation. That stays, in view or not.
    bool ShowsSomethingElse() const { return Visual() && Visual() != mPicture; }

    std::shared_ptr<platform::Image> mPicture;  // null while it isn't loaded
    const std::shared_ptr<platform::DisplayContainer> mOverlay = platform::Make<platform::DisplayContainer>();
    bool mIsLoaded = false;
};

}  // namespace framework
