// The game server over loopback, in its real format. It answers as the one inside the game does, unless a
// test says otherwise, and keeps the saves that it is sent. Also a program of its own, `gameserver`.
#pragma once

#include <atomic>
#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "driftpeak/project/inventory/Cards.hpp"
#include "driftpeak/project/server/GameServer.hpp"
#include "platform/record/Record.hpp"
#include "support/LiveDuels.hpp"
#include "support/LocalServer.hpp"

namespace test {

// A message, by its class and members. Classes that the program knows become their records.
platform::Value Message(const std::string& alias, std::vector<platform::NamedValue> members = {});

// All cards of the game, as its content is built.
std::vector<std::shared_ptr<const driftpeak::project::CardTemplate>> ReadCards();

class GameServer {
public:
    // Called on the server's thread. A request that nobody answers gets the answer of its name, with nothing
    // in it.
    using Answer = std::function<platform::Value(const platform::Value& request)>;
    // In place of the next answer.
    struct Fault {
        int httpStatus = 200;
        std::int32_t status = 0;
        std::optional<std::string> body;  // all of it, as it is
        std::chrono::milliseconds delay{0};
        bool closesInTheMiddle = false;
    };

    static constexpr const char* TOKEN = "stand-in";  // of every session

    explicit GameServer(int port = 0);

    std::string Url() const { return mHttp.Url("/game"); }
    // What a post gets, for those who need no network.
    std::string Respond(std::string_view body);
    // By the class name of the request, without its package.
    void On(const std::string& request, Answer answer);
    void FailNext(std::vector<Fault> faults);
    // Goes out with the next answer.
    void Notify(platform::Value notification);
    // Brings two players together for a live duel.
    void StartDuel(const LiveDuels::Player& first, const LiveDuels::Player& second);
    // Of the last live duel; nobody if it was broken off.
    std::optional<double> WinnerOfDuel();
    // Answers that hold one message come without an array around it.
    void SetUnwrapsSingleMessages(bool unwraps) { mUnwraps = unwraps; }

    // The simple names of the requests that came, one line a post: "GetTokenRequest PingRequest".
    std::vector<std::string> Posts();
    std::string LastToken();

private:
    void OnPost(const httplib::Request& request, httplib::Response& response);
    std::string MakeResponse(std::string_view body, std::int32_t status);
    std::optional<Fault> TakeFault();
    platform::Value AnswerTo(const platform::Value& request);

    void KeepSaves();

    std::mutex mMutex;
    platform::SystemClock mClock;
    driftpeak::project::GameServer mServer;
    std::map<std::string, Answer> mAnswers;
    std::vector<Fault> mFaults;
    std::vector<platform::Value> mNotifications;
    LiveDuels mLiveDuels;
    std::vector<std::string> mPosts;
    std::string mToken;
    std::map<double, std::string> mSaves;  // by the player's number in the social network
    std::atomic<bool> mUnwraps = false;
    LocalServer<> mHttp;
};

}  // namespace test
