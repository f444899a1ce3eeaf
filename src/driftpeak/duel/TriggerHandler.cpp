/*
 * Matches duel events with the triggers of the listening cards and queues the effects of those
 * that fit. An event goes from Dispatch to OnTriggerDispatched, which tests the trigger's state,
 * its dispatchers and its card count before it hands effects to the effect handler. Dispatch alone
 * leaves them queued; the two Launch methods also let the handler work through its list.
 */
#include "driftpeak/duel/TriggerHandler.hpp"

#include <algorithm>
#include <cstdlib>

#include "driftpeak/duel/EffectHandler.hpp"

namespace driftpeak::duel {

using project::CardTypes;
using project::TargetTypes;
using enum project::EffectTriggers;

void TriggerHandler::Dispatch(const CGTriggerEvent& event) {
    for (const auto& [eventTypes, index] : mDuel.state.listeners) {
        // Each listener carries a bit mask of event types: type 3 is tested by shifting the mask
        // right by 3 and looking at the lowest bit. This skips cards before their definition is
        // read. The mask speaks for the card as a whole, so the loop below still compares each
        // trigger.
        if (!(eventTypes >> static_cast<unsigned>(event.type) & 1)) continue;
        const CardBO card(mDuel, index);
        for (std::size_t i = 0; i < card.Definition().triggers.size(); ++i)
            if (card.Definition().triggers[i].eventType == event.type) OnTriggerDispatched(card, i, event);
    }
}

void TriggerHandler::LaunchTrigger(const CGTriggerEvent& event) { LaunchTriggerQueue({&event, 1}); }

// Dispatches the whole batch before the effect list is managed, so that effects from different
// events are in the queue together when they are put in order.
void TriggerHandler::LaunchTriggerQueue(std::span<const CGTriggerEvent> events) {
    for (const CGTriggerEvent& event : events) Dispatch(event);
    mDuel.effects->ManageEffectList();
}

void TriggerHandler::OnTriggerDispatched(CardBO card, std::size_t index, const CGTriggerEvent& event) {
    const TriggerBO& trigger = card.Definition().triggers[index];
    TriggerState& state = card.Trigger(index);
    if (!state.isActive) return;
    // The dispatchers of the triggers share one array in the duel state, and each trigger owns a
    // half-open range of it: begin 4 and end 6 give the objects 4 and 5. The span is a view, so
    // the array must not be resized while it is in use.
    const auto dispatchers =
        std::span<const DuelObject>(mDuel.state.dispatchers)
            .subspan(state.dispatchersBegin, state.dispatchersEnd - state.dispatchersBegin);
    if (!DispatchersFit(card, trigger, dispatchers, event) || !TriggerValueFits(trigger, dispatchers)) return;

    state.isEffectDispatched = true;
    for (const EffectBO& effect : trigger.effectList) {
        // An effect aimed at its dispatcher needs to know which one set it off, so a cause is
        // stored for each dispatcher that the event names, before the effect is queued.
        if (effect.targetSpec.targetType == TargetTypes::TRIGGER_DISPATCHER)
            for (const DuelObject dispatcher : dispatchers)
                if (event.Names(dispatcher)) AddCause({card.Index(), &effect, dispatcher});
        mDuel.effects->AddEffect({.effect = &effect,
                                  .playerOwner = card.OwnerSide(),
                                  .card = card.Index(),
                                  .trigger = static_cast<std::uint16_t>(index)});
    }
}

void TriggerHandler::AddCause(const DuelState::Cause& cause) {
    auto& causes = mDuel.state.causes;
    // Several events may name the same dispatcher for the same effect; an equal cause is stored
    // once.
    if (std::ranges::count(causes, cause) == 0) causes.push_back(cause);
}

bool TriggerHandler::DispatchersFit(CardBO card, const TriggerBO& trigger,
                                    std::span<const DuelObject> dispatchers,
                                    const CGTriggerEvent& event) const {
    // Here the stored dispatchers are not consulted: the event must name both the card's owner and
    // its channel, so one of the two is not enough.
    if (trigger.eventDispatcherType == TargetTypes::ACTIVE_CHANNEL)
        return event.Names(card.OwnerSide()) && event.Names(card.Channel());
    return std::ranges::any_of(dispatchers, [&](DuelObject object) { return event.Names(object); });
}

bool TriggerHandler::TriggerValueFits(const TriggerBO& trigger,
                                      std::span<const DuelObject> dispatchers) const {
    // Zero already stands for "no condition", so an empty count needs a value of its own.
    constexpr std::int32_t NONE_LEFT = 99;
    const std::int64_t value = trigger.triggerValue;
    if (value == 0) return true;
    const std::int64_t count = GetGameValue(trigger, dispatchers);
    if (value == NONE_LEFT) return count == 0;
    // A value of 3 passes with 3 or more cards, and -2 passes with 2 or fewer.
    return value > 0 ? count >= value : count <= -value;
}

std::int64_t TriggerHandler::GetGameValue(const TriggerBO& trigger,
                                          std::span<const DuelObject> dispatchers) const {
    // Counts for the first dispatcher, which has to be a player. Otherwise the count is 0, which
    // meets 99 and negative values but no other value above 0.
    if (dispatchers.empty() || !dispatchers.front().IsPlayer()) return 0;
    const PlayerState& player = mDuel.state[dispatchers.front().AsPlayer()];
    const auto passes = [&](CardIndex card) {
        return card != NO_CARD && Passes(*mDuel.state[card].definition, trigger.dispatcherFilter);
    };
    const auto countOnMat = [&](CardTypes type) {
        return std::ranges::count_if(player.slots, [&](CardIndex card) {
            return passes(card) && mDuel.state[card].definition->type == type;
        });
    };
    switch (trigger.eventType) {
        case START_ROUND_DECK_NUM:
        case END_ROUND_DECK_NUM:
            return std::ranges::count_if(player.deck, passes) - player.nbrUnseenCards;
        case START_ROUND_GRAVEYARD_NUM:
        case END_ROUND_GRAVEYARD_NUM:
            // Resurrected cards are taken off with the same filter: 6 fitting cards in the
            // graveyard and 2 fitting resurrected ones count as 4.
            return std::ranges::count_if(player.graveyard, passes) -
                   std::ranges::count_if(player.resurrected, passes);
        case START_ROUND_MAGIC_FIELD_NUM:
        case END_ROUND_MAGIC_FIELD_NUM:
            return countOnMat(CardTypes::SPELL_TYPE);
        case START_ROUND_MONSTER_FIELD_NUM:
        case END_ROUND_MONSTER_FIELD_NUM:
            return countOnMat(CardTypes::MONSTER_TYPE);
        default:
            return 0;
    }
}

}  // namespace driftpeak::duel
