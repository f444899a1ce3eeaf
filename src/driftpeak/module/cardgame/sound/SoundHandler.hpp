// The sounds of a duel.
#pragma once

#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/project/sound/ESoundEffects.hpp"

namespace driftpeak::screen::cardgame {

using project::ESoundEffects;

class SoundHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void PlaySFX(ESoundEffects effect);
};

}  // namespace driftpeak::screen::cardgame
