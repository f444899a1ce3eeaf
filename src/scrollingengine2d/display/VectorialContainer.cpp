/*
 * Keeps a layer's visuals as children in the order of their depth. A box that follows the camera
 * meets the visuals' boxes in `mSweepAndPrune`; the contact handlers set or clear a visual's
 * parent and mark the layer as outdated. `Update` moves the camera's box first and then renders if
 * the mark is set.
 */
#include "scrollingengine2d/display/VectorialContainer.hpp"

#include <algorithm>

namespace scrolling {

VectorialContainer::VectorialContainer(std::shared_ptr<const Camera> camera)
    : mCamera(std::move(camera)), mCameraBox(Seen(*mCamera), CAMERA_CATEGORY) {
    mCameraBox.SetBeginContactHandler([this](const SAPBox& box) { OnContact(box, this); });
    mCameraBox.SetEndContactHandler([this](const SAPBox& box) { OnContact(box, nullptr); });
    mSweepAndPrune.AddObject(mCameraBox);
}

SAPBox::Bounds VectorialContainer::Seen(const Camera& camera) {
    const platform::Rectangle& area = camera.ViewPort();
    return {area.x, area.Right(), area.y, area.Bottom()};
}

void VectorialContainer::AddObject(VisualPointer visual) {
    if (std::ranges::find(mObjects, visual) != mObjects.end()) return;
    // The visual is listed before its box is added, since `OnContact` searches the list.
    mSweepAndPrune.AddObject(mObjects.emplace_back(std::move(visual))->Box());
}

void VectorialContainer::RemoveObject(const VisualPointer& visual) {
    const auto place = std::ranges::find(mObjects, visual);
    if (place == mObjects.end()) return;
    // A copy, since `visual` may refer to the very entry that is erased.
    const VisualPointer removed = *place;
    mSweepAndPrune.RemoveObject(removed->Box());
    mObjects.erase(place);
    RemoveChild(&removed->VisualContainer());
}

void VectorialContainer::OnContact(const SAPBox& box, VectorialContainer* parent) {
    const auto visual =
        std::ranges::find_if(mObjects, [&box](const auto& object) { return &object->Box() == &box; });
    if (visual != mObjects.end()) (*visual)->mParent = parent;
    mIsOutdated = true;
}

void VectorialContainer::Update() {
    mCameraBox.SetBounds(Seen(*mCamera));
    if (mIsOutdated) Render();
}

void VectorialContainer::Render() {
    mIsOutdated = false;
    std::vector<VisualPointer> sorted = mObjects;
    // Equal depths keep the order in which the visuals were added.
    std::ranges::stable_sort(sorted, {}, &VectorialSprite::Depth);
    for (std::size_t i = 0; i < sorted.size(); ++i) {
        platform::DisplayContainer& container = sorted[i]->VisualContainer();
        // The children before `i` are already in place, so only a visual that differs is inserted.
        if (GetChildAt(i).get() != &container)
            AddChildAt(std::static_pointer_cast<DisplayObject>(container.shared_from_this()), i);
    }
}

}  // namespace scrolling
