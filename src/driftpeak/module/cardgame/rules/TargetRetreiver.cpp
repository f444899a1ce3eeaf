/*
 * Turns target types into lists of duel objects. GetTriggerDispatcher and GetEffectTarget read the
 * cards now in the duel, seen from the side that owns the card or effect, and filter them. The two
 * methods for power-ups name players and slots instead, whether or not a card lies there.
 * GetPossiblePowerUpTarget tells where a power-up may be dropped, and GetPowerUpSocketTarget then
 * tells which places it occupies after the drop.
 */
#include "driftpeak/module/cardgame/rules/TargetRetreiver.hpp"

#include <algorithm>

#include "driftpeak/module/cardgame/rules/EffectOrder.hpp"
#include "driftpeak/module/cardgame/rules/PlayerBO.hpp"
#include "tovraToolKit/collection/StableSort.hpp"

namespace driftpeak::screen::cardgame {

using project::CardTypes;
using project::TargetTypes;
using enum TargetTypes;

namespace {

void AddSlots(DuelObjects& objects, Side side, CardTypes type) {
    for (int slot = 0; slot < NBR_CARD_SLOTS; ++slot) {
        // Even slots take monsters and odd ones spells: MONSTER_TYPE adds slots 0 and 2 but not 1,
        // and NONE adds them all.
        const bool takesMonsters = slot % 2 == 0;
        if (type == CardTypes::NONE ||
            type == (takesMonsters ? CardTypes::MONSTER_TYPE : CardTypes::SPELL_TYPE))
            objects.push_back(DuelObject::Slot(side, slot));
    }
}

CardFilter LeaveOutUnknownKinds(CardFilter filter) {
    const auto leaveOutUnknown = [](auto& id) {
        // The value 0 means that the condition is not set. The level is left alone, so a filter
        // with an unknown family and level 4 still tests the level.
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
    switch (trigger.eventDispatcherType) {
        case ACTIVE_CARD:
            objects.push_back(card);
            break;
        case OPPONENT:
            objects.push_back(other);
            break;
        // Here, both types watch the opponent's whole mat, while OPPONENT_CHANNEL below keeps to
        // the card's own channel.
        case OPPONENT_CARD:
        case OPPONENT_ALL_CHANNEL:
            AddCardsOnMat(objects, other);
            break;
        case OPPONENT_CHANNEL:
            AddCardsInChannel(objects, other, card.Channel());
            break;
        case PLAYER:
            objects.push_back(side);
            break;
        case PLAYER_CARD:
        case PLAYER_ALL_CHANNEL:
            AddCardsOnMat(objects, side);
            break;
        case PLAYER_CHANNEL:
            AddCardsInChannel(objects, side, card.Channel());
            // AddCardsInChannel also finds the card itself. Without this step it would watch
            // itself and not just its neighbour in the channel.
            RemoveIf(objects, [card](DuelObject object) { return object == DuelObject(card); });
            break;
        case ALL_CARDS:
            AddCardsOnMat(objects, side);
            AddCardsOnMat(objects, other);
            break;
        case ACTIVE_MONSTER:
            AddCardsInChannel(objects, other, card.Channel());
            objects.push_back(card);
            break;
        // Watches the channel and the player as objects, not the cards in the channel. For an
        // effect, the same type means the player's cards there.
        case ACTIVE_CHANNEL:
            objects.push_back(card.Channel());
            objects.push_back(side);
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
        // Cards on the mat are included, so that a card is watched both before and after it goes
        // to the graveyard.
        case PLAYER_GRAVEYARD:
            AddCardsOnMat(objects, side);
            AddGraveyard(objects, side);
            break;
        case OPPONENT_GRAVEYARD:
            AddCardsOnMat(objects, other);
            AddGraveyard(objects, other);
            break;
        default:
            break;
    }
    // A trigger that names an unknown kind watches cards of any.
    if (trigger.dispatcherFilter != CardFilter())
        Filter(objects, LeaveOutUnknownKinds(trigger.dispatcherFilter));
    return objects;
}

DuelObjects TargetRetreiver::GetEffectTarget(const EffectInPlay& effect) const {
    const TargetSpecification& spec = effect.effect->targetSpec;
    // A specified list is returned as it stands, without the filter and the sort below.
    // LaunchPowerUpEffects fills it for power-ups.
    if (const auto& specified = spec.specifiedTargetList) return {specified->begin(), specified->end()};

    const Side side = effect.playerOwner;
    const Side other = Opposing(side);
    const CardBO card(mDuel, effect.card);
    // An effect may come without a card. Its channel is then NONE, and the types that need a card
    // or a channel add nothing.
    const ECardChannel channel = card ? card.Channel() : ECardChannel::NONE;
    const bool resurrects = effect.effect->kind == EffectKind::RESURRECT_EFFECT;
    DuelObjects objects;
    // A resurrection starts with the owner's graveyard, whatever the target type is. The type may
    // then add cards from the mat.
    if (resurrects) AddGraveyard(objects, side);
    switch (spec.targetType) {
        case ACTIVE_CARD:
            if (card) objects.push_back(card);
            break;
        case OPPONENT:
            objects.push_back(other);
            break;
        case OPPONENT_CHANNEL:
            AddCardsInChannel(objects, other, channel);
            break;
        case OPPONENT_ALL_CHANNEL:
            AddCardsOnMat(objects, other);
            break;
        case PLAYER:
            objects.push_back(side);
            break;
        case PLAYER_CHANNEL:
        case ACTIVE_CHANNEL:
            AddCardsInChannel(objects, side, channel);
            break;
        case PLAYER_ALL_CHANNEL:
            AddCardsOnMat(objects, side);
            break;
        case ALL_CARDS:
            // For a resurrection, ALL_CARDS means the graveyard added above, so the cards on the
            // mat stay out.
            if (resurrects) break;
            AddCardsOnMat(objects, Side::LOCAL);
            AddCardsOnMat(objects, Side::OPPONENT);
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
        case TRIGGER_DISPATCHER:
            // Targets whatever set this effect off. Each matching cause adds its dispatcher, so
            // one that is named by two causes is listed twice.
            for (const DuelState::Cause& cause : mDuel.state.causes)
                if (cause.card == effect.card && cause.effect == effect.effect)
                    objects.push_back(cause.dispatcher);
            break;
        default:
            break;
    }
    Filter(objects, spec.filter);
    // The sort is stable: targets that the sorter ranks equal keep the order in which they were
    // added above.
    tovra::StableSort(objects, EffectOwnerSorter(mDuel));
    return objects;
}

DuelObjects TargetRetreiver::GetPossiblePowerUpTarget(const EffectBO& effect, Side side) const {
    const CardTypes type = effect.targetSpec.filter.type;
    const Side other = Opposing(side);
    DuelObjects objects;
    switch (effect.targetSpec.targetType) {
        case OPPONENT:
            objects.push_back(other);
            break;
        case PLAYER:
            objects.push_back(side);
            break;
        // The power-up may be dropped on any fitting slot of that side. Whether it then takes one
        // slot or all of them is decided in GetPowerUpSocketTarget.
        case OPPONENT_CARD:
        case OPPONENT_CHANNEL:
        case OPPONENT_ALL_CHANNEL:
            AddSlots(objects, other, type);
            break;
        case PLAYER_CARD:
        case PLAYER_CHANNEL:
        case PLAYER_ALL_CHANNEL:
            AddSlots(objects, side, type);
            break;
        default:
            AddSlots(objects, Side::LOCAL, type);
            AddSlots(objects, Side::OPPONENT, type);
            // ALL_CARDS stops at the slots. The remaining types can be dropped on the two players
            // as well.
            if (effect.targetSpec.targetType == ALL_CARDS) break;
            objects.push_back(Side::LOCAL);
            objects.push_back(Side::OPPONENT);
            break;
    }
    // A condition on the card type cannot be met by a player. MONSTER_TYPE with a type not listed
    // above leaves the even slots of both sides.
    if (type != CardTypes::NONE) RemoveIf(objects, [](DuelObject object) { return object.IsPlayer(); });
    return objects;
}

DuelObjects TargetRetreiver::GetPowerUpSocketTarget(const EffectBO& effect, Side side,
                                                    DuelObject droppedOn) const {
    const CardTypes type = effect.targetSpec.filter.type;
    const Side other = Opposing(side);
    DuelObjects objects;
    switch (effect.targetSpec.targetType) {
        case OPPONENT:
            objects.push_back(other);
            break;
        case PLAYER:
            objects.push_back(side);
            break;
        // These types take just the place under the finger.
        case OPPONENT_CARD:
        case OPPONENT_CHANNEL:
        case PLAYER_CARD:
        case PLAYER_CHANNEL:
            objects.push_back(droppedOn);
            break;
        // The place under the finger does not matter here: with MONSTER_TYPE, a drop on slot 2
        // also takes slot 0 and the other even slots of that side.
        case OPPONENT_ALL_CHANNEL:
            AddSlots(objects, other, type);
            break;
        case PLAYER_ALL_CHANNEL:
            AddSlots(objects, side, type);
            break;
        default:
            if (effect.targetSpec.targetType != ALL_CARDS) {
                objects.push_back(Side::LOCAL);
                objects.push_back(Side::OPPONENT);
            }
            AddSlots(objects, Side::LOCAL, type);
            AddSlots(objects, Side::OPPONENT, type);
            break;
    }
    return objects;
}

void TargetRetreiver::AddCardsOnMat(DuelObjects& objects, Side side, CardTypes type) const {
    for (const CardIndex card : mDuel.state[side].slots)
        if (card != NO_CARD && (type == CardTypes::NONE || type == mDuel.state[card].definition->type))
            objects.push_back(DuelObject::Card(card));
}

void TargetRetreiver::AddCardsInChannel(DuelObjects& objects, Side side, ECardChannel channel) const {
    // NONE has no slots to look up, so the list stays as it is.
    if (channel == ECardChannel::NONE) return;
    // A channel is a pair of slots on one side, so this adds two cards at most, the first slot's
    // before the second's.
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
        // Tests cards alone. Players, slots and channels stay in: an effect on OPPONENT with an
        // element set still reaches the opponent.
        return object.IsCard() && !Passes(*mDuel.state[object.AsCard()].definition, filter);
    });
}

}  // namespace driftpeak::screen::cardgame
