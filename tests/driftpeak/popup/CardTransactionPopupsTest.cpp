// Buying and selling single cards, with the game's own cards and prices.
#include "driftpeak/popup/CardTransactionPopups.hpp"

#include <gtest/gtest.h>

#include "driftpeak/popup/CurrencyPopup.hpp"
#include "driftpeak/project/popup/CardTransactionPopupData.hpp"
#include "driftpeak/project/popup/CurrencyPopupData.hpp"
#include "mobile/module/Screens.hpp"
#include "support/Economy.hpp"
#include "support/SavedPlayer.hpp"
#include "support/Screen.hpp"

namespace driftpeak::popup {
namespace {

using core::CurrencyTypes;
using project::CardQuantityChange;
using project::IScreens;
using project::MoneyTypes;

constexpr std::int32_t LEGEND = 179;
constexpr std::int32_t COMMON = 88;  // no recipe makes this card

// The currency popup needs a row too, as the buy popup opens it when the player can't pay.
const PopupRow POPUPS[] = {MakePopupRow<project::BuyCardPopupData, BuyCardPopup>(),
                           MakePopupRow<project::SellCardPopupData, SellCardPopup>(),
                           MakePopupRow<project::CurrencyPopupData, CurrencyPopup>()};

class CardTransactionPopupsTest : public testing::Test {
protected:
    // Runs after all members below have been built, so the economy and the screens exist by then.
    CardTransactionPopupsTest() { test::SavedPlayer::Start(); }

    template <class Data>
    void Open(std::int32_t cardTemplateId) {
        // Forgets the answer of an earlier popup, so that a test can't take it for the answer of
        // this one.
        mAnswer.reset();
        IScreens::Current().ShowPopup(
            std::make_shared<Data>(cardTemplateId),
            [this](const project::PopupAnswer& answer) { mAnswer = answer.Get<CardQuantityChange>(); });
    }
    // Waits until the name is shown before tapping it, since a popup may need time to be drawn.
    void TapOn(const std::string& name) {
        ASSERT_TRUE(mRuntime.RunUntil([&] { return mScreen.Shows(name); })) << name;
        mScreen.TapOn(name);
    }
    std::int32_t Amount(CurrencyTypes currency) const { return mEconomy.currencies->GetAmount(currency); }

    // The runtime belongs to the economy, and the screen works on it. So the economy comes first
    // and is destroyed last.
    test::Economy mEconomy;
    test::TestRuntime& mRuntime = mEconomy.inventory.runtime;
    test::Screen mScreen{mRuntime};
    mobile::Screens mScreens{{}, POPUPS};
    std::optional<CardQuantityChange> mAnswer;
};

TEST_F(CardTransactionPopupsTest, SellsOneCopyToWhoCanPayForIt) {
    const std::int32_t price = mEconomy.shop->GetCardShopItem(LEGEND)->shopItemConversions.front()->cost;
    // Spends the whole balance, so that the first attempt to buy must fail.
    mEconomy.currencies->UpdateCurrency(CurrencyTypes::RMT, Amount(CurrencyTypes::RMT),
                                        MoneyTypes::MONEY_BUY);
    Open<project::BuyCardPopupData>(LEGEND);
    TapOn(std::to_string(price));
    // The buy popup stays open under the currency popup. Once the latter is dismissed, the same
    // price button can be tapped again.
    ASSERT_EQ(IScreens::Current().OpenPopups().size(), 2U);
    const auto onTop = IScreens::Current().OpenPopups().back();
    EXPECT_TRUE(dynamic_cast<const project::CurrencyPopupData*>(onTop.data.get()));
    IScreens::Current().DismissPopup(onTop.id);

    // One more than the price: the 1 left at the end shows that the price was taken once and in
    // full.
    mEconomy.currencies->UpdateCurrency(CurrencyTypes::RMT, price + 1, MoneyTypes::MONEY_SELL);
    TapOn(std::to_string(price));
    ASSERT_TRUE(mAnswer);
    EXPECT_EQ(mAnswer->cardTemplateId, LEGEND);
    EXPECT_EQ(mAnswer->newQuantity, 1);
    EXPECT_EQ(Amount(CurrencyTypes::RMT), 1);
}

TEST_F(CardTransactionPopupsTest, TellsWhereToFindACardThatIsNotForSale) {
    const struct {
        std::int32_t card;
        const char* text;
    } CASES[] = {
        {mEconomy.crafting->CacheLogic().GetRecipeList().front()->id, "popup_buycardpopup_craftingonly"},
        {COMMON, "popup_buycardpopup_boosterpackonly"}};
    // A card with a recipe is pointed to crafting, one without to booster packs. Setting backorder
    // takes the item off sale, which is what brings up these texts.
    for (const auto& [card, text] : CASES) {
        mEconomy.shop->GetCardShopItem(card)->backorder = true;
        Open<project::BuyCardPopupData>(card);
        EXPECT_TRUE(mRuntime.RunUntil([&, key = text] { return mScreen.Shows(key); })) << text;
        // Clears the screen, so that the next card's text is not looked for with the old popup
        // still open.
        IScreens::Current().CloseAllPopups();
    }
}

TEST_F(CardTransactionPopupsTest, BuysAsManyCopiesAsThePlayerLikesForCoins) {
    mEconomy.inventory.Give(1, LEGEND, 3);
    // Selling pays the conversion's value in coins, whereas buying takes its cost in the other
    // currency.
    const std::int32_t value = mEconomy.shop->GetCardShopItem(LEGEND)->shopItemConversions.front()->value;
    const std::int32_t coins = Amount(CurrencyTypes::INGAME);
    Open<project::SellCardPopupData>(LEGEND);
    // The arrows change the quantity, from one up to all that the player has.
    TapOn("shoppopup_sellcard_up_btn");
    while (mScreen.CanTap("shoppopup_sellcard_up_btn")) mScreen.TapOn("shoppopup_sellcard_up_btn");
    // The up arrow can't be tapped any more at 3, the number of copies given above; the down arrow
    // stops at 1.
    EXPECT_TRUE(mScreen.Shows("3"));
    while (mScreen.CanTap("shoppopup_sellcard_down_btn")) mScreen.TapOn("shoppopup_sellcard_down_btn");
    EXPECT_TRUE(mScreen.Shows("1"));
    TapOn("shoppopup_sellcard_up_btn");
    TapOn("shop_sell_popup_sell");
    ASSERT_TRUE(mAnswer);
    // The answer holds what is left, not what was sold: from 1 the arrow goes up to 2, and 3 - 2
    // leaves 1. The coins grow by twice the value of a copy.
    EXPECT_EQ(mAnswer->newQuantity, 1);
    EXPECT_EQ(Amount(CurrencyTypes::INGAME), coins + 2 * value);
}

}  // namespace
}  // namespace driftpeak::popup
