#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"

#include "driftpeak/project/sound/SoundManagerVEX.hpp"

namespace driftpeak::screen::cardgame {

void SoundHandler::PlaySFX(ESoundEffects effect) { project::SoundManagerVEX::Play(effect); }

}  // namespace driftpeak::screen::cardgame
