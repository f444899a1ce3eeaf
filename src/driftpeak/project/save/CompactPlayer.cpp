/*
 * Describes the compact player for its package, which RegisterCompactPlayer registers.
 */
#include "driftpeak/project/save/CompactPlayer.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

static platform::RecordPackage PLAYER("com.ziruvurizor.driftpeak.project.player.amf");

// Lists what PlayerInfoMobile adds to core::PlayerInfo, its base; a field added to the struct has
// to be added here too.
DESCRIBE_RECORD(PlayerInfoMobile, core::PlayerInfo, PLAYER, playerMobile, avatarMobiles, relations,
                questMobiles, items, leagueMobile, energyAvatar, matches, playerRegistry, currentIndex,
                lastSavedDate, storyMapMobileArray, worldMapMobileArray, mapProgression)

void RegisterCompactPlayer() { PLAYER.Register(); }

}  // namespace driftpeak::project
