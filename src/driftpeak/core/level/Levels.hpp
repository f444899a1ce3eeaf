// Levels, and how far players and their avatars have come on them.
#pragma once

#include "common/core/amf/Message.hpp"
#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core {

// Whose level it is.
enum class LevelTypes : std::int32_t { AVATAR_AVATAR = -2, AVATAR_PLAYER = -1, NONE = 0 };
inline constexpr common::EnumRow<LevelTypes> LEVEL_TYPES[] = {
    ENUM_ROW(LevelTypes, AVATAR_AVATAR, 1304521604),
    ENUM_ROW(LevelTypes, AVATAR_PLAYER, 1301499818),
    ENUM_ROW(LevelTypes, NONE, 1304366284),
};
constexpr auto EnumRows(LevelTypes) { return std::span(LEVEL_TYPES); }

enum class ProgressionTypes : std::int32_t { PROGRESSION_AVATAR = -1 };
inline constexpr common::EnumRow<ProgressionTypes> PROGRESSION_TYPES[] = {
    ENUM_ROW(ProgressionTypes, PROGRESSION_AVATAR, 1303156155),
};
constexpr auto EnumRows(ProgressionTypes) { return std::span(PROGRESSION_TYPES); }

// Empty here: a game derives from it what it adds to a level.
struct LevelParameter : platform::Record {
    RECORD(LevelParameter)
};
struct Level : platform::Record {
    RECORD(Level)
    std::int32_t id = 0;
    std::int32_t levelNumber = 0;  // tells apart the levels of one type
    std::int32_t experienceForNextLevel = 0;
    LevelTypes levelTypeId{};
    std::shared_ptr<LevelParameter> levelParameter;
};
struct LevelAvatarPlayer : Level {
    RECORD(LevelAvatarPlayer)
    std::int32_t maximumEnergy = 0;
};
struct LevelAvatarAvatar : Level {
    RECORD(LevelAvatarAvatar)
    std::int32_t maximumEnergy = 0;
};

struct Progression : platform::Record {
    RECORD(Progression)
    std::int32_t id = 0;
    std::int32_t experience = 0;  // all that was ever gained
    std::int32_t levelId = 0;     // the level reached
    ProgressionTypes progressionTypeId{};
};
struct ProgressionAvatar : Progression {
    RECORD(ProgressionAvatar)
    std::int32_t avatarId = 0;
};

struct GetAllProgressionsRequest : common::AbstractRequest {
    RECORD(GetAllProgressionsRequest)
};
struct GetAllProgressionsResponse : common::AbstractResponse {
    RECORD(GetAllProgressionsResponse)
    std::vector<std::shared_ptr<Progression>> allProgressions;
};
// Names no avatar, as the server knows whose progression it is.
struct GetProgressionAvatarRequest : common::AbstractRequest {
    RECORD(GetProgressionAvatarRequest)
};
struct GetProgressionAvatarResponse : common::AbstractResponse {
    RECORD(GetProgressionAvatarResponse)
    std::shared_ptr<Progression> levelAvatar;
};
struct ExperienceGainedNotification : common::ServerMessage {
    RECORD(ExperienceGainedNotification)
    std::int32_t id = 0;  // the id of the progression
    std::int32_t currentExperience = 0;
    std::int32_t currentLevelId = 0;
    std::int32_t amountGained = 0;
};

void RegisterLevelMessages();

}  // namespace driftpeak::core
