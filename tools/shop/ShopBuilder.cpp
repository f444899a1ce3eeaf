/*
 * Builds the shop, its bundles, boosters and recipes, and the texts that go with them, from the
 * game's content and three source files. The constructor does all the work: it maps names to
 * items, adds the entries of the shop, and then reads rewards and recipes, which find their items
 * by those names. Entries are made by AddEntry and bundles by AddBundle, which set the fields that
 * all of them share. A shop entry of the type BUNDLE needs a bundle as well, tied to it by the
 * entry's id. Sources that break a rule make the constructor throw.
 */
#include "ShopBuilder.hpp"

#include <algorithm>
#include <cmath>

#include "driftpeak/project/deck/BackupCardAssociation.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/shop/EBoosterPackInfo.hpp"
#include "driftpeak/project/shop/EDealsInfo.hpp"
#include "driftpeak/project/shop/EStarterPack.hpp"
#include "sources/Sources.hpp"

using namespace driftpeak::project;
using driftpeak::core::BundleTemplate;
using driftpeak::core::BundleTypes;
using driftpeak::core::CurrencyTypes;
using driftpeak::core::ProductTemplateCurrencyTemplate;
using driftpeak::core::ProductTemplateItemTemplate;
using driftpeak::core::ProductTypes;
using driftpeak::core::ShopItemConversion;
using platform::Date;
using platform::Value;
using sources::AsList;
using sources::AsObject;
using sources::Get;
using sources::Within;

namespace {

constexpr std::int32_t SHOP_ID = 1;
constexpr Date ALWAYS{4102444800000};  // the year 2100

// An entry of the shop that sells one item has this id plus the id of the item's template.
constexpr std::int32_t ITEM_ENTRIES = 10'000;
// The ids of bundles: these numbers plus the id of the node, quest or entry to which the bundle belongs.
constexpr std::int32_t NODE_REWARDS = 1'000'000;
constexpr std::int32_t NODE_COMPLETIONS = 2'000'000;
constexpr std::int32_t QUEST_REWARDS = 3'000'000;
// For example, an energy item with the id 250 has the entry 10,250 and the bundle 4,010,250. The
// four ranges don't meet as long as the ids added to them stay below a million.
constexpr std::int32_t SHOP_BUNDLES = 4'000'000;
// The game looks for these ids.
constexpr std::int32_t FRIEND_DUEL_LOST = 950;
constexpr std::int32_t FRIEND_DUEL_WON = 951;
constexpr std::int32_t SERIES_2_STARTER_DECK = 1801;
constexpr std::int32_t SERIES_2_STARTER_PACK = 8;
constexpr std::int32_t LAST_CHAPTER_OF_SERIES_1 = 24;

// Ids for the texts of deals: entry 501 would have its name at 70,000,501 and its text at
// 80,000,501.
constexpr std::int64_t BUNDLE_NAMES = 70'000'000;
constexpr std::int64_t BUNDLE_TEXTS = 80'000'000;

constexpr std::size_t MOST_PRODUCTS = 3;  // the most products that the reward popup can show
constexpr std::int32_t CARDS_IN_A_BOOSTER = 9;

// The source has one member: its name is the currency and its value the cost. No member or a
// second one throws, as does a cost below 1.
std::shared_ptr<ShopItemConversion> ReadPrice(const Value& value) {
    const auto& members = AsObject(value).members;
    if (members.size() != 1) throw std::runtime_error("a price is in one currency");
    const auto price = std::make_shared<ShopItemConversion>();
    price->currencyTypeId = static_cast<CurrencyTypes>(
        sources::ReadNamedId("currencyTypeId", Value(members.front().first)).ToInt());
    price->cost = members.front().second.ToInt();
    if (price->cost < 1) throw std::runtime_error("it must cost something");
    return price;
}

// Gives the usual price if the source names none.
std::shared_ptr<ShopItemConversion> ReadPrice(const platform::ValueObject& source, CurrencyTypes currency,
                                              std::int32_t usualCost) {
    if (const Value* const price = source.Find("price")) return ReadPrice(*price);
    const auto price = std::make_shared<ShopItemConversion>();
    price->currencyTypeId = currency;
    price->cost = usualCost;
    return price;
}

// Reads odds like "1:8", which means one in eight.
double ReadOdds(std::string_view text) { return 1.0 / std::stod(std::string(text.substr(2))); }

// The group has no cards and no lootTemplateId yet: AddCards fills it, and AddBooster sets the id
// when the booster is known.
std::shared_ptr<LootGroupTemplate> MakeLootGroup(CardRarities rarity, std::int32_t count) {
    const auto group = std::make_shared<LootGroupTemplate>();
    group->groupCardRarity = rarity;
    group->nbItems = count;
    return group;
}

// Adds cards to a group. All are equally likely, and together they have this weight. An entry has the id of
// its card, so no card comes twice.
void AddCards(LootGroupTemplate& group, std::span<const std::int32_t> cards, double weight) {
    for (const std::int32_t card : cards) {
        const auto entry = std::make_shared<LootItemTemplate>();
        entry->id = entry->itemTemplate = card;
        entry->quantity = 1;
        // The weight is split evenly and rounded: 1,000,000 over 30 cards makes 33,333 for each,
        // so the sum can miss the whole by a little. Without cards the loop doesn't run, so there
        // is no division by zero.
        entry->weight = static_cast<std::int32_t>(std::lround(weight / static_cast<double>(cards.size())));
        group.lootItemTemplates.push_back(entry);
    }
}

// Makes the groups from which the cards of a booster are drawn. A bonus comes in the place of a common card,
// so there are always as many cards. Some common cards are kept for that place alone: so all of them are
// equally likely, and none comes twice.
std::vector<std::shared_ptr<LootGroupTemplate>> MakeLootGroups(
    const EBoosterPackInfo& pack, std::array<std::vector<std::int32_t>, 4> cardsByRarity) {
    constexpr double ALL = 1'000'000;
    constexpr CardRarities RARITIES[] = {CardRarities::COMMON, CardRarities::RARE, CardRarities::ULTRA_RARE,
                                         CardRarities::KLANG_LEGEND};
    std::vector<std::shared_ptr<LootGroupTemplate>> groups;
    const auto bonus = MakeLootGroup(CardRarities::NONE, 1);
    double bonusOdds = 0;
    std::int32_t count = 0;
    for (std::size_t i = 0; i < cardsByRarity.size(); ++i) {
        if (cardsByRarity[i].empty()) throw std::runtime_error("it lacks cards of some rarity");
        // The first guaranteedCount rarities have a text with a number of cards, the others one
        // with odds. Odds of "1:8" add 0.125 to bonusOdds and give that rarity 125,000 of the
        // bonus group's 1,000,000.
        if (i < static_cast<std::size_t>(pack.guaranteedCount)) {
            groups.push_back(MakeLootGroup(RARITIES[i], std::stoi(std::string(pack.rarityTexts[i]))));
            count += groups.back()->nbItems;
            // Common cards wait until all odds are known, as they're shared out between two groups
            // below.
            if (i > 0) AddCards(*groups.back(), cardsByRarity[i], ALL);
        } else {
            bonusOdds += ReadOdds(pack.rarityTexts[i]);
            AddCards(*bonus, cardsByRarity[i], ALL * ReadOdds(pack.rarityTexts[i]));
        }
    }
    if (count != CARDS_IN_A_BOOSTER) throw std::runtime_error("it must promise nine cards");

    const std::span<const std::int32_t> commons = cardsByRarity[0];
    // Gives each common card the same chance in both groups. With n cards, c promised commons and
    // bonus odds b, k kept cards need (1 - b) / k = (c - 1) / (n - k), so k = n(1 - b) / (c - b).
    // For 63 cards, 8 promised and b = 0.125, that's 55.125 / 7.875 = 7: 0.875 / 7 and 7 / 56 are
    // both 0.125. Where k must be rounded, the chances are only nearly equal.
    const auto kept = static_cast<std::size_t>(std::lround(
        static_cast<double>(commons.size()) * (1 - bonusOdds) / (groups[0]->nbItems - bonusOdds)));
    AddCards(*bonus, commons.first(kept), ALL * (1 - bonusOdds));
    AddCards(*groups[0], commons.subspan(kept), ALL);
    // The bonus takes the place of one common card, so nine are still drawn. This must follow the
    // calculation above, which needs the promised number.
    --groups[0]->nbItems;
    groups.push_back(bonus);
    return groups;
}

std::shared_ptr<ProductTemplateItemTemplate> MakeProduct(std::int32_t itemTemplateId, std::int32_t quantity) {
    const auto product = std::make_shared<ProductTemplateItemTemplate>();
    product->productTypeId = ProductTypes::ITEM_TEMPLATE;
    product->itemTemplateId = itemTemplateId;
    product->quantity = quantity;
    return product;
}

std::vector<std::shared_ptr<driftpeak::core::ProductTemplate>> MakeStarterDeck(const EStarterPack& pack) {
    std::vector<std::shared_ptr<driftpeak::core::ProductTemplate>> cards;
    // A card that's listed twice becomes two products of one, so there are as many products as
    // cards in the deck, which is the number that AddBundle compares with DECK_SIZE.
    for (const std::int32_t card : pack.cardTemplateIds) cards.push_back(MakeProduct(card, 1));
    return cards;
}

// How many quests of the same line come before a quest.
std::size_t PlaceInLine(const QuestTemplate& quest, const GameContent& game) {
    std::size_t place = 0;
    // Walks back through the required quests to the one that needs none: the first of a line has
    // place 0, the third 2. Each required quest must be among the game's quests, and the chain
    // must end.
    for (const QuestTemplate* at = &quest; at->requiredQuestId != 0; ++place)
        at = std::ranges::find(game.quests, at->requiredQuestId, &QuestTemplate::id)->get();
    return place;
}

}  // namespace

ShopBuilder::ShopBuilder(const std::filesystem::path& source, const GameContent& game) : mGame(game) {
    // Comes first, as deals, rewards and recipes name their items. If two items share a name, the
    // later one takes it.
    for (const auto& item : game.items)
        mItemsByName[game.texts.at(static_cast<std::int64_t>(item->resourceNameId))] = item;
    shop->id = SHOP_ID;
    shop->open = true;
    Within("shop.json", [&] {
        // The groups stand in the shop in the order of these calls: energy, power-ups and cards,
        // then boosters, starter decks and deals. Ids in the file mustn't repeat those of the
        // items' entries, or AddEntry throws.
        AddItems();
        const Value file = sources::ReadFile(source / "shop.json");
        const auto addAll = [&](const char* name, ShopItemGroupEnum id, auto add) {
            Group& group = AddGroup(id);
            for (const Value& entry : AsList(Get(AsObject(file), name)))
                Within(std::string(name) + ": " + Get(AsObject(entry), "id").ToText(),
                       [&] { (this->*add)(AsObject(entry), group); });
        };
        addAll("boosters", ShopItemGroupEnum::LOOT, &ShopBuilder::AddBooster);
        addAll("starterDecks", ShopItemGroupEnum::STARTER_DECK, &ShopBuilder::AddStarterDeck);
        addAll("deals", ShopItemGroupEnum::BUNDLE, &ShopBuilder::AddDeal);
    });
    Within("rewards.json", [&] {
        const Value file = sources::ReadFile(source / "rewards.json");
        AddNodeRewards(AsObject(file));
        AddQuestRewards(AsObject(file));
    });
    Within("recipes.json", [&] {
        const Value file = sources::ReadFile(source / "recipes.json");
        // Recipes are grouped by rarity. All cards of one rarity cost the same number of card
        // pieces, and AddRecipe checks that each stands under its own rarity.
        for (const auto& [name, group] : AsObject(file).members) {
            const auto rarity =
                static_cast<CardRarities>(sources::ReadNamedId("cardRarityId", Value(name)).ToInt());
            const std::int32_t cardPieces = Get(AsObject(group), "CARD_PIECE").ToInt();
            for (const auto& [product, ingredients] : AsObject(Get(AsObject(group), "recipes")).members)
                Within(product, [&, &card = product, &cards = ingredients] {
                    AddRecipe(card, AsList(cards), rarity, cardPieces);
                });
        }
    });
}

// Adds an entry for everything that has a price, but for backup cards: these aren't sold, and only automatic
// decks use them. Energy is sold as a bundle, as the game also gives it in that way.
void ShopBuilder::AddItems() {
    Group& energy = AddGroup(ShopItemGroupEnum::ENERGY);
    Group& powerUps = AddGroup(ShopItemGroupEnum::POWER_UP);
    Group& cards = AddGroup(ShopItemGroupEnum::CARD);
    for (const auto& item : mGame.items) {
        // The casts sort by type: what's neither a card nor a consumable is skipped, and a
        // consumable that isn't a power-up counts as energy.
        const auto* const consumable = dynamic_cast<const driftpeak::core::ConsumableTemplate*>(item.get());
        const bool isCard = dynamic_cast<const CardTemplate*>(item.get());
        const bool isPowerUp = dynamic_cast<const PowerUpTemplate*>(item.get());
        if (!isCard && !consumable) continue;
        if (driftpeak::project::BackupCardAssociation::GetTemplateIsBackup(item->id)) continue;
        ShopItem& entry = AddEntry(isCard      ? cards
                                   : isPowerUp ? powerUps
                                               : energy,
                                   ITEM_ENTRIES + item->id,
                                   isCard || isPowerUp ? ShopItemTypes::ITEM : ShopItemTypes::BUNDLE);
        entry.itemTemplateId = item->id;
        const auto price = std::ranges::find(mGame.prices, item->id,
                                             &driftpeak::core::ItemTemplateConversion::itemTemplateId);
        if (price == mGame.prices.end()) throw std::runtime_error("an item has no price");
        const auto conversion = std::make_shared<ShopItemConversion>();
        conversion->currencyTypeId = (*price)->currencyTypeId;
        conversion->cost = (*price)->cost;
        conversion->value = (*price)->value;
        entry.shopItemConversions = {conversion};
        // Only energy gets here: its entry has the type BUNDLE, so the item itself goes into a
        // bundle.
        if (entry.shopItemTypeId == ShopItemTypes::BUNDLE)
            AddShopBundle(entry.id, {MakeProduct(item->id, 1)});
    }
}

// The game's own pack decides which cards the booster holds and how they're drawn; the source
// gives the name, the text and, if it likes, another price. The id in the source must be the one
// by which the game knows the pack.
void ShopBuilder::AddBooster(const Object& source, Group& group) {
    ShopItem& entry = AddEntry(group, Get(source, "id").ToInt(), ShopItemTypes::LOOT);
    const auto* const pack = EBoosterPackInfo::GetBoosterByShopItemId(entry.id);
    if (!pack) throw std::runtime_error("the game knows no such booster");
    entry.shopItemConversions = {ReadPrice(source, pack->moneyTypesId, pack->cost)};
    std::array<std::vector<std::int32_t>, 4> cardsByRarity;
    for (const std::int32_t id : pack->cardTemplateIds) {
        const auto item = std::ranges::find(mGame.items, id, &driftpeak::core::ItemTemplate::id);
        const auto* const card =
            item == mGame.items.end() ? nullptr : dynamic_cast<const CardTemplate*>(item->get());
        if (!card) throw std::runtime_error("there is no card " + std::to_string(id));
        // Rarity ids begin at 1 and the lists at 0. Their order must match RARITIES in
        // MakeLootGroups; at() throws for an id outside 1 to 4.
        cardsByRarity.at(static_cast<std::size_t>(card->cardRarityId) - 1).push_back(id);
    }
    const auto booster = std::make_shared<LootShopItemTemplate>();
    booster->id = booster->shopItemId = entry.id;
    booster->shopOrder = entry.shopOrder;
    booster->LootTypeId = LootTypes::SHOP_ITEM;
    booster->lootGroups = MakeLootGroups(*pack, std::move(cardsByRarity));
    for (const auto& lootGroup : booster->lootGroups) lootGroup->lootTemplateId = booster->id;
    boosters.push_back(booster);
    texts[std::string(pack->name)] = Get(source, "name").ToText();
    texts[pack->Description()] = Get(source, "text").ToText();
}

void ShopBuilder::AddStarterDeck(const Object& source, Group& group) {
    ShopItem& entry = AddEntry(group, Get(source, "id").ToInt(), ShopItemTypes::BUNDLE);
    const auto* const pack = EStarterPack::GetStarterPackByShopItemId(entry.id);
    if (!pack) throw std::runtime_error("the game knows no such deck");
    entry.shopItemConversions = {ReadPrice(source, CurrencyTypes::RMT, pack->cost)};
    // Holds the type of a container, not an item's id, as a whole deck is sold.
    entry.itemTemplateId = static_cast<std::int32_t>(driftpeak::core::ContainerTypes::DECK);
    AddShopBundle(entry.id, MakeStarterDeck(*pack));
}

void ShopBuilder::AddDeal(const Object& source, Group& group) {
    ShopItem& entry = AddEntry(group, Get(source, "id").ToInt(), ShopItemTypes::BUNDLE);
    entry.shopItemConversions = {ReadPrice(Get(source, "price"))};
    if (!EDealsInfo::GetDealInfoByShopItemId(entry.id))
        throw std::runtime_error("the game has no picture for this deal");
    Products products = ReadProducts(AsObject(Get(source, "products")));
    // The first product is cast without a check below, which relies on this loop.
    for (const auto& product : products)
        if (!dynamic_cast<const ProductTemplateItemTemplate*>(product.get()))
            throw std::runtime_error("a deal sells items only");
    // Quests that ask for purchases count the bundle as its first item.
    entry.itemTemplateId = static_cast<const ProductTemplateItemTemplate&>(*products.front()).itemTemplateId;
    AddShopBundle(entry.id, std::move(products));
    // AddShopBundle has just put the deal's bundle at the end, so nothing may add another one in
    // between.
    BundleTemplate& bundle = *bundles.back();
    bundle.resourceNameId = static_cast<double>(BUNDLE_NAMES + entry.id);
    bundle.resourceDescriptionId = static_cast<double>(BUNDLE_TEXTS + entry.id);
    texts[std::to_string(BUNDLE_NAMES + entry.id)] = Get(source, "name").ToText();
    texts[std::to_string(BUNDLE_TEXTS + entry.id)] = Get(source, "text").ToText();
}

void ShopBuilder::AddNodeRewards(const Object& source) {
    const Object& rewards = AsObject(Get(source, "nodes"));
    const std::int32_t growth = Get(source, "percentMoreCoinsInEachChapter").ToInt();
    const Object& cards = AsObject(Get(source, "cardsOfNodes"));
    std::size_t given = 0;
    std::int32_t lastBoss = 0;
    for (const auto& node : mGame.storyNodes) {
        const std::int32_t chapter = node->storyMapTemplateId - 1;
        const bool isLastBoss = node->nodeTypeId == NodeTypes::BOSS && chapter == LAST_CHAPTER_OF_SERIES_1;
        if (isLastBoss) lastBoss = node->id;
        const Value* const reward = rewards.Find(common::GetById(node->nodeTypeId)->enumName);
        if (!reward) continue;
        // Coins grow by the same amount in each chapter, not on top of each other: with a growth
        // of 10, chapter 1 gives 100 percent and chapter 4 gives 130.
        const std::int32_t percent = 100 + growth * (chapter - 1);
        const Value* const first = AsObject(*reward).Find("first");
        // The last boss gets no first reward here, as the starter deck at the end is the
        // NODE_REWARD of that node. Its reward for playing again stays.
        if (first && !isLastBoss) {
            Products products = ReadProducts(AsObject(*first), percent);
            if (const Value* const own = cards.Find(std::to_string(node->id))) {
                // Cards of one node join the usual reward in one bundle, so both together must
                // keep to the limit of AddBundle.
                std::ranges::move(ReadProducts(AsObject(*own)), std::back_inserter(products));
                ++given;
            }
            AddBundle<BundleWorldMapTemplate>(NODE_REWARDS + node->id, BundleTypes::NODE_REWARD,
                                              std::move(products))
                .storyNodeTemplateId = node->id;
        }
        if (const Value* const again = AsObject(*reward).Find("again"))
            AddBundle<BundleWorldMapTemplate>(NODE_COMPLETIONS + node->id, BundleTypes::NODE_COMPLETION,
                                              ReadProducts(AsObject(*again), percent))
                .storyNodeTemplateId = node->id;
    }
    // Each match was counted, so a smaller count means that an id in the list is wrong, or that
    // its node has no first reward.
    if (given != cards.members.size()) throw std::runtime_error("cards are for a node that gives no reward");
    AddBundle<BundleTemplate>(FRIEND_DUEL_WON, BundleTypes::MINIGAME,
                              ReadProducts(AsObject(Get(source, "friendDuelWon"))));
    AddBundle<BundleTemplate>(FRIEND_DUEL_LOST, BundleTypes::MINIGAME,
                              ReadProducts(AsObject(Get(source, "friendDuelLost"))));
    // This bundle replaces the boss's own reward. Until the game has that chapter, nobody gets it.
    AddBundle<BundleWorldMapTemplate>(
        SERIES_2_STARTER_DECK, BundleTypes::NODE_REWARD,
        MakeStarterDeck(*EStarterPack::GetStarterPackById(SERIES_2_STARTER_PACK)))
        .storyNodeTemplateId = lastBoss;
}

// A reward under the quest's own name goes before the one for its place. A quest that's deeper in
// its line than the list is long needs a reward of its own.
void ShopBuilder::AddQuestRewards(const Object& source) {
    const auto& byPlace = AsList(Get(source, "questsByTheirPlaceInTheLine"));
    const Object& byName = AsObject(Get(source, "quests"));
    std::size_t named = 0;
    for (const auto& quest : mGame.quests) {
        const std::string& name = mGame.texts.at(static_cast<std::int64_t>(quest->resourceNameId));
        Within(name, [&] {
            const Value* const own = byName.Find(name);
            const std::size_t place = PlaceInLine(*quest, mGame);
            if (!own && place >= byPlace.size()) throw std::runtime_error("it needs a reward");
            named += own != nullptr;
            AddBundle<BundleQuestTemplate>(QUEST_REWARDS + quest->id, BundleTypes::QUEST_REWARD,
                                           ReadProducts(AsObject(own ? *own : byPlace[place])))
                .questTemplateId = quest->id;
        });
    }
    if (named != byName.members.size()) throw std::runtime_error("a reward is for a quest that isn't there");
}

void ShopBuilder::AddRecipe(const std::string& product, const std::vector<Value>& ingredients,
                            CardRarities rarity, std::int32_t cardPieces) {
    const auto* const card = dynamic_cast<const CardTemplate*>(&FindItem(product));
    if (!card || card->cardRarityId != rarity) throw std::runtime_error("no such card has this rarity");
    if (ingredients.size() != 2) throw std::runtime_error("a card is made of two others");
    const auto recipe = std::make_shared<driftpeak::core::Recipe>();
    recipe->id = card->id;
    recipe->recipeTypeId = driftpeak::core::RecipeTypes::DEFAULT;
    recipe->resourceNameId = card->resourceNameId;
    // Serves both the ingredients and the products, whatever type their lines have. The type comes
    // from decltype, which doesn't evaluate front(), so the list may still be empty.
    const auto addLine = [&](auto& lines, std::int32_t itemTemplateId, std::int32_t quantity) {
        const auto& line = lines.emplace_back(
            std::make_shared<typename std::remove_reference_t<decltype(*lines.front())>>());
        line->recipeId = recipe->id;
        line->itemTemplateId = itemTemplateId;
        line->quantity = quantity;
    };
    // The two cards may be the same, which gives two lines of one, but neither may be the card
    // that's made.
    for (const Value& ingredient : ingredients) {
        const auto& item = FindItem(ingredient.ToText());
        if (!dynamic_cast<const CardTemplate*>(&item) || item.id == card->id)
            throw std::runtime_error("it can't be made of " + ingredient.ToText());
        addLine(recipe->ingredients, item.id, 1);
    }
    addLine(recipe->ingredients, FindItem("Card Pieces").id, cardPieces);
    addLine(recipe->products, card->id, 1);
    recipes.push_back(recipe);
}

// The reference stays valid when more groups are added, as the list moves only pointers. AddItems
// relies on that with three groups at once.
ShopBuilder::Group& ShopBuilder::AddGroup(ShopItemGroupEnum id) {
    const auto& group = shop->shopItemGroups.emplace_back(std::make_shared<Group>());
    group->id = static_cast<std::int32_t>(id);
    return *group;
}

// Sets what all entries have in common; price, item and bundle are up to the caller. Ids must
// differ across all groups, not just within one. shopOrder counts from 1 in each group, as it's
// taken from the size before the entry is added.
ShopItem& ShopBuilder::AddEntry(Group& group, std::int32_t id, ShopItemTypes type) {
    if (!mEntryIds.insert(id).second) throw std::runtime_error("another entry has this id");
    const auto entry = std::make_shared<ShopItem>();
    entry->id = id;
    entry->shopItemTypeId = type;
    entry->quantity = 1;
    entry->shopOrder = static_cast<std::int32_t>(group.shopItem.size()) + 1;
    entry->startDate = Date{0};
    entry->endDate = ALWAYS;
    group.shopItem.push_back(entry);
    return *entry;
}

void ShopBuilder::AddShopBundle(std::int32_t shopItemId, Products products) {
    AddBundle<BundleShopItemTemplate>(SHOP_BUNDLES + shopItemId, BundleTypes::SHOP_BUNDLE,
                                      std::move(products))
        .shopItemId = shopItemId;
}

// Returns the bundle so that the caller can fill in what belongs to its type, such as the node or
// quest. The list holds pointers, so the reference survives later bundles.
template <class Template>
Template& ShopBuilder::AddBundle(std::int32_t id, BundleTypes type, Products products) {
    if (products.empty() ||
        (products.size() > MOST_PRODUCTS && products.size() != InventoryManagerGame::DECK_SIZE))
        throw std::runtime_error("a bundle holds one to three products, or a deck");
    const auto bundle = std::make_shared<Template>();
    bundle->id = id;
    bundle->bundleTypeId = type;
    bundle->expirationDate = ALWAYS;
    bundle->products = std::move(products);
    // The count runs on through all bundles, so no two products share an id. Each bundle therefore
    // needs products of its own, not ones that another holds.
    for (const auto& product : bundle->products) product->id = ++mProductCount;
    bundles.push_back(bundle);
    return *bundle;
}

// A name is tried as a currency first and then as an item. The products keep the order of the
// source's members, which matters to AddDeal: it takes the first.
ShopBuilder::Products ShopBuilder::ReadProducts(const Object& source, std::int32_t percentOfCoins) {
    Products products;
    for (const auto& [name, value] : source.members) {
        const std::int32_t quantity = value.ToInt();
        if (quantity < 1) throw std::runtime_error(name + ": there must be one at least");
        const auto* const currency = common::GetByName<CurrencyTypes>(name);
        if (!currency) {
            products.push_back(MakeProduct(FindItem(name).id, quantity));
            continue;
        }
        const auto product = std::make_shared<ProductTemplateCurrencyTemplate>();
        product->productTypeId = ProductTypes::CURRENCY_TEMPLATE;
        product->currencyTypeId = currency->id;
        // Only INGAME is scaled, and the division rounds down: 25 coins at 130 percent are 3250 /
        // 100 = 32.
        product->quantity =
            currency->id == CurrencyTypes::INGAME ? quantity * percentOfCoins / 100 : quantity;
        products.push_back(product);
    }
    return products;
}

const driftpeak::core::ItemTemplate& ShopBuilder::FindItem(const std::string& name) const {
    const auto item = mItemsByName.find(name);
    if (item == mItemsByName.end()) throw std::runtime_error("there is no item \"" + name + "\"");
    return *item->second;
}
