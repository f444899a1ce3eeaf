// Finds whom a card means by a target type: the same type can name other things for a trigger and for an
// effect. The types that name one slot mean nothing to either.
#pragma once

#include "driftpeak/duel/CardBO.hpp"

namespace driftpeak::duel {

class TargetRetreiver {
public:
    explicit TargetRetreiver(Duel& duel) : mDuel(duel) {}

    // What a trigger of a card watches, as things stand now.
    DuelObjects GetTriggerDispatcher(CardBO card, const TriggerBO& trigger) const;

    // Whom an effect hits, as things stand now, in the order in which it does.
    DuelObjects GetEffectTarget(const EffectInPlay& effect) const;

    // The sides and slots where a power-up with this effect may be laid, ...
    DuelObjects GetPossiblePowerUpTarget(const EffectBO& effect, Side side) const;
    // ... and those that have it once it was laid on one of them.
    DuelObjects GetPowerUpSocketTarget(const EffectBO& effect, Side side, DuelObject droppedOn) const;

private:
    // What a type means to triggers and effects alike.
    void AddSharedTargets(DuelObjects& objects, project::TargetTypes type, Side side,
                          ECardChannel channel) const;
    void AddCardsOnMat(DuelObjects& objects, Side side,
                       project::CardTypes type = project::CardTypes::NONE) const;
    void AddCardsInChannel(DuelObjects& objects, Side side, ECardChannel channel) const;
    void AddGraveyard(DuelObjects& objects, Side side) const;
    // Removes the cards that do not pass; other things stay.
    void Filter(DuelObjects& objects, const CardFilter& filter) const;

    Duel& mDuel;
};

}  // namespace driftpeak::duel
