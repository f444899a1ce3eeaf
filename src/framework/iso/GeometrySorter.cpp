/*
 * Tells which of two objects is drawn over the other by stored depths, by boxes in the world, or
 * by how far down the screen they lie. The functions share no state, but those that go by the
 * screen ask CoordinateTransform, so their answers hold for the projection in force at the call.
 * Box turns an object's place and mesh size into corners, and ByValue turns two numbers into an
 * Order, the greater one being in front. Compare goes on to CompareY only when neither footprint
 * nor height separates the boxes.
 */
#include "framework/iso/GeometrySorter.hpp"

#include "framework/iso/CoordinateTransform.hpp"
#include "tovraToolKit/math/MathUtil.hpp"

namespace framework::GeometrySorter {

using platform::Point;
using tovra::Point3D;

namespace {

// What an object covers: from its lowest to its highest corner.
struct Box {
    // The object's place is the middle of its footprint but the bottom of its height. At (5, 5, 0)
    // with a size of 1 x 3 x 2, the box runs from (4.5, 3.5, 0) to (5.5, 6.5, 2).
    explicit Box(const Geometry& object)
        : size(object.GetMesh()->Size3D()),
          low(object.Position3D()._x - size._x / 2, object.Position3D()._y - size._y / 2,
              object.Position3D()._z),
          high(low._x + size._x, low._y + size._y, low._z + size._z) {}

    // The order of these three matters: `low` is computed from `size`, and `high` from both, and
    // members are initialised as they are declared.
    Point3D size;
    Point3D low;
    Point3D high;
};

template <class Value>
Order ByValue(Value a, Value b) {
    return a > b ? Order::IN_FRONT : a < b ? Order::BEHIND : Order::NONE;
}

double ScreenY(const Point3D& place) { return CoordinateTransform::WorldToScreen(place).y; }

// Whether the first span covers the second one.
bool Contains(double low, double high, double otherLow, double otherHigh) {
    return low <= otherLow && high >= otherHigh;
}

// Boxes that merely touch, such as heights 0 to 1 and 1 to 2, don't overlap. The strict
// comparisons miss equal bottoms, which `Contains` catches.
bool DoHeightsOverlap(const Box& a, const Box& b) {
    return (a.low._z > b.low._z && a.low._z < b.high._z) || (b.low._z > a.low._z && b.low._z < a.high._z) ||
           Contains(a.low._z, a.high._z, b.low._z, b.high._z) ||
           Contains(b.low._z, b.high._z, a.low._z, a.high._z);
}

// Each of these two leaves out the far edge of its range, so that footprints that only share an
// edge don't count as overlapping.
bool IsWithin(double value, double low, double high) { return value >= low && value < high; }
bool EndsWithin(double value, double low, double high) { return value > low && value <= high; }

bool DoFootprintsOverlap(const Box& a, const Box& b) {
    const bool doCross = (Contains(a.low._x, a.high._x, b.low._x, b.high._x) &&
                          Contains(b.low._y, b.high._y, a.low._y, a.high._y)) ||
                         (Contains(a.low._y, a.high._y, b.low._y, b.high._y) &&
                          Contains(b.low._x, b.high._x, a.low._x, a.high._x));
    const bool isCornerInside =
        (IsWithin(a.low._x, b.low._x, b.high._x) && IsWithin(a.low._y, b.low._y, b.high._y)) ||
        (IsWithin(b.low._x, a.low._x, a.high._x) && IsWithin(b.low._y, a.low._y, a.high._y));
    const bool isOtherCornerInside =
        (EndsWithin(a.high._x, b.low._x, b.high._x) && IsWithin(a.low._y, b.low._y, b.high._y)) ||
        (EndsWithin(b.high._x, a.low._x, a.high._x) && IsWithin(b.low._y, a.low._y, a.high._y));
    return doCross || isCornerInside || isOtherCornerInside;
}

bool ReachesBeyond(const Box& a, const Box& b) {
    return a.high._x > b.low._x && a.high._y > b.low._y && a.high._z > b.low._z;
}

}  // namespace

Order CompareDepth(const Geometry& a, const Geometry& b) {
    if (a.PreComputedDepth() == Geometry::NO_DEPTH || b.PreComputedDepth() == Geometry::NO_DEPTH)
        return Order::NONE;
    return ByValue(a.PreComputedDepth(), b.PreComputedDepth());
}

Order DepthCompareWithPlane(const Geometry& plane, const Point3D& point) {
    if (!plane.HeadingVector()) return Order::NONE;
    const Point3D& heading = *plane.HeadingVector();
    const Point3D& place = plane.Position3D();
    // A diagonal plane is compared on the screen, and only if both parts of its heading have the
    // same sign.
    if (heading._x != 0 && heading._y != 0)
        return heading._x * heading._y > 0 ? ByValue(ScreenY(place), ScreenY(point)) : Order::NONE;
    // The plane counts as half a tile further back than the object's place.
    if (heading._x != 0) return ByValue(place._x - heading._x / 2, point._x);
    // With a heading of 1 at y = 5 the plane counts as 4.5, so a point at 5 lies in front of it.
    // With -1 it counts as 5.5, and the same point lies behind it.
    if (heading._y != 0) return ByValue(place._y - heading._y / 2, point._y);
    return Order::IN_FRONT;
}

Order Compare(const Geometry& a, const Geometry& b) {
    const Box first(a);
    const Box second(b);
    const bool isAbove = first.low._z >= second.high._z;
    const bool isBelow = second.low._z >= first.high._z;
    // Objects that start at the same corner are told apart by height alone. If their heights
    // overlap, the answer is NONE, and CompareY isn't asked.
    if (first.low._x == second.low._x && first.low._y == second.low._y)
        return isAbove ? Order::IN_FRONT : isBelow ? Order::BEHIND : Order::NONE;

    const bool isBeyondX = first.low._x >= second.high._x;
    const bool isBeyondY = first.low._y >= second.high._y;
    const bool isBeforeX = second.low._x >= first.high._x;
    const bool isBeforeY = second.low._y >= first.high._y;
    // Further along one axis but before the other object along the other axis means side by side,
    // so neither covers the other. These two lines must come before the next one, which takes
    // being before on either axis as enough for BEHIND.
    if (isBeyondY) return isBeforeX ? Order::NONE : Order::IN_FRONT;
    if (isBeyondX) return isBeforeY ? Order::NONE : Order::IN_FRONT;
    if (isBeforeY || isBeforeX) return Order::BEHIND;
    // From here on the footprints overlap, so height can decide.
    if (isAbove) return Order::IN_FRONT;
    if (isBelow) return Order::BEHIND;
    return CompareY(a, b);
}

Order CompareY(const Geometry& a, const Geometry& b) {
    // Compares whole pixels.
    const int first = static_cast<int>(ScreenY(a.Position3D()));
    // The fraction is cut off, so 100.2 and 100.9 are the same row and fall through to the next
    // criteria: the tops of the pictures, then x, y and z.
    const int second = static_cast<int>(ScreenY(b.Position3D()));
    if (first != second) return ByValue(first, second);
    const int firstTop = static_cast<int>(first + a.GetMesh()->ScreenBounds().y);
    const int secondTop = static_cast<int>(second + b.GetMesh()->ScreenBounds().y);
    if (firstTop != secondTop) return ByValue(firstTop, secondTop);
    for (const auto coordinate : {&Point3D::_x, &Point3D::_y, &Point3D::_z})
        if (a.Position3D().*coordinate != b.Position3D().*coordinate)
            return ByValue(a.Position3D().*coordinate, b.Position3D().*coordinate);
    // Reached only when rows, tops and all three coordinates are equal.
    return Order::TIED;
}

Order OverlappingCompare(const Geometry& a, const Geometry& b) {
    const Box box(b);
    const bool isLongAlongY = box.size._x < box.size._y;
    // The corner is taken from the side of the box on which the first object stands, judged across
    // the longer side. For a box of 1 x 3 around (5, 5), an object at x = 5.2 is compared with the
    // corner (5.5, 3.5).
    const bool isEastCorner =
        isLongAlongY ? a.Position3D()._x >= b.Position3D()._x : a.Position3D()._y < b.Position3D()._y;
    const Point3D corner = isEastCorner ? Point3D(box.high._x, box.low._y, box.low._z)
                                        : Point3D(box.low._x, box.high._y, box.low._z);
    // The first object counts as a mere point, and only the second one's box matters, so the two
    // arguments can't be swapped freely.
    return ByValue(ScreenY(a.Position3D()), ScreenY(corner));
}

Order OverlappingCompare2(const Geometry& a, const Geometry& b) {
    // From the middle of one object to the diagonal of the other.
    const auto distance = [](const Geometry& from, const Geometry& to) {
        const Box box(to);
        return tovra::MathUtil::DistPointLine({from.Position3D()._x, from.Position3D()._y},
                                              {box.low._x, box.high._y}, {box.high._x, box.low._y});
    };
    const double first = distance(a, b);
    const double second = distance(b, a);
    if (first == second) return Order::NONE;
    // The object further from the other's diagonal decides, and a negative distance counts as in
    // front. With -0.8 and 0.3 the first object is in front; with 0.2 and -0.5 the second one is.
    const bool isInFront = std::abs(first) > std::abs(second) ? first < 0 : second >= 0;
    return isInFront ? Order::IN_FRONT : Order::BEHIND;
}

Order ComplexCompare(const Geometry& a, const Geometry& b) {
    const Box first(a);
    const Box second(b);
    if (DoHeightsOverlap(first, second) && DoFootprintsOverlap(first, second)) return Order::TIED;
    if (ReachesBeyond(first, second)) return Order::IN_FRONT;
    // NONE is left for boxes that each fall short of the other on some axis, such as one further
    // along x and the other further along y.
    return ReachesBeyond(second, first) ? Order::BEHIND : Order::NONE;
}

}  // namespace framework::GeometrySorter
