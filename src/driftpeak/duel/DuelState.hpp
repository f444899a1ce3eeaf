// Everything that a round can change, as flat values: a copy is a snapshot, and assigning it brings the duel
// back. `CardBO`, `PlayerBO` and their like are the way to read and change it.
#pragma once

#include <array>
#include <vector>

#include "driftpeak/duel/CardDefinition.hpp"

namespace driftpeak::duel {

struct CardState {
    const CardDefinition* definition = nullptr;
    std::int32_t cardId = 0;  // counts from 0 on each side
    std::int32_t attackPower = 0;
    std::int32_t nbrLaunchedEffects = 0;  // how many effects of the card have acted in this round
    // Where the card's triggers begin in `DuelState::triggers`.
    std::uint32_t firstTrigger = 0;
    CardIndex cardToFuseWith = NO_CARD;  // the card that waits on this one to fuse with it
    // Set for fusion results; the other ingredients follow by `nextIngredient`.
    CardIndex firstIngredient = NO_CARD;
    CardIndex nextIngredient = NO_CARD;
    std::int8_t slot = -1;
    Side owner{};
    bool isFusionResult = false;
    bool isDead = false;
    bool isInvincible = false;
    bool isDestroyPlayed = false;

    bool operator==(const CardState&) const = default;
};

struct TriggerState {
    bool isActive = false;
    bool isEffectDispatched = false;  // the trigger has fired in this round
    bool isEffectLaunched = false;    // at least one of the trigger's effects found a target
    std::uint32_t dispatchersBegin = 0;
    std::uint32_t dispatchersEnd = 0;  // the end of what the trigger watches, in `DuelState::dispatchers`

    bool operator==(const TriggerState&) const = default;
};

struct PlayerState {
    std::int32_t hp = 0;
    bool isInvincible = false;
    std::array<CardIndex, NBR_CARD_SLOTS> slots;
    std::vector<CardIndex> deck;  // the first card is drawn first
    // Of the other player in a live duel: how many cards of the deck are in their hand. Which ones, only
    // their device knows.
    std::int32_t nbrUnseenCards = 0;
    std::vector<CardIndex> hand;
    std::vector<CardIndex> graveyard;
    std::vector<CardIndex> resurrected;  // cards of the graveyard that go back to the deck in the replay

    PlayerState() { slots.fill(NO_CARD); }
    bool operator==(const PlayerState&) const = default;
};

struct DuelState {
    // A card keeps its place in this list for the whole duel. Cards that are made by fusion are added at the
    // end.
    std::vector<CardState> cards;
    std::vector<TriggerState> triggers;
    std::array<PlayerState, 2> players;

    // A card on one of the mats. The list's order is that in which cards hear of events.
    struct Listener {
        std::uint64_t eventTypes;
        CardIndex card;
        bool operator==(const Listener&) const = default;
    };
    std::vector<Listener> listeners;
    // What all triggers watch this round, one list after the other.
    std::vector<DuelObject> dispatchers;

    // Who set an effect off. Some effects hit just them.
    struct Cause {
        CardIndex card;
        const EffectBO* effect;
        DuelObject dispatcher;
        bool operator==(const Cause&) const = default;
    };
    std::vector<Cause> causes;

    bool operator==(const DuelState&) const = default;

    CardState& operator[](CardIndex card) { return cards[card]; }
    const CardState& operator[](CardIndex card) const { return cards[card]; }
    PlayerState& operator[](Side side) { return players[static_cast<std::size_t>(side)]; }
    const PlayerState& operator[](Side side) const { return players[static_cast<std::size_t>(side)]; }
    DuelObject CardIn(DuelObject slot) const {
        const PlayerState& player = players[static_cast<std::size_t>(slot.SideOfSlot())];
        return DuelObject::Card(player.slots[static_cast<std::size_t>(slot.IndexOfSlot())]);
    }
};

}  // namespace driftpeak::duel
