// The moments of a duel that its director, the hints and the lessons follow.
#pragma once

#include <array>

#include "platform/event/Event.hpp"

namespace driftpeak::duel {

struct EffectBO;

// What some of the events carry.
struct GameFlowData {
    std::array<bool, 3> isCardInHand{};  // by the card's place in the player's hand, from the top
    // The effect of the power-up that is dragged; null when the drag has ended.
    const EffectBO* effect = nullptr;
};

class GameFlowEvent : public platform::Event {
public:
    explicit GameFlowEvent(platform::EventType type, const GameFlowData& data = {})
        : Event(type), mData(data) {}
    const GameFlowData& EventData() const { return mData; }

#define TYPE(name)                              \
    static constexpr platform::EventType name = \
        "com.ziruvurizor.driftpeak.module.cardgame.event.GameFlowEvent::" #name
    TYPE(GAME_START);
    TYPE(GAME_END);
    TYPE(PICK_PHASE_START);
    TYPE(PLAYER_CARDS_IN_HAND_UPDATED);
    TYPE(PLAYER_PLACED_CARD);
    TYPE(PLAYER_REMOVED_CARD);
    TYPE(PLAYER_PLACED_POWERUP);
    TYPE(PLAYER_REMOVED_POWERUP);
    TYPE(DISPLAY_POWER_UP_SOCKETS);
    TYPE(ROUND_START);
    // The replay halts at these, until it is told to go on.
    TYPE(FUSION_STEP);
    TYPE(CHANNEL_1_COLLIDE);
    TYPE(CHANNEL_2_COLLIDE);
    TYPE(CHANNEL_3_COLLIDE);
    TYPE(CHANNEL_1_MONSTER_FIGHT_DONE);
    TYPE(CHANNEL_2_MONSTER_FIGHT_DONE);
    TYPE(CHANNEL_3_MONSTER_FIGHT_DONE);
    TYPE(CHANNEL_1_PLAYED);
    TYPE(CHANNEL_2_PLAYED);
    TYPE(CHANNEL_3_PLAYED);

    TYPE(POWER_UP_TRAY_RAISED);
    TYPE(POWER_UP_TRAY_LOWERED);
    TYPE(ROUND_END);
#undef TYPE

private:
    const GameFlowData mData;
};

}  // namespace driftpeak::duel
