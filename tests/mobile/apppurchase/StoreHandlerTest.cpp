/*
 * Runs GooglePlayHandler and AppStoreHandler against services that note each call and hold back
 * the answer. A test makes a request, reads the noted calls with TakeCalls, answers with Succeed
 * or Fail, and reads with TakeTold what the handler told its listeners. On Android a purchase must
 * also be consumed before it counts as bought, and calls wait in line for one another. On iOS the
 * answer to the purchase is enough, but the load of details has a time limit.
 */
#include <gmock/gmock.h>

#include "mobile/apppurchase/AppStoreHandler.hpp"
#include "mobile/apppurchase/GooglePlayHandler.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace mobile {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Strings and not views, so that they can be joined to the names of calls in the checks.
const std::string GEMS(APP_PURCHASE_PRODUCTS[0].purchaseId);
const std::string COINS(APP_PURCHASE_PRODUCTS[12].purchaseId);

// A store service that writes down each call, and answers when the test says so.
class SlowService {
public:
    std::vector<std::string> TakeCalls() { return std::exchange(calls, {}); }
    // Takes the callback out before calling it. The handler may ask its next question inside the
    // callback, and that sets pending anew. Clearing pending afterwards would lose the new
    // question.
    void Answer(const StoreAnswer& answer) { std::exchange(pending, {})(answer); }
    void Succeed(std::vector<ProductDetail> products = {}) { Answer({true, std::move(products), ""}); }
    void Fail() { Answer({.reason = "no money"}); }

protected:
    void Ask(std::string call, StoreCallback onAnswer) {
        calls.push_back(std::move(call));
        // There is room for one question. A second one before the answer would replace the first
        // callback, so these tests also depend on the handler asking one at a time.
        pending = std::move(onAnswer);
    }
    std::vector<std::string> calls;
    StoreCallback pending;
};

struct SlowBilling : IBillingService, SlowService {
    bool IsSupported() const override { return true; }
    // Answers at once and leaves pending alone, so the first Succeed or Fail of a test belongs to
    // a later call.
    void Start(const std::string& publicKey, platform::Callback<void(bool)> onStarted) override {
        calls.push_back("start " + publicKey);
        onStarted(true);
    }
    void LoadDetails(const std::vector<std::string>& ids, StoreCallback onAnswer) override {
        // Notes the number of ids and not the ids themselves, which keeps the expected calls
        // short.
        Ask("details of " + std::to_string(ids.size()), std::move(onAnswer));
    }
    void LoadOwnedItems(StoreCallback onAnswer) override { Ask("owned", std::move(onAnswer)); }
    void Purchase(const std::string& id, StoreCallback onAnswer) override {
        Ask("buy " + id, std::move(onAnswer));
    }
    void Consume(const std::string& id, StoreCallback onAnswer) override {
        Ask("consume " + id, std::move(onAnswer));
    }
};

struct SlowAppStore : IStoreService, SlowService {
    bool IsSupported() const override { return true; }
    bool ArePurchasesAvailable() const override { return isAvailable; }
    void LoadDetails(const std::vector<std::string>&, StoreCallback onAnswer) override {
        Ask("details", std::move(onAnswer));
    }
    void Purchase(const std::string& id, StoreCallback onAnswer) override {
        Ask("buy " + id, std::move(onAnswer));
    }
    // Set to false to play a device on which purchases are not allowed.
    bool isAvailable = true;
};

class StoreHandlerTest : public testing::Test {
protected:
    // What the handler has told since the last call: "details", "no details", "bought …" or "not bought …".
    std::vector<std::string> TakeTold() { return std::exchange(told, {}); }
    void ListenTo(StoreHandler& handler) {
        handler.AddEventListener(StoreHandlerEvent::ITEM_DETAIL_RECEIVED, [this](StoreHandlerEvent& event) {
            told.push_back(event.success ? "details" : "no details");
        });
        handler.AddEventListener(StoreHandlerEvent::PURCHASE_COMPLETE, [this](StoreHandlerEvent& event) {
            // A failed purchase must name its product too, as at(0) throws on an empty list.
            told.push_back((event.success ? "bought " : "not bought ") + event.productList.at(0).productId);
        });
    }

    test::TestRuntime runtime;
    // Supplies the key that Init hands to the billing service, seen below as "start key".
    test::RegistryScope registry{
        R"(<config><client><var name="googlePlayKey" value="key"/></client></config>)"};
    std::vector<std::string> told;
};

TEST_F(StoreHandlerTest, AndroidConsumesWhatIsOwnedOneCallAtATime) {
    const auto billing = std::make_shared<SlowBilling>();
    const auto handler = platform::Make<GooglePlayHandler>(billing);
    ListenTo(*handler);
    handler->Init();
    handler->LoadProductDetail();
    EXPECT_THAT(billing->TakeCalls(), ElementsAre("start key", "details of 15"));
    billing->Succeed({{.price = "4,99 €", .productId = GEMS}});
    // The details are there, but the handler first asks what the player owns and tells nothing
    // until that is answered.
    EXPECT_THAT(TakeTold(), IsEmpty());
    billing->Succeed({{.productId = GEMS}, {.productId = COINS}});  // bought in an earlier run
    EXPECT_THAT(TakeTold(), ElementsAre("details"));
    // The list of owned items has no price for GEMS, and the price from the details survives it.
    EXPECT_EQ(handler->GetProductDetails(APP_PURCHASE_PRODUCTS[0])->price, "4,99 €");

    handler->BuyProduct(GEMS);
    handler->BuyProduct(COINS);
    // Both purchases wait behind the two items still to be consumed. The answers end "consume
    // GEMS", "consume COINS" and "buy GEMS", and the last of them leads to a new question for what
    // is owned.
    for (int answers = 0; answers < 3; ++answers) billing->Succeed();
    EXPECT_THAT(billing->TakeCalls(),
                ElementsAre("owned", "consume " + GEMS, "consume " + COINS, "buy " + GEMS, "owned"));
    EXPECT_THAT(TakeTold(), IsEmpty());
    // The first failure answers "owned", and the line moves on to "buy COINS". The second answers
    // that purchase. GEMS is consumed after it, although the question for owned items failed.
    billing->Fail();
    billing->Fail();
    EXPECT_THAT(billing->TakeCalls(), ElementsAre("buy " + COINS, "consume " + GEMS));
    EXPECT_THAT(TakeTold(), ElementsAre("not bought " + COINS));
    // GEMS counts as bought now that it is consumed, and not when it was paid for.
    billing->Succeed();
    EXPECT_THAT(TakeTold(), ElementsAre("bought " + GEMS));
}

TEST_F(StoreHandlerTest, AndroidTellsOfFailuresAndGoesOn) {
    const auto billing = std::make_shared<SlowBilling>();
    const auto handler = platform::Make<GooglePlayHandler>(billing);
    ListenTo(*handler);
    // The second load waits for the first, and its failure doesn't stop the second.
    handler->LoadProductDetail();
    handler->LoadProductDetail();
    billing->Fail();
    EXPECT_THAT(TakeTold(), ElementsAre("no details"));
    billing->Succeed();
    billing->Fail();  // the question what the player owns fails, but the details are there
    EXPECT_THAT(TakeTold(), ElementsAre("details"));

    // The item is paid for, but can't be consumed. The next load of details consumes it, and nothing is
    // credited.
    handler->BuyProduct(GEMS);
    // The answers go to the purchase, to the question for owned items and to the consumption, in
    // this order.
    billing->Succeed();
    billing->Succeed();
    billing->Fail();
    EXPECT_THAT(TakeTold(), ElementsAre("not bought " + GEMS));
}

TEST_F(StoreHandlerTest, IosGivesUpWaitingForDetails) {
    const auto store = std::make_shared<SlowAppStore>();
    const auto handler = platform::Make<AppStoreHandler>(store);
    ListenTo(*handler);
    handler->Init();
    handler->LoadProductDetail();
    // The limit lies between 9900 and 10100: nothing is told just before it, and a failure just
    // after.
    runtime.Advance(9900);
    EXPECT_THAT(TakeTold(), IsEmpty());
    runtime.Advance(200);
    EXPECT_THAT(TakeTold(), ElementsAre("no details"));
    // Details that come after the limit are still told. The long wait that follows shows that the
    // limit doesn't strike a second time.
    store->Succeed({{.productId = GEMS}});
    runtime.Advance(11'000);
    EXPECT_THAT(TakeTold(), ElementsAre("details"));

    handler->BuyProduct(GEMS);
    store->Succeed();
    handler->BuyProduct(COINS);
    store->Fail();
    EXPECT_THAT(TakeTold(), ElementsAre("bought " + GEMS, "not bought " + COINS));

    store->isAvailable = false;
    const auto forbidden = platform::Make<AppStoreHandler>(store);
    ListenTo(*forbidden);
    forbidden->Init();
    // Without permission the failure is told at once, with no answer from the service and no
    // waiting.
    forbidden->LoadProductDetail();
    EXPECT_THAT(TakeTold(), ElementsAre("no details"));
}

}  // namespace
}  // namespace mobile
