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
    NORMAL_ATTACK,  // with the attack that the card has by then
};

// Of the effects that wait together, those of the first priority act first.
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
    project::Operators operatorId{};  // with `modifier`: how attack or life points change
    std::int32_t modifier = 0;
    TargetSpecification targetSpec;

    std::int32_t masterActivation = 0;  // above 0, the number by which this master's slaves know it
    std::int32_t slaveActivation = 0;   // above 0, acts only once the card launched that master this round
    bool isSingleActivation = false;    // its trigger rests while it waits, and once it has acted
    bool isOncePerGame = false;
    bool isNecro = false;          // the amount grows with the graveyard of its side
    bool isNecroOpponent = false;  // or with that of the other side

    bool IsEffectPositive() const;
};

// The amounts grow with the friends of the side, where one is given and the record says so.
std::vector<EffectBO> CreateEffects(const project::Effect& record, const TargetSpecification& targetSpec,
                                    std::optional<std::int32_t> numberFriends = std::nullopt);

}  // namespace driftpeak::duel
