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

// Makes a message from the name of its class and its members. If the program knows the class, the message
// becomes a record of it.
platform::Value Message(const std::string& alias, std::vector<platform::NamedValue> members = {});

// All cards of the game, as its content is built.
std::vector<std::shared_ptr<const driftpeak::project::CardTemplate>> ReadCards();

class GameServer {
public:
    // Makes the answer to a request. It is called on the server's thread. A request without such a function
    // is answered by an empty message with the fitting name.
    using Answer = std::function<platform::Value(const platform::Value& request)>;
    // What the server does wrong, in place of its next answer.
    struct Fault {
        int httpStatus = 200;
        std::int32_t status = 0;
        std::optional<std::string> body;  // the whole body of the answer
        std::chrono::milliseconds delay{0};
        bool closesInTheMiddle = false;
    };

    static constexpr const char* TOKEN = "stand-in";  // the token of every session

    explicit GameServer(int port = 0);

    std::string Url() const { return mHttp.Url("/game"); }
    // The answer to a body that is posted, for programs that need no network.
    std::string Respond(std::string_view body);
    // Sets the answer to a class of requests, whose name is given without its package.
    void On(const std::string& request, Answer answer);
    void FailNext(std::vector<Fault> faults);
    // Sends a message that nobody has asked for, with the next answer.
    void Notify(platform::Value notification);
    // Brings two players together for a live duel.
    void StartDuel(const LiveDuels::Player& first, const LiveDuels::Player& second);
    // Who has won the last live duel. Nobody if it was broken off.
    std::optional<double> WinnerOfDuel();
    // If set, an answer that holds a single message has no array around it.
    void SetUnwrapsSingleMessages(bool unwraps) { mUnwraps = unwraps; }

    // The names of all requests that came. The requests of one post are in one text: "GetTokenRequest
    // PingRequest".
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
