// The server's half of live duels: brings two players together, starts a round when both have asked for it,
// hands on what they lay when both have chosen, and closes the duel when it has ended for both. When their
// states differ, somebody cheats: then the duel is broken off, and has no winner.
#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "driftpeak/project/livepvp/LivePvpMessages.hpp"

namespace test {

class LiveDuels {
public:
    struct Player {
        std::string token;  // the token of the player's session
        double externalId = 0;
        std::vector<std::int32_t> deck;
        int friends = 0;
    };
    void Start(const Player& first, const Player& second);

    // Takes a request of a player. Requests that aren't about live duels are ignored.
    void Hear(const std::string& token, const common::AbstractRequest& request);
    // Takes the messages that the player gets with the next answer.
    std::vector<std::shared_ptr<common::ServerMessage>> TakeNotifications(const std::string& token);

    // Who has won the last duel. Nobody if it was broken off.
    std::optional<double> Winner() const { return mWinner; }

private:
    struct Side {
        Player player;
        bool isReadyForRound = false;
        std::optional<driftpeak::project::KlangReadyRequest> placed;
        std::optional<driftpeak::project::KlangEndRequest> end;
    };
    using Duel = std::array<Side, 2>;

    void OnStartRound(Duel& duel, Side& side);
    void OnKlangReady(Duel& duel, Side& side, const driftpeak::project::KlangReadyRequest& request);
    void OnKlangEnd(Duel& duel, Side& side, const driftpeak::project::KlangEndRequest& request);
    void Close(Duel& duel, std::optional<double> winner);

    void Notify(const Side& side, std::shared_ptr<common::ServerMessage> notification) {
        mNotifications[side.player.token].push_back(std::move(notification));
    }

    std::vector<Duel> mDuels;
    std::map<std::string, std::vector<std::shared_ptr<common::ServerMessage>>> mNotifications;
    std::optional<double> mWinner;
};

}  // namespace test
