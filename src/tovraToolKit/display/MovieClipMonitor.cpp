/*
 * Puts a listener on each registered clip that turns the clip's own display events into
 * MovieClipEvents. RegisterMovieClip binds labels and mode into one handler, which tells labels
 * through one of two functions and the end through TellEnd. The map keeps that handler, so that
 * UnregisterMovieClip can take the same one off again.
 */
#include "tovraToolKit/display/MovieClipMonitor.hpp"

#include <algorithm>
#include <cstdint>
#include <map>
#include <memory>

namespace tovra::MovieClipMonitor {

using platform::DisplayEvent;
using platform::MovieClip;

namespace {

// The listener of each clip. The map keeps no clip alive.
std::map<std::weak_ptr<const platform::Object>, platform::EventHandler, std::owner_less<>> handlers;

void TellEnd(MovieClip& clip) {
    clip.DispatchEvent(
        MovieClipEvent(MovieClipEvent::ON_TIMELINE_END,
                       {std::string(MovieClipEvent::ON_TIMELINE_END.Text()), clip.CurrentFrame()}));
}

void TellFrame(MovieClip& clip, const std::vector<FrameLabel>& labels) {
    // If several labels share the frame, only the first of them is told here.
    const auto label = std::ranges::find(labels, clip.CurrentFrame(), &FrameLabel::frame);
    if (label != labels.end())
        clip.DispatchEvent(MovieClipEvent(MovieClipEvent::ON_FRAME_LABEL_REACH, *label));
    // The frame is read again, as whoever hears of a label may send the clip elsewhere.
    if (clip.CurrentFrame() + 1 == clip.NumFrames()) TellEnd(clip);
}

// The frame is read once, before any event, so a listener that moves the clip doesn't change which
// labels are told. The end comes with COMPLETE instead.
void TellFrameWhilePlaying(MovieClip& clip, const std::vector<FrameLabel>& labels) {
    const std::size_t frame = clip.CurrentFrame();
    if (!clip.IsPlaying()) return;
    for (const FrameLabel& label : labels)
        if (label.frame == frame)
            clip.DispatchEvent(MovieClipEvent(MovieClipEvent::ON_FRAME_LABEL_REACH, label));
}

}  // namespace

void RegisterMovieClip(MovieClip* clip, std::vector<FrameLabel> labels, EWatch watch) {
    if (!clip) return;
    // The old handler must go first: once its map entry is overwritten, nothing here could find it
    // to remove it.
    UnregisterMovieClip(clip);
    const auto tellFrame = [labels = std::move(labels), watch](platform::Event& event) {
        MovieClip& watched = static_cast<MovieClip&>(*event.CurrentTarget());
        if (event.Type() == DisplayEvent::COMPLETE) return TellEnd(watched);
        (watch == EWatch::ALWAYS ? TellFrame : TellFrameWhilePlaying)(watched, labels);
    };
    const platform::EventHandler handler(platform::UNOWNED, tellFrame);
    // The lowest priority: the clip's own listener, which moves the clip on, comes first.
    clip->AddEventListener(DisplayEvent::ENTER_FRAME, handler, INT32_MIN);
    if (watch == EWatch::WHILE_PLAYING) clip->AddEventListener(DisplayEvent::COMPLETE, handler);
    handlers[clip->weak_from_this()] = handler;
}

void UnregisterMovieClip(MovieClip* clip) {
    // Clips that have died leave their entries behind, and each call sweeps these out, even one
    // with null.
    std::erase_if(handlers, [](const auto& entry) { return entry.first.expired(); });
    const auto entry = clip ? handlers.extract(clip->weak_from_this()) : decltype(handlers)::node_type();
    if (entry.empty()) return;
    for (const auto type : {DisplayEvent::ENTER_FRAME, DisplayEvent::COMPLETE})
        clip->RemoveEventListener(type, entry.mapped());
}

}  // namespace tovra::MovieClipMonitor
