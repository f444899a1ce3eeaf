/*
 * The shop is built from the content folder and compared with the items and quests of the game;
 * then its sources are broken one spot at a time, and each time a certain complaint is expected.
 * The game content comes from two other builders and is shared by the tests, because a shop can
 * only be checked against what it sells and rewards. Builder joins that content to a shop folder.
 */
#include "ShopBuilder.hpp"

#include <gmock/gmock.h>

#include "BrokenSources.hpp"
#include "CampaignBuilder.hpp"
#include "ItemBuilder.hpp"
#include "driftpeak/project/deck/BackupCardAssociation.hpp"
#include "driftpeak/project/shop/EBoosterPackInfo.hpp"
#include "support/Folders.hpp"

namespace {

using namespace driftpeak::project;

const std::filesystem::path CONTENT = test::SourceFolder() / "content";

// The content is built at the first call and kept for the later ones. The texts of items and
// campaign end up in one collection.
const GameContent& Game() {
    static const GameContent GAME = [] {
        const ItemBuilder items(CONTENT / "items");
        const CampaignBuilder campaign(CONTENT);
        GameContent game{items.templates, items.prices, campaign.storyNodes, campaign.quests, items.texts};
        game.texts.insert(campaign.texts.begin(), campaign.texts.end());
        return game;
    }();
    return GAME;
}

// ExpectComplaints is also used with WorldBuilder, which is made from a folder alone. This
// constructor gives the shop the same form.
struct Builder : ShopBuilder {
    explicit Builder(const std::filesystem::path& source) : ShopBuilder(source, Game()) {}
};

TEST(ShopBuilder, SellsEveryCardThatIsNoBackupAndRewardsEveryQuest) {
    const Builder shop(CONTENT / "shop");
    // The groups keep their id as a plain number, hence the cast. The projection reads the id
    // through the pointers in the list.
    const auto findGroup = [&](ShopItemGroupEnum id) {
        return *std::ranges::find(shop.shop->shopItemGroups, static_cast<std::int32_t>(id),
                                  &driftpeak::core::ShopItemGroup::id);
    };
    for (const auto& item : Game().items)
        if (dynamic_cast<const CardTemplate*>(item.get())) {
            // Counting finds two mistakes at once: a card that is missing gives 0, and one that is
            // sold twice gives 2.
            EXPECT_EQ(std::ranges::count(findGroup(ShopItemGroupEnum::CARD)->shopItem, item->id,
                                         &driftpeak::core::ShopItem::itemTemplateId),
                      BackupCardAssociation::GetTemplateIsBackup(item->id) ? 0 : 1);
        }
    EXPECT_EQ(findGroup(ShopItemGroupEnum::LOOT)->shopItem.size(), 8);
    EXPECT_EQ(findGroup(ShopItemGroupEnum::STARTER_DECK)->shopItem.size(), 7);
    EXPECT_EQ(findGroup(ShopItemGroupEnum::BUNDLE)->shopItem.size(), 11);
    for (const auto& quest : Game().quests)
        EXPECT_TRUE(std::ranges::any_of(shop.bundles, [&](const auto& bundle) {
            // Bundles of other kinds give null here and are passed over.
            const auto* const reward = dynamic_cast<const BundleQuestTemplate*>(bundle.get());
            return reward && reward->questTemplateId == quest->id;
        })) << quest->id;
}

// All cards of a booster can come out of it, those of a rarity about as often as the others.
TEST(ShopBuilder, PutsWhatIsPromisedIntoBoosters) {
    const Builder shop(CONTENT / "shop");
    for (const auto& booster : shop.boosters) {
        // The cast to a reference throws if a booster is no loot item, so a wrong type fails the
        // test.
        const auto& pack = *EBoosterPackInfo::GetBoosterByShopItemId(
            dynamic_cast<LootShopItemTemplate&>(*booster).shopItemId);
        // Holds how many copies of each card a pack gives on average. In a group that gives 3
        // items with the weights 1 and 2, the first card gets 3 * 1 / 3 = 1 and the second 2. A
        // card in several groups gets the sum.
        std::map<std::int32_t, double> chances;
        std::int32_t count = 0;
        for (const auto& group : booster->lootGroups) {
            // The total has to be known before the shares can be worked out, so the entries are
            // passed twice.
            double weight = 0;
            for (const auto& entry : group->lootItemTemplates) weight += entry->weight;
            for (const auto& entry : group->lootItemTemplates)
                chances[entry->itemTemplate] += group->nbItems * entry->weight / weight;
            count += group->nbItems;
        }
        EXPECT_EQ(count, 9);
        EXPECT_EQ(chances.size(), pack.cardTemplateIds.size());
        std::map<CardRarities, std::pair<double, double>> range;  // the lowest and the highest chance
        for (const auto& [id, chance] : chances) {
            const auto card = std::dynamic_pointer_cast<CardTemplate>(
                *std::ranges::find(Game().items, id, &driftpeak::core::ItemTemplate::id));
            // The first card of a rarity sets both ends to its own chance; for later ones
            // try_emplace leaves the pair as it is, and the next lines widen it.
            auto& [lowest, highest] = range.try_emplace(card->cardRarityId, chance, chance).first->second;
            lowest = std::min(lowest, chance);
            highest = std::max(highest, chance);
        }
        // If the rarest card of a rarity comes 0.1 times per pack, the most frequent one must stay
        // below 0.12.
        for (const auto& [rarity, chance] : range) EXPECT_LT(chance.second, chance.first * 1.2) << pack.name;
    }
}

TEST(ShopBuilder, SaysWhatTheGameCouldNotUse) {
    // Each entry gives a file, a text in it, what replaces that text, and the complaint to expect.
    // An empty replacement takes the text out.
    ExpectComplaints<Builder>(
        CONTENT / "shop",
        {
            {"shop.json", "\"id\": 657", "\"id\": 656", "boosters: 656: the game knows no such booster"},
            {"shop.json", "\"id\": 776", "\"id\": 775", "another entry has this id"},
            {"shop.json", "{\"CARD_PIECE\": 150}", "{\"CARD_PIECE\": 0}", "it must cost something"},
            {"shop.json", "{\"CARD_PIECE\": 150}", "{\"GOLD\": 150}", "can't be \"GOLD\""},
            {"shop.json", "\"Bottle of Cordial\": 2", "\"Bowl of Soup\": 2",
             "there is no item \"Bowl of Soup\""},
            {"shop.json", "\"Bottle of Cordial\": 2", "\"INGAME\": 2", "a deal sells items only"},
            {"shop.json", "\"Landslide\": 1", "\"Landslide\": 1, \"Pep Talk\": 1", "one to three products"},
            {"rewards.json", "\"Packed Lunch\"", "\"Unpacked Lunch\"", "a quest that isn't there"},
            {"rewards.json", "{\"INGAME\": 2000},\n", "", "it needs a reward"},
            {"recipes.json", "\"Doorstep Hound\", ", "", "a card is made of two others"},
            {"recipes.json", "\"Turnip Thief\"", "\"Doorstep Hound\"", "no such card has this rarity"},
        });
}

}  // namespace
