/*
 * Keeps objects in the order in which they must be painted, from back to front. AddObject finds
 * the place of each new object by comparing it with those already listed, and PaintOnto paints
 * them in that order, so later ones cover earlier ones.
 */
#include "framework/iso/SortedDisplayList.hpp"

#include "framework/iso/GeometrySorter.hpp"

namespace framework {

namespace {

using GeometrySorter::Order;

const Geometry& ToGeometry(const platform::DisplayPointer& child) {
    return static_cast<const Geometry&>(*child);
}

bool MustCover(const Geometry& listed, const Geometry& object) {
    if (listed.UsePreComputedDepth() && listed.PreComputedDepth() != Geometry::NO_DEPTH &&
        object.PreComputedDepth() != Geometry::NO_DEPTH)
        return GeometrySorter::CompareDepth(listed, object) == Order::IN_FRONT;
    // The arguments are swapped here, so BEHIND means that the listed object covers the new one.
    if (object.HeadingVector())
        return GeometrySorter::DepthCompareWithPlane(object, listed.Position3D()) == Order::BEHIND;
    const Order order = GeometrySorter::Compare(listed, object);
    return order == Order::IN_FRONT ||
           (order == Order::TIED && GeometrySorter::OverlappingCompare(listed, object) == Order::IN_FRONT);
}

}  // namespace

void SortedDisplayList::AddObject(const GeometryPointer& object) {
    std::size_t place = 0;
    for (const platform::DisplayPointer& child : Children()) {
        // An object that is already listed isn't counted, so the place is its index among the
        // others. If none must cover it, it goes to the end.
        if (child == object) continue;
        if (MustCover(ToGeometry(child), *object)) break;
        ++place;
    }
    AddChildAt(object, place);
}

void SortedDisplayList::Dispose() {
    Clear();
    DisplayContainer::Dispose();
}

void SortedDisplayList::PaintOnto(platform::Canvas& canvas, const platform::Rectangle& clip) const {
    for (const platform::DisplayPointer& child : Children())
        ToGeometry(child).GetMesh()->PaintOnto(canvas, {child->X(), child->Y()}, clip);
}

}  // namespace framework
