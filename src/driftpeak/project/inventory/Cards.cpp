/*
 * Describes the inventory's records to the record system, and checks the fields of cards and decks
 * on request. The descriptions share one package, which a single call at the end registers. They
 * repeat the inheritance of the structs: a record names its direct base and then only the fields
 * that it adds, so a full deck lists its cards and leaves the name to the deck. Bases and fields
 * have to be kept in step with the header.
 */
#include "driftpeak/project/inventory/Cards.hpp"

#include "common/core/amf/Constraint.hpp"
#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using platform::Record;

// Local to this source file. The deck messages use a separate object of the same name, with a
// function of its own to register it.
static platform::RecordPackage INVENTORY("com.ziruvurizor.driftpeak.project.inventory.amf");

// The four records up to `Currency` share their names with their bases, hence the qualified
// `core::`. The power-ups below build on the records of this namespace instead, and so have
// `projectSpecific` too.
DESCRIBE_RECORD(ConsumableTemplate, core::ConsumableTemplate, INVENTORY, projectSpecific)
DESCRIBE_RECORD(Consumable, core::Consumable, INVENTORY, projectSpecific)
DESCRIBE_RECORD(CurrencyTemplate, core::CurrencyTemplate, INVENTORY, projectSpecific)
DESCRIBE_RECORD(Currency, core::Currency, INVENTORY, projectSpecific)
DESCRIBE_RECORD(Effect, Record, INVENTORY, id, resourceNameId, resourceDescId, atkOperatorId, defOperatorId,
                hpOperatorId, atkModifier, defModifier, hpModifier, grantImmunity, breakImmunity, destroyCard,
                resurrect, singleActivation, dependent, master, slave, description, cardEffectTypeId,
                friendEffect, friendMultiplierValue, maxNbFriend, necro, oncePerGame, silence, necroOpponent)
DESCRIBE_RECORD(CardEffect, Record, INVENTORY, effect, id, cardTemplateId, triggerId, targetTypeId,
                triggerDispatcherId, targetCardTypeId, targetFamilyId, targetElementId, targetLevel,
                triggerValue, displayOrder, dispatcherCardTypeId, dispatcherFamilyId, dispatcherElementId,
                dispatcherLevel)
DESCRIBE_RECORD(FusionData, Record, INVENTORY, id, cardTemplateId, resultCardTemplateId, ingredientElementId,
                ingredientFamilyId, ingredientCardTypeId, ingredientCardLevelId, ingredientCondition,
                ingredientCardTemplateList)
DESCRIBE_RECORD(CardTemplate, ItemTemplate, INVENTORY, itemTemplateId, cardTypeId, cardElementId,
                cardFamilyId, cardNumber, cardLevel, atkStat, defStat, offensive, defensive, healing,
                directDamage, selfDestruct, effects, cardSerieId, cardRarityId, fusionResult, cardScore,
                fusionData)
DESCRIBE_RECORD(Card, Item, INVENTORY, atkStat, defStat, displayOrder, timesLent, withOwner, dateLent)
DESCRIBE_RECORD(Deck, Item, INVENTORY, deckName, deckDescription, isDefaultDeck)
DESCRIBE_RECORD(FullDeck, Deck, INVENTORY, amfCards)
DESCRIBE_RECORD(DeckSlotTemplate, ItemTemplate, INVENTORY)
DESCRIBE_RECORD(DeckSlot, Item, INVENTORY)
DESCRIBE_RECORD(PowerUpTemplate, ConsumableTemplate, INVENTORY, effect, targetTypeId, targetCardTypeId,
                targetFamilyId, targetElementId, targetLevel)
DESCRIBE_RECORD(PowerUp, Consumable, INVENTORY)
DESCRIBE_RECORD(InventoryChange, Record, INVENTORY, addedItems, updatedItems, deletedItems)

void Card::Validate() const { common::AtLeast("displayOrder", 1).Check(*this); }

// The name is checked first, so a deck that fails there never gets to the description. With the
// lower bound of 1, an empty text fails as well as a missing one.
void Deck::Validate() const {
    common::Within("deckName", 1, 25).Check(*this);
    common::Within("deckDescription", 1, 75).Check(*this);
}

// Covers the descriptions above and not those of the messages, for which there is
// `RegisterDeckMessages`.
void RegisterInventoryRecords() { INVENTORY.Register(); }

}  // namespace driftpeak::project
