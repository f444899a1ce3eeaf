/*
 * Builds the table of steps that a round follows: an opening, one block for each of three lanes,
 * and a closing. The table is joined at compile time and written with the player's side first.
 * `Swapped` turns single steps round for the rounds in which the opponent goes first, so there is
 * no second table. `GetStartStateForChannel` gives a pointer into the same table, from which a
 * computation can go on without running the opening again.
 */
#include "driftpeak/duel/RoundSteps.hpp"

#include <algorithm>
#include <iterator>

namespace driftpeak::duel {

using project::EffectTriggers;
using enum StepAction;
using enum EffectTriggers;

namespace {

constexpr DuelObject PLAYER = Side::LOCAL;
constexpr DuelObject OPPONENT = Side::OPPONENT;

// Leaving out `second` matters later: `Swapped` mirrors a step with one dispatcher but leaves a
// step with two as it is. Use two only if both sides take part in the same event.
constexpr RoundStep Raise(EffectTriggers trigger, DuelObject dispatcher, DuelObject second = {}) {
    return {.action = RAISE_TRIGGER, .trigger = trigger, .dispatchers = {dispatcher, second}};
}

// Listening is turned on before the first trigger of the table is raised. Fusion comes after the
// first clearing of dead cards and before the triggers for the start of the round, so those find
// the fused cards in place.
constexpr RoundStep OPENING[] = {
    {SHOW_START_ROUND},
    {PLACE_AI_CARDS},
    {START_ROUND_CALLS},
    {ACTIVATE_CARD_LISTENING},
    {CHECK_END_GAME},
    {LAUNCH_POWER_UPS},
    {CLEAR_DEAD_CARDS},
    {DUEL_STAR_EFFECT},
    {FUSION_HAPPENS},
    {.action = GAME_FLOW, .flowEvent = GameFlowEvent::FUSION_STEP},
    Raise(START_ROUND_POSITIVE, PLAYER),
    Raise(START_ROUND_POSITIVE, OPPONENT),
    Raise(START_ROUND_NEGATIVE, PLAYER),
    Raise(START_ROUND_NEGATIVE, OPPONENT),
    Raise(START_ROUND_GRAVEYARD_NUM, PLAYER),
    Raise(START_ROUND_GRAVEYARD_NUM, OPPONENT),
    Raise(START_ROUND_DECK_NUM, PLAYER),
    Raise(START_ROUND_DECK_NUM, OPPONENT),
    Raise(START_ROUND_MONSTER_FIELD_NUM, PLAYER),
    Raise(START_ROUND_MONSTER_FIELD_NUM, OPPONENT),
    Raise(START_ROUND_MAGIC_FIELD_NUM, PLAYER),
    Raise(START_ROUND_MAGIC_FIELD_NUM, OPPONENT),
    {CLEAR_DEAD_CARDS},
};

// The steps of a lane: first the spells act, then the monsters clash.
constexpr auto LaneSteps(ECardChannel channel) {
    const auto playerMonster = DuelObject::Slot(Side::LOCAL, FirstCardSlotIndex(channel));
    const auto playerSpell = DuelObject::Slot(Side::LOCAL, SecondCardSlotIndex(channel));
    const auto opponentMonster = DuelObject::Slot(Side::OPPONENT, FirstCardSlotIndex(channel));
    const auto opponentSpell = DuelObject::Slot(Side::OPPONENT, SecondCardSlotIndex(channel));

    using Events = std::array<platform::EventType, 3>;
    // Takes the event for this lane from a list in lane order, so the three events of each list
    // must stay in the order of `LaneIndex`.
    const auto flow = [channel](const Events& events) {
        return RoundStep{.action = GAME_FLOW, .flowEvent = events[LaneIndex(channel)]};
    };
    constexpr Events COLLIDE{GameFlowEvent::CHANNEL_1_COLLIDE, GameFlowEvent::CHANNEL_2_COLLIDE,
                             GameFlowEvent::CHANNEL_3_COLLIDE};
    constexpr Events FIGHT_DONE{GameFlowEvent::CHANNEL_1_MONSTER_FIGHT_DONE,
                                GameFlowEvent::CHANNEL_2_MONSTER_FIGHT_DONE,
                                GameFlowEvent::CHANNEL_3_MONSTER_FIGHT_DONE};
    constexpr Events PLAYED{GameFlowEvent::CHANNEL_1_PLAYED, GameFlowEvent::CHANNEL_2_PLAYED,
                            GameFlowEvent::CHANNEL_3_PLAYED};
    // A spell attacks and counts as played before the other side's spell does, so the side that
    // goes first can affect what the second spell meets. Dead cards are then cleared before the
    // monsters attack. The clash itself is one step with both monsters as dispatchers, so swapping
    // the sides leaves it unchanged.
    return std::array{
        RoundStep{.action = CHANNEL_START, .channel = channel},
        Raise(ON_CHANNEL_ACTIVATE, playerMonster, opponentMonster),
        Raise(ON_CHANNEL_ACTIVATE, playerSpell, opponentSpell),
        Raise(CARD_ATTACK, playerSpell),
        Raise(ON_CARD_PLAYED, playerSpell),
        Raise(CARD_ATTACK, opponentSpell),
        Raise(ON_CARD_PLAYED, opponentSpell),
        RoundStep{.action = CLEAR_DEAD_CARDS},
        Raise(CARD_ATTACK, playerMonster),
        Raise(CARD_ATTACK, opponentMonster),
        RoundStep{.action = CHANNEL_COLLIDE, .channel = channel},
        flow(COLLIDE),
        RoundStep{.action = CHANNEL_IS_ATTACKED, .channel = channel},
        Raise(MONSTER_ATTACK, playerMonster, opponentMonster),
        RoundStep{.action = MONSTER_ATTACK_DONE, .channel = channel},
        Raise(ON_CARD_PLAYED, playerMonster),
        Raise(ON_CARD_PLAYED, opponentMonster),
        flow(FIGHT_DONE),
        RoundStep{.action = CHANNEL_COMPLETED, .channel = channel},
        flow(PLAYED),
    };
}

// Listening ends only after the last trigger here. The check for the end of the duel follows
// `END_ROUND_COMPLETE`, so it takes in what that step changes.
constexpr RoundStep CLOSING[] = {
    Raise(END_ROUND_POSITIVE, PLAYER),
    Raise(END_ROUND_POSITIVE, OPPONENT),
    Raise(END_ROUND_NEGATIVE, PLAYER),
    Raise(END_ROUND_NEGATIVE, OPPONENT),
    Raise(END_ROUND_GRAVEYARD_NUM, PLAYER),
    Raise(END_ROUND_GRAVEYARD_NUM, OPPONENT),
    Raise(END_ROUND_DECK_NUM, PLAYER),
    Raise(END_ROUND_DECK_NUM, OPPONENT),
    Raise(END_ROUND_MONSTER_FIELD_NUM, PLAYER),
    Raise(END_ROUND_MONSTER_FIELD_NUM, OPPONENT),
    Raise(END_ROUND_MAGIC_FIELD_NUM, PLAYER),
    Raise(END_ROUND_MAGIC_FIELD_NUM, OPPONENT),
    {DEACTIVATE_CARD_LISTENING},
    {END_ROUND_COMPLETE},
    {CHECK_END_GAME},
    {SHOW_END_ROUND},
};

constexpr auto JoinSteps() {
    // The size must match the parts: 23 opening steps + 3 * 20 lane steps + 16 closing steps = 99.
    // With more steps than that, the copy would leave the array and fail to compile. With fewer,
    // default steps would stay at the end, and their action is `RAISE_TRIGGER`. A new step in
    // `LaneSteps` counts three times, and the size in the header must change too.
    std::array<RoundStep, 99> steps;
    auto next = steps.begin();
    const auto add = [&next](const auto& part) { next = std::copy(std::begin(part), std::end(part), next); };
    add(OPENING);
    add(LaneSteps(ECardChannel::CHANNEL_1));
    add(LaneSteps(ECardChannel::CHANNEL_2));
    add(LaneSteps(ECardChannel::CHANNEL_3));
    add(CLOSING);
    return steps;
}

}  // namespace

// The `extern` declaration in the header gives this constant external linkage, which `constexpr`
// alone would not.
constexpr std::array<RoundStep, 99> ROUND_STEPS = JoinSteps();

const RoundStep* GetStartStateForChannel(ECardChannel channel) {
    const auto found = std::ranges::find_if(ROUND_STEPS, [channel](const RoundStep& step) {
        return step.action == CHANNEL_START && step.channel == channel;
    });
    return found == ROUND_STEPS.end() ? nullptr : &*found;
}

// Keeps the slot's index and changes only its side, so the step stays in its lane: an attack from
// the player's slot 3 becomes one from the opponent's slot 3. Steps without a dispatcher come back
// unchanged.
RoundStep Swapped(RoundStep step) {
    auto& [dispatcher, second] = step.dispatchers;
    if (second) return step;
    // Sides must be tested first, because the next branch reads anything else that is not empty as
    // a slot.
    if (dispatcher.IsPlayer())
        dispatcher = Opposing(dispatcher.AsPlayer());
    else if (dispatcher)
        dispatcher = DuelObject::Slot(Opposing(dispatcher.SideOfSlot()), dispatcher.IndexOfSlot());
    return step;
}

}  // namespace driftpeak::duel
