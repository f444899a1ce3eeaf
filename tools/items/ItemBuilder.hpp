// Makes the templates of all items from their readable sources, and refuses what the game could not use.
//
// The sources name the fields of the records in driftpeak/core/inventory/Items.hpp and
// driftpeak/project/inventory/Cards.hpp, and the ids of their vocabulary by name:
//
//     effects.json  effects by a name of their own, with the fields of Effect and CardEffect. If an effect
//                   does several things, "parts" says in which fields the further ones differ
//     cards/*.json  the cards of one series: monsters by family, spells that are used up, and lasting ones.
//                   "effects" names effects of effects.json: "rage", or ["rage", 150] with another amount, or
//                   ["boost_family", "FISH", 150]. "fusion" says with what kind of card a monster
//                   fuses, and what they become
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
    // Throws with the file, the item and the reason if a source is wrong.
    explicit ItemBuilder(const std::filesystem::path& source);

    std::vector<std::shared_ptr<driftpeak::core::ItemTemplate>> templates;
    std::vector<std::shared_ptr<driftpeak::core::ItemTemplateConversion>> prices;
    std::map<std::int64_t, std::string> texts;  // the texts of items and effects, by resource id

private:
    using Object = platform::ValueObject;
    using CardTemplate = driftpeak::project::CardTemplate;

    void AddEffects(const Object& effects);
    void AddItems(const Object& items);
    void AddSeries(const Object& series);
    void AddCards(const std::vector<platform::Value>& cards, const CardTemplate& common);
    void AddFusions(const Object& series);
    void AddFusion(CardTemplate& base, const Object& source);

    void AddTemplate(driftpeak::core::ItemTemplate& itemTemplate, const Object& source);
    void AddPrice(std::int32_t itemTemplateId, const Object& price);
    void AddEffect(CardTemplate& card, const platform::Value& use);
    // If several sources give the same field, the last one counts.
    std::shared_ptr<driftpeak::project::CardEffect> MakeEffect(CardTemplate& card,
                                                               std::initializer_list<const Object*> sources);
    void AddText(std::int64_t id, const Object& source, std::string_view member);

    std::map<std::string, Object> mEffects;
    std::map<driftpeak::project::CardRarities, Object> mCardPrices;
    std::set<std::int32_t> mIds;
    std::set<std::string> mNames;
    std::int32_t mShownEffects = 0;  // how many effects the card that is being read shows
    std::map<std::string, std::shared_ptr<CardTemplate>> mMonsters;
};
