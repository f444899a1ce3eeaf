// Glows over the sockets that can take the power-up which the player drags.
#pragma once

#include "driftpeak/module/cardgame/feedback/animation/GlowAnimBO.hpp"

namespace driftpeak::screen::cardgame {

class PowerUpGlowAnim : public GlowAnimBO {
public:
    explicit PowerUpGlowAnim(DuelSession& session)
        : GlowAnimBO(session, "cardgamecommon_power_up_glow_anim",
                     {.delay = 300, .glowsInARow = 3, .pause = 900}) {}

    // Takes the middles of the sockets.
    void PassPositions(std::vector<platform::Point> sockets) {
        // From a socket's middle to the clip's corner.
        constexpr platform::Point POWER_UP_SOCKET_GLOW_OFFSET{-45, -45};
        for (platform::Point& socket : sockets)
            socket = {socket.x + POWER_UP_SOCKET_GLOW_OFFSET.x, socket.y + POWER_UP_SOCKET_GLOW_OFFSET.y};
        UpdatePosList(std::move(sockets));
    }
};

}  // namespace driftpeak::screen::cardgame
