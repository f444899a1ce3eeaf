// Finding out about the connection, against the stand-in server.
#include "driftpeak/project/connection/ConnectionManager.hpp"

#include <gmock/gmock.h>

#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/popup/VersionUpdateData.hpp"
#include "support/FakeScreens.hpp"
#include "support/SavedPlayer.hpp"

namespace driftpeak::project {
namespace {

using testing::ElementsAre;
using Event = ConnectionManagerEvent;

// Every test here talks to a server object it can script and waits by running the player's runtime
// until a condition holds. The listeners store the name of the latest answer, and Await hands it
// out and clears it, so each Await sees only what came after the one before.
class ConnectionManagerTest : public testing::Test {
protected:
    ConnectionManagerTest() {
        for (const auto type :
             {Event::CONNECTION_AVAILABLE, Event::CONNECTION_UNAVAILABLE,
              Event::CONNECTION_AVAILABLE_NO_VERSION, Event::VERSION_UNAVAILABLE, Event::VERSION_IS_CURRENT,
              Event::VERSION_UPDATED, Event::VERSION_NOT_UPDATED})
            Manager().AddEventListener(type, [this](platform::Event& event) {
                // Keeps the part after the last colon. A type without a colon is kept whole,
                // because rfind then gives npos and npos + 1 is 0.
                mAnswer = event.Type().Text().substr(event.Type().Text().rfind(':') + 1);
            });
    }
    static ConnectionManager& Manager() { return common::ManagerA::Provide<ConnectionManager>(); }
    std::string Await() {
        // If the run ends without an answer, the result is an empty string, which fails the
        // comparison in the test.
        mPlayer.Runtime().RunUntil([this] { return !mAnswer.empty(); });
        return std::exchange(mAnswer, "");
    }
    bool AwaitPopup() {
        return mPlayer.Runtime().RunUntil([this] { return mScreens.Find<VersionUpdateData>() != nullptr; });
    }
    void SetVersion(const std::string& version) {
        // The handler runs after this method has returned, so it holds its own copy of the
        // version.
        mServer->On("GetVersionRequest", [version](const platform::Value&) {
            return test::Message("com.ziruvurizor.driftpeak.project.player.amf.GetVersionResponse",
                                 {{"exception", nullptr}, {"version", version}, {"cdn", "host"}});
        });
    }

    // A pointer, so that a test can take the server away while the player lives on.
    std::unique_ptr<test::GameServer> mServer = std::make_unique<test::GameServer>();
    test::FakeScreens mScreens;
    std::string mAnswer;  // these two also take what is told while the connection ends
    std::string mLogin;
    // Declared last because it needs the server's address, and so that it is destroyed first,
    // while the server and both strings still exist.
    test::SavedPlayer mPlayer{mServer.get()};
};

TEST_F(ConnectionManagerTest, BringsTheSessionUpOnce) {
    Manager().CheckConnection();
    EXPECT_EQ(Await(), "CONNECTION_AVAILABLE");
    Manager().CheckConnection();
    EXPECT_EQ(Await(), "CONNECTION_AVAILABLE");
    // Two checks lead to one pair of requests, so the second was answered from the session that
    // was already up.
    EXPECT_THAT(mServer->Posts(), ElementsAre("GetTokenRequest", "GetVersionRequest"));
}

TEST_F(ConnectionManagerTest, AsksThePlayerWithoutANetwork) {
    mServer.reset();
    Manager().CheckConnection(true);
    ASSERT_TRUE(AwaitPopup());
    mScreens.Answer<VersionUpdateData>(EPopupCloseData::OK);
    ASSERT_TRUE(AwaitPopup()) << "they may try again";
    mScreens.Answer<VersionUpdateData>(EPopupCloseData::SKIP);
    EXPECT_EQ(Await(), "CONNECTION_UNAVAILABLE");
}

// Both bring up the same session, step by step.
TEST_F(ConnectionManagerTest, LeavesALoginThatIsUnderWayAlone) {
    for (const auto type : {LoginEvent::LOGIN_COMPLETE, LoginEvent::LOGIN_FAILED})
        VEXMLogin::Flow().AddEventListener(type,
                                           [this](platform::Event& event) { mLogin = event.Type().Text(); });
    VEXMLogin::Flow().Login();
    // Nothing has run since the login began, so both are under way together.
    Manager().CheckConnection();
    EXPECT_EQ(Await(), "CONNECTION_AVAILABLE");
    EXPECT_TRUE(mPlayer.Runtime().RunUntil([this] { return !mLogin.empty(); }));
    EXPECT_EQ(mLogin, "login_complete");

    VEXMLogin::Flow().Logout();
    // Cleared so that the last expectation speaks only of the second login.
    mLogin.clear();
    SetVersion("9.0.0");
    // This time the check comes first and the login joins it.
    Manager().CheckConnection();
    VEXMLogin::Flow().Login();
    EXPECT_EQ(Await(), "CONNECTION_AVAILABLE");
    EXPECT_TRUE(AwaitPopup()) << "the login asks which version is the latest before it goes on";
    EXPECT_EQ(mLogin, "");
}

TEST_F(ConnectionManagerTest, LetsThePlayerTryAgainWhenTheConnectionBreaks) {
    mServer->FailNext({{.httpStatus = 500}});  // the request for a token fails
    Manager().CheckConnection();
    ASSERT_TRUE(AwaitPopup());
    // Queued before the popup is answered, since the answer starts the next attempt. The empty
    // first entry lets the token request through.
    mServer->FailNext({{}, {.httpStatus = 500}});  // the request for the version fails
    mScreens.Answer<VersionUpdateData>(EPopupCloseData::OK);
    ASSERT_TRUE(AwaitPopup());
    mScreens.Answer<VersionUpdateData>(EPopupCloseData::OK);
    EXPECT_EQ(Await(), "CONNECTION_AVAILABLE");

    mServer->FailNext({{.httpStatus = 500}});
    Manager().CheckVersion();
    EXPECT_EQ(Await(), "VERSION_UNAVAILABLE");
    // No new failure is queued here. The answer stays the same because a version check does not
    // bring the connection back.
    Manager().CheckVersion();
    EXPECT_EQ(Await(), "VERSION_UNAVAILABLE") << "nobody has connected again";
}

TEST_F(ConnectionManagerTest, ComparesVersionsNumberByNumber) {
    Manager().CheckConnection();
    // Takes the answer about the connection, so that the next Await gets the one about the
    // version.
    Await();
    // The expectations fit a comparison of each place by itself: 1.1.1 counts as newer because its
    // last 1 is above 0, and 0.9.0 because 9 is above 2, while no place of 0.1.0 is higher.
    const struct {
        const char* latest;  // the game's own version is 1.2.0
        bool isCurrent;
    } cases[] = {{"1.2.0", true},  {"0.1.0", true},  {"ios=9.0.0~android=9.0.0", true},
                 {"1.1.1", false}, {"0.9.0", false}, {"1.2", false}};
    for (const auto& [latest, isCurrent] : cases) {
        SCOPED_TRACE(latest);
        SetVersion(latest);
        Manager().CheckVersion();
        // The answer about a newer version comes only after the player has closed the popup.
        if (!isCurrent) {
            ASSERT_TRUE(AwaitPopup());
            mScreens.Answer<VersionUpdateData>(EPopupCloseData::SKIP);
        }
        EXPECT_EQ(Await(), isCurrent ? "VERSION_IS_CURRENT" : "VERSION_NOT_UPDATED");
    }
}

}  // namespace
}  // namespace driftpeak::project
