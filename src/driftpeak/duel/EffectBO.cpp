/*
 * Splits one effect record of a card into the single changes that it makes to a duel. Each change
 * gets a copy of the record's common flags and targets, then its own kind and priority, and for
 * attack and life also an operator and an amount, to which friends may add. A record that asks for
 * nothing gives an empty list.
 */
#include "driftpeak/duel/EffectBO.hpp"

#include <algorithm>

#include "driftpeak/duel/OperatorUtil.hpp"

namespace driftpeak::duel {

using platform::IsSet;
using platform::ToInt32;
using enum EEffectPriority;

namespace {

// An unset modifier counts as no change, just like 0.
bool ChangesStat(double modifier) { return IsSet(modifier) && modifier != 0; }

// What friends add to an amount. A negative multiplier lowers it in the same way.
double FriendBonus(const project::Effect& record, std::optional<std::int32_t> numberFriends) {
    // Without a number of friends there is no bonus. Otherwise the cap applies before the
    // multiplier: 5 friends with a maximum of 3 and a multiplier of 100 add 300.
    if (!numberFriends || !record.friendEffect || !IsSet(record.friendMultiplierValue)) return 0;
    return record.friendMultiplierValue * std::min(*numberFriends, record.maxNbFriend);
}

}  // namespace

// EffectHandler asks this when a target is invincible: positive changes to attack and life still
// get through, others don't. For these two kinds the operator decides, not the sign of the amount.
bool EffectBO::IsEffectPositive() const {
    switch (kind) {
        case EffectKind::CARD_STAT_MODIFIER:
        case EffectKind::HEALTH_EFFECT:
            return OperatorUtil::IsPositiveOperator(operatorId);
        case EffectKind::GRANT_IMMUNITY_EFFECT:
        case EffectKind::BREAK_IMMUNITY_EFFECT:
        case EffectKind::RESURRECT_EFFECT:
            return true;
        default:
            return false;
    }
}

std::vector<EffectBO> CreateEffects(const project::Effect& record, const TargetSpecification& targetSpec,
                                    std::optional<std::int32_t> numberFriends) {
    const EffectBO common{.targetSpec = targetSpec,
                          .masterActivation = record.master,
                          .slaveActivation = record.slave,
                          .isSingleActivation = record.singleActivation,
                          .isOncePerGame = record.oncePerGame,
                          .isNecro = record.necro,
                          .isNecroOpponent = record.necroOpponent};
    const double bonus = FriendBonus(record, numberFriends);
    std::vector<EffectBO> effects;
    // The reference points into the vector and holds only until the next call, which may move the
    // elements. So each effect is filled in before another is added.
    const auto add = [&](EffectKind kind, EEffectPriority priority) -> EffectBO& {
        effects.push_back(common);
        effects.back().kind = kind;
        effects.back().priority = priority;
        return effects.back();
    };

    // A record that only changes the defense also makes an effect, which changes nothing.
    if (ChangesStat(record.atkModifier) || ChangesStat(record.defModifier)) {
        const bool boosts = OperatorUtil::IsPositiveOperator(record.atkOperatorId);
        EffectBO& effect =
            add(EffectKind::CARD_STAT_MODIFIER, boosts ? BOOST_CARD_PRIORITY : WEAKEN_CARD_PRIORITY);
        effect.operatorId = record.atkOperatorId;
        // The attack modifier is converted before the bonus is added and the sum once more, while
        // life below is converted only once, after the sum.
        effect.modifier = ToInt32(ToInt32(record.atkModifier) + bonus);
    }
    // Only the record's own amount is tested, so a bonus from friends alone makes no effect.
    if (record.hpModifier != 0) {
        const bool heals = OperatorUtil::IsPositiveOperator(record.hpOperatorId);
        EffectBO& effect = add(EffectKind::HEALTH_EFFECT, heals ? HEAL_CARD_PRIORITY : HURT_CARD_PRIORITY);
        effect.operatorId = record.hpOperatorId;
        effect.modifier = ToInt32(record.hpModifier + bonus);
    }
    // From here on the kinds need no operator or amount. The order of these lines is not the order
    // of acting, which the priorities carry.
    if (record.destroyCard) add(EffectKind::DESTROY_CARD_EFFECT, DESTROY_CARD_PRIORITY);
    if (record.grantImmunity) add(EffectKind::GRANT_IMMUNITY_EFFECT, IMMUNITY_CARD_PRIORITY);
    if (record.breakImmunity) add(EffectKind::BREAK_IMMUNITY_EFFECT, BREAK_IMMUNITY_CARD_PRIORITY);
    if (record.resurrect) add(EffectKind::RESURRECT_EFFECT, DEFAULT_CARD_PRIORITY);
    return effects;
}

}  // namespace driftpeak::duel
