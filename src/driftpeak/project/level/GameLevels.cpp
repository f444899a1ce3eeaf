/*
 * Describes this game's level records, which add the field projectSpecific to the framework's
 * records of the same names, and registers them as one package.
 */
#include "driftpeak/project/level/GameLevels.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

static platform::RecordPackage LEVEL("com.ziruvurizor.driftpeak.project.level.amf");

DESCRIBE_RECORD(LevelParameter, core::LevelParameter, LEVEL, projectSpecific)
DESCRIBE_RECORD(LevelAvatarPlayer, core::LevelAvatarPlayer, LEVEL, projectSpecific)

void RegisterLevelRecords() { LEVEL.Register(); }

}  // namespace driftpeak::project
