// What the card game keeps in an avatar: a mark that it is the game's own.
#pragma once

#include "driftpeak/core/avatar/Avatar.hpp"

namespace driftpeak::project {

struct AvatarParameter : core::AvatarParameter {
    RECORD(AvatarParameter)
    bool projectSpecific = false;
};

void RegisterAvatarRecords();

}  // namespace driftpeak::project
