// Who owns which data: each avatar by itself, or the player, so that all of their avatars share them. Here
// everything is the player's; a game whose avatars keep their own things says so before its start.
#pragma once

#include "driftpeak/core/avatar/Avatar.hpp"

namespace driftpeak::core {

enum class OwnershipTypes : std::int32_t { PLAYER_BASED = 0, AVATAR_BASED = 1 };

struct Ownership {
    OwnershipTypes ownershipType = OwnershipTypes::PLAYER_BASED;

    bool IsAvatarBase() const { return ownershipType == OwnershipTypes::AVATAR_BASED; }
    bool IsPlayerBased() const { return ownershipType == OwnershipTypes::PLAYER_BASED; }
    // The id under which the avatar's data of this kind are kept.
    std::int32_t GetOwnershipAvatarID(const Avatar& avatar) const {
        return IsAvatarBase() ? avatar.id : avatar.avatarPlayerId;
    }
};

struct Ownerships {
    inline static Ownership AVATAR_CREATION_DATA;
    inline static Ownership AVATAR_RELATION_DATA;
    inline static Ownership INVENTORY_GENERIC_DATA;
    inline static Ownership INVENTORY_LOOK_DATA;
    inline static Ownership INVENTORY_BACKPACK_DATA;
    inline static Ownership INVENTORY_AREA_DATA;
    inline static Ownership INVENTORY_CURRENCY_DATA;
    inline static Ownership AREA_HOME_DATA;
};

}  // namespace driftpeak::core
