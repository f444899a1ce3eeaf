// The three sockets for power-ups that every side and every card slot has.
#pragma once

#include <vector>

#include "driftpeak/duel/Duel.hpp"
#include "driftpeak/duel/EPowerUpSocketId.hpp"

namespace driftpeak::duel {

class PowerUpBO;

class PowerUpSocketContainer {
public:
    static constexpr std::size_t NBR_SOCKETS = 3;

    // The sockets belong to a side or to a card slot.
    PowerUpSocketContainer(Duel& duel, DuelObject place) : mDuel(&duel), mPlace(place) {}

    // The number by which targets name these sockets. In a live duel, the slots of the other player have
    // none.
    EPowerUpSocketId Id() const;
    // True if a socket is free, and if the place takes effects of this kind.
    bool CanContainEffect(const EffectBO& effect) const;
    // What a power-up in these sockets acts on: the side, or the card that stands in the slot by then. If the
    // slot is empty, the result is the slot.
    DuelObject LinkedEffectMod() const;

    // If no socket is free, nothing is added.
    void AddPowerUp(PowerUpBO& powerUp);
    void RemovePowerUp(const PowerUpBO& powerUp);
    // The power-ups from the first socket on. Empty sockets come last.
    const std::vector<PowerUpBO*>& PowerUps() const { return mPowerUps; }

private:
    Duel* mDuel;
    DuelObject mPlace;
    std::vector<PowerUpBO*> mPowerUps;
};

}  // namespace driftpeak::duel
