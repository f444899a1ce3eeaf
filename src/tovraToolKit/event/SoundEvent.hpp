// What becomes of a channel of the mixer.
#pragma once

#include <cstdint>
#include <string>

#include "platform/event/Event.hpp"

namespace tovra {

class SoundEvent : public platform::Event {
public:
    // The last play has come to its end by itself.
    static constexpr platform::EventType SOUND_COMPLETE = "soundComplete";
    // With every frame of a fade, and at its end.
    static constexpr platform::EventType FADE_UPDATE = "fadeUpdate";
    static constexpr platform::EventType FADE_COMPLETE = "fadeComplete";

    SoundEvent(platform::EventType type, std::string name, std::int32_t channel)
        : Event(type), sound(std::move(name)), id(channel) {}

    const std::string sound;
    const std::int32_t id;  // of the channel, which may have ended with its fade
};

}  // namespace tovra
