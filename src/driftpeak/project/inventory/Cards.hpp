// The card game's own items: cards with their effects and fusions, decks, power-ups, and the changes of a
// player's possessions.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "driftpeak/core/inventory/Items.hpp"
#include "driftpeak/project/inventory/CardVocabulary.hpp"

namespace driftpeak::project {

using core::Item;
using core::ItemTemplate;

// The framework's records, under the names that they have in the game's data.
struct ConsumableTemplate : core::ConsumableTemplate {
    RECORD(ConsumableTemplate)
    bool projectSpecific = false;
};
struct Consumable : core::Consumable {
    RECORD(Consumable)
    bool projectSpecific = false;
};
struct CurrencyTemplate : core::CurrencyTemplate {
    RECORD(CurrencyTemplate)
    bool projectSpecific = false;
};
struct Currency : core::Currency {
    RECORD(Currency)
    bool projectSpecific = false;
};

// What an effect does. The duel uses the amounts as whole numbers.
struct Effect : platform::Record {
    RECORD(Effect)
    std::int32_t id = 0;
    double resourceNameId = platform::UNSET;  // the id of a text in the section "inventory"
    double resourceDescId = platform::UNSET;
    Operators atkOperatorId{};
    Operators defOperatorId{};
    Operators hpOperatorId{};
    double atkModifier = platform::UNSET;  // 0 or unset if the effect doesn't change it
    double defModifier = platform::UNSET;
    std::int32_t hpModifier = 0;
    bool grantImmunity = false;
    bool breakImmunity = false;
    bool destroyCard = false;
    bool resurrect = false;  // lets a random card return from the owner's graveyard to the deck
    // The card doesn't react again from the moment at which the effect is queued.
    bool singleActivation = false;
    bool dependent = false;
    std::int32_t master = 0;  // above 0, the effect's number among the card's masters
    std::int32_t slave = 0;   // above 0, the effect resolves only after the master of that number
    std::optional<std::string> description;
    CardEffectTypes cardEffectTypeId{};
    bool friendEffect = false;  // the amounts grow with the friends that the side brings along
    double friendMultiplierValue = platform::UNSET;
    std::int32_t maxNbFriend = 0;
    bool necro = false;  // the amount grows with the cards in the owner's graveyard
    bool oncePerGame = false;
    bool silence = false;
    bool necroOpponent = false;
};

// An effect of a card: what sets it off, and whom it hits. A filter of 0 lets everything pass.
struct CardEffect : platform::Record {
    RECORD(CardEffect)
    std::shared_ptr<Effect> effect;
    std::int32_t id = 0;
    std::int32_t cardTemplateId = 0;
    EffectTriggers triggerId{};
    TargetTypes targetTypeId{};
    TargetTypes triggerDispatcherId{};  // the side or the card whose deed sets the effect off
    CardTypes targetCardTypeId{};
    CardFamilies targetFamilyId{};
    CardElements targetElementId{};
    std::int32_t targetLevel = 0;  // compared by its absolute value
    // Above 0, the trigger needs at least so many; below 0, at most; 99, none at all. 0 is no condition.
    std::int32_t triggerValue = 0;
    std::int32_t displayOrder = 0;  // in the list of the detailed card view; 0 leaves the effect out
    CardTypes dispatcherCardTypeId{};
    CardFamilies dispatcherFamilyId{};
    CardElements dispatcherElementId{};
    std::int32_t dispatcherLevel = 0;
};

// The rule by which a card, as the base, fuses with an ingredient. Conditions of 0, or an empty list, are not
// set.
struct FusionData : platform::Record {
    RECORD(FusionData)
    std::int32_t id = 0;
    std::int32_t cardTemplateId = 0;
    std::int32_t resultCardTemplateId = 0;
    CardElements ingredientElementId{};
    CardFamilies ingredientFamilyId{};
    CardTypes ingredientCardTypeId{};
    std::int32_t ingredientCardLevelId = 0;
    bool ingredientCondition = false;  // all of these conditions must hold, instead of any one
    std::vector<std::int32_t> ingredientCardTemplateList;
};

struct CardTemplate : ItemTemplate {
    RECORD(CardTemplate)
    std::int32_t itemTemplateId = 0;  // the same as the id
    CardTypes cardTypeId{};
    CardElements cardElementId{};
    CardFamilies cardFamilyId{};
    std::int32_t cardNumber = 0;
    std::int32_t cardLevel = 0;
    std::int32_t atkStat = 0;
    std::int32_t defStat = 0;  // also what the card adds to its deck's life points
    bool offensive = false;
    bool defensive = false;
    bool healing = false;
    bool directDamage = false;
    bool selfDestruct = false;  // the spell is gone after the round in which it used an effect
    std::vector<std::shared_ptr<CardEffect>> effects;
    CardSeries cardSerieId{};
    CardRarities cardRarityId{};
    bool fusionResult = false;
    std::int32_t cardScore = 0;
    std::shared_ptr<FusionData> fusionData;  // only cards that can be the base of a fusion have it
};

// A stack of copies of one card. Its points are those of the template at the time when the stack was made.
struct Card : Item {
    RECORD(Card)
    std::int32_t atkStat = 0;
    std::int32_t defStat = 0;
    std::int32_t displayOrder = 0;
    std::int32_t timesLent = 0;
    bool withOwner = false;
    std::optional<platform::Date> dateLent;

    // Throws if the card has no `displayOrder`. Only a server would ask for one: in this game, cards have
    // none.
    void Validate() const;
};

struct Deck : Item {
    RECORD(Deck)
    std::optional<std::string> deckName;
    std::optional<std::string> deckDescription;
    bool isDefaultDeck = false;  // true for the deck with which the player duels

    // Throws unless name and description are there, and short enough for a server. The decks that players
    // build here have no description.
    void Validate() const;
};
// A deck with its cards, as the client makes it. The cards' `containerId` is the deck's id.
struct FullDeck : Deck {
    RECORD(FullDeck)
    std::optional<std::vector<std::shared_ptr<Card>>> amfCards;
};

// A place for a deck. Nothing in this game has one.
struct DeckSlotTemplate : ItemTemplate {
    RECORD(DeckSlotTemplate)
};
struct DeckSlot : Item {
    RECORD(DeckSlot)
};

struct PowerUpTemplate : ConsumableTemplate {
    RECORD(PowerUpTemplate)
    std::shared_ptr<Effect> effect;
    TargetTypes targetTypeId{};
    CardTypes targetCardTypeId{};
    CardFamilies targetFamilyId{};
    CardElements targetElementId{};
    std::int32_t targetLevel = 0;
};
struct PowerUp : Consumable {
    RECORD(PowerUp)
};

// What an operation did to a player's possessions.
struct InventoryChange : platform::Record {
    RECORD(InventoryChange)
    std::vector<std::shared_ptr<Item>> addedItems;
    std::vector<std::shared_ptr<Item>> updatedItems;  // the whole items in their new state
    std::vector<std::shared_ptr<Item>> deletedItems;
};

void RegisterInventoryRecords();

}  // namespace driftpeak::project
