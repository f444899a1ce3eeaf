/*
 * Turns the target types of triggers, effects and power-ups into sides, lanes, slots and cards of
 * the duel. Triggers and effects first handle the types that they read in their own way and leave
 * the others to `AddSharedTargets`; then the filter removes cards, and an effect's targets are
 * sorted as well. Power-ups take another path: they are laid on sides or slots, so they get places
 * whether or not a card stands there. Nothing is kept between calls, so a list only reflects the
 * state at the time of its call.
 */
#include "driftpeak/duel/TargetRetreiver.hpp"

#include <algorithm>

#include "driftpeak/duel/EffectOrder.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "tovraToolKit/collection/StableSort.hpp"

namespace driftpeak::duel {

using project::CardTypes;
using project::TargetTypes;
using enum TargetTypes;

namespace {

// Even slots take monsters and odd ones take spells, so `SPELL_TYPE` gives slots 1, 3 and so on,
// while `NONE` gives both sorts.
void AddSlots(DuelObjects& objects, Side side, CardTypes type) {
    for (int slot = 0; slot < NBR_CARD_SLOTS; ++slot) {
        const bool takesMonsters = slot % 2 == 0;
        if (type == CardTypes::NONE ||
            type == (takesMonsters ? CardTypes::MONSTER_TYPE : CardTypes::SPELL_TYPE))
            objects.push_back(DuelObject::Slot(side, slot));
    }
}

// All places that a power-up's target names: sides, and slots that take its type of card.
DuelObjects FindPowerUpPlaces(const TargetSpecification& spec, Side side) {
    DuelObjects places;
    switch (spec.targetType) {
        case PLAYER:
            return {side};
        case OPPONENT:
            return {Opposing(side)};
        case PLAYER_CARD:
        case PLAYER_CHANNEL:
        case PLAYER_ALL_CHANNEL:
            AddSlots(places, side, spec.filter.type);
            return places;
        case OPPONENT_CARD:
        case OPPONENT_CHANNEL:
        case OPPONENT_ALL_CHANNEL:
            AddSlots(places, Opposing(side), spec.filter.type);
            return places;
        default:
            // Types without a case of their own get both sides as well as the slots. `ALL_CARDS`
            // means cards alone, so it gets no sides.
            if (spec.targetType != ALL_CARDS) places = {Side::LOCAL, Side::OPPONENT};
            AddSlots(places, Side::LOCAL, spec.filter.type);
            AddSlots(places, Side::OPPONENT, spec.filter.type);
            return places;
    }
}

// Works on a copy and resets each kind separately, so the known conditions still hold: a filter
// with a known type and an unknown family still checks the type.
CardFilter LeaveOutUnknownKinds(CardFilter filter) {
    const auto leaveOutUnknown = [](auto& id) {
        if (!common::GetById(id)) id = {};
    };
    leaveOutUnknown(filter.type);
    leaveOutUnknown(filter.element);
    leaveOutUnknown(filter.family);
    return filter;
}

}  // namespace

DuelObjects TargetRetreiver::GetTriggerDispatcher(CardBO card, const TriggerBO& trigger) const {
    const Side side = card.OwnerSide();
    const Side other = Opposing(side);
    DuelObjects objects;
    switch (const TargetTypes type = trigger.eventDispatcherType) {
        case ACTIVE_CARD:
            objects.push_back(card);
            break;
        case PLAYER_CARD:
            AddCardsOnMat(objects, side);
            break;
        case OPPONENT_CARD:
            AddCardsOnMat(objects, other);
            break;
        case PLAYER_CHANNEL:
            AddCardsInChannel(objects, side, card.Channel());
            // For a trigger, the lane means the card's neighbour there, not the card itself.
            // `GetEffectTarget` keeps the card for the same type.
            RemoveIf(objects, [card](DuelObject object) { return object == DuelObject(card); });
            break;
        case ALL_CARDS:
            AddCardsOnMat(objects, side);
            AddCardsOnMat(objects, other);
            break;
        case ACTIVE_MONSTER:
            // This takes both of the other side's slots in the lane, so a spell there is watched
            // too, along with the card itself.
            AddCardsInChannel(objects, other, card.Channel());
            objects.push_back(card);
            break;
        case ACTIVE_CHANNEL:
            // Here the lane and the side are watched as such, not the cards in them. The filter
            // below only removes cards, so both pass it.
            objects.push_back(card.Channel());
            objects.push_back(side);
            break;
        case PLAYER_GRAVEYARD:
            // Cards on the mat are included, so a card is already watched before it goes to the
            // graveyard, and still is once it lies there.
            AddCardsOnMat(objects, side);
            AddGraveyard(objects, side);
            break;
        case OPPONENT_GRAVEYARD:
            AddCardsOnMat(objects, other);
            AddGraveyard(objects, other);
            break;
        default:
            AddSharedTargets(objects, type, side, card.Channel());
            break;
    }
    // If a trigger's filter names an unknown kind of cards, the trigger watches cards of any kind.
    if (trigger.dispatcherFilter != CardFilter())
        Filter(objects, LeaveOutUnknownKinds(trigger.dispatcherFilter));
    return objects;
}

DuelObjects TargetRetreiver::GetEffectTarget(const EffectInPlay& effect) const {
    const TargetSpecification& spec = effect.effect->targetSpec;
    // A given list replaces the search altogether: it is neither filtered nor sorted, and its own
    // order is the order of the hits.
    if (const auto& specified = spec.specifiedTargetList) return {specified->begin(), specified->end()};

    const Side side = effect.playerOwner;
    // An effect may have no card. Its lane is then `NONE`, so types that mean a lane or the card
    // itself find nothing, while those that mean a side still work through `playerOwner`.
    const CardBO card(mDuel, effect.card);
    const ECardChannel channel = card ? card.Channel() : ECardChannel::NONE;
    const bool resurrects = effect.effect->kind == EffectKind::RESURRECT_EFFECT;
    DuelObjects objects;
    // An effect that resurrects starts from its owner's graveyard, and the target type can add to
    // that. `ALL_CARDS` adds nothing in this case, as it would otherwise bring in the cards on the
    // mat.
    if (resurrects) AddGraveyard(objects, side);
    switch (spec.targetType) {
        case ACTIVE_CARD:
            if (card) objects.push_back(card);
            break;
        case PLAYER_CHANNEL:
        case ACTIVE_CHANNEL:
            AddCardsInChannel(objects, side, channel);
            break;
        case ALL_CARDS:
            if (resurrects) break;
            AddCardsOnMat(objects, Side::LOCAL);
            AddCardsOnMat(objects, Side::OPPONENT);
            break;
        case TRIGGER_DISPATCHER:
            // Finds what set off this very effect of this card. Each matching cause adds its
            // dispatcher, so the list can hold several objects, or the same one twice.
            for (const DuelState::Cause& cause : mDuel.state.causes)
                if (cause.card == effect.card && cause.effect == effect.effect)
                    objects.push_back(cause.dispatcher);
            break;
        default:
            AddSharedTargets(objects, spec.targetType, side, channel);
            break;
    }
    Filter(objects, spec.filter);
    // Sorting comes last, over the targets that remain. Those that the sorter ranks equal stay in
    // the order in which they were gathered above, so changing the order of the calls can change
    // the order of the hits.
    tovra::StableSort(objects, EffectOwnerSorter(mDuel));
    return objects;
}

// Types without a case add nothing, so a caller gets an empty list for them unless it has added
// objects itself.
void TargetRetreiver::AddSharedTargets(DuelObjects& objects, TargetTypes type, Side side,
                                       ECardChannel channel) const {
    const Side other = Opposing(side);
    switch (type) {
        case PLAYER:
            objects.push_back(side);
            break;
        case OPPONENT:
            objects.push_back(other);
            break;
        case OPPONENT_CHANNEL:
            AddCardsInChannel(objects, other, channel);
            break;
        case PLAYER_ALL_CHANNEL:
            AddCardsOnMat(objects, side);
            break;
        case OPPONENT_ALL_CHANNEL:
            AddCardsOnMat(objects, other);
            break;
        case PLAYER_ALL_MONSTER:
            AddCardsOnMat(objects, side, CardTypes::MONSTER_TYPE);
            break;
        case PLAYER_ALL_SPELL:
            AddCardsOnMat(objects, side, CardTypes::SPELL_TYPE);
            break;
        case OPPONENT_ALL_MONSTER:
            AddCardsOnMat(objects, other, CardTypes::MONSTER_TYPE);
            break;
        case OPPONENT_ALL_SPELL:
            AddCardsOnMat(objects, other, CardTypes::SPELL_TYPE);
            break;
        default:
            break;
    }
}

DuelObjects TargetRetreiver::GetPossiblePowerUpTarget(const EffectBO& effect, Side side) const {
    DuelObjects objects = FindPowerUpPlaces(effect.targetSpec, side);
    // A filter by card type can only fit slots, so sides drop out. A power-up for both sides with
    // `MONSTER_TYPE` keeps just the even slots, and one whose target is `PLAYER` keeps no place at
    // all.
    if (effect.targetSpec.filter.type != CardTypes::NONE)
        RemoveIf(objects, [](DuelObject object) { return object.IsPlayer(); });
    return objects;
}

DuelObjects TargetRetreiver::GetPowerUpSocketTarget(const EffectBO& effect, Side side,
                                                    DuelObject droppedOn) const {
    // The first four types let the user pick one place, so only that place has the power-up. With
    // the others, the drop just launches it: `PLAYER_ALL_CHANNEL` dropped on slot 2 still covers
    // each slot of that side that takes its card type.
    switch (effect.targetSpec.targetType) {
        case PLAYER_CARD:
        case PLAYER_CHANNEL:
        case OPPONENT_CARD:
        case OPPONENT_CHANNEL:
            return {droppedOn};
        default:
            return FindPowerUpPlaces(effect.targetSpec, side);
    }
}

void TargetRetreiver::AddCardsOnMat(DuelObjects& objects, Side side, CardTypes type) const {
    for (const CardIndex card : mDuel.state[side].slots)
        if (card != NO_CARD && (type == CardTypes::NONE || type == mDuel.state[card].definition->type))
            objects.push_back(DuelObject::Card(card));
}

void TargetRetreiver::AddCardsInChannel(DuelObjects& objects, Side side, ECardChannel channel) const {
    // `NONE` stands for no lane and has no slots, so it must be sorted out before the slot indices
    // are computed.
    if (channel == ECardChannel::NONE) return;
    for (const int slot : {FirstCardSlotIndex(channel), SecondCardSlotIndex(channel)})
        if (const CardIndex card = mDuel.state[side].slots[static_cast<std::size_t>(slot)]; card != NO_CARD)
            objects.push_back(DuelObject::Card(card));
}

void TargetRetreiver::AddGraveyard(DuelObjects& objects, Side side) const {
    for (const CardIndex card : mDuel.state[side].graveyard) objects.push_back(DuelObject::Card(card));
}

void TargetRetreiver::Filter(DuelObjects& objects, const CardFilter& filter) const {
    if (filter == CardFilter()) return;
    RemoveIf(objects, [&](DuelObject object) {
        // `IsCard` must come first, since sides and slots have no card index to look up a
        // definition with.
        return object.IsCard() && !Passes(*mDuel.state[object.AsCard()].definition, filter);
    });
}

}  // namespace driftpeak::duel
