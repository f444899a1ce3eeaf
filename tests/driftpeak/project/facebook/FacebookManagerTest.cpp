/*
 * Tests the social network in two forms: with people from a local file when no servers are
 * configured, and against a small web server when the settings name one. An online login goes
 * through a browser that only remembers the page; the test takes the state from that page's
 * address and hands back a redirect that carries it. The manager then asks the server for the
 * player and the friends, and only tells of a completed login when it has both. Log collects the
 * manager's events, and each Take empties it, so every expectation covers just what happened since
 * the one before. The last tests use the layer below the manager: requests with paging and
 * batches, and posts about news.
 */
#include "driftpeak/project/facebook/FacebookManagerMobile.hpp"

#include <gmock/gmock.h>

#include "driftpeak/project/facebook/BrowserPage.hpp"
#include "driftpeak/project/facebook/FacebookMobile.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "platform/display/DisplayEvent.hpp"
#include "platform/net/CurlNetwork.hpp"
#include "support/LocalServer.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"
#include "tovraToolKit/data/SharedObjectManager.hpp"

namespace driftpeak::project {
namespace {

using platform::FormFields;
using testing::Contains;
using testing::ElementsAre;
using testing::Pair;

// The events that the manager has told.
struct Log {
    // The listeners keep a pointer to this log, so it must stay where it is while the manager
    // tells events. The owner exists by now, as members are initialised before the constructor's
    // body whatever their place in the struct.
    explicit Log(FacebookManagerMobile& manager) {
        for (const auto type : {FacebookManagerEvent::INIT_FAILED, FacebookManagerEvent::LOGIN_COMPLETE,
                                FacebookManagerEvent::LOGIN_FAILED, FacebookManagerEvent::LOGOUT_COMPLETE})
            manager.AddEventListener(type, {owner.get(), [this](const platform::Event& event) {
                                                events.emplace_back(event.Type().Text());
                                            }});
    }
    std::vector<std::string> Take() { return std::exchange(events, {}); }

    std::shared_ptr<platform::Object> owner = platform::Make<platform::Object>();
    std::vector<std::string> events;
};

TEST(LocalSocialNetworkTest, KnowsThePlayerAndTheirFriends) {
    test::TestRuntime runtime;
    test::RegistryScope registry;
    // Ada is a friend who plays, as "plays" counts as true when it is left out. Bo is a friend who
    // can only be invited, and Cy is a stranger.
    runtime.WriteApplicationFile("config/people.json",
                                 R"([{"uid": "7", "first_name": "Ada", "last_name": "Berg", "friend": true},
                                     {"uid": "8", "first_name": "Bo", "last_name": "Lind", "friend": true, "plays": false},
                                     {"uid": "9", "first_name": "Cy", "last_name": "Moor"}])");
    GameSettings::GetInstance().LoadFromSharedObject();
    auto manager = platform::Make<FacebookManagerMobile>();
    Log log(*manager);
    manager->InitFacebook();
    EXPECT_THAT(log.Take(), ElementsAre("init_failed", "login_failed")) << "nobody has ever logged in";
    manager->LoadOwnUser();
    EXPECT_THAT(log.Take(), ElementsAre("login_failed"));

    manager->Login();
    EXPECT_THAT(log.Take(), ElementsAre("login_complete"));
    const std::string player = manager->OwnUser()->uid;
    manager->LoadOwnUser();
    EXPECT_THAT(log.Take(), ElementsAre("login_complete"));
    EXPECT_EQ(manager->OwnUser()->uid, player);
    ASSERT_EQ(manager->FriendsWhoPlay().size(), 1);
    EXPECT_EQ(manager->FriendsWhoPlay().front()->Name, "Ada Berg");
    EXPECT_EQ(manager->FriendsToInvite().size(), 1);
    EXPECT_TRUE(manager->HasStoredSession());

    std::vector<std::string> names;
    // Strangers have names too, the player is called "Player", and a number that isn't in the file
    // gives "*Unknown". No frames run before the check, so the local answers come within the
    // calls.
    for (const std::string& uid : {std::string("9"), player, std::string("10")})
        manager->GetPlayerName(
            uid, {log.owner.get(), [&](const auto& user) { names.push_back(user.first_name); }});
    EXPECT_THAT(names, ElementsAre("Cy", "Player", "*Unknown"));

    manager->Logout();
    EXPECT_FALSE(manager->HasStoredSession());
    // Logging out ends the session but keeps the player's identity, so that the next login finds
    // the same one.
    EXPECT_EQ(manager->OwnUser()->uid, player);
    manager->Login();
    EXPECT_EQ(manager->OwnUser()->uid, player) << "players keep their number";

    // The player's save is found by this id. Players only become somebody else if they log out and the
    // settings are cleared.
    GameSettings::GetInstance().LoadDefaults();
    // Assigning the new manager directly would build it while the old one still lives. The log
    // keeps listening to the old one only, so what follows asks the manager itself.
    manager = nullptr;
    manager = platform::Make<FacebookManagerMobile>();
    manager->InitFacebook();
    EXPECT_EQ(manager->OwnUser()->uid, player);
    manager->Logout();
    GameSettings::GetInstance().LoadDefaults();
    manager->Login();
    EXPECT_NE(manager->OwnUser()->uid, player);
}

// Another save may become the current one at any time. It tells anew how things stand with each friend.
TEST(LocalSocialNetworkTest, SharesTheFriendsWithTheSave) {
    test::TestRuntime runtime;
    test::RegistryScope registry;
    runtime.WriteApplicationFile("config/people.json",
                                 R"([{"uid": "7", "friend": true}, {"uid": "8", "friend": true}])");
    auto& saved = VEXMData::CurrentSave().duelGroundFriendData;
    // This entry exists before the login and has to be taken over. Friend 8 has none and gets one
    // through the login.
    saved["7"] = std::make_shared<FriendData>();
    saved["7"]->DueledCount = 3;
    saved["7"]->LastHelpUsed = platform::Date{5};
    const auto manager = platform::Make<FacebookManagerMobile>();
    manager->Login();
    const auto friends = manager->FriendsWhoPlay();
    EXPECT_EQ(friends.at(0)->DueledCount, 3);
    EXPECT_EQ(friends.at(0)->LastHelpUsed, platform::Date{5});
    // The pointers are compared, not the values: save and manager share one object for each
    // friend.
    EXPECT_EQ(saved["8"], friends.at(1)) << "what happens with them is saved";

    // An empty save takes the place of the earlier one. LoadSettings resets the friend objects
    // that are already in use, here from 3 duels to 0, and enters them in the save, so pointers
    // held elsewhere stay valid.
    saved.clear();
    manager->LoadSettings();
    EXPECT_EQ(friends.at(0)->DueledCount, 0);
    EXPECT_FALSE(friends.at(0)->LastHelpUsed);
    EXPECT_EQ(saved["7"], friends.at(0));
}

// A browser that opens nothing, and remembers what it was asked for.
struct FakeBrowser : platform::CurlNetwork {
    using CurlNetwork::CurlNetwork;
    // Returning true claims that the browser has opened. Only the latest address is kept, so a
    // page must be read before the next one is opened.
    bool OpenWebPage(const std::string& address) override {
        page = address;
        return true;
    }
    std::string page;
};

// The strings and the status that the handlers use are declared before the server, so they outlive
// it. The server comes before the settings that hold its address, the settings before the manager
// that is built under them, and the manager before the log that listens to it.
struct OnlineSocialNetworkTest : testing::Test {
    OnlineSocialNetworkTest() {
        // Only the bearer of validToken is known here. Others get the status in failure, so a test
        // can choose between a refusal (400) and a server that is out of order (503).
        server.Get("/me", [this](const httplib::Request& request, httplib::Response& response) {
            if (request.get_header_value("Authorization") == "Bearer " + validToken)
                response.set_content(R"({"id": "100001234567890", "name": "Cy Dahl", "first_name": "Cy"})",
                                     "");
            else
                response.status = failure;
        });
        server.Get("/fql", [this](const httplib::Request&, httplib::Response& response) {
            response.set_content(friends, "");
        });
        server.Get("/logout.php", [](const httplib::Request&, httplib::Response&) {});
        server.Get("/7", [](const httplib::Request&, httplib::Response& response) {
            response.set_content(R"({"first_name": "Ada", "last_name": "Berg"})", "");
        });
        server.Get("/8", [](const httplib::Request&, httplib::Response& response) {
            response.set_content(R"({"first_name": "Bo", "last_name": ""})", "");
        });
    }

    FormFields OpenedPage() const {
        // The cast holds because runtime is built with a FakeBrowser as its network. In an address
        // without "?", find gives npos, and npos + 1 is 0, so the whole address would be decoded.
        const std::string& page = static_cast<const FakeBrowser&>(*runtime.network).page;
        return platform::DecodeForm(page.substr(page.find('?') + 1));
    }
    // Gives the game the page's last address, as the system would.
    void BringBack(const std::string& address) {
        // The address is passed on through the files, and time has to move before the game finds
        // it there.
        BrowserPage::BringBack(runtime.files, address);
        runtime.Advance(600);
    }
    // The state must be read after Login, as it belongs to the page that this call opens. The log
    // must be empty before, or the wait ends at once with an old event. The same goes for Restore.
    void LogIn() {
        manager->Login();
        BringBack("fb12://authorize#access_token=" + validToken + "&state=" + OpenedPage()["state"]);
        runtime.RunUntil([this] { return !log.events.empty(); });
    }
    void Restore() {
        manager->InitFacebook();
        runtime.RunUntil([this] { return !log.events.empty(); });
    }

    std::string validToken = "secret";
    int failure = 400;
    std::string friends =
        R"({"data": [{"uid": 7, "name": "Ada Berg", "first_name": "Ada", "is_app_user": true},
                                       {"uid": 8, "name": "Bo Lind", "first_name": "Bo", "is_app_user": false}]})";
    test::LocalServer<> server;
    test::TestRuntime runtime{test::MakeNetwork<FakeBrowser>};
    test::RegistryScope registry{("<c><facebook><var name='appId' value='12'/><var name='pages_url' value='" +
                                  server.Url("") + "'/><var name='graph_url' value='" + server.Url("") +
                                  "'/></facebook></c>")
                                     .c_str()};
    std::shared_ptr<FacebookManagerMobile> manager = platform::Make<FacebookManagerMobile>();
    Log log{*manager};
};

TEST_F(OnlineSocialNetworkTest, LogsInWithTheBrowser) {
    manager->Login();
    EXPECT_THAT(OpenedPage(), Contains(Pair("redirect_uri", "fb12://authorize")));
    // The first address has the right scheme but a wrong state, the second the right state but
    // another scheme. Both are ignored without ending the login, so the proper address below still
    // completes it.
    BringBack("fb12://authorize#access_token=forged&state=guessed");
    BringBack("other://authorize#access_token=forged&state=" + OpenedPage()["state"]);
    EXPECT_THAT(log.Take(), ElementsAre()) << "anybody can send addresses";
    EXPECT_FALSE(manager->HasStoredSession());

    BringBack("fb12://authorize#access_token=secret&expires_in=3600&state=" + OpenedPage()["state"]);
    runtime.RunUntil([this] { return !log.events.empty(); });
    EXPECT_THAT(log.Take(), ElementsAre("login_complete"));
    EXPECT_EQ(manager->OwnUser()->uid, "100001234567890");
    // The server sends the friend's uid as a number, while the manager keeps it as text.
    EXPECT_EQ(manager->FriendsWhoPlay().at(0)->ExternalId, "7");
    EXPECT_EQ(manager->FriendsToInvite().at(0)->Name, "Bo Lind");

    EXPECT_TRUE(manager->HasStoredSession());
    // The token was given for 3600 seconds, and the clock counts milliseconds.
    runtime.Advance(3600 * 1000);
    EXPECT_FALSE(manager->HasStoredSession()) << "it has expired";
}

TEST_F(OnlineSocialNetworkTest, EndsALoginThatThePlayerHasGivenUp) {
    manager->Login();
    runtime.Advance(60'000);
    EXPECT_THAT(log.Take(), ElementsAre()) << "they may still be typing";
    // The player is back in the game, and no address has come with them. After a short wait this
    // counts as giving up, whereas time alone, even a minute, does not.
    runtime.stage->DispatchEvent(platform::DisplayEvent(platform::DisplayEvent::ACTIVATE));
    runtime.Advance(600);
    EXPECT_THAT(log.Take(), ElementsAre("login_failed"));

    manager->Login();
    // A refusal with the right state ends the login at once, without waiting for the player's
    // return.
    BringBack("fb12://authorize?error=access_denied&state=" + OpenedPage()["state"]);
    EXPECT_THAT(log.Take(), ElementsAre("login_failed"));

    manager->Login();
    // The state is right, but there is neither a token nor an error. That also tells init_failed,
    // unlike the two cases above.
    BringBack("fb12://authorize?state=" + OpenedPage()["state"]);
    EXPECT_THAT(log.Take(), ElementsAre("init_failed", "login_failed")) << "there is no session to begin";
}

TEST_F(OnlineSocialNetworkTest, GoesOnWithTheSessionOfAnOlderVersion) {
    const auto settings = platform::Make<tovra::SharedObjectManager>();
    settings->Init("diskCache");
    settings->SaveValue("token", validToken);
    // The fixture's manager was built before the old token was stored, so a new one is needed to
    // find it. The log doesn't hear this one, which is why the test waits for IsLoggedIn.
    manager = nullptr;
    manager = platform::Make<FacebookManagerMobile>();
    EXPECT_TRUE(manager->HasStoredSession());
    settings->Init("diskCache");
    EXPECT_FALSE(settings->GetValue("token").HasValue()) << "nobody else can read it any more";
    manager->InitFacebook();
    EXPECT_TRUE(runtime.RunUntil([this] { return manager->IsLoggedIn(); }));
}

TEST_F(OnlineSocialNetworkTest, DropsATokenOnlyWhenItIsRefused) {
    LogIn();
    EXPECT_THAT(log.Take(), ElementsAre("login_complete"));
    // From here on the server doesn't accept the token that the game holds. First it answers with
    // 503, which says nothing about the token, and then with 400, which refuses it.
    validToken = "another";
    failure = 503;
    Restore();
    EXPECT_THAT(log.Take(), ElementsAre("init_failed", "login_failed"));
    EXPECT_TRUE(manager->HasStoredSession()) << "the network was only out of order";
    failure = 400;
    Restore();
    EXPECT_THAT(log.Take(), ElementsAre("init_failed", "login_failed"));
    EXPECT_FALSE(manager->HasStoredSession());
}

TEST_F(OnlineSocialNetworkTest, IsNotLoggedInWithoutTheFriends) {
    // An answer without "data" is a failure, although the server has already accepted the player.
    // An empty list, as below, is a valid answer from somebody without friends.
    friends = "{}";
    LogIn();
    EXPECT_THAT(log.Take(), ElementsAre("login_failed"));
    EXPECT_FALSE(manager->IsLoggedIn());
    friends = R"({"data": []})";
    // No new login is needed, so the failed one must have kept its token.
    Restore();
    EXPECT_THAT(log.Take(), ElementsAre("login_complete"));
    manager->Logout();
    // The event comes only after some frames, unlike that of the local network.
    runtime.RunUntil([this] { return !log.events.empty(); });
    EXPECT_THAT(log.Take(), ElementsAre("logout_complete"));
    EXPECT_FALSE(manager->HasStoredSession());
}

TEST_F(OnlineSocialNetworkTest, NamesUsersAndInvitesThem) {
    std::vector<std::string> names;
    // Both names are joined without a space, so "AdaBerg" shows that each part has arrived.
    const auto keep = [&](const FBUserBO& user) { names.push_back(user.first_name + user.last_name); };
    manager->GetPlayerName("7", keep);
    runtime.RunUntil([&] { return names.size() == 1; });
    manager->GetPlayerName("7", keep);  // this name is known by now
    // The server has no page for 9, so both parts of the name are replaced: "*Unknown" and
    // "*User". For 8 the empty last name is a real answer and stays empty.
    manager->GetPlayerName("9", keep);
    runtime.RunUntil([&] { return names.size() == 3; });
    manager->GetPlayerName("8", keep);
    runtime.RunUntil([&] { return names.size() == 4; });
    EXPECT_THAT(names, ElementsAre("AdaBerg", "AdaBerg", "*Unknown*User", "Bo"));

    std::vector<bool> sent;
    const auto onSent = [&](bool isSent) { sent.push_back(isSent); };
    manager->InviteFriends({"8", "9"}, onSent);
    EXPECT_THAT(OpenedPage(), Contains(Pair("to", "8,9")));
    // A request number in the address means that the invitations were sent. The later address has
    // none, so the callback gets false.
    BringBack("fb12://apprequests?request=55");
    manager->InviteFriends({}, onSent);
    // Without chosen friends the field is left out altogether, not sent empty.
    EXPECT_FALSE(OpenedPage().contains("to"));
    BringBack("fb12://apprequests#_=_");
    EXPECT_THAT(sent, ElementsAre(true, false));
}

TEST_F(OnlineSocialNetworkTest, ReadsAndWritesItsData) {
    // The session has to be stored before the requests below, which carry its token.
    FacebookMobile::KeepSession({"secret", {}});
    const auto graph = platform::Make<FacebookMobile>(server.Url(""));
    std::vector<std::string> answers;
    platform::Value page;
    const auto keep = [&](const platform::Value& answer, int status) {
        answers.push_back(std::to_string(status) + " " + answer.ToText());
        page = answer;
    };
    // Waits for one answer and takes it out, so the next call can't return it again. If no answer
    // comes, at(0) throws and the test ends there.
    const auto take = [&] {
        runtime.RunUntil([&] { return !answers.empty(); });
        return std::exchange(answers, {}).at(0);
    };
    std::string batch;
    // Echoes path and method as a JSON string, so the expected texts show what was really
    // requested.
    server.Post(".*", [&](const httplib::Request& request, httplib::Response& response) {
        batch = request.get_param_value("batch");
        response.set_content('"' + request.path + " " + request.get_param_value("method") + '"', "");
    });
    graph->PostData("/me/feed", {{"method", "x"}}, keep);
    EXPECT_EQ(take(), "200 /me/feed x");
    // Deleting is a POST as well, with the method named in a field.
    graph->DeleteObject("/55", keep);
    EXPECT_EQ(take(), "200 /55 delete");
    // The requests of a batch lose their leading slash and gain a question mark: "/me" becomes
    // "me?". The batch itself goes to the root, hence the path "/" and the empty method in the
    // answer.
    graph->BatchRequest({{"/me"}, {"/7"}}, keep);
    EXPECT_EQ(take(), "200 / ");
    EXPECT_EQ(batch, R"([{"method":"GET","relative_url":"me?"},{"method":"GET","relative_url":"7?"}])");

    // Only the network's own pages are opened, as each request carries the token.
    friends =
        R"({"paging": {"next": ")" + server.Url("/7") + R"(", "previous": "http://elsewhere.example/"}})";
    graph->FqlMultiQuery({{"one", "SELECT"}}, keep);
    take();
    EXPECT_TRUE(FacebookMobile::HasNext(page));
    // A copy, because keep overwrites page with each answer, and both directions start from the
    // first page.
    const platform::Value first = page;
    graph->PreviousPage(first, keep);
    // Status 0 stands for a request without an answer from a server: the previous page lies on
    // another host.
    EXPECT_EQ(take().substr(0, 2), "0 ");
    graph->NextPage(first, keep);
    // The next page is the server's "/7". Its answer has no paging, so HasNext is false
    // afterwards.
    EXPECT_EQ(take().substr(0, 4), "200 ");
    EXPECT_FALSE(FacebookMobile::HasNext(page));
}

TEST(OpenGraphPost, NamesThePageAboutTheNews) {
    test::LocalServer<> server;
    std::string target;
    std::atomic<bool> isPosted = false;
    // The handler runs on a server thread. It writes target before it sets the atomic flag, so
    // target is complete once the test sees the flag.
    server.Post(".*", [&](const httplib::Request& request, httplib::Response&) {
        target = request.target;
        isPosted = true;
    });
    test::TestRuntime runtime{test::MakeNetwork<platform::CurlNetwork>};
    PostOnFacebook(ReachLevelOpenGraphPost(7), {"42", "secret", "driftpeak", "http://pages.example"},
                   server.Url(""));
    ASSERT_TRUE(runtime.RunUntil([&] { return isPosted.load(); }));
    // The path joins the user, the app's name and the action. The level becomes the address of a
    // page: 7 gives "level7.html" under the host that was passed in.
    EXPECT_EQ(target,
              "/42/driftpeak:reach?access_token=secret&method=POST&level=http://pages.example/og/"
              "level/level7.html");
    EXPECT_EQ(CompleteObjectiveOpenGraphPost(52).postLink, "/og/objective/objective52.html");
    // There is no page about this currency, so the link stays empty.
    EXPECT_EQ(BuyCurrencyOpenGraphPost(core::CurrencyTypes::HOLIDAY).postLink, "");
}

}  // namespace
}  // namespace driftpeak::project
