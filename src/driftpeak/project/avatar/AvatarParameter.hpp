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

// The compact form of an avatar, without place and parameter, for records that hold a whole player.
struct AvatarMobile : platform::Record {
    RECORD(AvatarMobile)
    std::int32_t id = 0;
    std::int32_t avatarPlayerId = 0;
    std::string avatarPlayerName;
    core::AvatarTemplates avatarTemplateId{};
    core::AvatarTypes avatarTypeId{};
    std::string name;
    double externalId = platform::UNSET;
    core::ExternalTypes externalTypeId{};
};
struct AvatarPlayerMobile : AvatarMobile {
    RECORD(AvatarPlayerMobile)
};
struct AvatarAvatarMobile : AvatarMobile {
    RECORD(AvatarAvatarMobile)
};
struct AvatarNPCMobile : AvatarMobile {
    RECORD(AvatarNPCMobile)
};
struct AvatarMailboxMobile : AvatarMobile {
    RECORD(AvatarMailboxMobile)
};
struct AvatarGaiaMobile : AvatarMobile {
    RECORD(AvatarGaiaMobile)
};

void RegisterAvatarRecords();

}  // namespace driftpeak::project
