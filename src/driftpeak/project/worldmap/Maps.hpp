// The campaign's maps. The world map's nodes lead to story maps, and those hold the duels and treasures.
//
// Templates say what there is, and never change during a run. The player's own records say how far they have
// come; the save holds them, and the campaign's cache the very same objects.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "common/core/enumeration/EnumRow.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::project {

enum class NodeTypes : std::int32_t {
    DUEL = 1,
    TREASURE = 2,
    START = 3,
    END = 4,     // leads back to the world map, and unlocks nodes there
    TRAVEL = 5,  // where ambushes happen
    TELEPORT = 6,
    WORLD = 7,  // on the world map only
    TUTORIAL = 8,
    BOSS = 9,
    ELITE = 10,  // a duel against another player's deck
    ELITE_BOSS = 11,
    RESET = 12,
    ELITE_TREASURE = 13,
};
inline constexpr common::EnumRow<NodeTypes> NODE_TYPES[] = {
    ENUM_ROW(NodeTypes, DUEL),           ENUM_ROW(NodeTypes, TREASURE),
    ENUM_ROW(NodeTypes, START),          ENUM_ROW(NodeTypes, END),
    ENUM_ROW(NodeTypes, TRAVEL),         ENUM_ROW(NodeTypes, TELEPORT),
    ENUM_ROW(NodeTypes, WORLD),          ENUM_ROW(NodeTypes, TUTORIAL),
    ENUM_ROW(NodeTypes, BOSS),           ENUM_ROW(NodeTypes, ELITE),
    ENUM_ROW(NodeTypes, ELITE_BOSS),     ENUM_ROW(NodeTypes, RESET),
    ENUM_ROW(NodeTypes, ELITE_TREASURE),
};
constexpr auto EnumRows(NodeTypes) { return std::span(NODE_TYPES); }

enum class StarTypes : std::int32_t {
    NORMAL_STAR = -2,
    SHINY_STAR = -1,
};
inline constexpr common::EnumRow<StarTypes> STAR_TYPES[] = {
    ENUM_ROW(StarTypes, NORMAL_STAR),
    ENUM_ROW(StarTypes, SHINY_STAR),
};
constexpr auto EnumRows(StarTypes) { return std::span(STAR_TYPES); }

enum class StarCompletionTypes : std::int32_t {
    NOT_COMPLETED = 0,
    FULLY_COMPLETED = 1,
};
inline constexpr common::EnumRow<StarCompletionTypes> STAR_COMPLETION_TYPES[] = {
    ENUM_ROW(StarCompletionTypes, NOT_COMPLETED),
    ENUM_ROW(StarCompletionTypes, FULLY_COMPLETED),
};
constexpr auto EnumRows(StarCompletionTypes) { return std::span(STAR_COMPLETION_TYPES); }

// A chapter of the campaign.
struct StoryMapTemplate : platform::Record {
    RECORD(StoryMapTemplate)
    std::int32_t id = 0;  // the chapter's number and one more
    double resourceNameId = platform::UNSET;
    double resourceDescId = platform::UNSET;
    std::string backgroundPath;
    std::string xml;
};

// A harder duel on a story node.
struct StoryNodeStarTemplate : platform::Record {
    RECORD(StoryNodeStarTemplate)
    std::int32_t id = 0;
    StarTypes starTypeId{};
    std::int32_t storyNodeTemplateId = 0;
};

struct StoryNodeTemplate : platform::Record {
    RECORD(StoryNodeTemplate)
    std::int32_t id = 0;
    NodeTypes nodeTypeId{};
    std::int32_t storyMapTemplateId = 0;
    std::int32_t xmlNodeName = 0;  // the node's name in the map's scene
    std::int32_t energyCost = 0;
    // Nothing reads these six members: the scene says what a node needs.
    bool locked = false;
    std::int32_t itemTemplateIdToUnlock = 0;
    std::int32_t itemTemplateQuantityToUnlock = 0;
    std::int32_t friendsToUnlock = 0;
    std::int32_t leagueToUnlock = 0;
    std::int32_t unlockEarlyCost = 0;
    std::vector<std::shared_ptr<StoryNodeStarTemplate>> storyNodeStarTemplates;  // in the order of the stars
};

struct WorldNodeTemplate : platform::Record {
    RECORD(WorldNodeTemplate)
    std::int32_t id = 0;
    std::int32_t worldMapTemplateId = 0;
    std::int32_t storyMapTemplateId = 0;  // where the node leads; always the node's own id plus 1
    std::int32_t xmlNodeName = 0;         // the node's name in the world map's scene
    // Nothing reads these four members: the nodes at the end of story maps unlock others.
    bool locked = false;
    std::int32_t unlockedByNodeId = 0;
    std::optional<platform::Date> unlockStartDate;
    std::optional<platform::Date> unlockEndDate;
};

struct WorldNode : platform::Record {
    RECORD(WorldNode)
    std::int32_t id = 0;
    std::int32_t worldMapId = 0;
    std::int32_t worldNodeTemplateId = 0;
    bool completed = false;  // all that counts in the node's story map is done
    bool locked = false;     // hidden on the map
    std::int32_t starTotal = 0;
    std::int32_t fullyCompletedTotal = 0;
};

struct WorldMap : platform::Record {
    RECORD(WorldMap)
    static constexpr std::int32_t CAMPAIGN_TEMPLATE_ID = 1;

    std::int32_t id = 0;
    std::int32_t avatarPlayerId = 0;
    std::vector<std::shared_ptr<WorldNode>> worldNodes;
    std::int32_t totalStarCompleted = 0;
    std::int32_t worldMapTemplateId = 0;
};

struct StoryNodeStar : platform::Record {
    RECORD(StoryNodeStar)
    std::int32_t id = 0;
    std::int32_t storyNodeStarTemplateId = 0;
    std::int32_t storyNodeId = 0;
    StarCompletionTypes completionType{};
    StarTypes starType{};
    std::int32_t starOrder = 0;  // its place on the node, from 0
};

struct StoryNode : platform::Record {
    RECORD(StoryNode)
    std::int32_t id = 0;
    std::int32_t storyNodeTemplateId = 0;
    std::int32_t storyMapId = 0;
    bool locked = false;
    bool completed = false;
    std::vector<std::shared_ptr<StoryNodeStar>> storyStars;
    std::shared_ptr<WorldNode> parentWorldNode;  // set only in what a server has saved
};

struct StoryMap : platform::Record {
    RECORD(StoryMap)
    std::int32_t id = 0;
    std::int32_t storyMapTemplateId = 0;
    std::vector<std::shared_ptr<StoryNode>> storyNodes;
};

// Where the player's marker stands.
struct MapProgression : platform::Record {
    RECORD(MapProgression)
    static constexpr std::int32_t ON_WORLD_MAP = 0;
    // The marker is about to stand on the node "1" of the scene.
    static constexpr std::int32_t ENTERING_STORY_MAP = -1;

    std::int32_t worldMapId = 0;
    std::int32_t storyMapId = 0;      // 0 while the player is on the world map
    std::int32_t storyNodeId = 0;     // the id of a node, or one of the constants
    std::int32_t worldMapNodeId = 0;  // the node's name in the world map's scene; 0 in a new save
};

void RegisterMapRecords();

}  // namespace driftpeak::project
