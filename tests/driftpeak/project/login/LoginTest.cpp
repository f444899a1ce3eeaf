// Logging in and saving, against the stand-in server.
#include <gmock/gmock.h>

#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/popup/VersionUpdateData.hpp"
#include "driftpeak/project/save/SyncPopupData.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/files/FileSystem.hpp"
#include "support/FakeScreens.hpp"
#include "support/SavedPlayer.hpp"

namespace driftpeak::project {
namespace {

using testing::Contains;
using testing::ElementsAre;

// One device of the player, started and not yet logged in.
class Device {
public:
    explicit Device(test::GameServer& server) : player(&server) {
        player.Start();
        // The listeners are added after Start, so events told during the start are not recorded in
        // mTold.
        for (const auto type :
             {LoginEvent::CONNECTION_COMPLETE, LoginEvent::CONNECTION_FAILED, LoginEvent::LOGIN_STARTED,
              LoginEvent::LOGIN_COMPLETE, LoginEvent::LOGIN_FAILED, LoginEvent::LOGOUT_COMPLETE})
            VEXMLogin::Flow().AddEventListener(type, mListener);
        for (const auto type : {VEXMDataEvent::LOAD_COMPLETE, VEXMDataEvent::LOAD_FAILED,
                                VEXMDataEvent::SAVE_COMPLETE, VEXMDataEvent::SAVE_FAILED})
            player.Store().AddEventListener(type, mListener);
    }

    // Waits for an event. Gives all events up to this one, or nothing if it doesn't come.
    std::vector<std::string> Await(const std::string& event) {
        // The list is emptied whether or not the event came, so each Await starts with what was
        // told after the previous one. If the wait fails, the events gathered so far are dropped
        // and an empty list makes the caller's matcher fail.
        const bool isTold = player.Runtime().RunUntil([&] { return std::ranges::count(mTold, event) > 0; });
        auto told = std::exchange(mTold, {});
        return isTold ? told : std::vector<std::string>();
    }
    void LogIn() {
        VEXMLogin::Flow().Login();
        EXPECT_THAT(Await("login_complete"), ElementsAre("login_started", "login_complete"));
    }
    // Loads the save, and gives the event that tells the outcome.
    std::string Load() {
        // Any recorded event ends the wait, so mTold has to be empty on entry. An event left from
        // an earlier step would be taken for the outcome of this load.
        player.Store().Load();
        player.Runtime().RunUntil([&] { return !mTold.empty(); });
        return std::exchange(mTold, {}).front();
    }
    // Saves on the device alone, a minute later than anything was saved before.
    void PlayOffline(std::int32_t coins) {
        player.SetCoins(coins);
        player.Save();
        // Moving the clock makes the dates of successive saves differ. The Await that follows also
        // removes save_complete from mTold, so the next step doesn't see it.
        player.Runtime().clock.Advance(60'000);
        Await("save_complete");
    }
    // With true, Save sends to the server as well. ElementsAre demands that save_complete is the
    // one event told since the last Await, so a stray load or connection event fails the test too.
    void Upload() {
        player.Store().Save(true);
        EXPECT_THAT(Await("save_complete"), ElementsAre("save_complete"));
    }

private:
    std::vector<std::string> mTold;  // also keeps what is told while the connection ends

public:
    // Declared after mTold and therefore destroyed before it. Events told while the player is torn
    // down still find a list to go into.
    test::SavedPlayer player;

private:
    const platform::EventHandler mListener = [this](platform::Event& event) {
        mTold.emplace_back(event.Type().Text());
    };
};

// All devices of a test share mServer and mScreens. That is how a save from one device reaches the
// next, and also why popups and modules left open carry over from one loop round to the following
// one.
class LoginTest : public testing::Test {
protected:
    // A device on which the player has saved online, in an earlier run.
    void PlayElsewhere(std::int32_t coins) {
        // This device is gone when the function returns, so the server's copy is what it leaves
        // for the test. The outcome of Load is not checked, because on the first call the server
        // has no save and on later ones it has.
        Device device(mServer);
        device.LogIn();
        device.Load();
        device.player.SetCoins(coins);
        device.Upload();
    }

    test::GameServer mServer;
    test::FakeScreens mScreens;
};

TEST_F(LoginTest, FirstLoginUploadsWhatTheDeviceHas) {
    Device device(mServer);
    EXPECT_FALSE(VEXMLogin::IsConnected());
    device.LogIn();
    EXPECT_TRUE(VEXMLogin::IsConnected());
    EXPECT_EQ(device.Load(), "load_failed");  // because the server has no save yet
    device.player.SetCoins(5);
    device.Upload();
    // Posts holds every request since the server was made, in order. The first two belong to the
    // login, and an additional or reordered request fails here.
    EXPECT_THAT(mServer.Posts(), ElementsAre("GetTokenRequest", "GetVersionRequest", "GetPlayerSaveRequest",
                                             "GetPlayerInfoRequest", "SendPlayerSaveRequest"));
    EXPECT_EQ(mServer.LastToken(), "stand-in");
}

TEST_F(LoginTest, ANewDeviceTakesTheServersSave) {
    PlayElsewhere(5);
    Device device(mServer);
    device.LogIn();
    EXPECT_EQ(device.Load(), "load_complete");
    EXPECT_EQ(device.player.Coins(), 5);
    // Taking the server's save on a device without progress of its own leaves no conflict, so the
    // player isn't asked to choose.
    EXPECT_FALSE(device.player.Store().CheckIfShouldDoSync());
}

// An event must tell that the player is another one, as the screens still show the former one's things.
TEST_F(LoginTest, AnotherUserOfTheDeviceStartsAnew) {
    Device device(mServer);
    device.LogIn();
    device.player.Store().ResetData();
    device.player.SetCoins(5);
    device.player.Save();
    // The logout must have ended before the account is exchanged, or the next login would still
    // meet the first player's session.
    VEXMLogin::Flow().Logout();
    device.Await("logout_complete");
    device.player.SocialNetwork().user = {{"77", "Bo Lind", "Bo", "Lind"}};
    device.LogIn();
    // Nothing was uploaded in this test, yet the load tells load_complete, not load_failed as on a
    // first login. The 1000 coins are those of a new game, where the former player's 5 would show
    // that data was carried over.
    EXPECT_EQ(device.Load(), "load_complete");
    EXPECT_EQ(device.player.Coins(), 1000);
    const auto files = device.player.Runtime().files.List(platform::Folder::STORAGE, "Data");
    EXPECT_TRUE(std::ranges::any_of(files, [](const auto& name) { return name.ends_with(".old"); }))
        << "the first one's things are kept";
}

TEST_F(LoginTest, NothingGoesOverASaveThatThisGameCantRead) {
    // The exception is null, so the request itself succeeds and the load fails only because the
    // bytes are no readable save. The upload must then be refused on the device: save_failed is
    // told and SendPlayerSaveRequest is never posted.
    mServer.On("GetPlayerSaveRequest", [](const platform::Value&) {
        const auto newer = std::make_shared<platform::ByteArray>(platform::ToBytes("of a newer game"));
        return test::Message("com.ziruvurizor.driftpeak.project.player.amf.GetPlayerSaveResponse",
                             {{"exception", nullptr}, {"playerSave", newer}});
    });
    Device device(mServer);
    device.LogIn();
    EXPECT_EQ(device.Load(), "load_failed");
    device.player.Store().Save(true);
    EXPECT_THAT(device.Await("save_failed"), ElementsAre("save_failed"));
    EXPECT_THAT(mServer.Posts(), testing::Not(Contains("SendPlayerSaveRequest")));
}

TEST_F(LoginTest, ASaveDuringALoadLeavesItsAnswerAlone) {
    PlayElsewhere(5);
    Device device(mServer);
    device.LogIn();
    device.player.Store().Load();
    // The save starts while the answer to the load is still due. Contains is used instead of
    // ElementsAre, because events of the save may be told before load_complete.
    device.player.Store().Save(true);
    EXPECT_THAT(device.Await("load_complete"), Contains("load_complete"));
}

TEST_F(LoginTest, ThePlayerChoosesBetweenTwoSaves) {
    enum Choice { SERVER, DEVICE, NEITHER };
    for (const Choice choice : {SERVER, DEVICE, NEITHER}) {
        SCOPED_TRACE(choice);
        PlayElsewhere(5);
        Device device(mServer);
        VEXMDataImpl& store = device.player.Store();
        // Progress made before the login gives the device a save of its own, 7 coins against the
        // server's 5, and this is what brings up the popup.
        device.PlayOffline(7);

        // Nobody has asked the server yet: the first upload does.
        const std::size_t posts = mServer.Posts().size();
        device.LogIn();
        store.Save(true);
        ASSERT_THAT(device.Await("save_complete"), ElementsAre("save_complete"));
        const auto popup = mScreens.Find<SyncPopupData>();
        ASSERT_TRUE(popup);
        EXPECT_EQ(popup->DataServer.CoinsOwned, 5);
        EXPECT_EQ(popup->DataDevice.CoinsOwned, 7);
        // Three requests: two for the login and one that fetches the server's save. The device's
        // save isn't sent while the question is open, although save_complete has been told.
        EXPECT_EQ(mServer.Posts().size(), posts + 3);

        // An open submodule shows whether the choice rebuilds the screens: taking the server's
        // save opens a main module and closes the submodules, while the other choices leave both
        // as they are.
        mScreens.OpenSubModule(EGlintModuleDefinition::HUD, {});
        // Does what the popup does after the player's choice.
        if (choice == SERVER) store.UseServerData();
        if (choice == DEVICE) store.UseDeviceData();
        // Closing the popup without an answer decides nothing, so the device keeps its 7 coins and
        // CheckIfShouldDoSync stays true.
        if (choice == NEITHER)
            mScreens.Answer<SyncPopupData>();
        else
            mScreens.Answer<SyncPopupData>(choice == SERVER ? EPopupCloseData::YES : EPopupCloseData::NO);
        EXPECT_EQ(device.player.Coins(), choice == SERVER ? 5 : 7);
        EXPECT_EQ(store.CheckIfShouldDoSync(), choice == NEITHER);
        EXPECT_EQ(mScreens.mainModule.has_value(), choice == SERVER);
        EXPECT_EQ(mScreens.subModules.empty(), choice == SERVER) << "the map's bars go with the map";
        // The screens outlive the round. Without the reset, the main module opened for SERVER
        // would still be there when DEVICE expects none.
        mScreens.mainModule.reset();
        device.Await("load_complete");
        store.Save(true);
        device.Await("save_complete");
        // Either decision unblocks the upload, which adds one request, so posts + 4 in all.
        // Undecided, Save(true) still sends nothing and the number stays at posts + 3.
        EXPECT_EQ(mServer.Posts().size(), posts + 3 + (choice == NEITHER ? 0 : 1));
        // Starting again reads the save from the device, which proves that the choice was stored
        // and not just held in memory.
        device.player.Start();
        EXPECT_EQ(device.player.Coins(), choice == SERVER ? 5 : 7);
    }
}

// A login may end while the player is choosing already.
TEST_F(LoginTest, ALoadWaitsForThePlayersChoice) {
    PlayElsewhere(5);
    Device device(mServer);
    VEXMDataImpl& store = device.player.Store();
    device.PlayOffline(7);
    device.LogIn();
    store.Save(true);
    device.player.Runtime().RunUntil([&] { return mScreens.Find<SyncPopupData>() != nullptr; });

    // The answer to the load changes ServerJSONSave, so a difference from this value tells that
    // the answer has arrived while the popup is still open.
    const auto known = store.ServerJSONSave();
    store.Load();
    EXPECT_TRUE(device.player.Runtime().RunUntil([&] { return store.ServerJSONSave() != known; }));
    store.UseDeviceData();
    store.Save(true);
    mScreens.Answer<SyncPopupData>(EPopupCloseData::NO);
    // The load is told as complete once, after the choice. Neither the late answer nor the upload
    // may tell it again or raise the question anew.
    EXPECT_THAT(device.Await("load_complete"), Contains("load_complete").Times(1));
    EXPECT_FALSE(store.CheckIfShouldDoSync()) << "the player is asked once";
}

TEST_F(LoginTest, EveryStepMayLoseTheConnection) {
    for (const int step : {0, 1}) {  // first the request for the token fails, then the one for the version
        SCOPED_TRACE(step);
        Device device(mServer);
        // A default Fault lets its request through, so step sets how many succeed first. For step
        // 0 the list is just the 500 and the token request fails; for step 1 it is one default
        // entry and then the 500, which hits the version request.
        std::vector<test::GameServer::Fault> faults(step);
        faults.push_back({.httpStatus = 500});
        mServer.FailNext(faults);
        VEXMLogin::Flow().Login();
        EXPECT_THAT(device.Await("login_failed"), Contains("connection_failed"));
        EXPECT_TRUE(mScreens.Find<LoginWarningPopupData>());
        // The popup is answered before the next round, as the shared screens would otherwise still
        // hold it and Find would succeed without a new warning.
        mScreens.Answer<LoginWarningPopupData>();
        EXPECT_FALSE(VEXMLogin::IsConnected());
        device.LogIn();  // the next login succeeds
    }
}

TEST_F(LoginTest, StartsWithoutAServer) {
    auto server = std::make_unique<test::GameServer>();
    Device device(*server);
    // The server goes after the device has started and before it first connects. AutomatedLogin
    // must still end in login_complete, with no login_started before it, and the load then has to
    // be served by the device.
    server.reset();
    VEXMLogin::Flow().InitServerCom();
    EXPECT_THAT(device.Await("connection_failed"), ElementsAre("connection_failed"));
    VEXMLogin::Flow().AutomatedLogin();
    EXPECT_THAT(device.Await("login_complete"), ElementsAre("login_complete"));
    EXPECT_EQ(device.Load(), "load_complete");
}

TEST_F(LoginTest, RefusesGamesThatAreTooOld) {
    const struct {
        const char* version;  // the game's own is 1.2.0
        bool isRefused;
    } cases[] = {{"1.2.0", false},
                 {"1.1.9", false},
                 {"0.9.9", false},
                 {"1.2.1", true},
                 {"1.10.0", true},
                 {"2.0.0", true},
                 {"1.2", true},
                 {"1.2.0.1", true},
                 {"ios=9.0.0~android=9.0.0", false},
                 {"", false},  // the server names no version
                 {"ios=1.0.0~desktop=1.2.1", true}};
    for (const auto& [version, isRefused] : cases) {
        SCOPED_TRACE(version);
        mServer.On("GetVersionRequest", [text = std::string(version)](const platform::Value&) {
            return test::Message("com.ziruvurizor.driftpeak.project.player.amf.GetVersionResponse",
                                 {{"exception", nullptr}, {"version", text}, {"cdn", ""}});
        });
        Device device(mServer);
        if (!isRefused) {
            device.LogIn();
            continue;
        }
        VEXMLogin::Flow().Login();
        // The login stops at this popup until it is answered. SKIP then ends it with login_failed,
        // followed by a logout, so Await gathers both events.
        device.player.Runtime().RunUntil([&] { return mScreens.Find<VersionUpdateData>() != nullptr; });
        mScreens.Answer<VersionUpdateData>(EPopupCloseData::SKIP);
        EXPECT_THAT(device.Await("logout_complete"), Contains("login_failed"));
        EXPECT_FALSE(VEXMLogin::IsConnected());
        // A warning left open would carry over into the next case through the shared screens.
        if (mScreens.Find<LoginWarningPopupData>()) mScreens.Answer<LoginWarningPopupData>();
    }
}

}  // namespace
}  // namespace driftpeak::project
