// The sounds of a duel.
#pragma once

#include <map>

#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/project/sound/ESoundEffects.hpp"

namespace platform {
class Sound;
}

namespace driftpeak::screen::cardgame {

using project::ESoundEffects;

class SoundHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void PlaySFX(ESoundEffects effect);

private:
    std::map<ESoundEffects, std::shared_ptr<platform::Sound>> mSounds;
};

}  // namespace driftpeak::screen::cardgame
