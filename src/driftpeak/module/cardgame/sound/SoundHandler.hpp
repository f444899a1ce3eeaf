// The sounds of a duel. A duel that begins over the songs of the world map has those of a chapter while it
// loads, and leaves the former ones behind.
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
