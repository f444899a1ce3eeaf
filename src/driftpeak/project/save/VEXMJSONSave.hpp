// The save document: everything that one player owns and has done.
//
// While the game runs, that lives in the managers' caches; document and caches share their records. The save
// store gathers the caches into the document before it writes it, to the device or to the server.
#pragma once

#include <map>

#include "driftpeak/core/avatar/AvatarMessages.hpp"
#include "driftpeak/core/energy/Energy.hpp"
#include "driftpeak/core/inventory/InventoryCacheLogic.hpp"
#include "driftpeak/project/arena/Matches.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "driftpeak/project/league/Leagues.hpp"
#include "driftpeak/project/player/Player.hpp"
#include "driftpeak/project/questvex/Quests.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"

namespace driftpeak::project {

struct VEXMJSONSave : platform::Record {
    RECORD(VEXMJSONSave)
    static constexpr std::int32_t FIRST_ID = INT32_MAX;

    std::shared_ptr<Player> player;
    core::AvatarList avatars;
    std::vector<platform::Value> relations;  // kept as they are, as nothing here reads them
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
    std::map<std::string, std::shared_ptr<FriendData>> duelGroundFriendData;  // by the friends' `ExternalId`
    bool roundLimitTutorialSeen = false;
};

// A document as a file of the device holds it.
struct VEXMJSONData : platform::Record {
    RECORD(VEXMJSONData)
    static constexpr const char* NO_USER = "-1";

    std::string FBId = NO_USER;  // the user of the social network to whom it belongs
    double TimeStamp = 0;        // when it was written, in milliseconds since 1970; rises with every write
    std::shared_ptr<VEXMJSONSave> saveJSON;
};

}  // namespace driftpeak::project
