// Small helpers that nearly every screen uses.
#pragma once

#include "platform/input/Touch.hpp"

namespace mobile {

// True when the finger, or the mouse, is over the object that hears the event.
bool IsTouchOver(const platform::TouchEvent& event);

// True when a finger was lifted over the object that hears the event: a tap. Not for one that slid off it
// before, and not for one that still touches.
bool TouchIsValid(const platform::TouchEvent& event);

// Gives memory that the game no longer uses back to the system, as after a screen was closed.
void ForceGarbageCollector();

}  // namespace mobile
