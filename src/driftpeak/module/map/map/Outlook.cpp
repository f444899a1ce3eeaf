#include "driftpeak/module/map/map/Outlook.hpp"

#include <algorithm>
#include <cmath>

namespace driftpeak::screen::map {

using platform::Point;
using platform::Rectangle;

namespace {

// What the bars over the map cover at the view's edges, and some air around the nodes.
constexpr double LEFT = 120;
constexpr double TOP = 78;
constexpr double RIGHT = 16;
constexpr double BOTTOM = 8;

double Distance(const Rectangle& one, const Rectangle& other) {
    return std::hypot(one.x - other.x, one.y - other.y);
}

// From the place to the node, or as far towards it as there is room.
Rectangle Reach(const Rectangle& place, const Rectangle& node, Point room) {
    Rectangle reached = place.Unite(node);
    if (node.x < place.x) reached.x = std::max(reached.x, place.Right() - room.x);
    if (node.y < place.y) reached.y = std::max(reached.y, place.Bottom() - room.y);
    reached.width = std::min(reached.width, room.x);
    reached.height = std::min(reached.height, room.y);
    return reached;
}

// A node with the land around it, which tells where it leads.
Rectangle WithSurroundings(const Rectangle& node) {
    return {node.x - node.width, node.y - node.height, 3 * node.width, 3 * node.height};
}

}  // namespace

void Outlook::LookAround(const Rectangle& place, std::vector<Rectangle> nodes) {
    const Point room{mView.width - LEFT - RIGHT, mView.height - TOP - BOTTOM};
    std::ranges::sort(nodes, {}, [&place](const Rectangle& node) { return Distance(place, node); });
    mPlace = mMarker.CurrentNode();
    mSeen = nodes.empty() ? place : Reach(place, WithSurroundings(nodes.front()), room);
    for (const Rectangle& node : nodes) {
        const Rectangle all = mSeen.Unite(node);
        if (all.width <= room.x && all.height <= room.y) mSeen = all;
    }
}

Point Outlook::FocusPoint() const {
    const Point marker = mMarker.Pointer()->FocusPoint();
    if (mMarker.CurrentNode() != mPlace) return marker;
    const auto shift = [](double middle, double size, double begin, double end, double before, double after) {
        return std::max(std::min(middle, begin - before + size / 2), end + after - size / 2);
    };
    return {shift(marker.x, mView.width, mSeen.x, mSeen.Right(), LEFT, RIGHT),
            shift(marker.y, mView.height, mSeen.y, mSeen.Bottom(), TOP, BOTTOM)};
}

}  // namespace driftpeak::screen::map
