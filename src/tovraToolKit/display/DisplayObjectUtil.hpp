// Stops the movie clips of a whole display tree, its top included.
#pragma once

#include <cstddef>

#include "platform/display/DisplayObject.hpp"

namespace tovra::DisplayObjectUtil {

// Stops each clip at the frame that it shows.
void StopAll(platform::DisplayObject& top);
// Stops all clips at one frame, counted from 0. Shorter clips stop at their last frame.
void StopAnimRecursive(platform::DisplayObject& top, std::size_t frame = 0);

}  // namespace tovra::DisplayObjectUtil
