// Makes the templates of all items from their readable sources, and refuses what the game could not use.
//
// The sources name the fields of the records in driftpeak/core/inventory/Items.hpp and
// driftpeak/project/inventory/Cards.hpp, and the ids of their vocabulary by name:
//
//     effects.json  effects by a name of their own, each with the fields of Effect and CardEffect
//     cards.json    cards; "effects" names those of effects.json, {"use": "heal", "hpModifier": 300} with
//                   other amounts
//     items.json    containers, currencies, energy boosts, power-ups, and the prices of cards by rarity
//
// "name" and "text" are what players read in English.
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "driftpeak/project/inventory/Cards.hpp"

class ItemBuilder {
public:
    // Throws with the file, the item and the reason.
    explicit ItemBuilder(const std::filesystem::path& source);

    std::vector<std::shared_ptr<driftpeak::core::ItemTemplate>> templates;
    std::vector<std::shared_ptr<driftpeak::core::ItemTemplateConversion>> prices;
    std::map<std::int64_t, std::string> texts;  // by resource id

private:
    using Object = platform::ValueObject;

    void AddEffects(const Object& effects);
    void AddCards(const std::vector<platform::Value>& cards);
    void AddItems(const Object& items);
    void CheckFusions() const;

    void AddTemplate(driftpeak::core::ItemTemplate& itemTemplate, const Object& source);
    void AddPrice(std::int32_t itemTemplateId, const Object& price);
    void AddEffect(driftpeak::project::CardTemplate& card, const platform::Value& use);
    void AddText(std::int64_t id, const Object& source, std::string_view member);

    std::map<std::string, Object> mEffects;
    std::map<driftpeak::project::CardRarities, Object> mCardPrices;
    std::set<std::int32_t> mIds;
};
