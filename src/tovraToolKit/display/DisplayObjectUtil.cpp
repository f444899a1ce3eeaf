/*
 * Helps with whole trees of display objects: it stops their clips, tests points against what they
 * show, lines objects up and describes them as text. Most of it is recursion from a given object
 * down through its children. Aligning instead compares the bounds of two objects on the stage, so
 * they need not share a parent.
 */
#include "tovraToolKit/display/DisplayObjectUtil.hpp"

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/MovieClip.hpp"
#include "tovraToolKit/util/ClassName.hpp"

namespace tovra::DisplayObjectUtil {

namespace {

// Visits an object before its children. The two casts are independent, so an object that is both a
// clip and a container is handled as both.
template <class Function>
void ForEachClip(platform::DisplayObject& top, const Function& function) {
    if (auto* const clip = dynamic_cast<platform::MovieClip*>(&top)) function(*clip);
    if (const auto* const container = dynamic_cast<platform::DisplayContainer*>(&top))
        for (std::size_t i = 0; i < container->NumChildren(); ++i)
            ForEachClip(*container->GetChildAt(i), function);
}

// Where a part of an object's width or height ends on the stage: 0 stands for its left or upper edge, 1 for
// its right or lower one.
double PlaceX(const platform::DisplayObject& object, double part) {
    const platform::Rectangle bounds = object.GetBounds(nullptr);
    // With a left edge at 100 and a width of 40, a part of 0.5 gives 120.
    return bounds.x + bounds.width * part;
}
double PlaceY(const platform::DisplayObject& object, double part) {
    const platform::Rectangle bounds = object.GetBounds(nullptr);
    return bounds.y + bounds.height * part;
}

void AlignX(platform::DisplayObject& object, const platform::DisplayObject& reference, double part,
            double offset) {
    // Moves the object by the gap between the two places. At x 10 with its left edge at 15, and a
    // reference whose edge is at 100, it goes to 95. The gap is measured on the stage but added to
    // a position in the parent, so the two agree only where the ancestors neither scale nor
    // rotate.
    object.SetX(object.X() + PlaceX(reference, part) - PlaceX(object, part) + offset);
}
void AlignY(platform::DisplayObject& object, const platform::DisplayObject& reference, double part,
            double offset) {
    object.SetY(object.Y() + PlaceY(reference, part) - PlaceY(object, part) + offset);
}

// Whether a point of the object's space lies on anything that the tree shows, be it touchable or not.
bool IsCovering(const platform::DisplayObject& object, platform::Point point) {
    // A hidden object, or one scaled to nothing, covers no point, and neither does anything inside
    // it.
    if (!object.Visible() || object.ScaleX() == 0 || object.ScaleY() == 0) return false;
    const auto* const container = dynamic_cast<const platform::DisplayContainer*>(&object);
    // An object without children counts with its whole rectangle, measured in its own space.
    if (!container) return object.GetBounds(&object).Contains(point);
    for (std::size_t i = 0; i < container->NumChildren(); ++i) {
        const platform::DisplayPointer child = container->GetChildAt(i);
        // The inverse transform takes the point into the child's space: for an unscaled child
        // placed at x 30, an x of 50 becomes 20.
        if (IsCovering(*child, child->GetTransform().Inverse().Apply(point))) return true;
    }
    return false;
}

std::string Describe(const platform::DisplayObject& object) {
    return "[" + ClassName(object) + " " + object.Name() + "]\n";
}

// Writes the object first and then its children, each level one space further in.
void Describe(const platform::DisplayObject& object, const std::string& indent, std::string& text) {
    text += indent + Describe(object);
    if (const auto* const container = dynamic_cast<const platform::DisplayContainer*>(&object))
        for (std::size_t i = 0; i < container->NumChildren(); ++i)
            Describe(*container->GetChildAt(i), indent + " ", text);
}

}  // namespace

void StopAll(platform::DisplayObject& top, bool stopsTop) {
    ForEachClip(top, [&](platform::MovieClip& clip) {
        // Compares addresses, so only the top clip itself is spared; clips nested in it are paused
        // either way.
        if (stopsTop || &clip != &top) clip.Pause();
    });
}

// Brings the top clip and every nested one to the same frame number, each paused first.
void StopAnimRecursive(platform::DisplayObject& top, std::size_t frame) {
    ForEachClip(top, [frame](platform::MovieClip& clip) {
        clip.Pause();
        clip.SetCurrentFrame(frame);
    });
}

void EnableMouseProperties(platform::DisplayObject& object) {
    object.SetTouchable(true);
    // The function keeps a reference to the object it is set on, so it must not be used after that
    // object is gone.
    object.SetHitFunction([&object](platform::Point point) { return IsCovering(object, point); });
}

platform::Point GetParentOffset(const platform::DisplayObject& object) {
    // Without a parent there is no space to measure in, and the offset is zero.
    if (!object.Parent()) return {};
    const platform::Rectangle bounds = object.GetBounds(object.Parent());
    const auto* const container = dynamic_cast<const platform::DisplayContainer*>(&object);
    const platform::DisplayPointer first = container ? container->GetChildAt(0) : nullptr;
    // Adds the first child's position to the upper left corner of the bounds in the parent: a
    // corner at x 20 and a child at x 5 give 25. An object that is no container gives the corner
    // alone.
    return {bounds.x + (first ? first->X() : 0), bounds.y + (first ? first->Y() : 0)};
}

void AlignLeft(platform::DisplayObject& object, const platform::DisplayObject& reference, double offset) {
    AlignX(object, reference, 0, offset);
}
// Lines up the right edges: a reference ending at 140 moves an object ending at 90 by 50, plus the
// offset.
void AlignRight(platform::DisplayObject& object, const platform::DisplayObject& reference, double offset) {
    AlignX(object, reference, 1, offset);
}
void AlignTop(platform::DisplayObject& object, const platform::DisplayObject& reference, double offset) {
    AlignY(object, reference, 0, offset);
}
void AlignBottom(platform::DisplayObject& object, const platform::DisplayObject& reference, double offset) {
    AlignY(object, reference, 1, offset);
}
// Lines up the middles, so objects of different widths stick out equally on both sides.
void AlignCenterHorizontal(platform::DisplayObject& object, const platform::DisplayObject& reference) {
    AlignX(object, reference, 0.5, 0);
}
void AlignCenterVertical(platform::DisplayObject& object, const platform::DisplayObject& reference) {
    AlignY(object, reference, 0.5, 0);
}

// Lists what is inside the container but not the container itself. The depth is the number of tabs
// before a name and grows by one per level.
std::string TraceDisplayList(const platform::DisplayContainer& container, std::size_t depth) {
    std::string text;
    for (std::size_t i = 0; i < container.NumChildren(); ++i) {
        const platform::DisplayPointer child = container.GetChildAt(i);
        text += std::string(depth, '\t') + child->Name() + "\n";
        if (const auto* const branch = dynamic_cast<const platform::DisplayContainer*>(child.get()))
            text += TraceDisplayList(*branch, depth + 1);
    }
    return text;
}

std::string TraceAncestors(const platform::DisplayObject& object) {
    std::string text;
    // Starts with the object itself and ends with the topmost ancestor, one line for each.
    for (const platform::DisplayObject* next = &object; next; next = next->Parent()) text += Describe(*next);
    return text;
}

std::string TraceDescendants(const platform::DisplayObject& object) {
    std::string text;
    Describe(object, "", text);
    return text;
}

}  // namespace tovra::DisplayObjectUtil
