// What a computed round leaves to be played: states of the duel, animations, and halts in between.
#pragma once

#include <boost/container/small_vector.hpp>
#include <variant>

#include "driftpeak/duel/EffectInPlay.hpp"
#include "driftpeak/duel/GameFlowEvent.hpp"

namespace driftpeak::duel {

enum class ECardGameVisualFeedback {
    START_ROUND,
    END_ROUND,
    DELAY_FOR_PLAYER,  // a pause
    PLACE_AI_CARDS,    // cards: those that the opponent has chosen, with their slots
    AI_CHOSE_CARDS,    // cards: those that the opponent has just chosen; told before the round
    FLIP_CARD_AROUND,  // the target, or the cards, turn face up
    DIVINE_ACTIVATION,
    FUSION_ACTIVATION,  // target: the base; source: its partner; result: the card that they became
    CHANNEL_ACTIVATES,
    CHANNEL_DEACTIVATES,
    CARD_COLLIDE,
    CARD_UNCOLLIDE,
    CARD_ACTIVATE,
    CARD_DEACTIVATE,
    CARD_STATS_MODIFIED,  // value: the change of attack
    CARD_DESTROYED,
    CARD_DESAPEAR,  // a card that can be used only once has done its work
    CARD_GOES_GRAVEYARD,
    RECEIVE_IMMUNITY,
    BREAK_IMMUNITY,
    RESURRECT_CARDS,
    HIT_REACHED_PLAYER,
    PLAYER_HEALTH_ALTERED,  // value: the change of life points
};

struct CardPlacement {
    CardIndex card = NO_CARD;
    int slot = -1;
};
using CardPlacements = boost::container::small_vector<CardPlacement, 6>;

// An animation. It shows the duel as it stands by then.
struct VisualFeedbackData {
    ECardGameVisualFeedback visualFeedback{};
    DuelObject target;
    DuelObject source;    // the card that caused the animation, if one did
    EffectInPlay effect;  // the effect that the animation shows, if it shows one
    std::int32_t value = 0;
    DuelObject result;
    CardPlacements cards;
};

struct RoundResultState {
    int savedState = -1;
};

// A halt of the replay: whoever leads the duel is told, and lets the replay go on.
struct GameFlowHalt {
    platform::EventType event;
};

struct GameEndCheck {};

using RoundReplayEntry = std::variant<RoundResultState, VisualFeedbackData, GameFlowHalt, GameEndCheck>;

}  // namespace driftpeak::duel
