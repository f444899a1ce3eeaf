/*
 * Describes the level and progression records and the messages that carry them, all in one
 * package, so that a single call registers them together.
 */
#include "driftpeak/core/level/Levels.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

static platform::RecordPackage LEVEL("com.ziruvurizor.driftpeak.core.level.amf");

// Each entry lists only what its type adds to its parent: ProgressionAvatar adds avatarId to the
// four fields of Progression. The two requests list nothing, as they add no field to
// AbstractRequest.
DESCRIBE_RECORD(LevelParameter, Record, LEVEL)
DESCRIBE_RECORD(Level, Record, LEVEL, id, levelNumber, experienceForNextLevel, levelTypeId, levelParameter)
DESCRIBE_RECORD(LevelAvatarPlayer, Level, LEVEL, maximumEnergy)
DESCRIBE_RECORD(LevelAvatarAvatar, Level, LEVEL, maximumEnergy)
DESCRIBE_RECORD(Progression, Record, LEVEL, id, experience, levelId, progressionTypeId)
DESCRIBE_RECORD(ProgressionAvatar, Progression, LEVEL, avatarId)
DESCRIBE_RECORD(GetAllProgressionsRequest, AbstractRequest, LEVEL)
DESCRIBE_RECORD(GetAllProgressionsResponse, AbstractResponse, LEVEL, allProgressions)
DESCRIBE_RECORD(GetProgressionAvatarRequest, AbstractRequest, LEVEL)
DESCRIBE_RECORD(GetProgressionAvatarResponse, AbstractResponse, LEVEL, levelAvatar)
DESCRIBE_RECORD(ExperienceGainedNotification, common::ServerMessage, LEVEL, id, currentExperience,
                currentLevelId, amountGained)

void RegisterLevelMessages() { LEVEL.Register(); }

}  // namespace driftpeak::core
