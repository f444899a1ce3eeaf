// Crafting with the game's own recipes, as a new player finds it.
#include "driftpeak/module/crafting/CraftingModule.hpp"

#include <gtest/gtest.h>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/popup/CurrencyPopupData.hpp"
#include "support/GameContent.hpp"

namespace driftpeak::screen::crafting {
namespace {

using common::ManagerA;
using core::CurrencyTypes;
using project::IScreens;

TEST(CraftingModuleTest, CraftsOnceThePiecesAreThereAndOnceForADoubleTap) {
    test::GameContent game{ModuleTable(), PopupTable()};
    test::Screen& screen = game.screen;
    auto& purse = ManagerA::Require<project::CurrencyManagerProject>();
    auto& inventory = ManagerA::Require<project::InventoryManagerGame>();
    purse.UpdateCurrency(CurrencyTypes::CARD_PIECE, purse.GetAmount(CurrencyTypes::CARD_PIECE),
                         project::MoneyTypes::MONEY_BUY);
    for (const auto& card : inventory.GetCompleteDifferentFloatingCardList()) card->quantity = 3;

    IScreens::Current().ChangeModule(project::EGlintModuleDefinition::CRAFTING);
    ASSERT_TRUE(game.runtime.RunUntil([&] { return screen.CanTap("Filter"); }));
    screen.Tap({60, 660});  // the first card: this player has what it takes
    ASSERT_TRUE(game.runtime.RunUntil([&] { return screen.CanTap("craft"); }));
    const auto countCards = [&] {
        std::int32_t count = 0;
        for (const auto& card : inventory.GetCompleteDifferentFloatingCardList())
            count += inventory.GetCardQuantityFromCache(card->itemTemplateId);
        return count;
    };
    const std::int32_t cards = countCards();

    screen.TapOn("craft");
    ASSERT_EQ(IScreens::Current().OpenPopups().size(), 1U);
    EXPECT_TRUE(std::dynamic_pointer_cast<const project::CurrencyPopupData>(
        IScreens::Current().OpenPopups().front().data));
    EXPECT_EQ(countCards(), cards);
    IScreens::Current().CloseAllPopups();

    purse.UpdateCurrency(CurrencyTypes::CARD_PIECE, 1000, project::MoneyTypes::MONEY_SELL);
    ASSERT_TRUE(game.runtime.RunUntil([&] { return screen.CanTap("craft"); }));
    screen.TapOn("craft");
    EXPECT_EQ(countCards(), cards - 1) << "two cards became one";
    IScreens::Current().CloseAllPopups();  // the objective to craft one
    EXPECT_FALSE(screen.CanTap("craft"));
    screen.Step(1000);
    EXPECT_TRUE(screen.CanTap("craft"));
}

}  // namespace
}  // namespace driftpeak::screen::crafting
