// Card templates as the rules read them: flat, with every id resolved, and never changed during a duel.
//
// This is the one place where the rules depend on the inventory's records.
#pragma once

#include <memory>
#include <optional>
#include <unordered_map>
#include <vector>

#include "driftpeak/duel/EffectBO.hpp"
#include "driftpeak/duel/ItemInstanceCreator.hpp"

namespace driftpeak::duel {

struct CardDefinition;

// Ties effects to a moment of the duel: they are set off by an event of this type that names what the trigger
// watches.
struct TriggerBO {
    project::EffectTriggers eventType{};
    project::TargetTypes eventDispatcherType{};  // the sides or cards that the trigger watches
    CardFilter dispatcherFilter;                 // for the cards that the trigger watches or counts
    std::int32_t triggerValue = 0;               // see `TriggerHandler::TriggerValueFits`
    std::vector<EffectBO> effectList;
};

// How a card, as the base, fuses with another.
struct FusionRule {
    std::int32_t ingredientCardLevel = 0;
    std::vector<std::int32_t> ingredientCardTemplateList;
    CardFilter ingredientKind;
    bool needsAll = false;  // all conditions that are set must hold, instead of any one
    const CardDefinition* result = nullptr;
};

struct CardDefinition {
    std::int32_t templateId = 0;
    std::int32_t level = 0;
    project::CardTypes type{};
    project::CardElements element{};
    project::CardFamilies family{};
    std::int32_t attack = 0;   // 0 if the card never attacks
    std::int32_t defense = 0;  // what the card adds to its side's life points
    bool isSingleUse = false;  // the card dies once it has used its effects
    std::optional<FusionRule> fusion;
    // First the card's attack, then the template's triggers, then those of the challenge rule.
    std::vector<TriggerBO> triggers;
    std::uint64_t eventTypes = 0;  // a bit for each type of event to which a trigger listens

    std::size_t CountEffects() const;
};

bool Passes(const CardDefinition& card, const CardFilter& filter);

// Makes the definitions for the cards of one side. Their effects may grow with the side's friends.
class CardDefinitions {
public:
    // Every card gets the rule's triggers on top of its own.
    CardDefinitions(TemplateLookup getTemplateById, std::int32_t numberFriends,
                    std::vector<TriggerBO> ruleTriggers);

    // Null if the id has no card template.
    const CardDefinition* Get(std::int32_t templateId);

private:
    void Compile(const project::CardTemplate& source, CardDefinition& card);
    void CompileTriggers(const project::CardTemplate& source, CardDefinition& card) const;

    TemplateLookup mGetTemplateById;
    std::int32_t mNumberFriends;
    std::vector<TriggerBO> mRuleTriggers;
    std::unordered_map<std::int32_t, std::unique_ptr<CardDefinition>> mCards;
};

}  // namespace driftpeak::duel
