// A whole player in compact forms, as a server may send them.
#pragma once

#include "driftpeak/core/energy/Energy.hpp"
#include "driftpeak/core/inventory/Items.hpp"
#include "driftpeak/core/player/PlayerMessages.hpp"
#include "driftpeak/project/arena/Matches.hpp"
#include "driftpeak/project/avatar/AvatarParameter.hpp"
#include "driftpeak/project/league/Leagues.hpp"
#include "driftpeak/project/player/Player.hpp"
#include "driftpeak/project/questvex/CompactQuests.hpp"
#include "driftpeak/project/relation/GameRelations.hpp"
#include "driftpeak/project/worldmap/CompactMaps.hpp"

namespace driftpeak::project {

// Gathers the parts of a player into one record on top of core::PlayerInfo. Single parts are
// shared pointers that start as null and lists start empty, so a reader must test a part before
// using it. Some parts have a compact type of their own, while items and energy use the core's
// types.
struct PlayerInfoMobile : core::PlayerInfo {
    RECORD(PlayerInfoMobile)
    std::shared_ptr<PlayerMobile> playerMobile;
    std::vector<std::shared_ptr<AvatarMobile>> avatarMobiles;
    // This is the game's own Relation, with the dates of the last duel and the last help, not
    // core::Relation.
    std::vector<std::shared_ptr<Relation>> relations;
    std::vector<std::shared_ptr<QuestMobile>> questMobiles;
    std::vector<std::shared_ptr<core::Item>> items;
    std::shared_ptr<LeagueMobile> leagueMobile;
    std::shared_ptr<core::Energy> energyAvatar;
    std::shared_ptr<Matches> matches;
    std::shared_ptr<PlayerRegistry> playerRegistry;
    std::int32_t currentIndex = 0;
    // Empty until a date is set, unlike currentIndex, which starts at 0.
    std::optional<platform::Date> lastSavedDate;
    std::vector<std::shared_ptr<StoryMapMobile>> storyMapMobileArray;
    std::vector<std::shared_ptr<WorldMapMobile>> worldMapMobileArray;
    std::shared_ptr<MapProgression> mapProgression;
};

void RegisterCompactPlayer();

}  // namespace driftpeak::project
