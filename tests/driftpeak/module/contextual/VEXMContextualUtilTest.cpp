// Offers with the game's own cards and prices, from the reason for one to the purchase.
#include "driftpeak/module/contextual/VEXMContextualUtil.hpp"

#include <gmock/gmock.h>

#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/module/contextual/ContextualPopups.hpp"
#include "driftpeak/popup/StarterDeckBoughtPopup.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/popup/CurrencyPopupData.hpp"
#include "driftpeak/project/popup/Series2PopupData.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "mobile/module/Screens.hpp"
#include "support/Economy.hpp"
#include "support/SavedPlayer.hpp"
#include "support/Screen.hpp"

namespace driftpeak::screen {
namespace {

using core::CurrencyTypes;
using project::IScreens;

// These are cards from the game's own catalogue, so its prices and rarities decide what the tests
// below expect.
constexpr std::int32_t COMMON = 88;
constexpr std::int32_t ULTRA_RARE = 418;
constexpr std::int32_t LEGEND = 179;
constexpr std::int32_t OTHER_LEGEND = 523;

// Each test calls one of the checks that run after a duel, then looks among the open popups for
// the data of the offer. Purchases go through taps on the real popup, and their effect is read
// from the economy.
class VEXMContextualUtilTest : public testing::Test {
protected:
    VEXMContextualUtilTest() {
        // This is static and outlives a test. Without the reset, an offer made in one test would
        // keep the next test from getting any.
        VEXMContextualUtil::isFirstTime = true;
        test::SavedPlayer::Start();
    }

    // Gives the data of the first open popup that is of this kind, or null if there is none.
    template <class Data>
    static std::shared_ptr<const Data> Find() {
        for (const auto& popup : IScreens::Current().OpenPopups())
            if (auto data = std::dynamic_pointer_cast<const Data>(popup.data)) return data;
        return nullptr;
    }
    // The card that is offered after a duel against this deck; none for 0.
    static std::int32_t Offer(const std::vector<std::int32_t>& deck) {
        VEXMContextualUtil::ValidateContextualCardOffer(deck);
        const auto data = Find<ContextualCardPopupData>();
        // Closing everything lets the next call see only its own offer. The data is shared, so it
        // can still be read after its popup is gone.
        IScreens::Current().CloseAllPopups();
        return data ? data->cardTemplateId : 0;
    }
    // There is no way used here to set an amount directly, so the purse is emptied and then
    // filled. With 30 in it and 1000 wanted, it goes from 30 to 0 to 1000.
    void SetHardCurrency(std::int32_t amount) {
        const auto purse = mEconomy.currencies->GetAmount(CurrencyTypes::RMT);
        mEconomy.currencies->UpdateCurrency(CurrencyTypes::RMT, purse, project::MoneyTypes::MONEY_BUY);
        mEconomy.currencies->UpdateCurrency(CurrencyTypes::RMT, amount, project::MoneyTypes::MONEY_SELL);
    }
    void TapOn(const std::string& name) {
        // A failed ASSERT leaves only this function. The tap is skipped, but the calling test goes
        // on.
        ASSERT_TRUE(mRuntime.RunUntil([&] { return mScreen.Shows(name); })) << name;
        mScreen.TapOn(name);
    }

    // The runtime below is a part of this, and the screen is built on the runtime, so these
    // members must keep their order.
    test::Economy mEconomy;
    test::TestRuntime& mRuntime = mEconomy.inventory.runtime;
    test::Screen mScreen{mRuntime};
    mobile::Screens mScreens{ModuleTable(), PopupTable()};
};

TEST_F(VEXMContextualUtilTest, OffersOneOfTheRarestCardsThatThePlayerLacks) {
    mEconomy.inventory.Give(1, OTHER_LEGEND, 1);
    EXPECT_EQ(Offer({COMMON, COMMON, OTHER_LEGEND}), 0) << "one is for coins, the other is there";
    // The card is in the deck and the player lacks it, so only the backorder can be the reason for
    // no offer.
    mEconomy.shop->GetShopItemByItemTemplateId(LEGEND)->backorder = true;
    EXPECT_EQ(Offer({COMMON, LEGEND}), 0) << "nobody can buy it";
    mEconomy.shop->GetShopItemByItemTemplateId(LEGEND)->backorder = false;
    // The legend wins over the ultra rare card although that one is in the deck twice. The other
    // legend is out because the player owns it.
    EXPECT_EQ(Offer({COMMON, ULTRA_RARE, LEGEND, OTHER_LEGEND, ULTRA_RARE}), LEGEND);
    // The player lacks this card as well, but the offer above used up the only one. The calls
    // before that found nothing to offer and didn't use it up.
    EXPECT_EQ(Offer({ULTRA_RARE}), 0) << "one in each run of the game";
}

TEST_F(VEXMContextualUtilTest, SellsTheCardAsOftenAsThePlayerCanPay) {
    const auto& price = *mEconomy.shop->GetShopItemByItemTemplateId(LEGEND)->shopItemConversions.front();
    // Exactly enough for one card: the first tap can pay, the second finds an empty purse.
    SetHardCurrency(price.cost);
    // A catalogue may sell several at once. The button shows the price of one.
    mEconomy.shop->GetShopItemByItemTemplateId(LEGEND)->quantity = 5;
    VEXMContextualUtil::ValidateContextualCardOffer(std::vector{LEGEND});
    const std::string button = std::to_string(price.cost);
    // The popup shows how many copies the player has. Once the zero is there, the offer is on the
    // screen.
    ASSERT_TRUE(mRuntime.RunUntil([&] { return mScreen.Shows("0x"); }));
    TapOn(button);
    // One tap gives one copy, although the catalogue entry now says 5.
    EXPECT_TRUE(mScreen.Shows("1x"));
    EXPECT_FALSE(Find<project::CurrencyPopupData>());
    TapOn(button);
    // The second tap changes nothing but opens the popup about the missing currency on top of the
    // offer.
    EXPECT_TRUE(mScreen.Shows("1x"));
    EXPECT_TRUE(Find<project::CurrencyPopupData>());
    EXPECT_TRUE(Find<ContextualCardPopupData>()) << "they come back to the offer";
}

TEST_F(VEXMContextualUtilTest, SellsTheDeckOfAChapterWithEnergy) {
    VEXMContextualUtil::ValidateContextualDeckOffer(2);
    EXPECT_FALSE(IScreens::Current().IsPopupDisplayed());
    VEXMContextualUtil::ValidateContextualDeckOffer(3);
    const auto offer = Find<ContextualDeckPopupData>();
    ASSERT_TRUE(offer);
    const std::string price =
        std::to_string(FindShopItem(offer->starterPackInfo)->shopItemConversions.front()->cost);

    SetHardCurrency(0);
    TapOn(price);
    ASSERT_TRUE(Find<project::CurrencyPopupData>());
    // The newest popup is the one about the currency. CloseAllPopups would take the offer away
    // too, and it is needed for the second try.
    IScreens::Current().DismissPopup(IScreens::Current().OpenPopups().back().id);

    SetHardCurrency(1000);
    // Another popup is opened after the offer. The purchase must still close the offer and not
    // simply the newest popup.
    IScreens::Current().ShowPopup(std::make_shared<project::InfoPopupData>("Winter", "This can wait."));
    const std::int32_t energy = mEconomy.CountEnergy();
    TapOn(price);
    EXPECT_FALSE(Find<ContextualDeckPopupData>());
    EXPECT_TRUE(Find<popup::StarterDeckBoughtPopupData>());
    EXPECT_GT(mEconomy.CountEnergy(), energy);
    const auto decks = mEconomy.inventory.Manager().GetCompleteDeckList();
    // Together with the next line: the mark has moved to the last deck of the list, and no older
    // deck has kept it.
    EXPECT_EQ(std::ranges::count(decks, true, &project::Deck::isDefaultDeck), 1);
    EXPECT_TRUE(decks.back()->isDefaultDeck);
}

TEST_F(VEXMContextualUtilTest, TellsOnceThatTheSecondSeriesIsOpen) {
    constexpr std::int32_t SECOND_SERIES = 33;
    const auto campaign = platform::Make<project::WorldmapManagerVEX>();
    // The manager is replaced by one whose map has a single chapter, so that the test can lock and
    // unlock it.
    common::ManagerA::SetManager(project::WorldmapManagerVEX::DEFINITION, campaign);
    const auto chapter = std::make_shared<project::WorldNode>();
    chapter->worldNodeTemplateId = SECOND_SERIES;
    chapter->locked = true;
    const auto world = std::make_shared<project::WorldMap>();
    world->worldNodes = {chapter};
    campaign->CacheLogic().PutWorldMap(world);
    // The settings are shared by the whole program, so they are put back to their defaults before
    // the first check.
    project::GameSettings::GetInstance().LoadDefaults();

    // Looks first and closes afterwards, so that a popup from one call can't be taken for the
    // result of the next.
    const auto isTold = [](std::int32_t unlocked) {
        VEXMContextualUtil::ValidateContextualSeries2Unlock({4, unlocked});
        const bool result = Find<project::Series2UnlockedPopupData>() != nullptr;
        IScreens::Current().CloseAllPopups();
        return result;
    };
    EXPECT_FALSE(isTold(SECOND_SERIES)) << "it is still locked";
    // The map holds the same chapter object, so this change reaches it without another
    // PutWorldMap.
    chapter->locked = false;
    // The chapter is open now, but a different one was reported. That must neither show the news
    // nor use it up, as the next line proves.
    EXPECT_FALSE(isTold(5));
    EXPECT_TRUE(isTold(SECOND_SERIES));
    EXPECT_FALSE(isTold(SECOND_SERIES));
}

}  // namespace
}  // namespace driftpeak::screen
