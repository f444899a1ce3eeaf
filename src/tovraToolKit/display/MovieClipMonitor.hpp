// Watches movie clips: each one tells, by a `MovieClipEvent`, when it shows a labelled frame or its last one.
//
// A clip tells it at every display frame, so one that stands still there tells it again and again. Off the
// stage, clips tell nothing.
#pragma once

#include <vector>

#include "platform/display/MovieClip.hpp"
#include "tovraToolKit/event/MovieClipEvent.hpp"

namespace tovra::MovieClipMonitor {

// A clip that is registered again has only its new labels. Null is ignored.
void RegisterMovieClip(platform::MovieClip* clip, std::vector<FrameLabel> labels = {});
void UnregisterMovieClip(platform::MovieClip* clip);

}  // namespace tovra::MovieClipMonitor
