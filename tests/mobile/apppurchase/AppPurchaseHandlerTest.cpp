/*
 * Drives AppPurchaseHandler through a purchase step by step, with a store and save dates that
 * answer when the test says so. PurchaseProduct first has the store load its product data, then
 * waits for the player manager to tell that the save dates are synced, and then asks the store to
 * buy. The answer of the store credits the currency and posts to the social network. A full screen
 * blocker covers the game while something is open, and each way out has to remove it.
 */
#include "mobile/apppurchase/AppPurchaseHandler.hpp"

#include <gmock/gmock.h>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/module/Screens.hpp"
#include "support/Economy.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/SavedPlayer.hpp"

namespace mobile {
namespace {

using common::ManagerA;
using driftpeak::core::CurrencyTypes;
using driftpeak::project::PlayerEventKX;
using testing::ElementsAre;
using testing::IsEmpty;
using Event = AppPurchaseHandlerEvent;

// References and not copies, so the handler gets the very entries of the product table.
constexpr const EAppPurchaseProduct& GEMS = APP_PURCHASE_PRODUCTS[0];
constexpr const EAppPurchaseProduct& COINS = APP_PURCHASE_PRODUCTS[12];

// A store that answers when the test says so.
struct SlowStore : StoreHandler {
    // Counting the calls shows that a purchase that comes too early doesn't start a second load.
    void LoadProductDetail() override { ++loads; }
    void BuyProduct(std::string_view id) override { asked.push_back(id); }

    void AnswerLoad(bool isSuccess) {
        DispatchEvent(StoreHandlerEvent(StoreHandlerEvent::ITEM_DETAIL_RECEIVED, isSuccess));
    }
    void AnswerPurchase(std::string_view id, bool isSuccess = true) {
        DispatchEvent(StoreHandlerEvent(StoreHandlerEvent::PURCHASE_COMPLETE, isSuccess,
                                        {{.productId = std::string(id)}}));
    }

    int loads = 0;
    // These are views, so the ids passed in have to outlive the store. Those from the product
    // table do.
    std::vector<std::string_view> asked;
};

class AppPurchaseHandlerTest : public testing::Test {
protected:
    // The economy and the screens are members and exist before this body runs. The handler is made
    // after the network and the engine are registered.
    AppPurchaseHandlerTest() {
        test::SavedPlayer::Start();
        ManagerA::SetManager(test::FakeSocialNetwork::DEFINITION, network);
        ManagerA::Engine.Set(platform::Make<driftpeak::project::MobileEngine>());
        handler = platform::Make<AppPurchaseHandler>(store);
        for (const auto type : {Event::LOAD_DATA_COMPLETED, Event::LOAD_DATA_FAILED,
                                Event::PURCHASE_COMPLETED, Event::PURCHASE_FAILED})
            handler->AddEventListener(type, [this](platform::Event& event) { told.push_back(event.Type()); });
    }
    // Plays the server's part: it sends the event from the player manager itself, so no real save
    // is needed.
    static void TellSaveDates(platform::EventType answer) {
        ManagerA::Require<driftpeak::project::PlayerManagerKX>().DispatchEvent(platform::Event(answer));
    }
    // Empties the list as well, so each check sees just what was told since the one before.
    std::vector<platform::EventType> TakeTold() { return std::exchange(told, {}); }
    static bool IsBlocked() {
        return LayerElementManager::GetLayer(driftpeak::project::EElementLayerList::FULL_SCREEN_BLOCKER)
                   .NumChildren() > 0;
    }

    test::Economy economy;
    Screens screens{{}, {}};
    const std::shared_ptr<SlowStore> store = platform::Make<SlowStore>();
    const std::shared_ptr<test::FakeSocialNetwork> network = platform::Make<test::FakeSocialNetwork>();
    std::shared_ptr<AppPurchaseHandler> handler;
    std::vector<platform::EventType> told;
};

TEST_F(AppPurchaseHandlerTest, BuysEachProductOnceAndCreditsIt) {
    handler->PurchaseProduct(GEMS);
    handler->PurchaseProduct(COINS);  // too early: the first one still waits for the data
    EXPECT_THAT(TakeTold(), ElementsAre(Event::PURCHASE_FAILED));
    store->AnswerLoad(true);
    EXPECT_EQ(store->loads, 1);
    EXPECT_THAT(TakeTold(), ElementsAre(Event::LOAD_DATA_COMPLETED));
    // Product data alone are not enough: the store isn't asked before the save dates are synced.
    EXPECT_THAT(store->asked, IsEmpty());
    TellSaveDates(PlayerEventKX::SAVE_DATE_SYNCED);
    EXPECT_THAT(store->asked, ElementsAre(GEMS.purchaseId));

    // The next one doesn't buy the first one again.
    handler->PurchaseProduct(COINS);
    // The data are loaded by now, so this purchase waits for the save dates alone.
    TellSaveDates(PlayerEventKX::SAVE_DATE_SYNCED);
    EXPECT_THAT(store->asked, ElementsAre(GEMS.purchaseId, COINS.purchaseId));

    const std::int32_t gems = economy.currencies->GetAmount(CurrencyTypes::RMT);
    const std::int32_t coins = economy.currencies->GetAmount(CurrencyTypes::INGAME);
    store->AnswerPurchase(GEMS.purchaseId);
    // COINS is still open, so the blocker stays after the first answer and goes with the second.
    EXPECT_TRUE(IsBlocked());
    store->AnswerPurchase(COINS.purchaseId, false);
    EXPECT_FALSE(IsBlocked());
    EXPECT_THAT(TakeTold(), ElementsAre(Event::PURCHASE_COMPLETED, Event::PURCHASE_FAILED));
    EXPECT_THAT(network->posts, ElementsAre("buy currency"));
    // The purchase that succeeded adds 50 and makes the single post. The one that failed leaves
    // its currency as it was.
    EXPECT_EQ(economy.currencies->GetAmount(CurrencyTypes::RMT), gems + 50);
    EXPECT_EQ(economy.currencies->GetAmount(CurrencyTypes::INGAME), coins);
}

TEST_F(AppPurchaseHandlerTest, EndsWhatCantBeBought) {
    handler->PurchaseProduct(GEMS);
    EXPECT_TRUE(IsBlocked());
    store->AnswerLoad(false);
    // The failed load is told as such, without a PURCHASE_FAILED besides.
    EXPECT_THAT(TakeTold(), ElementsAre(Event::LOAD_DATA_FAILED));
    EXPECT_FALSE(IsBlocked());

    // Data that arrive after a failure are still taken, so the purchases below get as far as the
    // save dates.
    store->AnswerLoad(true);
    TakeTold();
    handler->PurchaseProduct(GEMS);
    EXPECT_TRUE(IsBlocked());
    // Unsynced save dates end the purchase without an event. Only the missing blocker shows that
    // it is over.
    TellSaveDates(PlayerEventKX::SAVE_DATE_UNSYNCED);
    EXPECT_THAT(TakeTold(), IsEmpty());
    EXPECT_FALSE(IsBlocked());

    // The server never says when it saved.
    handler->PurchaseProduct(GEMS);
    // After this long without an answer the handler gives up and tells of a failure.
    economy.inventory.runtime.Advance(7000);
    EXPECT_THAT(TakeTold(), ElementsAre(Event::PURCHASE_FAILED));
    EXPECT_FALSE(IsBlocked());
    // An answer that comes too late must not revive the purchase, or the player would pay for
    // something already told as failed.
    TellSaveDates(PlayerEventKX::SAVE_DATE_SYNCED);
    EXPECT_THAT(store->asked, IsEmpty());
}

}  // namespace
}  // namespace mobile
