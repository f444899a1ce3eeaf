// The other player of the robot's live duels. They have a device of their own, but no screen.
#pragma once

#include "support/LivePlayer.hpp"
#include "support/TestRuntime.hpp"

namespace robot {

class Rival {
public:
    Rival(test::GameServer& server, test::TestRuntime& runtime) : mServer(server), mRuntime(runtime) {}

    // Begins a duel, or changes what the rival does in it. Takes the words of the robot's step. False for
    // what the rival can't do.
    bool Do(const std::string& what);

private:
    void StartDuel();

    test::GameServer& mServer;
    test::TestRuntime& mRuntime;
    std::shared_ptr<test::LivePlayer> mPlayer;
};

}  // namespace robot
