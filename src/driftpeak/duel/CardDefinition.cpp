/*
 * Turns card templates into definitions when they are first asked for, and keeps them for later
 * requests. `Get` looks in the list, then has `Compile` copy the plain values, build the triggers
 * and resolve the fusion. As a fusion needs the definition of its result, `Compile` calls `Get`
 * again, so one request can bring in a whole chain of cards. Definitions point to each other and
 * stay in place as long as their `CardDefinitions` lives.
 */
#include "driftpeak/duel/CardDefinition.hpp"

#include <algorithm>
#include <cstdlib>

#include "driftpeak/duel/CardBO.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::duel {

using project::EffectTriggers;
using project::TargetTypes;

std::size_t CardDefinition::CountEffects() const {
    // The attack and the challenge rule's effects count too, as they are triggers like the others.
    std::size_t count = 0;
    for (const TriggerBO& trigger : triggers) count += trigger.effectList.size();
    return count;
}

// A condition left at `NONE` or 0 lets every card through, so an empty filter passes all. The sign
// of the level is ignored: -3 and 3 both ask for level 3. The wider type keeps the lowest 32-bit
// number from overflowing in `abs`.
bool Passes(const CardDefinition& card, const CardFilter& filter) {
    return (filter.type == project::CardTypes::NONE || filter.type == card.type) &&
           (filter.element == project::CardElements::NONE || filter.element == card.element) &&
           (filter.family == project::CardFamilies::NONE || filter.family == card.family) &&
           (filter.level == 0 || std::abs(std::int64_t{filter.level}) == card.level);
}

CardDefinitions::CardDefinitions(TemplateLookup getTemplateById, std::int32_t numberFriends,
                                 std::vector<TriggerBO> ruleTriggers)
    : mGetTemplateById(std::move(getTemplateById)),
      mNumberFriends(numberFriends),
      mRuleTriggers(std::move(ruleTriggers)) {}

const CardDefinition* CardDefinitions::Get(std::int32_t templateId) {
    // The entry is made before the lookup. An id without a card template leaves it null, and later
    // requests get that null without a new lookup.
    const auto [entry, isNew] = mCards.try_emplace(templateId);
    if (!isNew) return entry->second.get();
    const auto source = std::dynamic_pointer_cast<const project::CardTemplate>(mGetTemplateById(templateId));
    if (!source) return nullptr;
    // The definition is in the list before it is filled, as a card may fuse into its own kind.
    CardDefinition& card = *(entry->second = std::make_unique<CardDefinition>());
    // This may call `Get` and grow the map, after which `entry` can be invalid. `card` stays
    // valid, since each definition has its own memory.
    Compile(*source, card);
    return &card;
}

void CardDefinitions::Compile(const project::CardTemplate& source, CardDefinition& card) {
    card.templateId = source.id;
    card.level = source.cardLevel;
    card.type = source.cardTypeId;
    card.element = source.cardElementId;
    card.family = source.cardFamilyId;
    // An attack of -1 becomes 0, so the card gets no attack trigger; 120000 becomes 99900.
    card.attack = std::clamp(source.atkStat, 0, CardBO::MAX_VALUE);
    card.defense = std::max(source.defStat, 0);
    card.isSingleUse = source.selfDestruct;
    // Reads the attack set above, and must run before the event types are gathered from the
    // triggers.
    CompileTriggers(source, card);
    for (const TriggerBO& trigger : card.triggers)
        if (common::GetById(trigger.eventType))
            card.eventTypes |= std::uint64_t{1} << static_cast<unsigned>(trigger.eventType);

    // A fusion rule that leads to no card is ignored.
    if (const auto& fusion = source.fusionData; fusion && fusion->resultCardTemplateId != 0)
        if (const CardDefinition* const result = Get(fusion->resultCardTemplateId))
            card.fusion = {.ingredientCardLevel = fusion->ingredientCardLevelId,
                           .ingredientCardTemplateList = fusion->ingredientCardTemplateList,
                           .ingredientKind = {fusion->ingredientCardTypeId, fusion->ingredientElementId,
                                              fusion->ingredientFamilyId},
                           .needsAll = fusion->ingredientCondition,
                           .result = result};
}

void CardDefinitions::CompileTriggers(const project::CardTemplate& source, CardDefinition& card) const {
    if (card.attack > 0)
        card.triggers.push_back(
            {.eventType = EffectTriggers::MONSTER_ATTACK,
             .eventDispatcherType = TargetTypes::ACTIVE_MONSTER,
             .effectList = {{.kind = EffectKind::NORMAL_ATTACK,
                             .targetSpec = {.targetType = TargetTypes::OPPONENT_CHANNEL}}}});
    for (const auto& line : source.effects) {
        if (!line || !line->effect) continue;
        // Such a target is only reported; the trigger is still added.
        if (line->targetTypeId == TargetTypes::PLAYER_CARD ||
            line->targetTypeId == TargetTypes::OPPONENT_CARD)
            tovra::Log::Report("CardDefinitions::CompileTriggers",
                               "Card " + std::to_string(source.id) + ": Target must be selected by user");
        card.triggers.push_back(
            {.eventType = line->triggerId,
             .eventDispatcherType = line->triggerDispatcherId,
             .dispatcherFilter = {line->dispatcherCardTypeId, line->dispatcherElementId,
                                  line->dispatcherFamilyId, line->dispatcherLevel},
             .triggerValue = line->triggerValue,
             .effectList = CreateEffects(*line->effect, TargetSpecification::GenerateFromCardEffect(*line),
                                         mNumberFriends)});
    }
    // Added last, so they don't shift the positions of the card's own triggers, by which the duel
    // finds their states. A single-use card has to use these effects as well before it is used up.
    card.triggers.insert(card.triggers.end(), mRuleTriggers.begin(), mRuleTriggers.end());
}

}  // namespace driftpeak::duel
