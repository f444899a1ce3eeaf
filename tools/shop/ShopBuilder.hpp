// Makes what the shop sells, what is in boosters, what is given for nodes and quests, and the recipes, from
// their readable sources, and refuses what the game could not use.
//
//     shop.json     boosters, starter decks and deals with their prices. The cards that a booster can hold,
//                   and the odds, are those that the game shows: see EBoosterPackInfo.cpp. There and in
//                   EStarterPack.cpp stand the prices that are missing here. Cards, power-ups and energy are
//                   sold for the prices that items have anyway
//     rewards.json  what is given for nodes by their kind, and for quests by how many others came before,
//                   unless a quest has a reward of its own. "cardsOfNodes" are further cards, given when a
//                   node is won for the first time (305 is node 5 of chapter 3). With them, players who buy
//                   nothing can beat the next opponents
//     recipes.json  which two cards make another one, by the rarity of what comes out
//
// Prices and rewards name a currency or an item, and how many: {"INGAME": 4000, "Pep Talk": 2}.
#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>

#include "driftpeak/core/crafting/Recipes.hpp"
#include "driftpeak/project/bundle/GameBundles.hpp"
#include "driftpeak/project/loot/Loots.hpp"
#include "driftpeak/project/questvex/Quests.hpp"
#include "driftpeak/project/shop/ShopItems.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"

// What the shop's sources speak of, and other tools have built.
struct GameContent {
    std::vector<std::shared_ptr<driftpeak::core::ItemTemplate>> items;
    std::vector<std::shared_ptr<driftpeak::core::ItemTemplateConversion>> prices;
    std::vector<std::shared_ptr<driftpeak::project::StoryNodeTemplate>> storyNodes;
    std::vector<std::shared_ptr<driftpeak::project::QuestTemplate>> quests;
    std::map<std::int64_t, std::string> texts;  // the texts of items and quests, by resource id
};

class ShopBuilder {
public:
    // Throws with the file, the place in it and the reason if a source is wrong.
    ShopBuilder(const std::filesystem::path& source, const GameContent& game);

    std::shared_ptr<driftpeak::core::Shop> shop = std::make_shared<driftpeak::core::Shop>();
    std::vector<std::shared_ptr<driftpeak::project::LootTemplate>> boosters;
    std::vector<std::shared_ptr<driftpeak::core::BundleTemplate>> bundles;
    std::vector<std::shared_ptr<driftpeak::core::Recipe>> recipes;
    // The texts of the shop, for the section "inventory".
    std::map<std::string, std::string> texts;

private:
    using Object = platform::ValueObject;
    using Group = driftpeak::core::ShopItemGroup;
    using Products = std::vector<std::shared_ptr<driftpeak::core::ProductTemplate>>;

    void AddItems();
    void AddBooster(const Object& source, Group& group);
    void AddStarterDeck(const Object& source, Group& group);
    void AddDeal(const Object& source, Group& group);
    void AddNodeRewards(const Object& source);
    void AddQuestRewards(const Object& source);
    void AddRecipe(const std::string& product, const std::vector<platform::Value>& ingredients,
                   driftpeak::project::CardRarities rarity, std::int32_t cardPieces);

    Group& AddGroup(driftpeak::project::ShopItemGroupEnum id);
    driftpeak::project::ShopItem& AddEntry(Group& group, std::int32_t id,
                                           driftpeak::project::ShopItemTypes type);
    void AddShopBundle(std::int32_t shopItemId, Products products);
    template <class Template>
    Template& AddBundle(std::int32_t id, driftpeak::core::BundleTypes type, Products products);
    Products ReadProducts(const Object& source, std::int32_t percentOfCoins = 100);
    const driftpeak::core::ItemTemplate& FindItem(const std::string& name) const;

    const GameContent& mGame;
    std::map<std::string, std::shared_ptr<driftpeak::core::ItemTemplate>> mItemsByName;
    std::set<std::int32_t> mEntryIds;
    std::int32_t mProductCount = 0;
};
