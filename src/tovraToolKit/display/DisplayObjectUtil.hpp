// Stops the movie clips of a whole display tree, its top included.
#pragma once

#include <cstddef>

#include "platform/display/DisplayObject.hpp"

namespace tovra::DisplayObjectUtil {

// Each at the frame that it shows.
void StopAll(platform::DisplayObject& top);
// All at one frame, counted from 0, or at their last when they are shorter.
void StopAnimRecursive(platform::DisplayObject& top, std::size_t frame = 0);

}  // namespace tovra::DisplayObjectUtil
