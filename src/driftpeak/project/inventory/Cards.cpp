#include "driftpeak/project/inventory/Cards.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.inventory.amf." name

namespace driftpeak::project {

using platform::Record;

DESCRIBE_RECORD(ConsumableTemplate, core::ConsumableTemplate, ALIAS("ConsumableTemplate"), projectSpecific)
DESCRIBE_RECORD(Consumable, core::Consumable, ALIAS("Consumable"), projectSpecific)
DESCRIBE_RECORD(CurrencyTemplate, core::CurrencyTemplate, ALIAS("CurrencyTemplate"), projectSpecific)
DESCRIBE_RECORD(Currency, core::Currency, ALIAS("Currency"), projectSpecific)
DESCRIBE_RECORD(Effect, Record, ALIAS("Effect"), id, resourceNameId, resourceDescId, atkOperatorId,
                defOperatorId, hpOperatorId, atkModifier, defModifier, hpModifier, grantImmunity,
                breakImmunity, destroyCard, resurrect, singleActivation, dependent, master, slave,
                description, cardEffectTypeId, friendEffect, friendMultiplierValue, maxNbFriend, necro,
                oncePerGame, silence, necroOpponent)
DESCRIBE_RECORD(CardEffect, Record, ALIAS("CardEffect"), effect, id, cardTemplateId, triggerId, targetTypeId,
                triggerDispatcherId, targetCardTypeId, targetFamilyId, targetElementId, targetLevel,
                triggerValue, displayOrder, dispatcherCardTypeId, dispatcherFamilyId, dispatcherElementId,
                dispatcherLevel)
DESCRIBE_RECORD(FusionData, Record, ALIAS("FusionData"), id, cardTemplateId, resultCardTemplateId,
                ingredientElementId, ingredientFamilyId, ingredientCardTypeId, ingredientCardLevelId,
                ingredientCondition, ingredientCardTemplateList)
DESCRIBE_RECORD(CardTemplate, ItemTemplate, ALIAS("CardTemplate"), itemTemplateId, cardTypeId, cardElementId,
                cardFamilyId, cardNumber, cardLevel, atkStat, defStat, offensive, defensive, healing,
                directDamage, selfDestruct, effects, cardSerieId, cardRarityId, fusionResult, cardScore,
                fusionData)
DESCRIBE_RECORD(Card, Item, ALIAS("Card"), atkStat, defStat, displayOrder, timesLent, withOwner, dateLent)
DESCRIBE_RECORD(Deck, Item, ALIAS("Deck"), deckName, deckDescription, isDefaultDeck)
DESCRIBE_RECORD(FullDeck, Deck, ALIAS("FullDeck"), amfCards)
DESCRIBE_RECORD(PowerUpTemplate, ConsumableTemplate, ALIAS("PowerUpTemplate"), effect, targetTypeId,
                targetCardTypeId, targetFamilyId, targetElementId, targetLevel)
DESCRIBE_RECORD(PowerUp, Consumable, ALIAS("PowerUp"))
DESCRIBE_RECORD(InventoryChange, Record, ALIAS("InventoryChange"), addedItems, updatedItems, deletedItems)

void RegisterInventoryRecords() {
    platform::RecordRegistry::Add<ConsumableTemplate, Consumable, CurrencyTemplate, Currency, Effect,
                                  CardEffect, FusionData, CardTemplate, Card, Deck, FullDeck, PowerUpTemplate,
                                  PowerUp, InventoryChange>();
}

}  // namespace driftpeak::project
