/*
 * Judges one effect of a card and throws at the first thing that can't work. Triggers, dispatchers
 * and targets are turned into bit masks of sides and cards, and a pair fits if its masks share a
 * bit. `CheckEffect` looks at the amounts, the target and the trigger of a filled record, while
 * `CheckEffectText` compares the placeholders of a text with the fields that would fill them.
 * Neither changes the effect.
 */
#include "CheckEffect.hpp"

#include <algorithm>
#include <cmath>
#include <regex>
#include <stdexcept>

using namespace driftpeak::project;

namespace {

// Who can set off an effect's trigger: a side, or a card.
enum Teller : unsigned { NOBODY = 0, SIDE = 1, CARD = 2 };

// A trigger that isn't listed falls to `default` and counts as set off by a side, so a new trigger
// that cards set off needs its own case here.
unsigned TellersOf(EffectTriggers trigger) {
    using enum EffectTriggers;
    switch (trigger) {
        case NO_TRIGGER:
        case CARD_DEF_INCREASE:
        case CARD_DEF_DECREASE:
            return NOBODY;
        case CARD_DESTROYED:
        case CARD_ATTACK:
        case CARD_DEAL_DAMAGE:
        case CARD_RECEIVE_DAMAGE:
        case CARD_ATK_INCREASE:
        case CARD_ATK_DECREASE:
        case ON_CARD_PLAYED:
        case MONSTER_ATTACK:
        case ON_CHANNEL_ACTIVATE:
        case ON_FUSION:
            return CARD;
        case ON_IMMUNITY_GAIN:
        case ON_IMMUNITY_BREAK:
        case ON_RESURRECT:
            return SIDE | CARD;
        default:
            return SIDE;
    }
}

// Whether a trigger with this dispatcher watches a side or a card. `ACTIVE_CHANNEL` is the owner's lane
// together with its side.
unsigned WatchedBy(TargetTypes dispatcher) {
    using enum TargetTypes;
    // A dispatcher that isn't listed watches nobody, which makes `CheckEffect` refuse whatever
    // trigger is paired with it.
    switch (dispatcher) {
        case PLAYER:
        case OPPONENT:
        case ACTIVE_CHANNEL:
            return SIDE;
        case ACTIVE_CARD:
        case OPPONENT_CARD:
        case OPPONENT_CHANNEL:
        case OPPONENT_ALL_CHANNEL:
        case PLAYER_CARD:
        case PLAYER_CHANNEL:
        case PLAYER_ALL_CHANNEL:
        case ALL_CARDS:
        case ACTIVE_MONSTER:
        case PLAYER_ALL_MONSTER:
        case PLAYER_ALL_SPELL:
        case OPPONENT_ALL_MONSTER:
        case OPPONENT_ALL_SPELL:
        case PLAYER_GRAVEYARD:
        case OPPONENT_GRAVEYARD:
            return CARD;
        default:
            return NOBODY;
    }
}

// What an effect with this target can change. `ACTIVE_CHANNEL` stands for cards here but for a
// side in `WatchedBy`, so the two tables can't be merged.
unsigned HitBy(TargetTypes target) {
    using enum TargetTypes;
    switch (target) {
        case PLAYER:
        case OPPONENT:
            return SIDE;
        case TRIGGER_DISPATCHER:
            return SIDE | CARD;
        case ACTIVE_CARD:
        case OPPONENT_CHANNEL:
        case OPPONENT_ALL_CHANNEL:
        case PLAYER_CHANNEL:
        case PLAYER_ALL_CHANNEL:
        case ALL_CARDS:
        case ACTIVE_CHANNEL:
        case PLAYER_ALL_MONSTER:
        case PLAYER_ALL_SPELL:
        case OPPONENT_ALL_MONSTER:
        case OPPONENT_ALL_SPELL:
            return CARD;
        default:
            return NOBODY;
    }
}

// True for triggers that effects can set off: two such effects could set each other off for ever.
bool CanGoInCircles(EffectTriggers trigger) {
    using enum EffectTriggers;
    constexpr EffectTriggers CAUSED_BY_EFFECTS[] = {LP_GAINED,         LP_LOST,          CARD_ATK_INCREASE,
                                                    CARD_ATK_DECREASE, ON_IMMUNITY_GAIN, ON_IMMUNITY_BREAK,
                                                    ON_RESURRECT};
    return std::ranges::find(CAUSED_BY_EFFECTS, trigger) != std::end(CAUSED_BY_EFFECTS);
}

bool IsAmount(double modifier) { return platform::IsSet(modifier) && modifier != 0; }

void CheckAmount(double modifier, Operators operatorId) {
    if (!IsAmount(modifier)) return;
    if (operatorId == Operators::NONE) throw std::runtime_error("its amount has no operator");
    // Refuses 0.5 and -20 for being below 1, and 1.5 because it differs from its whole part, 1. An
    // amount of 0 has already returned above.
    if (modifier < 1 || modifier != std::trunc(modifier))
        throw std::runtime_error("its amount must be a whole number from 1 up");
}

template <class Enum>
bool HasDisplayName(Enum id) {
    // An id may have no row, and a row may have no name. In both cases there is no word to put
    // into a text.
    const auto* const row = common::GetById(id);
    return id != Enum::NONE && row && row->resourceNameId != 0;
}

}  // namespace

void CheckEffect(const CardEffect& card) {
    const Effect& effect = *card.effect;
    CheckAmount(effect.atkModifier, effect.atkOperatorId);
    CheckAmount(effect.hpModifier, effect.hpOperatorId);

    const bool changesCards =
        IsAmount(effect.atkModifier) || effect.destroyCard || effect.grantImmunity || effect.breakImmunity;
    const bool changesLife = effect.hpModifier != 0;
    if (!changesCards && !changesLife && !effect.resurrect) throw std::runtime_error("it does nothing");
    // An effect that destroys cards but targets `PLAYER` has the mask 1, and 1 & 2 is 0, so it is
    // refused. One that does nothing but resurrect passes here with any target.
    const unsigned hit = HitBy(card.targetTypeId);
    if ((changesCards && !(hit & CARD)) || (changesLife && !(hit & SIDE)))
        throw std::runtime_error("its \"targetTypeId\" names nothing that it could change");

    // `CARD_ATTACK` (2) shares no bit with the dispatcher `PLAYER` (1). `NO_TRIGGER` is 0 and so
    // fits no dispatcher at all.
    if (!(TellersOf(card.triggerId) & WatchedBy(card.triggerDispatcherId)))
        throw std::runtime_error("nothing sets it off: \"triggerId\" and \"triggerDispatcherId\" don't fit");
    if (CanGoInCircles(card.triggerId) && !effect.singleActivation)
        throw std::runtime_error("it could go on for ever without \"singleActivation\"");
}

void CheckEffectText(const std::string& text, const CardEffect& card) {
    const struct {
        const char* tag;
        bool hasValue;
    } TAGS[] = {
        {"{VALUE}", card.triggerValue != 0},
        {"{POWER}", IsAmount(card.effect->atkModifier)},
        {"{HP}", card.effect->hpModifier != 0},
        {"{LEVEL}", card.targetLevel != 0},
        {"{ELEMENT}", HasDisplayName(card.targetElementId)},
        {"{FAMILY}", HasDisplayName(card.targetFamilyId)},
        {"{TARGET_CARD_TYPE}", HasDisplayName(card.targetCardTypeId)},
        {"{TARGET}", HasDisplayName(card.targetTypeId)},
    };
    // The closing brace is optional, so that an unclosed "{VALUE" is found too, up to the end of
    // the text, and refused instead of being shown to players.
    static const std::regex PLACEHOLDER(R"(\{[^}]*\}?)");
    for (std::sregex_iterator found(text.begin(), text.end(), PLACEHOLDER), end; found != end; ++found) {
        // The tag must match exactly: "{Power}" is refused, and so is "{POWER}" if the effect has
        // no attack amount.
        const auto* const tag =
            std::ranges::find(TAGS, found->str(), [](const auto& row) { return std::string(row.tag); });
        if (tag == std::end(TAGS) || !tag->hasValue)
            throw std::runtime_error("nothing replaces " + found->str() + " in the text");
    }
}
