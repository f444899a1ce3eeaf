// A friend from the social network, with what the save remembers of duels against them and of their help.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "platform/record/Record.hpp"

namespace driftpeak::project {

enum class FriendDuelStates : std::int32_t {
    DUEL_RESULT_WON = 0,  // the player won the last duel, and has to wait for the next one
    DUEL_RESULT_LOST = 1,
    DUEL_STATE_READY = 2,
};

struct FriendData : platform::Record {
    RECORD(FriendData)
    std::string Name;
    std::string FirstName;
    bool IsAppUser = false;  // the friend plays the game, too
    std::string ExternalId;  // the friend's number in the social network
    std::int32_t DueledCount = 0;
    FriendDuelStates FightResult = FriendDuelStates::DUEL_STATE_READY;
    std::optional<platform::Date> CountDownEnd;  // until then, the player can't duel with this friend
    std::optional<platform::Date> LastHelpUsed;
};

using FriendList = std::vector<std::shared_ptr<FriendData>>;

void RegisterFriendData();

}  // namespace driftpeak::project
