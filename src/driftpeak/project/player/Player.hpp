// The player's account, as every save holds it. The device gives it an id and a name; the rest comes from an
// account service, and is kept as it was.
#pragma once

#include <optional>
#include <string>

#include "platform/record/Record.hpp"

namespace driftpeak::project {

struct Player : platform::Record {
    RECORD(Player)
    using OptionalText = std::optional<std::string>;
    using OptionalDate = std::optional<platform::Date>;

    std::int32_t id = 0;
    OptionalText loginName;
    OptionalText loginPassword;  // always empty: it is only part of the format
    OptionalText firstName;
    OptionalText middleName;
    OptionalText lastName;
    OptionalText gender;
    OptionalDate birthday;
    OptionalText cultureCode;
    std::int32_t configState = 0;
    std::int32_t failedPasswordAttemptCount = 0;
    OptionalDate failedPasswordAttemptStartTime;
    OptionalDate dateActivation;
    OptionalDate dateCreated;
    OptionalText email;
    bool online = false;
    std::int32_t serverId = 0;
    OptionalDate loginDate;
    OptionalText ip;
    OptionalDate statusLoginDate;
    OptionalDate statusMembershipDate;
    bool isAdmin = false;
    OptionalDate previousLoginDate;
};

// The compact form, for records that hold a whole player.
struct PlayerMobile : platform::Record {
    RECORD(PlayerMobile)
    std::int32_t id = 0;
    std::optional<std::string> loginName;
    std::optional<std::string> loginPassword;  // always empty
    std::optional<std::string> firstName;
    std::optional<std::string> middleName;
    std::optional<std::string> lastName;
    std::optional<platform::Date> birthday;
    std::optional<std::string> cultureCode;
    std::int32_t configState = 0;
    std::optional<platform::Date> dateCreated;
    std::optional<std::string> email;
    bool isAdmin = false;
};

void RegisterPlayerRecords();

}  // namespace driftpeak::project
