// What a watched movie clip tells of the frame that it shows.
#pragma once

#include <cstddef>
#include <string>
#include <utility>

#include "platform/event/Event.hpp"

namespace tovra {

struct FrameLabel {
    std::string name;
    std::size_t frame;  // counted from 0
};

class MovieClipEvent : public platform::Event {
public:
    static constexpr platform::EventType ON_FRAME_LABEL_REACH = "on_label_reach";
    static constexpr platform::EventType ON_TIMELINE_END = "on_timeline_end";

    MovieClipEvent(platform::EventType type, FrameLabel label) : Event(type), mFrameLabel(std::move(label)) {}

    // The label of the frame. At the clip's end, it has the event's own name.
    const FrameLabel& CurrentFrameLabel() const { return mFrameLabel; }

private:
    FrameLabel mFrameLabel;
};

}  // namespace tovra
