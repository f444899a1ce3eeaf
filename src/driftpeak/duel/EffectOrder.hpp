// The orders in which effects act and targets are hit. Neither is a strict order: sort with `StableSort`.
#pragma once

#include "driftpeak/duel/Duel.hpp"

namespace driftpeak::duel {

// Says whether one owner, or target, comes before another: sides, then cards, then all else. The cards of the
// side that goes first come first, and on each side spells before monsters, then by slot.
class EffectOwnerSorter {
public:
    explicit EffectOwnerSorter(const Duel& duel);
    bool operator()(DuelObject left, DuelObject right) const;

private:
    const DuelState& mState;
    Side mFirstSide;
};

// Of the effects of one card, masters come first, then slaves, each by their numbers. Otherwise the priority
// decides, then the owner.
class EffectSorter {
public:
    explicit EffectSorter(const Duel& duel) : mOwnerSorter(duel) {}
    bool operator()(const EffectInPlay& left, const EffectInPlay& right) const;

private:
    EffectOwnerSorter mOwnerSorter;
};

}  // namespace driftpeak::duel
