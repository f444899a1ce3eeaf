// What a button sounds like.
#pragma once

#include "driftpeak/project/sound/SoundManagerVEX.hpp"
#include "platform/display/Button.hpp"

namespace utils {

// Gives a button another sound than the click of all `Assets()` buttons. Call this before anybody listens to
// the button.
inline void SetClickSound(platform::Button& button, driftpeak::project::ESoundEffects sound) {
    button.RemoveEventListeners(platform::DisplayEvent::TRIGGERED);
    button.AddEventListener(
        platform::DisplayEvent::TRIGGERED,
        {platform::UNOWNED, [sound] { driftpeak::project::SoundManagerVEX::Play(sound); }});
}

}  // namespace utils
