/*
 * Turns the contacts of the visual's box into stage events, and answers for the object's
 * properties and place until `Dispose` cuts these ties.
 */
#include "scrollingengine2d/scene/WorldObject.hpp"

#include "scrollingengine2d/main/ScrollingEngine2D.hpp"

namespace scrolling {

using platform::DisplayEvent;

void WorldObject::OnCreated() {
    EventDispatcher::OnCreated();
    // The handlers hold a bare `this`, and the visual is shared and may outlive the object. So
    // both `Dispose` and the destructor take them away.
    mVisual->Box().SetBeginContactHandler(
        [this](const SAPBox&) { DispatchEvent(DisplayEvent(DisplayEvent::ADDED_TO_STAGE)); });
    mVisual->Box().SetEndContactHandler(
        [this](const SAPBox&) { DispatchEvent(DisplayEvent(DisplayEvent::REMOVED_FROM_STAGE)); });
}

std::string WorldObject::GetProperty(std::string_view name) const {
    const auto property = mProperties.find(name);
    return property == mProperties.end() ? "" : property->second;
}

// Needs `mParent`, which `AddToWorld` sets and `Dispose` clears.
platform::Point WorldObject::FocusPoint() const {
    // The transform includes the scale and the place of the layer.
    return mVisual->Visual()->TransformTo(mParent).Apply(platform::Point());
}

void WorldObject::IgnoreContacts() {
    mVisual->Box().SetBeginContactHandler(nullptr);
    mVisual->Box().SetEndContactHandler(nullptr);
}

void WorldObject::Dispose() {
    // Comes first, so that the object tells no event while its visual is taken down.
    IgnoreContacts();
    mVisual->VisualContainer().Dispose();
    RemoveEventListeners();
    mParent = nullptr;
}

}  // namespace scrolling
