/*
 * Turns the JSON sources into templates, prices and texts, all within the constructor. A record is
 * filled from its source object, then given the ids and links that follow from it, checked, and
 * added to the public lists. Later steps look up what earlier ones stored: cards find their
 * effects by name and their prices by rarity, and fusions find monsters by name. An error leaves
 * the constructor as an exception, so a builder that exists has passed all checks.
 */
#include "ItemBuilder.hpp"

#include <span>

#include "CheckEffect.hpp"
#include "sources/Sources.hpp"

using namespace driftpeak::project;
using driftpeak::core::ConsumableTypes;
using driftpeak::core::ContainerTypes;
using driftpeak::core::CurrencyTypes;
using driftpeak::core::ItemTemplateConversion;
using driftpeak::core::ItemTypes;
using platform::Value;
using platform::ValueArray;
using platform::ValueObject;
using sources::AsList;
using sources::AsObject;
using sources::Fill;
using sources::Get;
using sources::ReadFile;
using sources::ReadNamedId;
using sources::Within;

namespace {

// The text ids of items and effects: these numbers plus the id of the template or effect.
constexpr std::int64_t ITEM_NAMES = 10'000'000;
// The ranges lie 10,000,000 apart, so the ids of templates and effects must stay below that, or
// their texts would overwrite each other. Template 42 has its name at 10,000,042 and its text at
// 20,000,042.
constexpr std::int64_t ITEM_TEXTS = 20'000'000;
constexpr std::int64_t EFFECT_NAMES = 30'000'000;
constexpr std::int64_t EFFECT_TEXTS = 40'000'000;

// The ids of card effects are multiples of this number too, so changing it renumbers them.
constexpr std::int32_t MOST_EFFECTS = 10;  // the highest number of effects on a card

// The fields of an effect that a card can change. A number replaces one of the amounts, and a name one of the
// families or elements.
constexpr std::string_view AMOUNTS[] = {"atkModifier", "hpModifier", "targetLevel"};
constexpr std::string_view KINDS[] = {"targetFamilyId", "dispatcherFamilyId", "targetElementId"};

// Turns the words after the effect's name into fields that override those of the effect. A word
// goes into every field of its sort that the effect itself gives: with 150, an effect that has
// both "atkModifier" and "hpModifier" gets 150 for both. Fields that appear only in "parts" don't
// count. The caller has already read the first word, so there is at least one.
ValueObject ReadChanges(const ValueObject& effect, std::span<const Value> words) {
    ValueObject changes;
    for (const Value& word : words.subspan(1)) {
        const bool isName = word.TryGet<std::string>();
        const std::size_t before = changes.members.size();
        for (const std::string_view field : isName ? std::span<const std::string_view>(KINDS) : AMOUNTS)
            if (effect.Find(field)) changes.Set(field, word);
        if (changes.members.size() == before)
            throw std::runtime_error("this effect has nothing that \"" + word.ToText() + "\" could change");
    }
    return changes;
}

void CheckMonster(const CardTemplate& card) {
    constexpr std::int32_t HIGHEST_LEVEL = 12;
    const auto* const family = common::GetById(card.cardFamilyId);
    if (!family || family->resourceNameId == 0 || card.cardFamilyId == CardFamilies::NONE)
        throw std::runtime_error("its family has no name that players could read");
    if (card.cardElementId == CardElements::NONE) throw std::runtime_error("a monster needs an element");
    if (card.cardLevel < 1 || card.cardLevel > HIGHEST_LEVEL)
        throw std::runtime_error("a monster's level is 1 to " + std::to_string(HIGHEST_LEVEL));
    if (card.atkStat < 1 || card.defStat < 1) throw std::runtime_error("a monster needs attack and defence");
}

}  // namespace

ItemBuilder::ItemBuilder(const std::filesystem::path& source) {
    // The effects and the prices must be read before the cards.
    Within("effects.json", [&] { AddEffects(AsObject(ReadFile(source / "effects.json"))); });
    Within("items.json", [&] { AddItems(AsObject(ReadFile(source / "items.json"))); });
    // A folder is listed in no fixed order. The map sorts the series by file name, so that the
    // prices, which are numbered as they are added, get the same ids in each run.
    std::map<std::string, Value> series;
    for (const auto& entry : std::filesystem::directory_iterator(source / "cards")) {
        const std::string file = entry.path().filename().string();
        Within(file, [&] { series[file] = ReadFile(entry.path()); });
    }
    for (const auto& [file, cards] : series)
        Within(file, [&, &cards = cards] { AddSeries(AsObject(cards)); });
    // Fusions need a second pass, because a monster may fuse with or into one from a series that
    // is read later.
    for (const auto& [file, cards] : series)
        Within(file, [&, &cards = cards] { AddFusions(AsObject(cards)); });
    std::ranges::sort(templates, {}, &ItemTemplate::id);
}

void ItemBuilder::AddEffects(const Object& effects) {
    std::set<std::int32_t> ids;
    for (const auto& [key, value] : effects.members) {
        Within(key, [&, &name = key, &description = value] {
            const Object& effect = AsObject(description);
            const std::int32_t id = Get(effect, "id").ToInt();
            if (!ids.insert(id).second) throw std::runtime_error("another effect has this id");
            AddText(EFFECT_NAMES + id, effect, "name");
            AddText(EFFECT_TEXTS + id, effect, "text");
            // The source is kept as it is. Its fields are first read into records when a card uses
            // the effect, since the card may change them.
            mEffects[name] = effect;
        });
    }
}

void ItemBuilder::AddItems(const Object& items) {
    // The last parameter is never read: it merely tells the compiler which template type to make,
    // as a lambda's type can't be named in a plain call.
    const auto addAll = [&]<class Template>(std::string_view group, ItemTypes type,
                                            ConsumableTypes consumableType, const Template&) {
        for (const Value& value : AsList(Get(items, group))) {
            const Object& source = AsObject(value);
            Within(Get(source, "name").ToText(), [&] {
                const auto itemTemplate = std::make_shared<Template>();
                itemTemplate->itemTypeId = type;
                if constexpr (std::derived_from<Template, ConsumableTemplate>)
                    itemTemplate->consumableTypeId = consumableType;
                AddTemplate(*itemTemplate, source);
                if (itemTemplate->containerTypeId != ContainerTypes::NONE &&
                    itemTemplate->maxContainerItemCount < 1)
                    throw std::runtime_error("a container must have room: \"maxContainerItemCount\"");
                templates.push_back(itemTemplate);
            });
        }
    };
    constexpr ConsumableTypes NO_CONSUMABLE{};
    addAll("containers", ItemTypes::ITEM, NO_CONSUMABLE, ItemTemplate());
    addAll("currencies", ItemTypes::CURRENCY, NO_CONSUMABLE, CurrencyTemplate());
    addAll("energyBoosts", ItemTypes::CONSUMABLE, ConsumableTypes::ENERGY_BOOST, ConsumableTemplate());
    addAll("powerUps", ItemTypes::CONSUMABLE, ConsumableTypes::POWER_UP, PowerUpTemplate());

    for (const auto& [rarity, price] : AsObject(Get(items, "cardPrices")).members)
        mCardPrices[static_cast<CardRarities>(ReadNamedId("cardRarityId", rarity).ToInt())] = AsObject(price);
}

// `common` is the pattern for the cards of a series and changes from group to group, so the order
// matters. The family must be reset before the spells, or they would keep that of the last
// monsters, and the lasting spells must come before `selfDestruct` is set.
void ItemBuilder::AddSeries(const Object& series) {
    CardTemplate common;
    common.cardSerieId =
        static_cast<CardSeries>(ReadNamedId("cardSerieId", Get(series, "cardSerieId")).ToInt());

    common.cardTypeId = CardTypes::MONSTER_TYPE;
    for (const auto& [family, monsters] : AsObject(Get(series, "monsters")).members) {
        common.cardFamilyId = static_cast<CardFamilies>(ReadNamedId("cardFamilyId", family).ToInt());
        AddCards(AsList(monsters), common);
    }
    common.cardTypeId = CardTypes::SPELL_TYPE;
    common.cardFamilyId = CardFamilies::NONE;
    AddCards(AsList(Get(series, "lastingSpells")), common);
    common.selfDestruct = true;
    AddCards(AsList(Get(series, "spells")), common);
}

void ItemBuilder::AddCards(const std::vector<Value>& cards, const CardTemplate& common) {
    for (const Value& value : cards) {
        const Object& source = AsObject(value);
        Within(Get(source, "name").ToText(), [&] {
            const auto card = platform::CloneRecord(common);
            card->itemTypeId = ItemTypes::CARD;
            AddTemplate(*card, source);
            card->itemTemplateId = card->id;
            // 1500 attack and 1200 defence make a card offensive, and the reverse makes it
            // defensive. With equal values it is neither.
            card->offensive = card->atkStat > card->defStat;
            card->defensive = card->defStat > card->atkStat;
            if (card->cardTypeId == CardTypes::MONSTER_TYPE) {
                CheckMonster(*card);
                // The map and `templates` share the same record, so what `AddFusion` later sets on
                // a monster also reaches the list that is written out.
                mMonsters[Get(source, "name").ToText()] = card;
            }
            // Every card needs a price for its rarity. A "price" in its own source, which
            // `AddTemplate` has added by now, comes on top of this one and doesn't replace it.
            const auto price = mCardPrices.find(card->cardRarityId);
            if (price == mCardPrices.end()) throw std::runtime_error("its rarity has no price");
            AddPrice(card->id, price->second);
            templates.push_back(card);
        });
    }
}

void ItemBuilder::AddFusions(const Object& series) {
    for (const auto& [family, monsters] : AsObject(Get(series, "monsters")).members) {
        for (const Value& monster : AsList(monsters)) {
            const Value* const fusion = AsObject(monster).Find("fusion");
            const std::string name = Get(AsObject(monster), "name").ToText();
            if (fusion) Within(name, [&] { AddFusion(*mMonsters.at(name), AsObject(*fusion)); });
        }
    }
}

void ItemBuilder::AddFusion(CardTemplate& base, const Object& source) {
    const auto findMonster = [this](const Value& name) -> CardTemplate& {
        const auto found = mMonsters.find(name.ToText());
        if (found == mMonsters.end())
            throw std::runtime_error("there is no monster \"" + name.ToText() + "\"");
        return *found->second;
    };
    const auto fusion = std::make_shared<FusionData>();
    // "into" and "with" hold names of monsters, not values of fields, so they are resolved
    // separately below.
    Fill({fusion.get()}, source, {"into", "with"});
    fusion->id = fusion->cardTemplateId = base.id;
    CardTemplate& result = findMonster(Get(source, "into"));
    fusion->resultCardTemplateId = result.id;
    result.fusionResult = true;
    if (const Value* const partners = source.Find("with"))
        for (const Value& partner : AsList(*partners))
            fusion->ingredientCardTemplateList.push_back(findMonster(partner).id);
    // The partners may be named one by one or described by element, family or level, but at least
    // one of these must be given.
    if (fusion->ingredientCardTemplateList.empty() && fusion->ingredientElementId == CardElements::NONE &&
        fusion->ingredientFamilyId == CardFamilies::NONE && fusion->ingredientCardLevelId == 0)
        throw std::runtime_error("it fuses with nothing");
    base.fusionData = fusion;
}

void ItemBuilder::AddTemplate(ItemTemplate& itemTemplate, const Object& source) {
    auto* const card = dynamic_cast<CardTemplate*>(&itemTemplate);
    auto* const powerUp = dynamic_cast<PowerUpTemplate*>(&itemTemplate);
    Fill({&itemTemplate}, source, {"name", "text", "price", "effects", "effect", "fusion"});
    // Containers, currencies, consumables and cards share one set of ids, because their text ids
    // are derived from these. The id is known only after `Fill`.
    if (!mIds.insert(itemTemplate.id).second) throw std::runtime_error("another item has this id");

    AddText(ITEM_NAMES + itemTemplate.id, source, "name");
    if (!mNames.insert(Get(source, "name").ToText()).second)
        throw std::runtime_error("another item has this name");
    itemTemplate.resourceNameId = static_cast<double>(ITEM_NAMES + itemTemplate.id);
    if (source.Find("text")) {
        AddText(ITEM_TEXTS + itemTemplate.id, source, "text");
        itemTemplate.resourceDescriptionId = static_cast<double>(ITEM_TEXTS + itemTemplate.id);
    }
    if (const Value* const price = source.Find("price")) AddPrice(itemTemplate.id, AsObject(*price));

    if (powerUp) {
        powerUp->effect = std::make_shared<Effect>();
        powerUp->effect->id = powerUp->id;
        Fill({powerUp->effect.get()}, AsObject(Get(source, "effect")));
    }
    if (!card) return;
    // The display order starts anew with each card.
    mShownEffects = 0;
    if (const Value* const effects = source.Find("effects"))
        for (const Value& use : AsList(*effects)) AddEffect(*card, use);
}

void ItemBuilder::AddPrice(std::int32_t itemTemplateId, const Object& price) {
    const auto conversion = std::make_shared<ItemTemplateConversion>();
    Fill({conversion.get()}, price);
    // Prices are numbered from 1 in the order in which they are added, so a new price shifts the
    // ids of those after it.
    conversion->id = static_cast<std::int32_t>(prices.size()) + 1;
    conversion->itemTemplateId = itemTemplateId;
    prices.push_back(conversion);
}

void ItemBuilder::AddEffect(CardTemplate& card, const Value& use) {
    const auto* const words = use.TryGet<std::shared_ptr<ValueArray>>();
    // An effect is given either as a bare name or as a list that starts with the name. An empty
    // list throws in `at(0)`.
    const std::string name = words ? (*words)->elements.at(0).ToText() : use.ToText();
    const auto found = mEffects.find(name);
    if (found == mEffects.end()) throw std::runtime_error("no such effect: " + name);
    const Object& source = found->second;
    const Object changes = words ? ReadChanges(source, (*words)->elements) : Object();

    Within(name, [&] {
        // The changes come after the source and so win over it: if "rage" gives an "atkModifier"
        // of 100, ["rage", 150] makes it 150.
        const auto effect = MakeEffect(card, {&source, &changes});
        effect->displayOrder = ++mShownEffects;
        // The text is checked for each use, against the values that this card ends up with. A
        // change can't touch the id, so the text that `AddEffects` stored is found.
        CheckEffectText(texts.at(EFFECT_TEXTS + effect->effect->id), *effect);
        const Value* const parts = source.Find("parts");
        if (!parts) return;
        // Each part starts from the same source and changes and overrides just the fields that it
        // names, so it inherits the card's amount unless it gives its own. Parts get no display
        // order and no kind, so the effect is shown once although it is several records.
        for (const Value& part : AsList(*parts))
            MakeEffect(card, {&source, &changes, &AsObject(part)})->effect->cardEffectTypeId =
                CardEffectTypes::NONE;
    });
}

std::shared_ptr<CardEffect> ItemBuilder::MakeEffect(CardTemplate& card,
                                                    std::initializer_list<const Object*> sources) {
    // Parts count as well: an effect with two parts takes three of the ten places.
    if (card.effects.size() == MOST_EFFECTS) throw std::runtime_error("too many effects");
    const auto effect = std::make_shared<CardEffect>();
    effect->effect = std::make_shared<Effect>();
    // Both records are filled from one flat object, so a source needn't say whether a field
    // belongs to `CardEffect` or to `Effect`.
    for (const Object* const source : sources)
        Fill({effect.get(), effect->effect.get()}, *source, {"name", "text", "parts"});
    effect->effect->resourceNameId = static_cast<double>(EFFECT_NAMES + effect->effect->id);
    effect->effect->resourceDescId = static_cast<double>(EFFECT_TEXTS + effect->effect->id);
    // Card 1234 gets the effect ids 12340 to 12349. The limit above keeps the last digit from
    // running over into the ids of card 1235.
    effect->id = card.id * MOST_EFFECTS + static_cast<std::int32_t>(card.effects.size());
    effect->cardTemplateId = card.id;
    CheckEffect(*effect);
    card.effects.push_back(effect);
    return effect;
}

void ItemBuilder::AddText(std::int64_t id, const Object& source, std::string_view member) {
    const std::string text = Get(source, member).ToText();
    if (text.empty()) throw std::runtime_error("the " + std::string(member) + " is empty");
    texts[id] = text;
}
