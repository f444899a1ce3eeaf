/*
 * Compares effects and their targets, so that a sort can settle who acts or is hit first.
 * EffectSorter weighs the activation numbers of one owner's effects, then the priority, and leaves
 * what is still equal to EffectOwnerSorter. That one reads cards and slots from the duel's state
 * at each comparison, but fixes the side that goes first when it is built, so a sorter should not
 * be kept from one round to the next.
 */
#include "driftpeak/duel/EffectOrder.hpp"

#include <tuple>

#include "driftpeak/duel/RoundHandler.hpp"

namespace driftpeak::duel {

namespace {

bool HasRank(const EffectBO& effect) { return effect.masterActivation > 0 || effect.slaveActivation > 0; }

// The lower rank comes first. Effects without a number come after those that have one.
std::tuple<std::uint32_t, std::uint32_t> Rank(const EffectBO& effect) {
    // Zero and negative numbers mean "none" and become the largest value. A master with number 2
    // ranks (2, UINT32_MAX) and a slave with number 1 ranks (UINT32_MAX, 1), so the master comes
    // first.
    const auto rank = [](std::int32_t number) {
        return number > 0 ? static_cast<std::uint32_t>(number) : UINT32_MAX;
    };
    return {rank(effect.masterActivation), rank(effect.slaveActivation)};
}

}  // namespace

EffectOwnerSorter::EffectOwnerSorter(const Duel& duel)
    : mState(duel.state), mFirstSide(duel.rounds->PlayingPvpOddRound() ? Side::OPPONENT : Side::LOCAL) {}

bool EffectOwnerSorter::operator()(DuelObject left, DuelObject right) const {
    const auto kind = [](DuelObject object) { return object.IsPlayer() ? 0 : object.IsCard() ? 1 : 2; };
    if (kind(left) != kind(right)) return kind(left) < kind(right);
    if (left.IsPlayer()) return left != right && left.AsPlayer() == mFirstSide;
    if (!left.IsCard()) return false;

    const CardState& leftCard = mState[left.AsCard()];
    const CardState& rightCard = mState[right.AsCard()];
    if (leftCard.owner != rightCard.owner) return leftCard.owner == mFirstSide;
    if (leftCard.definition->type != rightCard.definition->type)
        return leftCard.definition->type > rightCard.definition->type;
    // A card that lies in no slot has -1 here. It then comes neither before nor after the other,
    // and a stable sort leaves the two as they were.
    return leftCard.slot >= 0 && rightCard.slot >= 0 && leftCard.slot < rightCard.slot;
}

bool EffectSorter::operator()(const EffectInPlay& left, const EffectInPlay& right) const {
    // Both effects need a number for this step. If one has none, or both rank the same, the
    // priority decides even within one card.
    if (left.HasSameOwner(right) && HasRank(*left.effect) && HasRank(*right.effect) &&
        Rank(*left.effect) != Rank(*right.effect))
        return Rank(*left.effect) < Rank(*right.effect);
    if (left.effect->priority != right.effect->priority)
        return left.effect->priority < right.effect->priority;
    return mOwnerSorter(left.Owner(), right.Owner());
}

}  // namespace driftpeak::duel
