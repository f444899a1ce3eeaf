// An effect, with the side for which it acts and the card to which it belongs: what waits in the queue, and
// what animations show.
#pragma once

#include "driftpeak/duel/EffectBO.hpp"

namespace driftpeak::duel {

// What owns an effect without being a card: a power-up, that is used up when its effect has acted.
class IEffectOwner {
public:
    virtual ~IEffectOwner() = default;
    virtual void OnEffectResolved() = 0;
    // The display calls this when an animation of the effect has ended.
    virtual void OnEffectVisualyResolved() = 0;
};

struct EffectInPlay {
    const EffectBO* effect = nullptr;  // the effect must outlive the replay of the round
    Side playerOwner{};
    CardIndex card = NO_CARD;
    std::uint16_t trigger = 0;  // the number of the card's trigger
    IEffectOwner* effectOwner = nullptr;

    DuelObject Owner() const { return DuelObject::Card(card); }
    bool HasSameOwner(const EffectInPlay& other) const {
        return card == other.card && effectOwner == other.effectOwner;
    }
    bool operator==(const EffectInPlay&) const = default;
};

}  // namespace driftpeak::duel
