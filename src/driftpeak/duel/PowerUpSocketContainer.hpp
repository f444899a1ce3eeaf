// The three sockets for power-ups that every side and every card slot has.
#pragma once

#include <vector>

#include "driftpeak/duel/Duel.hpp"

namespace driftpeak::duel {

class PowerUpBO;

class PowerUpSocketContainer {
public:
    static constexpr std::size_t NBR_SOCKETS = 3;

    // The place is a side or a slot.
    PowerUpSocketContainer(Duel& duel, DuelObject place) : mDuel(&duel), mPlace(place) {}

    // Is a socket free, and does the place take effects of this kind?
    bool CanContainEffect(const EffectBO& effect) const;
    // What a power-up laid here acts on: the side, or the card that stands in the slot by then. An empty slot
    // gives itself.
    DuelObject LinkedEffectMod() const;

    // Without a free socket, nothing is added.
    void AddPowerUp(PowerUpBO& powerUp);
    void RemovePowerUp(const PowerUpBO& powerUp);
    // From the first socket on; the empty ones come last.
    const std::vector<PowerUpBO*>& PowerUps() const { return mPowerUps; }

private:
    Duel* mDuel;
    DuelObject mPlace;
    std::vector<PowerUpBO*> mPowerUps;
};

}  // namespace driftpeak::duel
