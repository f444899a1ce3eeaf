// One change that an effect makes to a duel. What a card's data calls an effect becomes one or more of these.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "driftpeak/duel/TargetSpecification.hpp"

namespace driftpeak::duel {

enum class EffectKind : std::uint8_t {
    CARD_STAT_MODIFIER,
    HEALTH_EFFECT,
    DESTROY_CARD_EFFECT,
    GRANT_IMMUNITY_EFFECT,
    BREAK_IMMUNITY_EFFECT,
    RESURRECT_EFFECT,
    NORMAL_ATTACK,  // the card strikes with the attack that it has by then
};

// The order in which waiting effects act: the first priority comes first.
enum class EEffectPriority : std::uint8_t {
    BREAK_IMMUNITY_CARD_PRIORITY,
    DESTROY_CARD_PRIORITY,
    IMMUNITY_CARD_PRIORITY,
    HEAL_CARD_PRIORITY,
    HURT_CARD_PRIORITY,
    BOOST_CARD_PRIORITY,
    WEAKEN_CARD_PRIORITY,
    DEFAULT_CARD_PRIORITY,
};

struct EffectBO {
    EffectKind kind{};
    EEffectPriority priority = EEffectPriority::DEFAULT_CARD_PRIORITY;
    project::Operators operatorId{};  // together with `modifier`, this says how attack or life points change
    std::int32_t modifier = 0;
    TargetSpecification targetSpec;

    // Above 0, the effect is a master, and its slaves know it by this number.
    std::int32_t masterActivation = 0;
    // Above 0, the effect is a slave: it acts only if its master has acted in this round.
    std::int32_t slaveActivation = 0;
    // The effect's trigger doesn't fire while the effect waits, nor after it has acted.
    bool isSingleActivation = false;
    bool isOncePerGame = false;
    bool isNecro = false;          // the amount grows with the graveyard of the effect's side
    bool isNecroOpponent = false;  // the amount grows with the graveyard of the other side

    bool IsEffectPositive() const;
};

// Makes the effects of a record. If the record says so, their amounts grow with the side's friends.
std::vector<EffectBO> CreateEffects(const project::Effect& record, const TargetSpecification& targetSpec,
                                    std::optional<std::int32_t> numberFriends = std::nullopt);

}  // namespace driftpeak::duel
