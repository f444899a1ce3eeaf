// Finds whom a card means by a target type: the same type can name other things for a trigger and for an
// effect. The types that name one slot mean nothing to either.
#pragma once

#include "driftpeak/duel/CardBO.hpp"

namespace driftpeak::duel {

class TargetRetreiver {
public:
    explicit TargetRetreiver(Duel& duel) : mDuel(duel) {}

    // What a card's trigger watches, as things stand now.
    DuelObjects GetTriggerDispatcher(CardBO card, const TriggerBO& trigger) const;

    // What an effect hits, as things stand now, in the order in which it hits.
    DuelObjects GetEffectTarget(const EffectInPlay& effect) const;

    // The sides and slots where a power-up with this effect may be laid.
    DuelObjects GetPossiblePowerUpTarget(const EffectBO& effect, Side side) const;
    // The sides and slots that have the power-up once it was laid on one of them.
    DuelObjects GetPowerUpSocketTarget(const EffectBO& effect, Side side, DuelObject droppedOn) const;

private:
    // Adds what a target type means to triggers and effects alike.
    void AddSharedTargets(DuelObjects& objects, project::TargetTypes type, Side side,
                          ECardChannel channel) const;
    void AddCardsOnMat(DuelObjects& objects, Side side,
                       project::CardTypes type = project::CardTypes::NONE) const;
    void AddCardsInChannel(DuelObjects& objects, Side side, ECardChannel channel) const;
    void AddGraveyard(DuelObjects& objects, Side side) const;
    // Removes cards that do not pass the filter. Sides and slots stay.
    void Filter(DuelObjects& objects, const CardFilter& filter) const;

    Duel& mDuel;
};

}  // namespace driftpeak::duel
