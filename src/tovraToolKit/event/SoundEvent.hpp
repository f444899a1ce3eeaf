// What becomes of a sound of the mixer, or of one of its channels.
#pragma once

#include <cstdint>
#include <string>

#include "platform/event/Event.hpp"

namespace tovra {

class SoundEvent : public platform::Event {
public:
    // Whether a sound from the network has come, or can't be had.
    static constexpr platform::EventType LOAD_COMPLETE = "complete";
    static constexpr platform::EventType LOAD_ERROR = "ioError";
    // The last repeat has ended by itself.
    static constexpr platform::EventType SOUND_COMPLETE = "soundComplete";
    // Told with every frame of a fade, and at the fade's end.
    static constexpr platform::EventType FADE_UPDATE = "fadeUpdate";
    static constexpr platform::EventType FADE_COMPLETE = "fadeComplete";

    SoundEvent(platform::EventType type, std::string name, std::int32_t channel = 0)
        : Event(type), sound(std::move(name)), id(channel) {}

    const std::string sound;
    const std::int32_t id;  // the channel's id; the channel may have ended with its fade
};

}  // namespace tovra
