// Crafting with the game's own recipes, as a new player finds it who has no card pieces.
#include "driftpeak/module/crafting/CraftingModule.hpp"

#include <gtest/gtest.h>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/popup/CurrencyPopupData.hpp"
#include "support/GameContent.hpp"

namespace driftpeak::screen::crafting {
namespace {

using common::ManagerA;
using project::IScreens;
using project::MoneyTypes;

constexpr auto PIECES = core::CurrencyTypes::CARD_PIECE;
constexpr platform::Point FIRST_LISTED{60, 660};  // the player has all ingredients for this card

// Each test starts on the crafting screen with a card selected that lacks nothing but the pieces.
// The tests then tap the button and compare the number of cards before and after.
class CraftingModuleTest : public testing::Test {
protected:
    void SetUp() override {
        // Spends whatever the player has, so that the first tap on the button can't be paid.
        mPurse.UpdateCurrency(PIECES, mPurse.GetAmount(PIECES), MoneyTypes::MONEY_BUY);
        // With three copies of every loose card, two can be used up and the card still exists
        // afterwards.
        for (const auto& card : mInventory.GetCompleteDifferentFloatingCardList()) card->quantity = 3;
        // The purse and the cards must be set before this, so that the screen opens with them.
        IScreens::Current().ChangeModule(project::EGlintModuleDefinition::CRAFTING);
        Await("Filter");
        mScreen.Tap(FIRST_LISTED);
        Await("craft");
    }

    void Await(std::string_view what) {
        // CanTap asks for more than the text: the button must take touches as well. Otherwise the
        // tap that follows could be lost.
        ASSERT_TRUE(mGame.runtime.RunUntil([&] { return mScreen.CanTap(what); })) << what;
    }
    // Sums the copies of all different loose cards. Two copies used up and one gained make the sum
    // smaller by 1.
    std::int32_t CountCards() const {
        std::int32_t count = 0;
        for (const auto& card : mInventory.GetCompleteDifferentFloatingCardList())
            count += mInventory.GetCardQuantityFromCache(card->itemTemplateId);
        return count;
    }

    // Must come first: the references below are taken from it or from the managers, which have to
    // exist by then.
    test::GameContent mGame{ModuleTable(), PopupTable()};
    test::Screen& mScreen = mGame.screen;
    project::CurrencyManagerProject& mPurse = ManagerA::Require<project::CurrencyManagerProject>();
    project::InventoryManagerGame& mInventory = ManagerA::Require<project::InventoryManagerGame>();
};

TEST_F(CraftingModuleTest, CraftsOnceThePiecesAreThereAndOnceForADoubleTap) {
    const std::int32_t cards = CountCards();
    mScreen.TapOn("craft");
    // An ASSERT, because front() below needs a popup to be there.
    ASSERT_EQ(IScreens::Current().OpenPopups().size(), 1U);
    EXPECT_TRUE(std::dynamic_pointer_cast<const project::CurrencyPopupData>(
        IScreens::Current().OpenPopups().front().data));
    EXPECT_EQ(CountCards(), cards);
    IScreens::Current().CloseAllPopups();

    mPurse.UpdateCurrency(PIECES, 1000, MoneyTypes::MONEY_SELL);
    Await("craft");
    mScreen.TapOn("craft");
    EXPECT_EQ(CountCards(), cards - 1) << "two cards became one";
    IScreens::Current().CloseAllPopups();  // closes the popup about the fulfilled objective to craft a card
    // For a moment after crafting the button takes no touches, so the second half of a double tap
    // can't craft again. It works again after the step below.
    EXPECT_FALSE(mScreen.CanTap("craft"));
    mScreen.Step(1000);
    EXPECT_TRUE(mScreen.CanTap("craft"));
}

}  // namespace
}  // namespace driftpeak::screen::crafting
