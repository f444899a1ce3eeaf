// A friend from the social network, with what the save remembers of duels against him and of his help.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "platform/record/Record.hpp"

namespace driftpeak::project {

enum class FriendDuelStates : std::int32_t {
    DUEL_RESULT_WON = 0,  // the next duel has to wait, as after a lost one
    DUEL_RESULT_LOST = 1,
    DUEL_STATE_READY = 2,
};

struct FriendData : platform::Record {
    RECORD(FriendData)
    std::string Name;
    std::string FirstName;
    bool IsAppUser = false;  // plays the game too
    std::string ExternalId;  // his number in the social network
    std::int32_t DueledCount = 0;
    FriendDuelStates FightResult = FriendDuelStates::DUEL_STATE_READY;
    std::optional<platform::Date> CountDownEnd;  // until then, no duel
    std::optional<platform::Date> LastHelpUsed;
};

using FriendList = std::vector<std::shared_ptr<FriendData>>;

void RegisterFriendData();

}  // namespace driftpeak::project
