// Whole trades: the test is the server, and plays the partner.
#include "driftpeak/core/trade/TradeManager.hpp"

#include <gmock/gmock.h>

#include <optional>

#include "driftpeak/core/analytic/Analytics.hpp"
#include "driftpeak/core/reporting/ReportingManager.hpp"
#include "support/Inventory.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::core {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;
using Event = TradeEvent;

constexpr std::int32_t PLAYER = test::Inventory::AVATAR;
constexpr std::int32_t PARTNER = 8;
constexpr std::int32_t STRANGER = 9;
// A bag is itself an item, kept in container 0, and its id is the containerId of the cards inside
// it.
constexpr std::int32_t PLAYERS_BAG = test::Inventory::INVENTORY_ID;
constexpr std::int32_t PARTNERS_BAG = 200;
constexpr std::int32_t STRANGERS_BAG = 300;
// The ids of the cards. The first digit says who owned the card before the trade.
constexpr std::int32_t PLAYERS_CARD = 71;
constexpr std::int32_t PLAYERS_OTHER_CARD = 72;
constexpr std::int32_t PARTNERS_CARD = 81;

ItemPointer MakeItem(std::int32_t id, std::int32_t itemTemplateId, std::int32_t avatarId,
                     std::int32_t containerId) {
    const auto item = std::make_shared<Item>();
    item->id = id;
    item->itemTemplateId = itemTemplateId;
    item->avatarId = avatarId;
    item->containerId = containerId;
    item->quantity = 1;
    item->tradable = true;
    return item;
}

// Joins the real trade and inventory managers to a channel that just collects requests. A test
// calls mTrade, then Serve to answer what was sent, and the Tell functions for what the partner or
// the server does unasked. Everything the player's game is told ends up as one line per event in
// mEvents, and the names of the answered requests in mRequests.
class TradeManagerTest : public testing::Test {
protected:
    TradeManagerTest() {
        pugi::xml_document config;
        // Switches on the reports about trades, which reach the channel as AnalyticRequest.
        config.load_string(R"(<config><trade><var name="enable_reporting" value="true"/></trade></config>)");
        mGame.registry.util->ReadConfig(config);
        const auto reporting = platform::Make<ReportingManager>(true);
        common::ManagerA::SetManager(ReportingManager::DEFINITION, reporting);
        reporting->Init();
        reporting->SetAvatarId(PLAYER);

        // The test uses the framework's inventory manager, which asks the server for everybody's items.
        mGame.Manager().Dispose();
        common::ManagerA::SetManager(InventoryManager::DEFINITION, mInventory);
        mInventory->Init();
        // The templates have to be loaded before the card's template can be changed below.
        mGame.runtime.RunUntil([this] { return mInventory->IsInit(); });
        const auto card = mInventory->CacheLogic().GetTemplateById(test::FIRST_CARD);
        // All three cards share this template. MakeItem sets the item's own tradable flag besides.
        card->tradable = card->movable = true;

        // The trade manager finds these two in the avatar cache. Avatar 1234 of the last test is
        // not put there.
        for (const std::int32_t id : {PARTNER, STRANGER}) {
            const auto avatar = std::make_shared<Avatar>();
            avatar->id = avatar->avatarPlayerId = id;
            common::ManagerA::Require<AvatarManager>().CacheLogic().PutAvatar(avatar);
        }
        mTrade->Init();
        for (const auto type :
             {Event::EVENT_ASKED_FOR_TRADE, Event::EVENT_ITEM_ADDED_TO_TRADE,
              Event::EVENT_ITEM_REMOVED_FROM_TRADE, Event::EVENT_TRADE_REQUEST_RESPONSE,
              Event::EVENT_TRADE_COMPLETED, Event::EVENT_TRADE_CANCELED, Event::EVENT_TRADE_OFFER_ACCEPTED})
            mTrade->AddEventListener(type, [this](Event& event) {
                std::ostringstream line;
                // Cuts 6 characters off the type's text. The text for a cancelled trade still
                // begins with EVENT_ after that. Then come avatar, item and fairness:
                // "ITEM_ADDED_TO_TRADE 7 71 50" means that avatar 7 put in item 71 at a fairness
                // of 50.
                line << event.Type().Text().substr(6) << (event.Success() ? "" : " failed") << ' '
                     << event.avatarId << ' ' << event.itemId << ' ' << event.fairness
                     << (event.tradeRequestAccepted ? " yes" : "");
                mEvents.push_back(line.str());
            });
    }

    // Answers all requests that were sent since the last time, and those that follow from the answers.
    void Serve() {
        const auto& sent = mGame.registry.channel->sent;
        // The size is read anew each time, as an answer can make the managers send more. mServed
        // is an index into the channel's list, so a test must not clear that list.
        while (mServed < sent.size()) {
            // The pointer is copied because the list may grow and move its elements while Answer
            // runs. mServed goes up before that, since Answer can call Serve again through
            // TellAnswer, and the inner call must begin with the next request.
            const auto request = sent[mServed++];
            // Keeps what follows the last dot of the alias, and a space ends each name, so a test
            // can compare several requests as one string.
            mRequests +=
                request->GetRecordType().Alias().substr(request->GetRecordType().Alias().rfind('.') + 1);
            mRequests += ' ';
            Answer(*request);
        }
    }
    // Tries the request types in turn. Others, such as AnalyticRequest, are recorded by Serve but
    // get no answer.
    void Answer(const common::AbstractRequest& request) {
        if (const auto* const items = dynamic_cast<const GetItemsRequest*>(&request)) {
            GetItemsResponse response;
            response.avatarId = items->avatarId;
            response.containerId = items->containerId;
            // Asking for container 0 gives an avatar's bag; asking for the bag's id gives the
            // cards in it.
            for (const auto& item : mItems)
                if (item->avatarId == items->avatarId && item->containerId == items->containerId)
                    response.items.push_back(item);
            return Tell(std::move(response));
        }
        if (const auto* const ask = dynamic_cast<const AskForTradeRequest*>(&request)) {
            EXPECT_EQ(ask->containerIdTo, PLAYERS_BAG);
            return TellAsk(ask->avatarIdTo);
        }
        if (const auto* const answer = dynamic_cast<const AcceptTradeRequest*>(&request)) {
            // A refusal names no bag, so the container is 0.
            EXPECT_EQ(answer->containerIdTo, answer->tradeAccepted ? PLAYERS_BAG : 0);
            return TellAnswer(answer->tradeAccepted, PLAYER);
        }
        if (const auto* const added = dynamic_cast<const AddItemToTradeRequest*>(&request))
            return TellItem<AddItemToTradeResponse>(added->itemId, PLAYER);
        if (const auto* const removed = dynamic_cast<const RemoveItemFromTradeRequest*>(&request))
            return TellItem<RemoveItemFromTradeResponse>(removed->itemId, PLAYER);
        // The trade completes if the partner has accepted before the player does. The manager's
        // own state stands in for the server's memory here, so a test must tell of the partner's
        // offer first.
        if (const auto* const offer = dynamic_cast<const AcceptTradeOfferRequest*>(&request))
            return TellOffer(PLAYER, offer->tradeAccepted && mTrade->OtherAvatarAccepted());
        if (dynamic_cast<const CancelTradeRequest*>(&request)) return Tell(CancelTradeResponse());
    }

    // What the server tells the player.
    void Tell(common::ServerMessage&& message) { mGame.registry.channel->Answer(std::move(message)); }
    void TellAsk(std::int32_t avatarId) {
        AskForTradeResponse response;
        response.avatarId = avatarId;
        Tell(std::move(response));
    }
    // The partner answers, and may put in a card right after that, before the player's game knows what they
    // own.
    void TellAnswer(bool isAccepted, std::int32_t answering, std::optional<std::int32_t> itemId = {}) {
        AcceptTradeResponse response;
        response.tradeAccepted = isAccepted;
        response.avatarIdB = answering;
        response.containerId = PARTNERS_BAG;
        Tell(std::move(response));
        if (itemId) TellItem<AddItemToTradeResponse>(*itemId, answering);
        // An accepted answer makes the game ask for the partner's items. Serving that request
        // after the card has been told gives the order in which the card is still unknown.
        Serve();
    }
    // Adding and removing have the same fields in their answers, so one template serves both. The
    // fairness is a fixed 50 that can be recognised in the event lines.
    template <class Response>
    void TellItem(std::int32_t itemId, std::int32_t avatarId) {
        Response response;
        response.itemId = itemId;
        response.fairness = 50;
        response.avatarId = avatarId;
        Tell(std::move(response));
    }
    void TellOffer(std::int32_t avatarId, bool isCompleted) {
        AcceptTradeOfferResponse response;
        response.avatarId = avatarId;
        response.tradeCompleted = isCompleted;
        Tell(std::move(response));
    }

    // Gives an empty list if nothing is known of the bag. Each card must also belong to the owner,
    // so a card that changed its bag but not its avatar fails the test.
    std::vector<std::int32_t> ListCards(std::int32_t bag, std::int32_t owner) const {
        std::vector<std::int32_t> ids;
        for (const auto& item : mInventory->CacheLogic().GetItemListByContainerId(bag).value_or(ItemList())) {
            EXPECT_EQ(item->avatarId, owner);
            ids.push_back(item->id);
        }
        return ids;
    }
    std::vector<std::string> TakeEvents() { return std::exchange(mEvents, {}); }

    test::Inventory mGame;
    std::shared_ptr<InventoryManager> mInventory = platform::Make<InventoryManager>();
    std::shared_ptr<TradeManager> mTrade = platform::Make<TradeManager>();
    std::vector<std::string> mEvents;
    // The number of requests in the channel's list that have been dealt with.
    std::size_t mServed = 0;
    std::string mRequests;
    // The items that the server knows.
    const ItemList mItems{
        MakeItem(PLAYERS_BAG, test::INVENTORY, PLAYER, 0),
        MakeItem(PARTNERS_BAG, test::INVENTORY, PARTNER, 0),
        MakeItem(STRANGERS_BAG, test::INVENTORY, STRANGER, 0),
        MakeItem(PLAYERS_CARD, test::FIRST_CARD, PLAYER, PLAYERS_BAG),
        MakeItem(PLAYERS_OTHER_CARD, test::FIRST_CARD, PLAYER, PLAYERS_BAG),
        MakeItem(PARTNERS_CARD, test::FIRST_CARD, PARTNER, PARTNERS_BAG),
    };
};

TEST_F(TradeManagerTest, GivesEachPlayerWhatWasAgreedWhoeverElseAsks) {
    mTrade->SendTradeRequest(PARTNER, ContainerTypes::INVENTORY);
    Serve();
    TellAnswer(true, PARTNER);
    EXPECT_THAT(TakeEvents(), ElementsAre("ASKED_FOR_TRADE 8 -1 -1", "TRADE_REQUEST_RESPONSE -1 -1 -1 yes"));

    mTrade->AddItemToTrade(PLAYERS_CARD);
    mTrade->AddItemToTrade(PLAYERS_OTHER_CARD);
    Serve();
    TellItem<AddItemToTradeResponse>(PARTNERS_CARD, PARTNER);
    // The partner alone has accepted, so the trade goes on.
    TellOffer(PARTNER, false);
    EXPECT_TRUE(mTrade->OtherAvatarAccepted());
    // The stranger's question is passed on as an event, but it must not replace the partner of the
    // running trade.
    TellAsk(STRANGER);
    EXPECT_EQ(mTrade->OtherAvatarId(), PARTNER);
    mTrade->RemoveItemFromTrade(PLAYERS_OTHER_CARD);
    Serve();
    EXPECT_FALSE(mTrade->OtherAvatarAccepted());  // the items have changed since they accepted
    EXPECT_THAT(TakeEvents(), ElementsAre("ITEM_ADDED_TO_TRADE 7 71 50", "ITEM_ADDED_TO_TRADE 7 72 50",
                                          "ITEM_ADDED_TO_TRADE 8 81 50", "TRADE_OFFER_ACCEPTED 8 -1 -1",
                                          "ASKED_FOR_TRADE 9 -1 -1", "ITEM_REMOVED_FROM_TRADE 7 72 50"));

    // The partner's acceptance was lost with the removal above, so the server can't complete the
    // trade yet. It ends when the partner accepts a second time.
    mTrade->ExamineTradeOffer(true);
    Serve();
    EXPECT_TRUE(mTrade->CurrentAvatarAccepted());
    mRequests.clear();
    TellOffer(PARTNER, true);
    Serve();
    EXPECT_THAT(TakeEvents(), ElementsAre("TRADE_OFFER_ACCEPTED 7 -1 -1", "TRADE_COMPLETED -1 -1 -1"));
    // Card 72 was taken out again and stays with the player. Card 71 has gone to the partner, and
    // 81 has come in return.
    EXPECT_THAT(ListCards(PLAYERS_BAG, PLAYER), ElementsAre(PLAYERS_OTHER_CARD, PARTNERS_CARD));
    EXPECT_THAT(ListCards(PARTNERS_BAG, PARTNER), ElementsAre(PLAYERS_CARD));
    // With the trade over, no partner is left, so a new one can begin.
    EXPECT_EQ(mTrade->OtherAvatarId(), 0);

    // The report about the trade is the last request sent, after the exchange itself.
    const auto report = std::dynamic_pointer_cast<const AnalyticRequest>(mGame.registry.channel->sent.back());
    ASSERT_TRUE(report);
    EXPECT_EQ(report->abstractAnalyticEvents.at(0)->eventTypeId, -4);
    EXPECT_EQ(report->abstractAnalyticEvents.at(0)->avatarId, PLAYER);
}

TEST_F(TradeManagerTest, AcceptsWhoAskedLast) {
    test::TraceLines log;
    // Without a question there is no partner to accept, so this ends in an error line and no
    // event.
    mTrade->AcceptTrade(ContainerTypes::INVENTORY);
    EXPECT_THAT(log.lines, ElementsAre("ERROR - TradeManager::AcceptTrade --> Nobody has asked for a trade"));
    TellAsk(STRANGER);
    // Refusing frees the player, so the partner's later question can be accepted. The refusal
    // shows in the events as a response without "yes".
    mTrade->RefuseTrade();
    Serve();
    TellAsk(PARTNER);
    mTrade->AcceptTrade(ContainerTypes::INVENTORY);
    Serve();
    EXPECT_EQ(mTrade->OtherAvatarId(), PARTNER);
    EXPECT_THAT(TakeEvents(), ElementsAre("ASKED_FOR_TRADE 9 -1 -1", "TRADE_REQUEST_RESPONSE -1 -1 -1",
                                          "ASKED_FOR_TRADE 8 -1 -1", "TRADE_REQUEST_RESPONSE -1 -1 -1 yes"));
    TellItem<AddItemToTradeResponse>(PARTNERS_CARD, PARTNER);
    // The partner has tapped twice, so the server tells it twice.
    TellItem<AddItemToTradeResponse>(PARTNERS_CARD, PARTNER);
    TellOffer(PARTNER, false);
    mTrade->ExamineTradeOffer(true);
    Serve();
    // Card 81 was told twice but is in the bag once.
    EXPECT_THAT(ListCards(PLAYERS_BAG, PLAYER), ElementsAre(PLAYERS_CARD, PLAYERS_OTHER_CARD, PARTNERS_CARD));
}

TEST_F(TradeManagerTest, GivesWhatWasPutInAtOnce) {
    mTrade->SendTradeRequest(PARTNER, ContainerTypes::INVENTORY);
    Serve();
    // The card is told before the partner's items have been fetched, so at first the trade has
    // just its id. It must still reach the player's bag in the end.
    TellAnswer(true, PARTNER, PARTNERS_CARD);
    TellOffer(PARTNER, false);
    mTrade->ExamineTradeOffer(true);
    Serve();
    EXPECT_THAT(ListCards(PLAYERS_BAG, PLAYER), ElementsAre(PLAYERS_CARD, PLAYERS_OTHER_CARD, PARTNERS_CARD));
}

TEST_F(TradeManagerTest, GivesNothingWhenATradeEndsEarly) {
    // Starts a trade with card 71 already in it, and drops the events so far, so that each part
    // below sees its own.
    const auto begin = [this] {
        mTrade->SendTradeRequest(PARTNER, ContainerTypes::INVENTORY);
        Serve();
        TellAnswer(true, PARTNER);
        mTrade->AddItemToTrade(PLAYERS_CARD);
        Serve();
        TakeEvents();
    };
    begin();
    // The cancellation comes from the server without a request from the player. The next begin
    // shows that it left the player free to trade.
    Tell(CancelTradeResponse());
    EXPECT_THAT(TakeEvents(), ElementsAre("EVENT_TRADE_CANCELED -1 -1 -1"));
    begin();
    mTrade->CloseTrade();
    // Closing forgets the partner at once, while the event waits for the server's answer.
    EXPECT_EQ(mTrade->OtherAvatarId(), 0);
    EXPECT_THAT(TakeEvents(), IsEmpty());
    Serve();
    EXPECT_THAT(TakeEvents(), ElementsAre("EVENT_TRADE_CANCELED -1 -1 -1"));
    mRequests.clear();
    TellAnswer(true, PARTNER);  // the answer comes after the player has closed the trade
    // The late acceptance must not revive the trade. It is answered with a cancellation alone, and
    // the partner's items aren't asked for.
    EXPECT_EQ(mRequests, "CancelTradeRequest ");
    EXPECT_THAT(TakeEvents(), ElementsAre("EVENT_TRADE_CANCELED -1 -1 -1"));

    // After a refusal, the player must close the trade before they can ask again.
    mTrade->SendTradeRequest(PARTNER, ContainerTypes::INVENTORY);
    Serve();
    TellAnswer(false, PARTNER);
    test::TraceLines log;
    // A refused request still counts as a trade, so this one is turned down with the first
    // message. After CloseTrade there is no trade to examine, which gives the second.
    mTrade->SendTradeRequest(STRANGER, ContainerTypes::INVENTORY);
    mTrade->CloseTrade();
    mTrade->ExamineTradeOffer(true);
    EXPECT_THAT(
        log.lines,
        ElementsAre(
            StartsWith("CRITICAL ERROR - TradeManager::ValidateUserIsTrading --> Player is already trading"),
            StartsWith("CRITICAL ERROR - TradeManager::ValidateUserIsTrading --> Player is not trading")));
    // Card 71 was put into two trades above. As neither was completed, every card is still with
    // its owner.
    EXPECT_THAT(ListCards(PLAYERS_BAG, PLAYER), ElementsAre(PLAYERS_CARD, PLAYERS_OTHER_CARD));
    EXPECT_THAT(ListCards(PARTNERS_BAG, PARTNER), ElementsAre(PARTNERS_CARD));
}

TEST_F(TradeManagerTest, SendsOnlyWhatCanBeTraded) {
    mTrade->SendTradeRequest(PARTNER, ContainerTypes::INVENTORY);
    Serve();
    TellAnswer(true, PARTNER);
    // Just this item is barred; its template stays tradable.
    mInventory->CacheLogic().GetItemById(PLAYERS_OTHER_CARD)->tradable = false;
    mTrade->AddItemToTrade(PLAYERS_CARD);
    Serve();
    mRequests.clear();
    // None of these four reaches the server: card 71 is in the trade already, 72 may not be
    // traded, 81 was not put in by the player, and 99 doesn't exist.
    mTrade->AddItemToTrade(PLAYERS_CARD);
    mTrade->AddItemToTrade(PLAYERS_OTHER_CARD);
    mTrade->RemoveItemFromTrade(PARTNERS_CARD);
    mTrade->AddItemToTrade(99);
    Serve();
    EXPECT_EQ(mRequests, "");

    TakeEvents();
    // A refusal by the server is told as a failed event, with 0 in place of the avatar, the item
    // and the fairness.
    AddItemToTradeResponse refused;
    refused.exception = std::make_shared<common::AbstractException>();
    Tell(std::move(refused));
    EXPECT_THAT(TakeEvents(), ElementsAre("ITEM_ADDED_TO_TRADE failed 0 0 0"));
    // The trade has to be closed first, or the next request would be turned down because the
    // player is already trading.
    mTrade->CloseTrade();
    Serve();

    // The server knows nothing of this avatar, so the trade is cancelled. Otherwise the partner would wait
    // for ever.
    TakeEvents();
    mRequests.clear();
    mTrade->SendTradeRequest(PARTNER, ContainerTypes::INVENTORY);
    Serve();
    TellAnswer(true, 1234);
    // The request and a report go out, and the answer from the unknown avatar leads straight to
    // the cancellation. The failed response is told before the cancelled trade.
    EXPECT_EQ(mRequests, "AskForTradeRequest AnalyticRequest CancelTradeRequest ");
    EXPECT_THAT(TakeEvents(), ElementsAre("ASKED_FOR_TRADE 8 -1 -1", "TRADE_REQUEST_RESPONSE failed 0 0 0",
                                          "EVENT_TRADE_CANCELED -1 -1 -1"));
}

}  // namespace
}  // namespace driftpeak::core
