// A glow over the power-ups in the raised tray at the left edge: shows them to the player in the lesson.
#pragma once

#include "driftpeak/module/cardgame/feedback/animation/GlowAnimBO.hpp"

namespace driftpeak::screen::cardgame {

class PowerUpSocketGlowAnim : public GlowAnimBO {
public:
    explicit PowerUpSocketGlowAnim(DuelSession& session)
        : GlowAnimBO(session, "cardgametutorials_power_up_glow_anim", {.delay = 900}) {
        UpdatePosList({{8, 183}, {8, 259}, {8, 334}});
    }
};

}  // namespace driftpeak::screen::cardgame
