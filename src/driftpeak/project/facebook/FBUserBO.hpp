// A user of the social network: the player, a friend, or anybody else.
#pragma once

#include <optional>
#include <string>

#include "platform/record/Value.hpp"

namespace driftpeak::project {

struct FBUserBO {
    std::string uid;  // a number, kept as text: reals don't hold all of them exactly
    std::string name;
    std::string first_name;
    std::string last_name;

    // From an object whose members have these names. Networks may call the first one "id". Nothing when it is
    // no object.
    static std::optional<FBUserBO> From(const platform::Value& value);
    platform::Value ToValue() const;
};

}  // namespace driftpeak::project
