// What the game server inside the game knows of the players, and the file that keeps it.
#pragma once

#include "driftpeak/project/arena/Matches.hpp"

namespace driftpeak::project {

struct ServerPlayer : platform::Record {
    RECORD(ServerPlayer)
    std::shared_ptr<PlayerRegistry> registry;
    std::shared_ptr<Matches> matches;  // null before the first set
    std::int32_t week = 0;             // the week in which these points were won: see `WeekOf`
    std::int32_t weeklyScore = 0;
    std::optional<platform::Date> lastScoreDate;
    double challenge =
        1;  // how good opponents' cards are, beside the player's: so that most duels are won, not all
};

struct ServerState : platform::Record {
    RECORD(ServerState)
    std::vector<std::shared_ptr<ServerPlayer>> players;
};

class ServerStateFile {
public:
    // Empty without a file. A damaged one is set aside.
    static ServerState Read();
    // False when it can't be written: then the file is as it was.
    static bool Write(const ServerState& state);
};

void RegisterServerRecords();

}  // namespace driftpeak::project
