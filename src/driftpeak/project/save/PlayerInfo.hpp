// Everything that one player owns and has done: the members that every form of the save has. Older versions
// of the game saved them as they are, on the device and on the server.
#pragma once

#include "driftpeak/core/avatar/AvatarMessages.hpp"
#include "driftpeak/core/energy/Energy.hpp"
#include "driftpeak/core/inventory/InventoryCacheLogic.hpp"
#include "driftpeak/core/player/PlayerMessages.hpp"
#include "driftpeak/project/arena/Matches.hpp"
#include "driftpeak/project/league/Leagues.hpp"
#include "driftpeak/project/player/Player.hpp"
#include "driftpeak/project/questvex/Quests.hpp"
#include "driftpeak/project/relation/GameRelations.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"

namespace driftpeak::project {

struct PlayerInfo : core::PlayerInfo {
    RECORD(PlayerInfo)
    static constexpr std::int32_t FIRST_ID = INT32_MAX;

    std::shared_ptr<Player> player;
    core::AvatarList avatars;
    std::vector<std::shared_ptr<Relation>> relations;  // kept as they are, as nothing here reads them
    QuestList quests;
    // Containers come before what they hold. Decks stand among the cards, and then once more before their own
    // cards.
    core::ItemList items;
    std::shared_ptr<League> league;
    std::shared_ptr<core::Energy> energyAvatar;
    std::shared_ptr<Matches> matches;                // null if there is no user of the social network
    std::shared_ptr<PlayerRegistry> playerRegistry;  // null if there is no user of the social network
    std::int32_t currentIndex = FIRST_ID;            // the id that the next record made on the device gets
    std::optional<platform::Date>
        lastSavedDate;  // when the save last went to the server, on the player's clock
    std::vector<std::shared_ptr<StoryMap>> storyMapArray;
    std::vector<std::shared_ptr<WorldMap>> worldMapArray;
    std::shared_ptr<MapProgression> mapProgression;
};

}  // namespace driftpeak::project
