#include "ItemBuilder.hpp"

#include <fstream>
#include <optional>
#include <regex>
#include <sstream>
#include <stdexcept>

#include "common/core/enumeration/EnumRow.hpp"
#include "platform/data/Json.hpp"

using namespace driftpeak::project;
using driftpeak::core::ConsumableTypes;
using driftpeak::core::ContainerTypes;
using driftpeak::core::CurrencyTypes;
using driftpeak::core::ItemTemplateConversion;
using driftpeak::core::ItemTypes;
using platform::Record;
using platform::Value;
using platform::ValueArray;
using platform::ValueObject;

namespace {

// Where the resource ids of the texts begin; the id of the template or effect is added.
constexpr std::int64_t ITEM_NAMES = 10'000'000;
constexpr std::int64_t ITEM_TEXTS = 20'000'000;
constexpr std::int64_t EFFECT_NAMES = 30'000'000;
constexpr std::int64_t EFFECT_TEXTS = 40'000'000;

constexpr std::int32_t MOST_EFFECTS = 10;  // of one card

// Says what a failure is about, one level after the other: "cards.json: 84: no such effect: heel".
template <class Function>
void Within(const std::string& subject, Function function) {
    try {
        function();
    } catch (const std::exception& error) {
        throw std::runtime_error(subject + ": " + error.what());
    }
}

template <class Enum>
std::optional<Value> FindId(std::string_view name) {
    const auto* const row = common::GetByName<Enum>(name);
    return row ? std::optional<Value>(static_cast<std::int32_t>(row->id)) : std::nullopt;
}

// Fields whose ids the sources give by name.
struct NamedId {
    std::string_view field;
    std::optional<Value> (*find)(std::string_view name);
};
constexpr NamedId NAMED_IDS[] = {
    {"atkOperatorId", FindId<Operators>},
    {"defOperatorId", FindId<Operators>},
    {"hpOperatorId", FindId<Operators>},
    {"cardEffectTypeId", FindId<CardEffectTypes>},
    {"triggerId", FindId<EffectTriggers>},
    {"triggerDispatcherId", FindId<TargetTypes>},
    {"targetTypeId", FindId<TargetTypes>},
    {"targetCardTypeId", FindId<CardTypes>},
    {"targetElementId", FindId<CardElements>},
    {"targetFamilyId", FindId<CardFamilies>},
    {"dispatcherCardTypeId", FindId<CardTypes>},
    {"dispatcherElementId", FindId<CardElements>},
    {"dispatcherFamilyId", FindId<CardFamilies>},
    {"ingredientCardTypeId", FindId<CardTypes>},
    {"ingredientElementId", FindId<CardElements>},
    {"ingredientFamilyId", FindId<CardFamilies>},
    {"cardTypeId", FindId<CardTypes>},
    {"cardElementId", FindId<CardElements>},
    {"cardFamilyId", FindId<CardFamilies>},
    {"cardRarityId", FindId<CardRarities>},
    {"cardSerieId", FindId<CardSeries>},
    {"itemTypeId", FindId<ItemTypes>},
    {"containerTypeId", FindId<ContainerTypes>},
    {"currencyTypeId", FindId<CurrencyTypes>},
};

Value ReadNamedId(const std::string& field, const Value& value) {
    const auto* const named = std::ranges::find(NAMED_IDS, field, &NamedId::field);
    const auto* const name = value.TryGet<std::string>();
    if (named == std::end(NAMED_IDS) || !name) return value;
    const auto id = named->find(*name);
    if (!id) throw std::runtime_error("\"" + field + "\" can't be \"" + *name + "\"");
    return *id;
}

// Gives the records what they have fields for. Other members must be among those that the caller reads.
void Fill(std::initializer_list<Record*> records, const ValueObject& source,
          std::initializer_list<std::string_view> others = {}) {
    for (const auto& [name, value] : source.members) {
        if (std::ranges::find(others, name) != others.end()) continue;
        bool isKnown = false;
        for (Record* const record : records) {
            const auto* const field = record->GetRecordType().FindField(name);
            if (field) field->operations->assign(field->Of(*record), ReadNamedId(name, value));
            isKnown |= field != nullptr;
        }
        if (!isKnown) throw std::runtime_error("there is no \"" + name + "\"");
    }
}

const Value& Get(const ValueObject& object, std::string_view name) {
    if (const Value* const value = object.Find(name)) return *value;
    throw std::runtime_error("\"" + std::string(name) + "\" is missing");
}

const ValueObject& AsObject(const Value& value) {
    if (const auto* const object = value.TryGet<std::shared_ptr<ValueObject>>()) return **object;
    throw std::runtime_error("an object was expected");
}

const std::vector<Value>& AsList(const Value& value) {
    if (const auto* const list = value.TryGet<std::shared_ptr<ValueArray>>()) return (*list)->elements;
    throw std::runtime_error("a list was expected");
}

Value ReadFile(const std::filesystem::path& path) {
    std::ostringstream content;
    content << std::ifstream(path).rdbuf();
    const auto value = platform::ParseJson(content.str());
    if (!value) throw std::runtime_error("this is no JSON");
    return *value;
}

void CheckPlaceholders(const std::string& text) {
    static const std::regex PLACEHOLDER(R"(\{[^}]*\}?)");
    static const std::regex KNOWN(R"(\{(VALUE|POWER|ELEMENT|LEVEL|FAMILY|TARGET_CARD_TYPE|TARGET|HP)\})");
    for (std::sregex_iterator found(text.begin(), text.end(), PLACEHOLDER), end; found != end; ++found)
        if (!std::regex_match(found->str(), KNOWN))
            throw std::runtime_error("nothing replaces " + found->str() + " in the text");
}

}  // namespace

ItemBuilder::ItemBuilder(const std::filesystem::path& source) {
    // The cards need the effects and the prices.
    Within("effects.json", [&] { AddEffects(AsObject(ReadFile(source / "effects.json"))); });
    Within("items.json", [&] { AddItems(AsObject(ReadFile(source / "items.json"))); });
    Within("cards.json", [&] {
        AddCards(AsList(ReadFile(source / "cards.json")));
        CheckFusions();
    });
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
            mEffects[name] = effect;
        });
    }
}

void ItemBuilder::AddItems(const Object& items) {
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

void ItemBuilder::AddCards(const std::vector<Value>& cards) {
    for (const Value& value : cards) {
        const Object& source = AsObject(value);
        Within(Get(source, "name").ToText(), [&] {
            const auto card = std::make_shared<CardTemplate>();
            card->itemTypeId = ItemTypes::CARD;
            AddTemplate(*card, source);
            card->itemTemplateId = card->id;
            card->offensive = card->atkStat > card->defStat;
            card->defensive = card->defStat > card->atkStat;
            const bool isMonster = card->cardTypeId == CardTypes::MONSTER_TYPE;
            if (isMonster && (card->cardLevel < 1 || card->cardFamilyId == CardFamilies::NONE ||
                              card->cardElementId == CardElements::NONE))
                throw std::runtime_error("a monster needs a level, a family and an element");
            if (card->fusionData) {
                card->fusionData->id = card->id;
                card->fusionData->cardTemplateId = card->id;
            }
            const auto price = mCardPrices.find(card->cardRarityId);
            if (price == mCardPrices.end()) throw std::runtime_error("its rarity has no price");
            AddPrice(card->id, price->second);
            templates.push_back(card);
        });
    }
}

void ItemBuilder::CheckFusions() const {
    std::set<std::int32_t> monsters;
    std::vector<const CardTemplate*> bases;
    for (const auto& itemTemplate : templates) {
        const auto* const card = dynamic_cast<const CardTemplate*>(itemTemplate.get());
        if (!card) continue;
        if (card->cardTypeId == CardTypes::MONSTER_TYPE) monsters.insert(card->id);
        if (card->fusionData) bases.push_back(card);
    }
    for (const CardTemplate* const card : bases) {
        const FusionData& fusion = *card->fusionData;
        Within(texts.at(ITEM_NAMES + card->id), [&] {
            if (!monsters.contains(fusion.resultCardTemplateId))
                throw std::runtime_error("it fuses into nothing: there is no monster " +
                                         std::to_string(fusion.resultCardTemplateId));
            for (const std::int32_t ingredient : fusion.ingredientCardTemplateList)
                if (!monsters.contains(ingredient))
                    throw std::runtime_error("it can't fuse with " + std::to_string(ingredient) +
                                             ", which is no monster");
        });
    }
}

void ItemBuilder::AddTemplate(ItemTemplate& itemTemplate, const Object& source) {
    auto* const card = dynamic_cast<CardTemplate*>(&itemTemplate);
    auto* const powerUp = dynamic_cast<PowerUpTemplate*>(&itemTemplate);
    Fill({&itemTemplate}, source, {"name", "text", "price", "effects", "effect", "fusionData"});
    if (!mIds.insert(itemTemplate.id).second) throw std::runtime_error("another item has this id");

    AddText(ITEM_NAMES + itemTemplate.id, source, "name");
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
    if (const Value* const fusion = source.Find("fusionData")) {
        card->fusionData = std::make_shared<FusionData>();
        Fill({card->fusionData.get()}, AsObject(*fusion));
    }
    if (const Value* const effects = source.Find("effects"))
        for (const Value& use : AsList(*effects)) AddEffect(*card, use);
}

void ItemBuilder::AddPrice(std::int32_t itemTemplateId, const Object& price) {
    const auto conversion = std::make_shared<ItemTemplateConversion>();
    Fill({conversion.get()}, price);
    conversion->id = static_cast<std::int32_t>(prices.size()) + 1;
    conversion->itemTemplateId = itemTemplateId;
    prices.push_back(conversion);
}

void ItemBuilder::AddEffect(CardTemplate& card, const Value& use) {
    const auto* const name = use.TryGet<std::string>();
    const std::string key = name ? *name : Get(AsObject(use), "use").ToText();
    const auto found = mEffects.find(key);
    if (found == mEffects.end()) throw std::runtime_error("no such effect: " + key);
    if (card.effects.size() == MOST_EFFECTS) throw std::runtime_error("too many effects");

    const auto effect = std::make_shared<CardEffect>();
    effect->effect = std::make_shared<Effect>();
    Fill({effect.get(), effect->effect.get()}, found->second, {"name", "text"});
    effect->effect->resourceNameId = static_cast<double>(EFFECT_NAMES + effect->effect->id);
    effect->effect->resourceDescId = static_cast<double>(EFFECT_TEXTS + effect->effect->id);
    if (!name) Fill({effect.get(), effect->effect.get()}, AsObject(use), {"use"});
    effect->id = card.id * MOST_EFFECTS + static_cast<std::int32_t>(card.effects.size());
    effect->cardTemplateId = card.id;
    card.effects.push_back(effect);
}

void ItemBuilder::AddText(std::int64_t id, const Object& source, std::string_view member) {
    const std::string text = Get(source, member).ToText();
    if (text.empty()) throw std::runtime_error("the " + std::string(member) + " is empty");
    CheckPlaceholders(text);
    texts[id] = text;
}
