// The sounds of a duel. If the songs of the world map are playing when a duel begins, those of a chapter
// replace them until the duel is left.
#pragma once

#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/project/sound/ESoundEffects.hpp"

namespace driftpeak::screen::cardgame {

using project::ESoundEffects;

class SoundHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void Init() override;
    void Dispose() override;

    void PlaySFX(ESoundEffects effect);

private:
    bool mIsFromWorldMap = false;
};

}  // namespace driftpeak::screen::cardgame
