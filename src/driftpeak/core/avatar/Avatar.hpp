// The player's identity in the game: items, currencies, quests and energy belong to an avatar.
#pragma once

#include <memory>
#include <string>

#include "common/core/enumeration/EnumRow.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::core {

// Account services that know the player by a number of their own.
enum class ExternalTypes : std::int32_t {
    FACEBOOK = -1,
    NONE = 0,
};
inline constexpr common::EnumRow<ExternalTypes> EXTERNAL_TYPES[] = {
    {ExternalTypes::FACEBOOK, "FACEBOOK", 1286978946},
    {ExternalTypes::NONE, "NONE", 1286978945},
};
constexpr auto EnumRows(ExternalTypes) { return std::span(EXTERNAL_TYPES); }

enum class AvatarTypes : std::int32_t {
    AVATAR_MAILBOX = -5,
    AVATAR_AVATAR = -4,
    AVATAR_PLAYER = -3,
    NPC = -2,
    GAIA = -1,
    NONE = 0,
};
inline constexpr common::EnumRow<AvatarTypes> AVATAR_TYPES[] = {
    {AvatarTypes::AVATAR_MAILBOX, "AVATAR_MAILBOX", 1303481928},
    {AvatarTypes::AVATAR_AVATAR, "AVATAR_AVATAR", 1286915003},
    {AvatarTypes::AVATAR_PLAYER, "AVATAR_PLAYER", 1286915002},
    {AvatarTypes::NPC, "NPC", 1286915001},
    {AvatarTypes::GAIA, "GAIA", 1286915000},
    {AvatarTypes::NONE, "NONE", 1313084478},
};
constexpr auto EnumRows(AvatarTypes) { return std::span(AVATAR_TYPES); }

// What the game adds to an avatar.
struct AvatarParameter : platform::Record {
    RECORD(AvatarParameter)
};

struct Avatar : platform::Record {
    RECORD(Avatar)
    std::int32_t id = 0;
    std::int32_t avatarPlayerId = 0;  // the avatar that owns what all avatars of the player share
    std::string avatarPlayerName;
    std::int32_t avatarTemplateId = 0;
    AvatarTypes avatarTypeId{};
    std::string name;
    double x = 0;
    double y = 0;
    double z = 0;
    double orientationX = 0;
    double orientationY = 0;
    double orientationZ = 0;
    std::int32_t areaId = 0;
    double externalId = 0;  // the player's number in the account service
    ExternalTypes externalTypeId{};
    std::shared_ptr<AvatarParameter> avatarParameter;
};

void RegisterAvatarRecords();

}  // namespace driftpeak::core
