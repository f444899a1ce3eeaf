/*
 * Checks what the player manager keeps, sends and answers: remembered accounts, the session token,
 * the player's clock and the dates of saves. Most tests call Start, which builds a new manager
 * over the same storage folder, so what is read after a second Start must have come from files.
 * Server messages are played in through the registry's channel and time through the runtime's
 * clock, so no test needs a network or real waiting. Without a connection, the manager's own data
 * layer answers instead. The last tests cover lookups and text rules that need no manager object.
 */
#include "driftpeak/project/player/PlayerManagerKX.hpp"

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "driftpeak/core/player/PlayerTypes.hpp"
#include "driftpeak/core/player/SavedLogin.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/data/SharedObjectManager.hpp"

namespace driftpeak::project {
namespace {

using core::PlayerEvent;
using core::PlayerLoginInfo;
using core::PlayerManager;
using testing::ElementsAre;
using testing::IsEmpty;

// The generated records are registered before any manager is made. mManager is declared last, so
// it is destroyed while the runtime and the registry still exist.
class PlayerManagerTest : public testing::Test {
protected:
    PlayerManagerTest() {
        core::RegisterGeneratedCode();
        project::RegisterGeneratedCode();
    }
    // The game's next run, on the same device.
    void Start() {
        // The old manager is released before the new one is made. With the assignment alone, both
        // would exist for a moment and the new one could start before the old one was gone.
        mManager.reset();
        mManager = platform::Make<PlayerManagerKX>();
        mManager->Init();
    }
    // Searches the raw bytes of each stored file. It finds text only where it is stored plainly,
    // so an encoded password counts as out of sight.
    bool IsAnywhereOnTheDevice(const std::string& secret) const {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(mRuntime.StorageFolder())) {
            if (entry.is_directory()) continue;
            std::ifstream file(entry.path(), std::ios::binary);
            const std::string content(std::istreambuf_iterator<char>(file), {});
            if (content.find(secret) != content.npos) return true;
        }
        return false;
    }

    test::TestRuntime mRuntime;
    test::RegistryScope mRegistry;
    std::shared_ptr<PlayerManagerKX> mManager;
};

TEST_F(PlayerManagerTest, RemembersPasswordsOutOfSight) {
    Start();
    EXPECT_EQ(mManager->UserAccountData(), nullptr);
    mManager->SetUsername("ada");
    mManager->SetPassword("Se$ret42");
    mManager->SetSaveUserData(true);
    core::LoginResponse response;
    mManager->OnLoginResponse(response);
    // Files are written some time after the login response, so the test waits for the name to
    // appear. Only then does the password's absence mean anything: before the write, neither would
    // be found.
    EXPECT_TRUE(mRuntime.RunUntil([this] { return IsAnywhereOnTheDevice("ada"); }));
    EXPECT_FALSE(IsAnywhereOnTheDevice("Se$ret42"));

    Start();
    ASSERT_TRUE(mManager->UserAccountData());
    EXPECT_EQ(mManager->UserAccountData()->Username, "ada");
    EXPECT_EQ(mManager->UserAccountData()->Password, "Se$ret42");
    // SetSaveUserData wasn't called on this second manager, so a successful login makes it forget
    // the stored account instead of keeping it.
    mManager->OnLoginResponse(response);  // this player doesn't want to be remembered
    Start();
    EXPECT_EQ(mManager->UserAccountData(), nullptr);
}

TEST_F(PlayerManagerTest, ReadsPasswordsOfOlderVersions) {
    Start();  // a manager that starts registers its records
    const auto login = std::make_shared<PlayerLoginInfo>();
    login->Username = "ada";
    login->Password = "Se$ret42";
    const auto store = platform::Make<tovra::SharedObjectManager>();
    store->Init("DefaultGameData");
    // Stores the login record as plain AMF, password included, under the names the manager reads
    // at its start. The manager has to take this form as well as its own hidden one.
    store->SaveValue("player", std::make_shared<platform::ByteArray>(platform::WriteAmf(login)));
    Start();
    ASSERT_TRUE(mManager->UserAccountData());
    EXPECT_EQ(mManager->UserAccountData()->Password, "Se$ret42");
}

TEST_F(PlayerManagerTest, KeepsTheSessionUntilTheConnectionIsLost) {
    Start();
    std::vector<std::string> events;
    mManager->AddEventListener(PlayerEvent::GET_TOKEN, [&](PlayerEvent& event) {
        events.push_back(std::to_string(event.ReturnCode()));
    });
    mManager->GetToken();
    // One request is sent, and the two answers below are both played in without asking again. The
    // refusal passes on its code 5 and sets no token, while the success reports 0.
    EXPECT_EQ(mRegistry.channel->sent.size(), 1u);
    core::GetTokenResponse refusal;
    refusal.exception = std::make_shared<common::AbstractException>();
    refusal.exception->code = 5;
    mRegistry.channel->Answer(std::move(refusal));
    EXPECT_FALSE(mManager->Token());
    core::GetTokenResponse response;
    response.token = "abc";
    mRegistry.channel->Answer(std::move(response));
    EXPECT_THAT(events, ElementsAre("5", "0"));
    // The channel's external id follows the token: it is set by the successful answer and emptied
    // together with the token when the connection is lost.
    EXPECT_EQ(mRegistry.channel->ExternalId(), "abc");
    mManager->OnConnectionLost();
    EXPECT_FALSE(mManager->Token());
    EXPECT_EQ(mRegistry.channel->ExternalId(), "");
}

TEST_F(PlayerManagerTest, NeverTakesAFatalErrorForASuccess) {
    Start();
    std::vector<bool> successes;
    mManager->AddEventListener(PlayerEvent::LOGIN_PLAYER,
                               [&](PlayerEvent& event) { successes.push_back(event.Success()); });
    core::LoginResponse response;
    response.exception = std::make_shared<common::AbstractException>();
    response.exception->code = static_cast<std::int32_t>(core::PlayerErrorCodes::FATAL_ERROR);
    // The response goes straight to the handler, without a request. An exception with this code
    // must give Success() == false like any other refusal.
    mManager->OnLoginResponse(response);
    EXPECT_THAT(successes, ElementsAre(false));
}

TEST_F(PlayerManagerTest, AnswersForAccountsOnTheDevice) {
    // Overrides the response handlers to record what arrives, and makes Dal accessible so that the
    // test can send requests itself. The parental control response is cloned because the handler
    // gets only a reference to it.
    struct CuriousManager : PlayerManagerKX {
        void OnGetParentalControlResponse(core::GetParentalControlResponse& response) override {
            limits = platform::CloneRecord(response);
        }
        void OnPingResponse(common::PingResponse& response) override { pings += response.ping; }
        void OnForgotPasswordResponse(core::ForgotPasswordResponse&) override { ++forgotten; }
        using PlayerManagerKX::Dal;
        std::shared_ptr<core::GetParentalControlResponse> limits;
        int pings = 0;
        int forgotten = 0;
    };
    // Without a connection, Dal answers the requests on the device. The answers arrive within the
    // DoAmfRequest call, so the checks follow directly, with no RunUntil.
    mRegistry.channel->isConnected = false;
    const auto manager = platform::Make<CuriousManager>();
    manager->Init();
    core::GetParentalControlRequest question;
    question.playerId = 7;
    manager->Dal().DoAmfRequest(question);
    ASSERT_TRUE(manager->limits);
    // The local answer repeats the player id from the question and carries the current calendar
    // time, not fixed values.
    EXPECT_EQ(manager->limits->playerId, 7);
    EXPECT_EQ(manager->limits->endWeekEnd, platform::Date{mRuntime.clock.CalendarNow()});
    manager->Dal().DoAmfRequest(common::PingRequest());
    manager->Dal().DoAmfRequest(core::ForgotPasswordRequest());
    // pings adds up the values in the answers, so 1 stands for a single answer that carries a ping
    // of 1.
    EXPECT_EQ(manager->pings, 1);
    EXPECT_EQ(manager->forgotten, 1);

    EXPECT_FALSE(manager->LoginNameResponse());
    manager->Dal().DoAmfRequest(core::CheckLoginNameRequest());
    EXPECT_TRUE(manager->LoginNameResponse());
    manager->RegisterFromAMF(core::RegisterRequest());
    // Registering drops the answer to the earlier name check, so it can't be taken for one about
    // the new account.
    EXPECT_FALSE(manager->LoginNameResponse());
    manager->DoLogin(core::LoginRequest());
    EXPECT_EQ(mRegistry.channel->DtbId(), INT32_MAX) << "as reports name the player";

    // These messages are for players in a browser. Here they only leave a line in the log.
    const test::TraceLines trace;
    mRegistry.channel->Answer(SendTextMessageTextNotification());
    EXPECT_THAT(trace.lines, ElementsAre(testing::HasSubstr("OnSendTextMessageTextNotification")));
}

// 2500 ms count as 2000, since part of a second is cut off. Turning the calendar forward by an
// hour changes nothing, because after its start the player's date follows elapsed time and not the
// calendar.
TEST_F(PlayerManagerTest, ItsClockCountsFullSeconds) {
    Start();
    const double start = mRuntime.clock.CalendarNow();
    EXPECT_EQ(mManager->PlayerDate().time, start);
    mRuntime.clock.Advance(2500);
    EXPECT_EQ(mManager->PlayerDate().time, start + 2000);
    mRuntime.clock.SetCalendar(start + 3'600'000);  // somebody turns the device's clock
    EXPECT_EQ(mManager->PlayerDate().time, start + 2000);
}

TEST_F(PlayerManagerTest, ComparesTheDatesOfTheSaves) {
    Start();
    const auto network = platform::Make<test::FakeSocialNetwork>();
    common::ManagerA::SetManager(test::FakeSocialNetwork::DEFINITION, network);
    network->Login();
    std::vector<std::string> events;
    for (const auto type : {PlayerEventKX::SAVE_DATE_SYNCED, PlayerEventKX::SAVE_DATE_UNSYNCED})
        mManager->AddEventListener(type, [&](platform::Event& event) {
            // Keeps what follows the last colon of the event type. If there is no colon, rfind
            // gives npos, npos + 1 is 0 and the whole text stays.
            events.emplace_back(event.Type().Text().substr(event.Type().Text().rfind(':') + 1));
        });
    // Runs one comparison and returns its events, leaving the list empty for the next. The check
    // is called twice on purpose: the second call comes while the first still waits for its answer
    // and must not send a request.
    const auto check = [&](std::optional<double> device, std::optional<double> server) {
        const auto toDate = [](double time) { return platform::Date{time}; };
        mManager->SetLastSaveDateDevice(device ? std::optional(toDate(*device)) : std::nullopt);
        mManager->CheckSavedDateServer();
        mManager->CheckSavedDateServer();
        GetLastSavedDateResponse response;
        if (server) response.lastSavedDate = toDate(*server);
        mRegistry.channel->Answer(std::move(response));
        return std::exchange(events, {});
    };
    // A difference of 5000 ms still counts as the same save, and 5001 ms doesn't, whichever side
    // is newer. Thirty days are 2'592'000'000 ms, more than a signed 32-bit number holds, so the
    // difference must not be narrowed. If either date is absent there is nothing to compare, and
    // the saves count as synced.
    EXPECT_THAT(check(100'000, 105'000), ElementsAre("SAVE_DATE_SYNCED"));
    EXPECT_THAT(check(105'001, 100'000), ElementsAre("SAVE_DATE_UNSYNCED"));
    EXPECT_THAT(check(100'000, 100'000 + 30 * 86'400'000.0), ElementsAre("SAVE_DATE_UNSYNCED"));
    EXPECT_THAT(check(std::nullopt, 1), ElementsAre("SAVE_DATE_SYNCED"));
    EXPECT_THAT(check(1, std::nullopt), ElementsAre("SAVE_DATE_SYNCED"));
    EXPECT_EQ(mRegistry.channel->sent.size(), 5u) << "A check that runs isn't started again";

    // An answer that comes after the time-out is ignored.
    mManager->CheckSavedDateServer();
    // This goes past the time-out of the check. Neither the time-out nor the late answer tells the
    // listeners anything.
    mRuntime.Advance(5100);
    mRegistry.channel->Answer(GetLastSavedDateResponse());
    EXPECT_THAT(events, IsEmpty());
}

TEST(PlayerTypes, SayWhatTheAccountServiceMeans) {
    using namespace core;
    // The ids are given as plain numbers cast to the enumeration. An id without an entry gives
    // null instead of a default.
    EXPECT_EQ(common::GetById(PlayerErrorCodes(-6))->description, "Server full.");
    EXPECT_EQ(common::GetById(PlayerStatuses(0)), nullptr);
    EXPECT_EQ(common::GetByName<PlayerStatuses>("CANCELED")->resourceNameId, 1286306769629);
}

// The cases lie on the limits. Names of 3 and 18 characters pass, while 2 and 19 fail, as do a
// hyphen in front, an underscore at the end and a space. Passwords pass with 4 characters and fail
// with 3 or 19, or with a space. Addresses fail without an @, without a dot in the domain, with
// two characters before the @ and with the five-letter ending "organ".
TEST(PlayerManager, KnowsWhatCanBeANameAPasswordOrAnAddress) {
    for (const char* const name : {"ab1", "a-b_c", "Ada", "a_b", "123456789012345678"})
        EXPECT_TRUE(PlayerManager::CheckLoginNameConformity(name)) << name;
    for (const char* const name : {"ab", "-abc", "abc_", "1234567890123456789", "a b", ""})
        EXPECT_FALSE(PlayerManager::CheckLoginNameConformity(name)) << name;
    EXPECT_TRUE(PlayerManager::CheckPasswordConformity("aB3$"));
    for (const char* const password : {"abc", "ab cd", "1234567890123456789"})
        EXPECT_FALSE(PlayerManager::CheckPasswordConformity(password)) << password;
    EXPECT_TRUE(PlayerManager::CheckEmailConformity("ada.berg@post.example.org"));
    for (const char* const email : {"ada", "ada@org", "ab@example.org", "ada@example.organ"})
        EXPECT_FALSE(PlayerManager::CheckEmailConformity(email)) << email;
}

}  // namespace
}  // namespace driftpeak::project
