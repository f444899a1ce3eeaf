/*
 * Describes the game's mini-game settings as the framework's record plus one flag, in a package of
 * their own that RegisterMinigameRecords registers.
 */
#include "driftpeak/project/minigame/MinigameParameter.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

static platform::RecordPackage MINIGAME("com.ziruvurizor.driftpeak.project.minigame.amf");

DESCRIBE_RECORD(MinigameParameter, core::minigame::MinigameParameter, MINIGAME, projectSpecific)

void RegisterMinigameRecords() { MINIGAME.Register(); }

}  // namespace driftpeak::project
