// What the card game keeps in an avatar: a mark that it is the game's own.
#pragma once

#include "driftpeak/core/avatar/Avatar.hpp"

namespace driftpeak::project {

struct AvatarParameter : core::AvatarParameter {
    RECORD(AvatarParameter)
    bool projectSpecific = false;
};

// The kinds of avatars, under the names that a server of this game has for them.
struct AvatarPlayer : core::AvatarPlayer {
    RECORD(AvatarPlayer)
    bool projectSpecific = false;
};
struct AvatarAvatar : core::AvatarAvatar {
    RECORD(AvatarAvatar)
    bool projectSpecific = false;
};
struct AvatarNPC : core::AvatarNPC {
    RECORD(AvatarNPC)
    bool projectSpecific = false;
};
struct AvatarGaia : core::AvatarGaia {
    RECORD(AvatarGaia)
    bool projectSpecific = false;
};

void RegisterAvatarRecords();

}  // namespace driftpeak::project
