#include "driftpeak/project/save/VEXMJSONSave.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using platform::Record;

// Both records travel without a class: readers go by the names of the members.
DESCRIBE_RECORD(VEXMJSONSave, Record, platform::UNNAMED, player, avatars, relations, quests, items, league,
                energyAvatar, matches, playerRegistry, currentIndex, lastSavedDate, storyMapArray,
                worldMapArray, mapProgression, duelGroundFriendData, roundLimitTutorialSeen)
DESCRIBE_RECORD(VEXMJSONData, Record, platform::UNNAMED, FBId, TimeStamp, saveJSON)

}  // namespace driftpeak::project
