// Watches movie clips: each one tells, by a `MovieClipEvent`, when it shows a labelled frame or its last one.
//
// Off the stage, clips tell nothing.
#pragma once

#include <vector>

#include "platform/display/MovieClip.hpp"
#include "tovraToolKit/event/MovieClipEvent.hpp"

namespace tovra::MovieClipMonitor {

enum class EWatch {
    // A clip tells its frame at every display frame, so one that stands still there tells it again and again.
    ALWAYS,
    // A clip that stands still is silent. One that plays tells all labels of its frame, and its end once.
    WHILE_PLAYING,
};

// A clip that is registered again has only its new labels. Null is ignored.
void RegisterMovieClip(platform::MovieClip* clip, std::vector<FrameLabel> labels = {},
                       EWatch watch = EWatch::ALWAYS);
void UnregisterMovieClip(platform::MovieClip* clip);

}  // namespace tovra::MovieClipMonitor
