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

// Ties effects to a moment of the duel. It fires when an event of its type names what it watches.
struct TriggerBO {
    project::EffectTriggers eventType{};
    project::TargetTypes eventDispatcherType{};  // what it watches
    CardFilter dispatcherFilter;                 // for the cards that it watches or counts
    std::int32_t triggerValue = 0;               // see `TriggerHandler::TriggerValueFits`
    std::vector<EffectBO> effectList;
};

// How a card, as the base, fuses with another.
struct FusionRule {
    std::int32_t ingredientCardLevel = 0;
    std::vector<std::int32_t> ingredientCardTemplateList;
    CardFilter ingredientKind;
    bool needsAll = false;  // of the conditions that are set, in place of any one
    const CardDefinition* result = nullptr;
};

struct CardDefinition {
    std::int32_t templateId = 0;
    std::int32_t level = 0;
    project::CardTypes type{};
    project::CardElements element{};
    project::CardFamilies family{};
    std::int32_t attack = 0;   // 0 for a card that never attacks
    std::int32_t defense = 0;  // what it adds to its side's life points
    bool isSingleUse = false;  // dies once it has used its effects
    std::optional<FusionRule> fusion;
    std::vector<TriggerBO> triggers;  // the attack first, then the template's, then the challenge rule's

    std::uint64_t eventTypes = 0;  // a bit for each that a trigger listens to

    std::size_t CountEffects() const;
};

bool Passes(const CardDefinition& card, const CardFilter& filter);

// The definitions for the cards of one side, whose effects grow with its friends.
class CardDefinitions {
public:
    // Every card gets the rule's triggers on top of its own.
    CardDefinitions(TemplateLookup getTemplateById, std::int32_t numberFriends,
                    std::vector<TriggerBO> ruleTriggers);

    // Null for an id without a card template.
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
