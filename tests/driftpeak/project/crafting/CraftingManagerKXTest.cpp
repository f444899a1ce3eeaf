/*
 * Crafts one recipe after another in a single economy and compares the player's items with a
 * table. Each row becomes a recipe before the economy is built, and the second loop finds it again
 * by its position. Between the rows the items are removed by hand, because the inventory is shared
 * by all of them. A refused craft must report failure and leave the player's items as they were.
 */
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"

#include <gtest/gtest.h>

#include "support/Economy.hpp"

namespace driftpeak::project {
namespace {

constexpr std::int32_t CARD = test::FIRST_CARD;
constexpr std::int32_t PRODUCT = CARD + 4;
constexpr std::int32_t COINS = test::COINS;
// The template and the quantity of each item.
using Lines = std::vector<std::pair<std::int32_t, std::int32_t>>;

// Ingredients and products are separate types with the same two fields, so one template fills
// both.
template <class Line>
std::vector<std::shared_ptr<Line>> MakeLines(const Lines& source) {
    std::vector<std::shared_ptr<Line>> lines;
    for (const auto& [itemTemplateId, quantity] : source) {
        lines.push_back(std::make_shared<Line>());
        lines.back()->itemTemplateId = itemTemplateId;
        lines.back()->quantity = quantity;
    }
    return lines;
}

struct Case {
    const char* name;
    Lines owned;
    Lines ingredients;
    Lines products;
    // Empty means that the craft must be refused and that the owned items stay.
    Lines left;  // what the player has after the craft
};
// Lines for the same item have to be added up before they are checked. With 50 coins, lines of 30
// and 40 can each be paid alone, but together they need 70, so nothing may be taken.
const Case CASES[] = {
    {"two cards and coins",
     {{CARD, 3}, {COINS, 100}},
     {{CARD, 2}, {COINS, 50}},
     {{PRODUCT, 1}},
     {{CARD, 1}, {COINS, 50}, {PRODUCT, 1}}},
    {"the last of each",
     {{CARD, 2}, {COINS, 50}, {PRODUCT, 4}},
     {{CARD, 1}, {CARD, 1}, {COINS, 50}},
     {{PRODUCT, 1}},
     {{CARD, 0}, {COINS, 0}, {PRODUCT, 5}}},
    {"the product is an ingredient, too",
     {{CARD, 1}, {COINS, 5}},
     {{CARD, 1}, {COINS, 5}},
     {{CARD, 2}},
     {{CARD, 2}}},
    {"too few cards", {{CARD, 1}, {COINS, 9}}, {{CARD, 1}, {CARD, 1}, {COINS, 5}}, {{PRODUCT, 1}}, {}},
    {"too few coins", {{CARD, 2}, {COINS, 4}}, {{CARD, 1}, {COINS, 5}}, {{PRODUCT, 1}}, {}},
    {"coins in two lines", {{CARD, 1}, {COINS, 50}}, {{COINS, 30}, {COINS, 40}}, {{PRODUCT, 1}}, {}},
    {"nothing for something", {{CARD, 1}}, {}, {{PRODUCT, 1}}, {}},
    {"a product that is no longer in the game",
     {{CARD, 1}, {COINS, 5}},
     {{CARD, 1}, {COINS, 5}},
     {{999, 1}},
     {}},
};

TEST(CraftingManagerKXTest, TakesAndGivesWhatTheRecipeSays) {
    test::EconomyData data;
    for (const Case& test : CASES) {
        const auto recipe = std::make_shared<core::Recipe>();
        // Gives the ids 1, 2, 3 and so on in the order of the table, which the counter in the
        // second loop repeats. This relies on a list of recipes that starts empty.
        recipe->id = static_cast<std::int32_t>(data.recipes.size()) + 1;
        recipe->ingredients = MakeLines<core::RecipeIngredient>(test.ingredients);
        recipe->products = MakeLines<core::RecipeProduct>(test.products);
        data.recipes.push_back(recipe);
    }
    test::Economy economy(data);
    auto& items = economy.inventory.Manager().CacheLogic();
    bool isDone = false;
    economy.crafting->AddEventListener(CraftingEventKX::ON_CRAFTING_DONE,
                                       [&](CraftingEventKX& event) { isDone = event.Success(); });
    std::int32_t recipeId = 0;
    for (const Case& test : CASES) {
        SCOPED_TRACE(test.name);
        // No row owns more than three lines, so these ids cover all that Give has added.
        for (const std::int32_t id : {1, 2, 3})
            if (const auto item = items.GetItemById(id)) items.RemoveItem(item);
        std::int32_t itemId = 0;
        for (const auto& [itemTemplateId, quantity] : test.owned)
            economy.inventory.Give(++itemId, itemTemplateId, quantity);
        economy.crafting->CraftRecipe(++recipeId);
        // The flag is not reset between rows, so the first refused row passes only if an event
        // reports the failure.
        EXPECT_EQ(isDone, !test.left.empty());
        for (const auto& [itemTemplateId, quantity] : test.left.empty() ? test.owned : test.left)
            EXPECT_EQ(economy.Count(itemTemplateId), quantity);
        // A product that was made as a new item need not have one of the ids 1 to 3, so it is
        // removed by its template. The row that ends with five products has them in item 3, which
        // the loop above removes.
        if (const auto made = economy.Count(PRODUCT); made == 1)
            items.RemoveItemList(items.GetItemListByItemTemplateId(test::Inventory::INVENTORY_ID, PRODUCT));
    }
    // The table fills the ids 1 to 8, so this recipe does not exist.
    economy.crafting->CraftRecipe(99);
    EXPECT_FALSE(isDone);
}

}  // namespace
}  // namespace driftpeak::project
