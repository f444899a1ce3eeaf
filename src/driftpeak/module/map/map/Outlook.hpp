// What the camera of a map looks at: the marker. As long as it stands, the view makes room for what waits for
// the player nearby, so that they see where to go next.
#pragma once

#include "driftpeak/module/map/pointer/AbstractPointer.hpp"

namespace driftpeak::screen::map {

class Outlook : public scrolling::IFocus {
public:
    // Takes the part of the scene that is shown, wherever that is.
    Outlook(const AbstractPointer& marker, const platform::Rectangle& view) : mMarker(marker), mView(view) {}

    // Looks at the marker's place and towards the nearest of these nodes, and at as many others as fit into
    // the view with them. They are rectangles in the camera's space.
    void LookAround(const platform::Rectangle& place, std::vector<platform::Rectangle> nodes);

    platform::Point FocusPoint() const override;

private:
    const AbstractPointer& mMarker;
    const platform::Rectangle mView;
    NodePointer mPlace;  // once the marker leaves it, the camera follows the marker alone
    platform::Rectangle mSeen;
};

}  // namespace driftpeak::screen::map
