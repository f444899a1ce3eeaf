#include "driftpeak/project/save/VEXMJSONSave.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

// These names are only written. Readers go by the names of the members, as saves may come from anywhere: see
// `VEXMJSONSaveUtil`. So the package isn't registered.
static platform::RecordPackage PLAYER("com.ziruvurizor.driftpeak.project.player.amf");

DESCRIBE_RECORD(PlayerInfo, core::PlayerInfo, PLAYER, player, avatars, relations, quests, items, league,
                energyAvatar, matches, playerRegistry, currentIndex, lastSavedDate, storyMapArray,
                worldMapArray, mapProgression)
DESCRIBE_RECORD(VEXMJSONSave, PlayerInfo, platform::UNNAMED, duelGroundFriendData, roundLimitTutorialSeen)
DESCRIBE_RECORD(VEXMJSONData, platform::Record, platform::UNNAMED, FBId, TimeStamp, saveJSON)

}  // namespace driftpeak::project
