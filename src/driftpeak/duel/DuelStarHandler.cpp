/*
 * Picks one challenge rule from the duel's record and applies it at several points of the duel.
 * The constructor chooses the rule and prepares the effects that it needs at the start of a round;
 * the other methods compare the rule's action with their own and otherwise leave things as normal.
 * `Duel` asks for the deck and the extra triggers while it is being constructed and keeps a
 * reference, so the handler must exist before the duel and outlive it.
 */
#include "driftpeak/duel/DuelStarHandler.hpp"

#include <algorithm>

#include "driftpeak/duel/EffectHandler.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::duel {

using project::CardElements;
using project::CardFamilies;
using project::CardTypes;
using project::NodeTypes;
using project::Operators;
using project::TargetTypes;

namespace {

constexpr NodeTypes NODES_WITH_RULES[] = {NodeTypes::DUEL, NodeTypes::ELITE, NodeTypes::ELITE_BOSS};

// A challenge multiplies an opponent's deck of this size. A longer one is long enough already.
constexpr std::int32_t DECK_SIZE = 15;

std::vector<EffectBO> Destroy(TargetTypes target, CardFilter filter = {}) {
    project::Effect effect;
    effect.destroyCard = true;
    return CreateEffects(effect, {.targetType = target, .filter = filter});
}

std::vector<EffectBO> ChangeLife(TargetTypes target, Operators operatorId, std::int32_t amount) {
    project::Effect effect;
    effect.hpOperatorId = operatorId;
    effect.hpModifier = amount;
    return CreateEffects(effect, {.targetType = target});
}

std::vector<EffectBO> ChangeAttack(TargetTypes target, Operators operatorId, std::int32_t amount) {
    project::Effect effect;
    effect.atkOperatorId = operatorId;
    effect.atkModifier = amount;
    return CreateEffects(effect, {.targetType = target});
}

// Makes an effect for each family or element, except the one that is kept. Cards without any are safe.
template <class Kind>
std::vector<EffectBO> DestroyOthers(std::int32_t kept, Kind CardFilter::*kind) {
    std::vector<EffectBO> effects;
    for (const auto& row : common::GetList<Kind>()) {
        // With kinds 1, 2 and 3 in the list and 2 kept, this leaves one effect for 1 and one for
        // 3.
        if (row.id == Kind::NONE || row.id == static_cast<Kind>(kept)) continue;
        CardFilter filter;
        filter.*kind = row.id;
        effects.push_back(Destroy(TargetTypes::PLAYER_ALL_CHANNEL, filter).front());
    }
    return effects;
}

// The meaning of `rule.value` depends on the action: an amount, the id of the family or element to
// keep, or the type of card to destroy. Actions that work elsewhere, such as on the hand size,
// give an empty list.
std::vector<EffectBO> MakeRoundStartEffects(const DuelNodeRule& rule) {
    switch (rule.action) {
        case RuleAction::PLAYER_LOSES_LIFE:
            return ChangeLife(TargetTypes::PLAYER, Operators::MINUS, rule.value);
        case RuleAction::OPPONENT_GAINS_LIFE:
            return ChangeLife(TargetTypes::OPPONENT, Operators::PLUS, rule.value);
        case RuleAction::PLAYER_LOSES_ATTACK:
            return ChangeAttack(TargetTypes::PLAYER_ALL_CHANNEL, Operators::MINUS, rule.value);
        case RuleAction::OPPONENT_GAINS_ATTACK:
            return ChangeAttack(TargetTypes::OPPONENT_ALL_CHANNEL, Operators::PLUS, rule.value);
        case RuleAction::DESTROY_OTHER_FAMILIES:
            return DestroyOthers(rule.value, &CardFilter::family);
        case RuleAction::DESTROY_OTHER_ELEMENTS:
            return DestroyOthers(rule.value, &CardFilter::element);
        case RuleAction::DESTROY_CARDS:
            return Destroy(TargetTypes::PLAYER_ALL_CHANNEL, {.type = static_cast<CardTypes>(rule.value)});
        default:
            return {};
    }
}

}  // namespace

// `mRule` must stay declared before `mRoundStartEffects`, whose initializer reads it.
DuelStarHandler::DuelStarHandler(const DuelData& data)
    : mRule(FindRule(data)), mRoundStartEffects(MakeRoundStartEffects(mRule)) {}

const DuelNodeRule& DuelStarHandler::FindRule(const DuelData& data) {
    const bool hasRules = std::ranges::count(NODES_WITH_RULES, static_cast<NodeTypes>(data.nodeType)) > 0;
    const auto star = static_cast<std::size_t>(platform::ToInt32(data.activedStar));
    // `activedStar` is used directly as an index: 2 picks `rules[2]`. A negative value turns into
    // a huge one in the cast to `size_t`, so it fails the size check like any other index past the
    // end and gives rule 0.
    const std::int32_t id =
        hasRules && star < data.rules.size() ? platform::LeadingInteger(data.rules[star]) : 0;
    const DuelNodeRule* const rule = EDuelNodeRulesId::GetRule(id);
    // An unknown id also falls back to rule 0, so the table must always contain that one.
    return rule ? *rule : *EDuelNodeRulesId::GetRule(0);
}

std::vector<std::int32_t> DuelStarHandler::ModifyDeck(std::vector<std::int32_t> cardIds) const {
    const std::size_t count = cardIds.size();
    if (mRule.action != RuleAction::MULTIPLY_OPPONENT_DECK || std::ssize(cardIds) >= DECK_SIZE * mRule.value)
        return cardIds;
    // The value is above zero here: with zero or less, the comparison above has already returned
    // the deck unchanged.
    const std::size_t factor = static_cast<std::size_t>(mRule.value);
    // The loop appends the card that lies one original deck length back, so the whole deck repeats
    // in order. With 10 cards and a value of 3, the limit is 45, so the deck grows to 30.
    cardIds.reserve(count * factor);
    while (cardIds.size() < count * factor) cardIds.push_back(cardIds[cardIds.size() - count]);
    return cardIds;
}

std::int32_t DuelStarHandler::NumberCardsInHand() const {
    return mRule.action == RuleAction::HAND_SIZE ? mRule.value : NBR_CARD_IN_HAND;
}

// These triggers go into the definitions of the local side's cards when the duel is constructed,
// so they work through the ordinary event handling and need no call in each round.
std::vector<TriggerBO> DuelStarHandler::CreatedEffectByRule() const {
    if (mRule.action == RuleAction::FRAGILE_CARDS)
        return {{.eventType = project::EffectTriggers::CARD_RECEIVE_DAMAGE,
                 .eventDispatcherType = TargetTypes::ACTIVE_CARD,
                 .effectList = Destroy(TargetTypes::ACTIVE_CARD)}};
    if (mRule.action == RuleAction::SELF_DESTRUCTING_MONSTERS)
        return {{.eventType = project::EffectTriggers::END_ROUND_NEGATIVE,
                 .eventDispatcherType = TargetTypes::PLAYER,
                 .effectList = Destroy(TargetTypes::ACTIVE_CARD, {.type = CardTypes::MONSTER_TYPE})}};
    return {};
}

void DuelStarHandler::HandleRoundStart(Duel& duel) {
    if (mRoundStartEffects.empty()) return;
    // The queue gets pointers to the elements of `mRoundStartEffects`, so that list must not
    // change while effects are waiting. All are owned by the local side, and all are queued before
    // any of them acts.
    for (const EffectBO& effect : mRoundStartEffects)
        duel.effects->AddEffect({.effect = &effect, .playerOwner = Side::LOCAL});
    duel.effects->ManageEffectList();
}

// This must follow the construction of the duel, which sets both values from the deck and would
// overwrite them. The total is changed too, so that the player starts with full life.
void DuelStarHandler::ChangeStarHP(Duel& duel) const {
    if (mRule.action != RuleAction::START_WITH_LIFE) return;
    duel.CurrentLocalPlayer().SetHP(mRule.value);
    duel.CurrentLocalPlayer().SetTotalHP(mRule.value);
}

std::optional<EDuelEndResult> DuelStarHandler::CheckEndGame(const Duel& duel) const {
    // With a value of 5, the player loses as soon as `RoundCount` reaches 5, whatever the life
    // points are.
    if (mRule.action == RuleAction::LOSE_AFTER_ROUNDS && duel.rounds->RoundCount() >= mRule.value)
        return EDuelEndResult::PLAYER_LOSE_ROUND;
    return std::nullopt;
}

}  // namespace driftpeak::duel
