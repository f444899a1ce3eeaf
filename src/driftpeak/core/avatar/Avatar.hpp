// The player's identity in the game: items, currencies, quests and energy belong to an avatar.
#pragma once

#include <memory>
#include <string>

#include "common/core/enumeration/EnumRow.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::core {

// Services that keep players' accounts, and know each player by a number of their own.
enum class ExternalTypes : std::int32_t {
    FACEBOOK = -1,
    NONE = 0,
};
inline constexpr common::EnumRow<ExternalTypes> EXTERNAL_TYPES[] = {
    ENUM_ROW(ExternalTypes, FACEBOOK, 1286978946),
    ENUM_ROW(ExternalTypes, NONE, 1286978945),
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
    ENUM_ROW(AvatarTypes, AVATAR_MAILBOX, 1303481928), ENUM_ROW(AvatarTypes, AVATAR_AVATAR, 1286915003),
    ENUM_ROW(AvatarTypes, AVATAR_PLAYER, 1286915002),  ENUM_ROW(AvatarTypes, NPC, 1286915001),
    ENUM_ROW(AvatarTypes, GAIA, 1286915000),           ENUM_ROW(AvatarTypes, NONE, 1313084478),
};
constexpr auto EnumRows(AvatarTypes) { return std::span(AVATAR_TYPES); }

enum class Morphologies : std::int32_t;

enum class AvatarTemplateTypes : std::int32_t { GENERIC = 0 };
inline constexpr common::EnumRow<AvatarTemplateTypes> AVATAR_TEMPLATE_TYPES[] = {
    ENUM_ROW(AvatarTemplateTypes, GENERIC, 1286915692),
};
constexpr auto EnumRows(AvatarTemplateTypes) { return std::span(AVATAR_TEMPLATE_TYPES); }

enum class AvatarTemplates : std::int32_t { GENERIC = 0 };

}  // namespace driftpeak::core

template <>
struct common::EnumRow<driftpeak::core::AvatarTemplates> {
    driftpeak::core::AvatarTemplates id;
    std::string_view enumName;
    double resourceNameId;
    driftpeak::core::Morphologies morphologyId;
    driftpeak::core::AvatarTemplateTypes avatarTemplateTypeId;
};

namespace driftpeak::core {

inline constexpr common::EnumRow<AvatarTemplates> AVATAR_TEMPLATES[] = {
    {AvatarTemplates::GENERIC, "GENERIC", 1286979315, Morphologies{}, AvatarTemplateTypes::GENERIC},
};
constexpr auto EnumRows(AvatarTemplates) { return std::span(AVATAR_TEMPLATES); }

// Empty here: a game derives from it what it adds to an avatar.
struct AvatarParameter : platform::Record {
    RECORD(AvatarParameter)
};

struct Avatar : platform::Record {
    RECORD(Avatar)
    std::int32_t id = 0;
    std::int32_t avatarPlayerId = 0;  // the avatar that owns what all avatars of the player share
    std::string avatarPlayerName;
    AvatarTemplates avatarTemplateId{};
    AvatarTypes avatarTypeId{};
    std::string name;
    double x = platform::UNSET;
    double y = platform::UNSET;
    double z = platform::UNSET;
    double orientationX = platform::UNSET;
    double orientationY = platform::UNSET;
    double orientationZ = platform::UNSET;
    std::int32_t areaId = 0;
    double externalId = platform::UNSET;  // the player's number in the account service; 0 for none
    ExternalTypes externalTypeId{};
    std::shared_ptr<AvatarParameter> avatarParameter;
};

// One class for each type of avatar. This one is the player as a person, not a character that they play.
struct AvatarPlayer : Avatar {
    RECORD(AvatarPlayer)
};
struct AvatarAvatar : Avatar {
    RECORD(AvatarAvatar)
};
struct AvatarNPC : Avatar {
    RECORD(AvatarNPC)
};
struct AvatarGaia : Avatar {
    RECORD(AvatarGaia)
};
struct AvatarMailbox : Avatar {
    RECORD(AvatarMailbox)
};

void RegisterAvatarRecords();

}  // namespace driftpeak::core
