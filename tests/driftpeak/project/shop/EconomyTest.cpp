// The whole economy with the game's own content, at random: nothing may be lost, given twice, or owed.
#include <gtest/gtest.h>

#include <functional>
#include <map>

#include "driftpeak/project/shop/EBoosterPackInfo.hpp"
#include "driftpeak/project/shop/EStarterPack.hpp"
#include "support/Economy.hpp"
#include "support/SavedPlayer.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace driftpeak::project {
namespace {

using core::CurrencyTypes;
// How much the player has of each template, in decks and outside.
using Possessions = std::map<std::int32_t, std::int64_t>;
using Purchase = ShopManagerProject::Purchase;

// Energy isn't an item, so it gets a key of its own. This holds as long as no item template has
// the id 0.
constexpr std::int32_t ENERGY = 0;  // counts as a possession here

// Keeps two accounts: List() counts what the player really has, and the operations change
// `expected` by what the definitions promise. The test compares both after every operation.
class EconomyTest : public testing::Test {
protected:
    // The members are built before this body runs, so the economy is there when the player is
    // loaded.
    EconomyTest() { test::SavedPlayer::Start(); }

    core::InventoryCacheLogic& Items() const { return mEconomy.inventory.Manager().CacheLogic(); }
    // Adds up all stacks of a template, wherever they lie. A currency stays in the map at 0, other
    // items at 0 are left out; Add() has to follow the same rule, or equal possessions would
    // compare as different.
    Possessions List() const {
        Possessions possessions;
        for (const auto& item : Items().GetItemListByAvatarId(core::SelectedAvatarId())) {
            const auto type = Items().GetTemplateById(item->itemTemplateId)->itemTypeId;
            EXPECT_GE(item->quantity, 0);
            if (type == core::ItemTypes::CURRENCY || item->quantity > 0)
                possessions[item->itemTemplateId] += item->quantity;
        }
        possessions[ENERGY] = mEconomy.CountEnergy();
        return possessions;
    }
    std::int32_t IdOf(CurrencyTypes currency) const {
        return mEconomy.currencies->GetCurrencyTemplate(currency)->id;
    }
    // Energy boosts turn into energy at once: two boosts of 5 charges add 10 to ENERGY and no
    // item. For the rest, a count that reaches 0 removes the entry, unless it is a currency. A
    // negative quantity takes away.
    void Add(Possessions& possessions, std::int32_t itemTemplateId, std::int64_t quantity) const {
        const auto boost =
            std::dynamic_pointer_cast<core::ConsumableTemplate>(Items().GetTemplateById(itemTemplateId));
        if (boost && boost->consumableTypeId == core::ConsumableTypes::ENERGY_BOOST)
            possessions[ENERGY] += quantity * boost->maxChargeCount;
        else if ((possessions[itemTemplateId] += quantity) == 0 && !IsCurrency(itemTemplateId))
            possessions.erase(itemTemplateId);
    }
    bool IsCurrency(std::int32_t itemTemplateId) const {
        return Items().GetTemplateById(itemTemplateId)->itemTypeId == core::ItemTypes::CURRENCY;
    }
    // Books the items and currencies of a bundle; other kinds of products change nothing here.
    void Add(Possessions& possessions, const core::BundleTemplate& bundle) const {
        for (const auto& product : bundle.products) {
            if (const auto item = std::dynamic_pointer_cast<core::ProductTemplateItemTemplate>(product))
                Add(possessions, item->itemTemplateId, item->quantity);
            if (const auto currency =
                    std::dynamic_pointer_cast<core::ProductTemplateCurrencyTemplate>(product))
                Add(possessions, IdOf(currency->currencyTypeId), currency->quantity);
        }
    }
    // The list must not be empty, since there would be no valid index. Callers check this where it
    // can happen.
    template <class List>
    auto PickFrom(const List& list) {
        return list[static_cast<std::size_t>(mRandom.Integer(static_cast<double>(list.size())))];
    }

    // These also change `expected` by what the definitions say.
    void Buy(Possessions& expected);
    void Sell(Possessions& expected);
    void Craft(Possessions& expected);
    void TakeReward(Possessions& expected);

    test::Economy mEconomy;
    test::TraceLines mLog;
    tovra::Random mRandom;
    // Counts successes by kind, so the test can tell that no kind failed all the time.
    std::map<std::string, int> mSuccesses;
};

void EconomyTest::Buy(Possessions& expected) {
    const auto groups = mEconomy.shop->CacheLogic().GetShopById(1)->shopItemGroups;
    const auto entry = std::dynamic_pointer_cast<ShopItem>(PickFrom(PickFrom(groups)->shopItem));
    entry->quantity = entry->shopItemTypeId == ShopItemTypes::ITEM ? mRandom.Integer(0, 4) : 1;
    // A quantity of 0 is bought as one: with 0 on the entry and a price of 30, the cost is 30.
    const std::int32_t quantity = std::max(entry->quantity, 1);
    const auto& price = *entry->shopItemConversions.front();
    // Widened before the multiplication, so that a high price times the quantity can't overflow 32
    // bits.
    const std::int64_t cost = std::int64_t{price.cost} * quantity;
    std::vector<std::shared_ptr<LootItem>> loot;
    const auto listener = [&](LootEvent& event) { loot = event.lootList; };
    mEconomy.loots->AddEventListener(LootEvent::LOOT_CONSUMED, listener);
    // Decided from the expected balance before the purchase changes anything. If the money doesn't
    // suffice, the shop must say so and `expected` stays as it is.
    const bool canPay = expected[IdOf(price.currencyTypeId)] >= cost;
    EXPECT_EQ(mEconomy.shop->BuyShopItem(entry), canPay ? Purchase::SUCCESS : Purchase::NOT_ENOUGH_CURRENCY);
    // The listener writes to the local `loot`, so it has to be gone before this function returns.
    mEconomy.loots->RemoveEventListeners(LootEvent::LOOT_CONSUMED);
    if (!canPay) return;

    ++mSuccesses["type " + std::to_string(static_cast<int>(entry->shopItemTypeId))];
    Add(expected, IdOf(price.currencyTypeId), -cost);
    const auto bundle =
        mEconomy.bundles->CacheLogic().FindTemplate(&BundleShopItemTemplate::shopItemId, entry->id);
    if (entry->shopItemTypeId == ShopItemTypes::ITEM) Add(expected, entry->itemTemplateId, quantity);
    if (entry->shopItemTypeId == ShopItemTypes::BUNDLE) Add(expected, *bundle);
    // A starter pack also brings the deck itself, which is counted under the number of its
    // container type.
    if (entry->shopItemTypeId == ShopItemTypes::BUNDLE && EStarterPack::GetStarterPackByShopItemId(entry->id))
        ++expected[static_cast<std::int32_t>(core::ContainerTypes::DECK)];
    if (entry->shopItemTypeId != ShopItemTypes::LOOT) return;
    // The draw is random, so the cards can't be known beforehand. They are taken from the event,
    // each is checked against the booster that was bought, and the comparison in the test then
    // shows whether they really arrived.
    EXPECT_EQ(loot.size(), 9);
    for (const auto& card : loot) {
        EXPECT_EQ(EBoosterPackInfo::GetBoosterByCardTemplateId(card->item->itemTemplateId)->shopItemId,
                  entry->id);
        Add(expected, card->item->itemTemplateId, card->item->quantity);
    }
}

void EconomyTest::Sell(Possessions& expected) {
    const auto cards = mEconomy.inventory.Manager().GetCompleteDifferentFloatingCardList();
    if (cards.empty()) return;
    const auto card = PickFrom(cards);
    const std::int32_t quantity = mRandom.Integer(1, 3);
    // Nobody can sell more than they have: asked for 3 with 2 at hand, 2 are sold and paid for.
    // Worked out before the sale, which may change the card's quantity.
    const std::int32_t sold = std::min(quantity, card->quantity);
    const auto entry = mEconomy.shop->GetShopItemByTemplateIdAndShopItemGroupId(card->itemTemplateId,
                                                                                ShopItemGroupEnum::CARD);
    ASSERT_TRUE(entry) << "a card isn't in the catalogue";
    mEconomy.shop->DoQuickShopSell(CurrencyTypes::INGAME, card, quantity);
    Add(expected, card->itemTemplateId, -sold);
    Add(expected, IdOf(CurrencyTypes::INGAME),
        std::int64_t{entry->shopItemConversions.front()->value} * sold);
}

void EconomyTest::Craft(Possessions& expected) {
    const auto cards = mEconomy.inventory.Manager().GetCompleteDifferentFloatingCardList();
    const auto& allRecipes = mEconomy.crafting->CacheLogic();
    // Prefers recipes that use a card the player has, as those are more likely to be possible.
    // Without loose cards any recipe may be picked.
    const auto recipes = cards.empty() ? allRecipes.GetRecipeList()
                                       : allRecipes.GetRecipeByIncredient(PickFrom(cards)->itemTemplateId);
    if (recipes.empty()) return;
    const auto recipe = PickFrom(recipes);
    // Asked before crafting, which uses up the ingredients. CraftRecipe() is called in any case:
    // if the recipe isn't possible, it must change nothing.
    const bool isPossible = mEconomy.crafting->ValidateCraftForRecipe(*recipe, true);
    mEconomy.crafting->CraftRecipe(recipe->id);
    if (!isPossible) return;
    ++mSuccesses["craft"];
    for (const auto& line : recipe->ingredients) Add(expected, line->itemTemplateId, -line->quantity);
    for (const auto& line : recipe->products) Add(expected, line->itemTemplateId, line->quantity);
}

// Gives out the reward of a map node or a quest directly, without playing for it.
void EconomyTest::TakeReward(Possessions& expected) {
    const auto bundle = PickFrom(mEconomy.bundles->CacheLogic().GetBundleTemplateList());
    if (const auto node = std::dynamic_pointer_cast<BundleWorldMapTemplate>(bundle)) {
        if (node->storyNodeTemplateId == 0) return;  // the reward is for a node that doesn't exist yet
        mEconomy.bundles->CreateNodeCompleteBundle(node->storyNodeTemplateId,
                                                   node->bundleTypeId == core::BundleTypes::NODE_REWARD);
    } else if (const auto quest = std::dynamic_pointer_cast<BundleQuestTemplate>(bundle)) {
        mEconomy.bundles->CreateQuestBundle(quest->questTemplateId);
    } else {
        // Other bundles, such as those sold in the shop, aren't given as rewards, so nothing is
        // expected to change.
        return;
    }
    Add(expected, *bundle);
    constexpr std::int32_t SERIES_2_STARTER_DECK = 1801;
    // This reward contains a deck that its product list doesn't show, so it is added by hand.
    if (bundle->id == SERIES_2_STARTER_DECK)
        ++expected[static_cast<std::int32_t>(core::ContainerTypes::DECK)];
}

TEST_F(EconomyTest, KeepsItsAccountsOverTenThousandOperations) {
    const std::vector<std::function<void(Possessions&)>> operations = {
        [this](auto& expected) { Buy(expected); }, [this](auto& expected) { Sell(expected); },
        [this](auto& expected) { Craft(expected); }, [this](auto& expected) { TakeReward(expected); }};
    Possessions expected = List();
    // Stops at the first failure, also one inside an operation, since the accounts would differ
    // from then on.
    for (int i = 0; i < 10'000 && !HasFailure(); ++i) {
        PickFrom(operations)(expected);
        ASSERT_EQ(List(), expected) << "after operation " << i;
        // Drops the lines of this operation, so that they don't pile up over the whole run.
        mLog.lines.clear();
    }
    // Crafting and three types of shop entries make four. Sales and rewards aren't counted.
    EXPECT_EQ(mSuccesses.size(), 4) << "some operation never succeeded";

    test::SavedPlayer::Store().Save();
    // Save() only asks for the write; the frame carries it out before the restart.
    mEconomy.inventory.runtime.loop.RunFrame();
    test::SavedPlayer::Start();
    // Takes over the energy as it is after the restart, so that it isn't compared. Everything else
    // must be unchanged.
    expected[ENERGY] = List()[ENERGY];
    EXPECT_EQ(List(), expected);
}

}  // namespace
}  // namespace driftpeak::project
