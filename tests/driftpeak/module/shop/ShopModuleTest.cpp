// The shop with the game's own catalogue, as a new player with some money finds it.
#include "driftpeak/module/shop/ShopModule.hpp"

#include <gtest/gtest.h>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/module/shop/display/PackGauge.hpp"
#include "driftpeak/module/shop/popup/PackageBoughtPopup.hpp"
#include "driftpeak/popup/StarterDeckBoughtPopup.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/popup/CurrencyPopupData.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "support/GameContent.hpp"

namespace driftpeak::screen::shop {
namespace {

using common::ManagerA;
using core::CurrencyTypes;
using project::EBoosterPackInfo;
using project::InventoryManagerGame;
using project::IScreens;

// Each test begins on the shop's front page with exactly 45,000 coins. Taps go through the drawn
// screen, while purse, quests and decks are read from the managers behind it.
class ShopModuleTest : public testing::Test {
protected:
    void SetUp() override {
        IScreens::Current().ChangeModule(project::EGlintModuleDefinition::SHOP);
        SetMoney(CurrencyTypes::INGAME, 45'000);
    }

    // Runs the game until the button can be tapped, since pages and popups may need time to
    // appear. A failed ASSERT leaves only this helper, so the test itself goes on after it.
    void TapOn(std::string_view what) {
        ASSERT_TRUE(mGame.runtime.RunUntil([&] { return mScreen.CanTap(what); })) << what;
        mScreen.TapOn(what);
    }
    template <class Data>
    static std::shared_ptr<const Data> Find() {
        // Takes the first open popup whose data is of the wanted type, or gives null if there is
        // none.
        for (const auto& popup : IScreens::Current().OpenPopups())
            if (auto data = std::dynamic_pointer_cast<const Data>(popup.data)) return data;
        return nullptr;
    }
    // Finds a popup. Popups with rewards for objectives may come first, and are closed.
    template <class Data>
    std::shared_ptr<const Data> FindBehindRewards() {
        // Each round dismisses the popup at the end of the list, which is the one on top. It stops
        // at the wanted popup, when none is left, or after ten rounds, so popups that keep coming
        // can't hang the test.
        for (int i = 0; i < 10 && !Find<Data>() && IScreens::Current().IsPopupDisplayed(); ++i)
            IScreens::Current().DismissPopup(IScreens::Current().OpenPopups().back().id);
        return Find<Data>();
    }
    static project::CurrencyManagerProject& Purse() {
        return *ManagerA::GetManager<project::CurrencyManagerProject>();
    }
    // Spends all there is and then adds the amount, so the purse ends at exactly that sum whatever
    // it held: 45,000 goes to 0 and then to 39,999.
    static void SetMoney(CurrencyTypes currency, std::int32_t amount) {
        Purse().UpdateCurrency(currency, Purse().GetAmount(currency), project::MoneyTypes::MONEY_BUY);
        Purse().UpdateCurrency(currency, amount, project::MoneyTypes::MONEY_SELL);
    }
    // Puts a finished quest straight into the cache, without playing for it. The id must have a
    // template, as the result is dereferenced.
    static void Complete(std::int32_t questTemplateId) {
        auto& quests = ManagerA::GetManager<project::QuestManagerVEX>()->CacheLogic();
        const auto quest =
            project::CreateQuest(*quests.GetQuestTemplateById(questTemplateId), core::SelectedAvatarId());
        quest->completed = true;
        quests.PutQuest(quest);
    }

    test::GameContent mGame{ModuleTable(), PopupTable()};
    // Refers into mGame, so mGame has to be declared first.
    test::Screen& mScreen = mGame.screen;
};

TEST_F(ShopModuleTest, OpensABoosterThatThePlayerCanPay) {
    const EBoosterPackInfo& pack = *EBoosterPackInfo::GetBoosterById(1);
    const std::string button = "buy " + std::to_string(pack.shopItemId);
    // Counted before the purchase, because the popup must report what the player had until then.
    // The count further down is taken afterwards and includes the new cards.
    const std::int32_t owned = CountOwnedCards(pack);
    TapOn("shop_booster_btn");
    TapOn(button);
    const auto opened = FindBehindRewards<PackageBoughtPopupData>();
    ASSERT_TRUE(opened);
    EXPECT_EQ(opened->packageCardsOwned, owned);
    EXPECT_EQ(opened->newCards.size(), 9U);

    // Nobody can hurry the cards. Once all are shown, any way out closes the popup.
    IScreens::Current().Back();
    EXPECT_TRUE(Find<PackageBoughtPopupData>());
    EXPECT_LT(Purse().GetAmount(CurrencyTypes::INGAME), 40'000);
    const std::string count =
        std::to_string(CountOwnedCards(pack)) + '/' + std::to_string(pack.cardTemplateIds.size());
    ASSERT_TRUE(mGame.runtime.RunUntil([&] { return mScreen.Shows("Best Card"); }));
    // Draws fewer frames during the long step and goes back to normal before the texts are
    // checked.
    mScreen.DrawOneIn(30);
    mScreen.Step(8000);
    mScreen.DrawOneIn(1);
    EXPECT_TRUE(mScreen.Shows(count));
    IScreens::Current().Back();
    // Besides checking that the popup has gone, this dismisses reward popups that would cover the
    // button for the second purchase.
    EXPECT_FALSE(FindBehindRewards<PackageBoughtPopupData>());
    EXPECT_TRUE(mScreen.Shows(count)) << "on the booster's own gauge";

    // The price must lie above 39,999 and within 45,000: the first purchase went through, and this
    // one must lead to the currency popup and leave the purse as it was.
    SetMoney(CurrencyTypes::INGAME, 39'999);
    TapOn(button);
    EXPECT_TRUE(Find<project::CurrencyPopupData>());
    EXPECT_EQ(Purse().GetAmount(CurrencyTypes::INGAME), 39'999);
}

TEST_F(ShopModuleTest, ABoosterClosedFromOutsideLeavesNothingBehind) {
    TapOn("shop_booster_btn");
    TapOn("buy 657");
    ASSERT_TRUE(FindBehindRewards<PackageBoughtPopupData>());
    ASSERT_TRUE(mGame.runtime.RunUntil([&] { return mScreen.Shows("Best Card"); }));
    mScreen.Step(1000);
    // Closes the popup while its cards are still being shown. The long step then gives anything it
    // had started time to run out, and Back must still lead to the front page.
    IScreens::Current().CloseAllPopups();
    mScreen.DrawOneIn(30);
    mScreen.Step(10'000);
    mScreen.DrawOneIn(1);
    IScreens::Current().Back();
    ASSERT_TRUE(mGame.runtime.RunUntil([&] { return mScreen.Shows("shop_cards_btn"); }));
}

TEST_F(ShopModuleTest, SellsAStarterDeckOnceItsChapterIsDone) {
    SetMoney(CurrencyTypes::RMT, 100);
    TapOn("shop_starter_decks_btn");
    TapOn("buy 775");
    // With the chapter unfinished the tap has no effect: no popup opens and no money is taken.
    EXPECT_FALSE(IScreens::Current().IsPopupDisplayed());
    EXPECT_EQ(Purse().GetAmount(CurrencyTypes::RMT), 100);
    IScreens::Current().Back();

    // The quest is finished while the deck page is left, so opening the page again shows the offer
    // in its new state.
    Complete(project::EStarterPack::GetStarterPackByShopItemId(775)->questTemplateIdNeeded);
    TapOn("shop_starter_decks_btn");
    TapOn("view shop_starterdeck_01_name");
    TapOn("Buy");
    EXPECT_TRUE(FindBehindRewards<popup::StarterDeckBoughtPopupData>());
    const auto decks = ManagerA::GetManager<InventoryManagerGame>()->GetCompleteDeckList();
    // The new deck is expected last in the list and as the default. A count of exactly 1 shows
    // that no earlier deck has kept the mark.
    EXPECT_EQ(std::ranges::count(decks, true, &project::Deck::isDefaultDeck), 1);
    EXPECT_TRUE(decks.back()->isDefaultDeck);
}

TEST_F(ShopModuleTest, ListsWhatCanBeSoldUntilNoneIsLeft) {
    TapOn("shop_sells_btn");
    ASSERT_TRUE(mGame.runtime.RunUntil([&] { return mScreen.CanTap("Filter"); }));
    EXPECT_TRUE(mScreen.Shows("5 Cards"));
    const auto cards = ManagerA::GetManager<InventoryManagerGame>()->GetCompleteDifferentFloatingCardList();
    // Not every card in the inventory need be on offer, so the first one with a sell button that
    // can be tapped is taken.
    const auto card = std::ranges::find_if(cards, [this](const auto& each) {
        return mScreen.CanTap("sell card " + std::to_string(each->itemTemplateId));
    });
    ASSERT_NE(card, cards.end());
    const std::string button = "sell card " + std::to_string((*card)->itemTemplateId);
    // Copied before the loop, since the card may change with each sale. Each round sells one copy,
    // so a card held twice takes two rounds.
    const std::int32_t quantity = (*card)->quantity;
    for (int i = 0; i < quantity; ++i) {
        TapOn(button);
        TapOn("Sell");
        while (IScreens::Current().IsPopupDisplayed())  // closes the popups about fulfilled objectives
            IScreens::Current().DismissPopup(IScreens::Current().OpenPopups().back().id);
    }
    EXPECT_FALSE(mScreen.Shows(button));
    // The heading counts different cards, not copies: it falls from 5 to 4 only because the last
    // copy of one card has gone.
    EXPECT_TRUE(mScreen.Shows("4 Cards"));
}

}  // namespace
}  // namespace driftpeak::screen::shop
