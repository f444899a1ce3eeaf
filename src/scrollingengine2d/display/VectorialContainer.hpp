// A layer of a scene. Draws its visuals by their depth, and only anew when the camera begins to see one or no
// longer does.
#pragma once

#include <vector>

#include "scrollingengine2d/camera/Camera.hpp"
#include "scrollingengine2d/display/VectorialSprite.hpp"
#include "scrollingengine2d/math/geom/sweepandprune/SweepAndPrune.hpp"

namespace scrolling {

class VectorialContainer : public platform::DisplayContainer {
public:
    using VisualPointer = std::shared_ptr<VectorialSprite>;

    // The categories of the boxes: visuals never touch one another, only the camera.
    static constexpr std::uint32_t VISUAL_CATEGORY = 0;
    static constexpr std::uint32_t CAMERA_CATEGORY = 1;

    explicit VectorialContainer(std::shared_ptr<const Camera> camera);

    // The visual is drawn from the next change of what the camera sees.
    void AddObject(VisualPointer visual);
    void RemoveObject(const VisualPointer& visual);
    // All visuals, in the order in which they were added.
    const std::vector<VisualPointer>& ObjectList() const { return mObjects; }

    void Update();
    void Render();

private:
    static SAPBox::Bounds Seen(const Camera& camera);
    void OnContact(const SAPBox& box, VectorialContainer* parent);

    const std::shared_ptr<const Camera> mCamera;
    std::vector<VisualPointer> mObjects;
    SweepAndPrune mSweepAndPrune;
    SAPBox mCameraBox;
    bool mIsOutdated = false;
};

}  // namespace scrolling
