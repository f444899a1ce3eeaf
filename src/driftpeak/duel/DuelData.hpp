// What a duel is made from. The map, the arena, the duel ground and the live duel each
// fill one `DuelData`.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "driftpeak/duel/DebugDecks.hpp"
#include "driftpeak/project/duel/EDuelResult.hpp"
#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project {
struct FriendData;
struct StoryNode;
}  // namespace driftpeak::project

namespace driftpeak::duel {

using project::EDuelResult;

inline constexpr std::int32_t DEFAULT_MAX_NBR_ROUNDS = 15;

// Where a duel comes from.
enum class ECardGameContext {
    DUEL_CONTEXT,
    AMBUSH_CONTEXT,
    DUEL_FRIEND_BAR_CONTEXT,
    DUEL_FRIEND_STORY_MAP_CONTEXT,
    DUEL_DEFAULT_FRIEND_STORY_MAP_CONTEXT,
    DUEL_ARENA,
    LIVE_PVP_DUEL,
};

// Who leads a duel on screen: the ordinary director, or one with lessons.
enum class EFlowHandlerList {
    NONE,
    MONSTER_TUTO,
    SPELL_TUTO,
    POWER_UPS_TUTO,
    FUSION_TUTO,
    SAVE_GAME,
    LIVE_PVP,
    LIVE_PVP_TUTO,
    DEBUG_TUTO,
};

// Which side a live duel favours: the other one wins a draw.
enum class EStartingAdvantage { LOCAL_PLAYER, AWAY_PLAYER };

// The rewards of a map node.
struct Treasure {
    std::int32_t energyReward = 0;
    std::int32_t moneyReward = 0;
    std::int32_t hardMoneyReward = 0;
    std::int32_t powerUpIdReward = 0;
    std::int32_t cardIdReward = 0;
    std::int32_t pieceReward = 0;
};

// The opponent of an arena duel.
struct ArenaDuelPlayerContent {
    double arenaDuelPlayerId = platform::UNSET;
    std::string arenaDuelPlayerName;
    std::string arenaDuelPlayerPicPath;
    std::int32_t arenaBonusId = 0;
};

struct DuelData {
    std::vector<std::int32_t> characterId;  // the first one gives the opponent's portrait and name
    std::vector<std::string> stringId;      // the opponent's speeches; "0" means that there is none
    // Slots that take no card, counted from 1: the monster's and the spell's of lane 1, then lanes 2 and 3.
    std::vector<std::int32_t> playerFieldInactive;
    std::vector<std::int32_t> computerFieldInactive;
    std::vector<std::int32_t> aiPowerUpId;
    std::vector<std::shared_ptr<const project::PowerUpTemplate>> playerPowerUpList;
    std::vector<std::int32_t> deckId;  // the ids of the cards in the opponent's deck
    double aiMissRatio = 0;
    std::int32_t time = 0;
    std::optional<Treasure> reward;
    std::vector<std::shared_ptr<project::Card>> selectedDeck;  // the player's deck
    EFlowHandlerList selectedTutorial = EFlowHandlerList::NONE;
    // The friend whose deck the opponent plays, or who plays it.
    std::shared_ptr<project::FriendData> friendInfo;
    std::optional<ECardGameContext> cardGameContext;
    // How many friends help the player, when the other device of a live duel must count as many; -1 means all
    // that they have.
    std::int32_t aiFriendQuantity = -1;
    // How many friends help the opponent; -1 means as many as the player's level.
    std::int32_t friendQuantity = -1;
    std::int32_t maxNbrRounds = DEFAULT_MAX_NBR_ROUNDS;
    double activedStar = 0;  // 0 for the plain duel, else the challenge that the player chose, 1 to 3
    std::int32_t starCompletion = 0;
    std::optional<ArenaDuelPlayerContent> arenaDuelPlayerInfo;
    bool aiIsInfected = false;
    std::optional<EStartingAdvantage> startingAdvantage;  // set for live duels only
    std::vector<std::string> rules;  // the challenge rules; `activedStar` is the place of the one in force
    std::int32_t nodeType = 0;       // the type of the map node; 0 for a duel from elsewhere
    std::shared_ptr<project::StoryNode> bdStoryNode;
    std::int32_t energyCost = 0;
    std::optional<std::string> nodeName;
    bool isFriendDuel = false;
    bool shuffleDone = false;
    std::string opponentExternalId;  // the number of the other player in a live duel, who may be no friend
    std::optional<DebugDecks> debugDecks;

    // True if the opponent plays on another device, over the server.
    bool IsAgainstLivePlayer() const {
        return cardGameContext == ECardGameContext::LIVE_PVP_DUEL &&
               selectedTutorial != EFlowHandlerList::LIVE_PVP_TUTO;
    }
    // The opponent's number in the social network. Empty if they have none.
    std::string GetOpponentId() const;

    // Copies the record for another duel: without the marks that a duel leaves in it. The director is only
    // kept if `keepsFlow` is set.
    DuelData Clone(bool keepsFlow, bool swapsAdvantage = false) const;
};

}  // namespace driftpeak::duel
