/*
 * Keeps the ordered children of a display object and passes drawing, hit tests, bounds and events
 * down to them. The order of the list is the order of drawing, so the last child lies on top.
 * Adding changes the tree first and tells listeners afterwards, while removing tells them first
 * and detaches the child last. Listeners run in the middle of these methods and may change the
 * tree themselves, so the state is checked again after each round of events.
 */
#include "platform/display/DisplayContainer.hpp"

#include <algorithm>
#include <ranges>
#include <stdexcept>
#include <utility>

#include "platform/base/CallSafely.hpp"
#include "platform/display/Stage.hpp"

namespace platform {

namespace {

// What a listener throws is logged: the tree changes all the same, and the others are told of it.
void Tell(DisplayObject& object, DisplayEvent event) {
    CallSafely("DisplayContainer", [&] { object.DispatchEvent(event); });
}

}  // namespace

// Children may be held elsewhere and live on, and must not keep a pointer to a parent that is
// gone.
DisplayContainer::~DisplayContainer() {
    for (const DisplayPointer& child : mChildren) child->mParent = nullptr;
}

void DisplayContainer::AddChildAt(DisplayPointer child, std::size_t index) {
    if (!child) throw std::invalid_argument("A missing object can't be shown");
    if (!child->IsMade()) throw std::invalid_argument("What is shown must be made by Make");
    // A child that is here already just changes its place, and no events are sent.
    if (child->mParent == this) return SetChildIndex(child.get(), index);
    // Walks up from this container, so that no cycle can arise; a cycle would make walks like this
    // one endless.
    for (const DisplayObject* ancestor = this; ancestor; ancestor = ancestor->Parent())
        if (ancestor == child.get()) throw std::invalid_argument("An object can't be put into itself");
    child->RemoveFromParent();
    // An index beyond the end appends.
    mChildren.insert(mChildren.begin() + static_cast<std::ptrdiff_t>(std::min(index, mChildren.size())),
                     child);
    child->mParent = this;
    // Makes the child ready to send its events again at the next removal.
    child->mLeaving = Leaving::NO;
    Changed();
    Tell(*child, DisplayEvent(DisplayEvent::ADDED, true));
    // A listener may have taken the child away again.
    if (child->mParent == this && GetStage()) Broadcast(child, DisplayEvent::ADDED_TO_STAGE);
}

void DisplayContainer::RemoveChild(DisplayObject* child, bool dispose) {
    const std::size_t index = GetChildIndex(child);
    if (index < mChildren.size()) RemoveChildAt(index, dispose);
}

// The child's mLeaving tells how far a removal has come. If a REMOVED listener removes the same
// child again, the inner call skips that event, tells the branch and detaches the child; the outer
// call then finds the parent gone and skips both steps. Holding the pointer here keeps the child
// alive after it has left the list.
DisplayPointer DisplayContainer::RemoveChildAt(std::size_t index, bool dispose) {
    const DisplayPointer child = GetChildAt(index);
    if (!child) return nullptr;
    if (child->mLeaving == Leaving::NO) {
        child->mLeaving = Leaving::TOLD_PARENTS;
        Tell(*child, DisplayEvent(DisplayEvent::REMOVED, true));
    }
    if (child->mParent == this && child->mLeaving == Leaving::TOLD_PARENTS) {
        child->mLeaving = Leaving::TOLD_BRANCH;
        if (GetStage()) Broadcast(child, DisplayEvent::REMOVED_FROM_STAGE);
    }
    if (child->mParent == this) {
        child->mParent = nullptr;
        std::erase(mChildren, child);
        Changed();
    }
    if (dispose) child->Dispose();
    return child;
}

void DisplayContainer::RemoveChildren(bool dispose) {
    // Goes through a copy, since the list shrinks meanwhile. A child that a listener has already
    // taken out is no longer found, and is passed over.
    for (const DisplayPointer& child : std::vector(mChildren)) RemoveChild(child, dispose);
}

DisplayPointer DisplayContainer::GetChildAt(std::size_t index) const {
    return index < mChildren.size() ? mChildren[index] : nullptr;
}

DisplayPointer DisplayContainer::GetChildByName(std::string_view name) const {
    const auto found =
        std::ranges::find(mChildren, name, [](const auto& child) { return std::string_view(child->Name()); });
    return found == mChildren.end() ? nullptr : *found;
}

std::size_t DisplayContainer::GetChildIndex(const DisplayObject* child) const {
    // For an object that is not a child this gives the number of children, which callers take as
    // "not found".
    return static_cast<std::size_t>(std::ranges::find(mChildren, child, &DisplayPointer::get) -
                                    mChildren.begin());
}

// The index counts after the child has been taken out: with A, B, C, moving A to 1 gives B, A, C.
void DisplayContainer::SetChildIndex(const DisplayObject* child, std::size_t index) {
    const std::size_t from = GetChildIndex(child);
    if (from == mChildren.size()) return;
    const DisplayPointer moved = mChildren[from];
    Changed();
    mChildren.erase(mChildren.begin() + static_cast<std::ptrdiff_t>(from));
    mChildren.insert(mChildren.begin() + static_cast<std::ptrdiff_t>(std::min(index, mChildren.size())),
                     moved);
}

void DisplayContainer::SwapChildren(const DisplayObject* first, const DisplayObject* second) {
    const std::size_t left = GetChildIndex(first);
    const std::size_t right = GetChildIndex(second);
    if (left >= mChildren.size() || right >= mChildren.size()) return;
    std::swap(mChildren[left], mChildren[right]);
    Changed();
}

// A container counts as containing itself.
bool DisplayContainer::Contains(const DisplayObject* object) const {
    while (object && object != this) object = object->Parent();
    return object != nullptr;
}

// Collects the whole branch before telling anyone, so listeners can't disturb the walk, and the
// shared pointers keep the objects alive until they are told. The list grows while it is read,
// hence the index; parents come before their children.
void DisplayContainer::Broadcast(const DisplayPointer& branch, EventType type) {
    std::vector<DisplayPointer> objects{branch};
    for (std::size_t i = 0; i < objects.size(); ++i)
        if (const auto* const container = dynamic_cast<const DisplayContainer*>(objects[i].get()))
            objects.insert(objects.end(), container->mChildren.begin(), container->mChildren.end());
    for (const DisplayPointer& object : objects) {
        if (type == DisplayEvent::ADDED_TO_STAGE) {
            // A listener may have taken the object away again, and then the object has been told so.
            Stage* const stage = object->GetStage();
            if (!stage) continue;
            // Listeners for frames may have been added while the object had no stage to register
            // with.
            if (object->HasEventListener(DisplayEvent::ENTER_FRAME)) stage->AddFrameListener(*object);
        }
        Tell(*object, DisplayEvent(type));
    }
}

void DisplayContainer::Dispose() {
    DisplayObject::Dispose();
    // Empties the list first, so that whatever runs while the children are disposed finds no
    // children here. No removal events are sent.
    const std::vector<DisplayPointer> children = std::exchange(mChildren, {});
    for (const DisplayPointer& child : children) {
        child->mParent = nullptr;
        child->Dispose();
    }
    Changed();
}

// Hands the combined transform down to the children instead of transforming their finished bounds,
// which would make the box around rotated content too large.
Rectangle DisplayContainer::LocalBounds(const Transform& transform) const {
    Rectangle bounds;
    for (const DisplayPointer& child : mChildren)
        bounds = bounds.Unite(child->LocalBounds(child->GetTransform().Then(transform)));
    // An empty container is a point at its place.
    if (bounds.IsEmpty()) {
        const Point origin = transform.Apply(Point{});
        return {origin.x, origin.y, 0, 0};
    }
    return bounds;
}

void DisplayContainer::Draw(Renderer& renderer, const Transform& toStage, double alpha) {
    // Preparing a child to be drawn may change the tree.
    for (std::size_t i = 0; i < mChildren.size(); ++i) {
        // The copy keeps the child alive if it is removed while it renders.
        const DisplayPointer child = mChildren[i];
        child->Render(renderer, toStage, alpha);
    }
}

DisplayObject* DisplayContainer::HitContent(Point point) {
    // Begins with the child drawn last, so the topmost one is hit. The inverse transform takes the
    // point into the child's own space.
    for (const DisplayPointer& child : mChildren | std::views::reverse)
        if (DisplayObject* const hit = child->HitTest(child->GetTransform().Inverse().Apply(point)))
            return hit;
    return nullptr;
}

}  // namespace platform
