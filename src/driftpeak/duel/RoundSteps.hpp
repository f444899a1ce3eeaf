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
    LOOK_AT_CARDS_DELAY,  // not a step of any round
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
    // These actions happen in the step's lane.
    CHANNEL_START,
    CHANNEL_COLLIDE,
    CHANNEL_IS_ATTACKED,
    MONSTER_ATTACK_DONE,
    CHANNEL_COMPLETED,
};

struct RoundStep {
    StepAction action{};
    project::EffectTriggers trigger{};
    // The sides that the event names, or slots for the cards that stand in them.
    std::array<DuelObject, 2> dispatchers;
    platform::EventType flowEvent;
    ECardChannel channel{};
};

extern const std::array<RoundStep, 99> ROUND_STEPS;

// The first step in a lane; null for no lane.
const RoundStep* GetStartStateForChannel(ECardChannel channel);

// In a live duel, the sides take turns in going first. So in every other round, each step concerns the other
// side.
RoundStep Swapped(RoundStep step);

}  // namespace driftpeak::duel
