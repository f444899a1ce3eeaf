// The steps of a round, in order. Every round runs them all, even when a side has lost its last life point.
#pragma once

#include <array>

#include "driftpeak/duel/DuelObject.hpp"
#include "driftpeak/duel/GameFlowEvent.hpp"
#include "driftpeak/project/inventory/CardVocabulary.hpp"

namespace driftpeak::duel {

// What `RoundHandler` does in a step.
enum class StepAction : std::uint8_t {
    RAISE_TRIGGER,
    SHOW_START_ROUND,
    SHOW_END_ROUND,
    PLACE_AI_CARDS,
    START_ROUND_CALLS,
    ACTIVATE_CARD_LISTENING,
    DEACTIVATE_CARD_LISTENING,
    CHECK_END_GAME,
    LAUNCH_POWER_UPS,
    DUEL_STAR_EFFECT,
    FUSION_HAPPENS,
    CLEAR_DEAD_CARDS,
    END_ROUND_COMPLETE,
    GAME_FLOW,
    // These happen in the step's lane.
    CHANNEL_START,
    CHANNEL_COLLIDE,
    CHANNEL_IS_ATTACKED,
    MONSTER_ATTACK_DONE,
    CHANNEL_COMPLETED,
};

struct RoundStep {
    StepAction action{};
    project::EffectTriggers trigger{};
    std::array<DuelObject, 2> dispatchers;  // sides, or slots for the cards that stand in them
    platform::EventType flowEvent;
    ECardChannel channel{};
};

extern const std::array<RoundStep, 99> ROUND_STEPS;

// In a live duel, every other round swaps the turns of the sides: the steps that concern one of them concern
// the other.
RoundStep Swapped(RoundStep step);

}  // namespace driftpeak::duel
