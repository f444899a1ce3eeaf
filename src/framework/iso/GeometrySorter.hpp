// Which of two objects in an isometric world is drawn over the other.
//
// These answers make no order of many objects: three may each lie in front of the next. So nothing may be
// sorted by them; `SortedDisplayList` only ever asks for one object's place among others.
#pragma once

#include "framework/iso/scene/Geometry.hpp"

namespace framework::GeometrySorter {

// Where the first of two objects stands, seen from the second.
enum class Order {
    IN_FRONT,
    BEHIND,
    NONE,  // neither is in the other's way
    TIED,  // they overlap, and this comparison can't tell
};

// Compares two objects by their precomputed depths, if both have one.
Order CompareDepth(const Geometry& a, const Geometry& b);
// Compares a point with an object that counts as a plane, which looks along the object's heading vector.
Order DepthCompareWithPlane(const Geometry& plane, const tovra::Point3D& point);
// Compare two objects by their boxes and, if these overlap, by their places on the screen.
Order Compare(const Geometry& a, const Geometry& b);
Order CompareY(const Geometry& a, const Geometry& b);
// Decides when two objects are tied: compares the first one's place on the screen with a corner of the second
// one's box.
Order OverlappingCompare(const Geometry& a, const Geometry& b);

// Two other ways to compare, which the map doesn't use: by the diagonals of what the objects cover of the
// ground, and by whether their boxes overlap at all.
Order OverlappingCompare2(const Geometry& a, const Geometry& b);
Order ComplexCompare(const Geometry& a, const Geometry& b);

}  // namespace framework::GeometrySorter
