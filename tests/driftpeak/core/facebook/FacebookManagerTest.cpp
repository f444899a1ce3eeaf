// The manager of a game that is embedded in a page of the social network.
#include "driftpeak/core/facebook/FacebookManager.hpp"

#include <gmock/gmock.h>

#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "social/FacebookNetwork.hpp"
#include "social/IPageScript.hpp"
#include "social/SocialEngine.hpp"
#include "support/OfflineEngine.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::core {
namespace {

using social::SocialEngineConnectionEvent;
using social::SocialRequestEvent;
using testing::ElementsAre;
using testing::IsEmpty;

// Knows one user, whoever is asked for.
struct Page : social::IPageScript {
    // Each call is written down, but only a query gets an answer, and it comes before this
    // function returns. The row sits in a list under "data", and the query's second argument is
    // handed back with it. A query with fewer than two arguments would throw at at(1).
    void Call(std::string_view function, const Arguments& arguments) override {
        calls.emplace_back(function);
        if (function != "fqlQuery") return;
        const auto user = std::make_shared<platform::ValueObject>();
        user->Set("uid", "7");
        user->Set("first_name", "Ada");
        const auto rows = std::make_shared<platform::ValueArray>();
        rows->elements = {user};
        const auto answer = std::make_shared<platform::ValueObject>();
        answer->Set("data", rows);
        callback({answer, arguments.at(1)});
    }
    // The name is ignored and the latest callback replaces the one before, so a callback must be
    // added before the first query.
    void AddCallback(std::string_view, platform::Callback<void(const Arguments&)> added) override {
        callback = added;
    }
    void AllowDomain(const std::string&, bool) override {}

    std::vector<std::string> calls;
    platform::Callback<void(const Arguments&)> callback;
};

class FacebookManagerTest : public testing::Test {
protected:
    // The listeners take the base event, since the types come from several classes. Success is
    // known for a GenericEvent alone; others are written down without a remark.
    FacebookManagerTest() {
        RegisterGeneratedCode();
        mManager->Init();
        for (const auto type :
             {FacebookEvent::FRIENDS_SYNCHRONIZED, FacebookEvent::RELATION_NOTIFICATION,
              FacebookEvent::TRANSACTION_NOTIFICATION, FacebookEvent::GET_FACEBOOK_CREDITS,
              FacebookEvent::OWN_USER_LOADED, SocialEngineConnectionEvent::NETWORK_CONNECTED,
              SocialEngineConnectionEvent::NETWORK_DISCONNECTED, SocialRequestEvent::USER_INFO_RECEIVED})
            mManager->AddEventListener(type, [this](const platform::Event& event) {
                const auto* const result = dynamic_cast<const util::GenericEvent*>(&event);
                const std::string_view text = event.Type().Text();
                // Keeps what follows the last colon. Without a colon, rfind gives npos, and adding
                // 1 wraps round to 0, so the whole text is kept.
                mEvents.push_back(std::string(text.substr(text.rfind(':') + 1)) +
                                  (result && !result->Success() ? " failed" : ""));
            });
    }
    // The current page is shared by the whole process and would otherwise still be there for the
    // next test.
    ~FacebookManagerTest() override { social::IPageScript::Current = nullptr; }
    std::vector<std::string> TakeEvents() { return std::exchange(mEvents, {}); }

    test::TestRuntime mRuntime;
    test::RegistryScope mRegistry{R"(<config><facebook><var name="appId" value="99"/></facebook></config>)"};
    std::shared_ptr<FacebookManager> mManager = platform::Make<FacebookManager>();
    std::vector<std::string> mEvents;
};

TEST_F(FacebookManagerTest, KnowsThePlayerOfThePagesSession) {
    const auto page = std::make_shared<Page>();
    social::IPageScript::Current = page;
    // Before there is a connection, a gift is answered with the error id. Loading the own user
    // still succeeds, with "You" as the name.
    EXPECT_EQ(mManager->SendGift("A card", "For you"), social::FacebookNetwork::ERROR_ID);
    mManager->LoadOwnUser();
    EXPECT_EQ(mManager->OwnUser()->first_name, "You");
    mManager->Connect({}, {});
    EXPECT_THAT(TakeEvents(), ElementsAre("OWN_USER_LOADED", "NETWORK_DISCONNECTED"));
    EXPECT_FALSE(mManager->IsOnline());

    // The engine brings the session from the launch parameters. With it the same Connect call that
    // just ended in NETWORK_DISCONNECTED now succeeds.
    const auto engine = platform::Make<test::OfflineEngine>();
    engine->Init(common::ZephyrVarData(
        common::LaunchParameters{{"session", R"({"user_id": 7, "access_token": "t"})"}}));
    mManager->Connect({}, {});
    mManager->LoadOwnUser();
    // The own user is announced before the general news about the user.
    EXPECT_THAT(TakeEvents(), ElementsAre("NETWORK_CONNECTED", "OWN_USER_LOADED", "USER_INFO_RECEIVED"));
    EXPECT_EQ(mManager->OwnUser()->first_name, "Ada");
    mManager->SendNotification("8", "Your turn", "Duel");
    mManager->InviteFriend("Come", "Duel");
    mManager->SetPermission({"email"});
    // The list covers the whole test, so nothing done before the session existed has called the
    // page. A notification and an invitation both go out as "appRequest".
    EXPECT_THAT(page->calls, ElementsAre("fqlQuery", "appRequest", "appRequest", "setPermission"));
    engine->Dispose();
}

TEST_F(FacebookManagerTest, SynchronizesTheFriendsOnce) {
    const auto refuse = [](auto response) {
        response.exception = std::make_shared<common::AbstractException>();
        return response;
    };
    mManager->SynchronizeFriendList();
    mRegistry.channel->Answer(refuse(SynchronizeFriendListResponse()));
    // A refused synchronization does not count as done, so this call sends a second request.
    mManager->SynchronizeFriendList();
    mRegistry.channel->Answer(SynchronizeFriendListResponse());
    EXPECT_EQ(mRegistry.channel->sent.size(), 2u);
    EXPECT_THAT(TakeEvents(), ElementsAre("FRIENDS_SYNCHRONIZED failed", "FRIENDS_SYNCHRONIZED"));
    // After a success, no further request is sent. The listeners are told at once that the friends
    // are synchronized, and get a relation notification too.
    mManager->SynchronizeFriendList();
    EXPECT_EQ(mRegistry.channel->sent.size(), 2u);
    EXPECT_THAT(TakeEvents(), ElementsAre("FRIENDS_SYNCHRONIZED", "RELATION_NOTIFICATION"));

    mManager->GetFacebookCredits();
    EXPECT_EQ(mRegistry.channel->sent.size(), 3u);
    // One request was sent, but four messages follow: the manager passes on answers and
    // notifications as they come, without matching them to a request.
    mRegistry.channel->Answer(GetFacebookCreditsResponse());
    mRegistry.channel->Answer(refuse(GetFacebookCreditsResponse()));
    mRegistry.channel->Answer(GetFacebookCreditsTransactionNotification());
    mRegistry.channel->Answer(SynchronizeFacebookRelationsNotification());
    EXPECT_THAT(TakeEvents(), ElementsAre("GET_FACEBOOK_CREDITS", "GET_FACEBOOK_CREDITS failed",
                                          "TRANSACTION_NOTIFICATION", "RELATION_NOTIFICATION"));
    // Once disposed, the manager must have let go of the channel, so a late answer causes no
    // event.
    mManager->Dispose();
    mRegistry.channel->Answer(GetFacebookCreditsResponse());
    EXPECT_THAT(TakeEvents(), IsEmpty());
}

}  // namespace
}  // namespace driftpeak::core
