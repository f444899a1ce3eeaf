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

    // Reads an object whose members have these names. The first may also be called "id", as some networks do.
    // Nothing if the value is no object.
    static std::optional<FBUserBO> From(const platform::Value& value);
    platform::Value ToValue() const;
};

}  // namespace driftpeak::project
