// The groups, statuses and origins by which the tool for the game's texts sorts them. The game itself reads
// them nowhere.
#pragma once

#include <algorithm>
#include <cstdint>
#include <span>
#include <string_view>

namespace driftpeak::project {

// Holds fixed tables of numbered types and a lookup by number. One row type serves groups,
// statuses and APIs alike. The lookup takes the table as well as the id, because an id is unique
// just within its table: -3 is MINIGAME among the groups, MODIFIED_FROM_TOOL among the statuses
// and DB_DATA among the APIs. Whoever stores an id must therefore know which table it belongs to.
// The texts are views of string literals, which live as long as the program, so a row can be
// copied without copying them.
struct ResourceType {
    std::int32_t id;
    std::string_view enumName;
    std::string_view description;
    // Has a default so that the rows of statuses and APIs can stop after the description. Rows are
    // filled by position, so a new member belongs after this one; put before it, it would take the
    // paths of the groups.
    std::string_view path = {};  // of the file that holds a group's texts
};

// Null for a number that no type has.
constexpr const ResourceType* GetResourceTypeById(std::span<const ResourceType> types, std::int32_t id) {
    // Compares ids row by row from the front, since ids have gaps and do not match positions: in
    // XML_GROUPS id 4 is at index 24, behind the 22 rows of the framework, HUD and DECK_BUILDER.
    // The rows need not be sorted for this. If two rows had the same id, the first would be
    // returned and the second could not be reached.
    const auto found = std::ranges::find(types, id, &ResourceType::id);
    // The pointer leads into the caller's table, not into the span, which is a mere view and ends
    // with the call. It is valid for as long as the table is; for the tables below, until the
    // program ends. Asking XML_GROUPS for 3 gives null, as its ids go from 2 to 4, so test the
    // result before using it.
    return found == types.end() ? nullptr : &*found;
}

// The framework's groups have negative ids and the game's have positive ones, so the two ranges
// can grow without meeting. A map's number cannot be reckoned from its id: MAP_005 is 12, MAP_006
// is 14 and MAP_057 is 58. A new group needs an id that no other row has. As the table is inline,
// the whole program shares one object, and pointers to the same row are equal wherever they were
// looked up.
inline constexpr ResourceType XML_GROUPS[] = {
    // The groups of the framework.
    {-22, "FACEBOOK", "FACEBOOK Resource Group", "facebook.ace"},
    {-21, "ENGINE", "ENGINE Resource Group", "engine.ace"},
    {-20, "ADMIN", "ADMIN Resource Group", "admin.ace"},
    {-19, "DASHBOARD", "DASHBOARD Resource Group", "dashboard.ace"},
    {-18, "STAT", "STAT Resource Group", "stat.ace"},
    {-17, "SHOP", "SHOP Resource Group", "shop.ace"},
    {-16, "RELATION", "RELATION Resource Group", "relation.ace"},
    {-15, "PLAYER", "PLAYER Resource Group", "player.ace"},
    {-14, "MAILQUEUE", "MAILQUEUE Resource Group", "mailqueue.ace"},
    {-13, "JOB", "JOB Resource Group", "job.ace"},
    {-12, "DICTIONARY", "DICTIONARY Resource Group", "dictionary.ace"},
    {-11, "CHAT", "CHAT Resource Group", "chat.ace"},
    {-10, "ACHIEVEMENT", "ACHIEVEMENT Resource Group", "achievement.ace"},
    {-9, "AVATAR", "AVATAR Resource Group", "avatar.ace"},
    {-8, "WEBCODE", "WEBCODE Resource Group", "webcode.ace"},
    {-7, "PACKAGES", "PACKAGES Resource Group", "packages.ace"},
    {-6, "TRADE", "TRADE Resource Group", "trade.ace"},
    {-5, "NEWS", "News Resource Group", "news.ace"},
    {-4, "ZONE", "ZONE Resource Group", "zone.ace"},
    {-3, "MINIGAME", "MINIGAME Resource Group", "minigame.ace"},
    {-2, "INVENTORY", "INVENTORY Resource Group", "inventory.ace"},
    {-1, "CORE_DB_RESOURCE", "Core database resource group", "core_db_resource.ace"},
    // The groups of the game.
    {1, "HUD", "HUD", "hud.ace"},
    {2, "DECK_BUILDER", "DECK_BUILDER", "deck_builder.ace"},
    {4, "QUEST", "Quest system", "quest.ace"},
    {6, "CARD_FILTERING", "CARD_FILTERING", "card_filtering.ace"},
    {7, "MAP", "MAP", "map.ace"},
    {8, "MAP_001", "MAP001", "map_001.ace"},
    {9, "MAP_002", "MAP002", "map_002.ace"},
    {10, "MAP_003", "MAP003", "map_003.ace"},
    {11, "MAP_004", "MAP_004", "map_004.ace"},
    {12, "MAP_005", "MAP_005", "map_005.ace"},
    {14, "MAP_006", "MAP_006", "map_006.ace"},
    {15, "MAP_007", "MAP_007", "map_007.ace"},
    {16, "MAP_008", "MAP_008", "map_008.ace"},
    {17, "MAP_009", "MAP_009", "map_009.ace"},
    {18, "MAP_010", "MAP_010", "map_010.ace"},
    {19, "MAP_011", "MAP_011", "map_011.ace"},
    {20, "MAP_012", "MAP_012", "map_012.ace"},
    {21, "MAP_013", "MAP_013", "map_013.ace"},
    {22, "MAP_014", "MAP_014", "map_014.ace"},
    {23, "MAP_015", "MAP_015", "map_015.ace"},
    {24, "MAP_016", "MAP_016", "map_016.ace"},
    {25, "MAP_017", "MAP_017", "map_017.ace"},
    {26, "MAP_018", "MAP_018", "map_018.ace"},
    {27, "MAP_019", "MAP_019", "map_019.ace"},
    {28, "MAP_020", "MAP_020", "map_020.ace"},
    {29, "MAP_021", "MAP_021", "map_021.ace"},
    {30, "MAP_022", "MAP_022", "map_022.ace"},
    {31, "MAP_023", "MAP_023", "map_023.ace"},
    {33, "MAP_024", "MAP_024", "map_024.ace"},
    {34, "MAP_025", "MAP_025", "map_025.ace"},
    {35, "MAP_026", "MAP_026", "map_026.ace"},
    {36, "MAP_027", "MAP_027", "map_027.ace"},
    {37, "MAP_028", "MAP_028", "map_028.ace"},
    {38, "MAP_029", "MAP_029", "map_029.ace"},
    {39, "MAP_030", "MAP_030", "map_030.ace"},
    {40, "MAP_999", "MAP_999", "map_999.ace"},
    {41, "CARDGAME", "CARDGAME", "cardgame.ace"},
    {42, "WORLD_MAP", "WORLD_MAP", "WORLD_MAP.ace"},
    {43, "GIFTING", "Gifting", "gifting.ace"},
    {44, "INVENTORY_MODULE", "INVENTORY_MODULE", "inventory_module.ace"},
    {45, "TOPBAR", "TOPBAR", "topbar.ace"},
    {46, "TUTORIAL", "TUTORIAL", "tutorial.ace"},
    {47, "POPUP", "POPUP", "popup.ace"},
    {48, "HINTS", "HINTS", "hints.ace"},
    {49, "CRAFTING", "CRAFTING", "crafting.ace"},
    {50, "DUELSTAR", "DUELSTAR", "duelstar.ace"},
    {51, "DUELARENA", "DUELARENA", "duelarena.ace"},
    {52, "MAP_031", "MAP_031", "map_031.ace"},
    {53, "MAP_032", "MAP_032", "map_032.ace"},
    {54, "DIALOG", "DIALOG", "dialog.ace"},
    {55, "LOGIN", "LOGIN", "login.ace"},
    {56, "MAP_033", "MAP_033", "map_033.ace"},
    {57, "MAP_034", "MAP_034", "map_034.ace"},
    {58, "MAP_057", "MAP_057", "map_057.ace"},
    {59, "MAP_035", "MAP_035", "map_035.ace"},
    {60, "MAP_040", "MAP_038", "map_040.ace"},
    {61, "MAP_036", "MAP_036", "map_036.ace"},
    {62, "KLANGGO", "KLANGGO_MODULE", "klanggo.ace"},
    {63, "MAP_049", "MAP_049", "map_049.ace"},
    {64, "MAP_050", "MAP_050", "map_050.ace"},
    {65, "MAP_039", "MAP_039", "map_039.ace"},
    {67, "MAP_046", "MAP_046", "map_046.ace"},
    {68, "MAP_037", "MAP_037", "map_037.ace"},
    {69, "MAP_047", "MAP_047", "map_047.ace"},
    {70, "MAP_058", "MAP_058", "map_058.ace"},
    {71, "MAP_038", "MAP_038", "map_038.ace"},
    {72, "MAP_1000", "MAP_1000", "map_1000.ace"},
    {73, "MAP_1001", "MAP_1001", "map_1001.ace"},
    {74, "MAP_1002", "MAP_1002", "map_1002.ace"},
    {75, "MAP_1003", "MAP_1003", "map_1003.ace"},
    {76, "MAP_043", "MAP_043", "map_043.ace"},
    {77, "LIVE_PVP", "LIVE_PVP", "live_pvp.ace"},
    {78, "MAP_064", "MAP_064", "map_064.ace"},
    {79, "MAP_044", "MAP_044", "map_044.ace"},
    {80, "TEAMS", "TEAMS", "teams.ace"},
    {81, "MAP_042", "MAP_042", "map_042.ace"},
    {82, "MAP_054", "MAP_054", "map_054.ace"},
};

// What the last edit of a text was.
inline constexpr ResourceType RESOURCE_STATUSES[] = {
    {-6, "ACCEPTED", "Accepted resource status"},
    {-5, "DELETED", "Deleted resource status"},
    {-4, "MODIFIED_FROM_CSV_IMPORT", "Modified from CSV import resource status"},
    {-3, "MODIFIED_FROM_TOOL", "Modified from tool resource status"},
    {-2, "ADDED_FROM_SCRIPT", "Added from script resource status"},
    {-1, "ADDED_FROM_RESOURCE_TOOL", "Added from resource tool resource status"},
};

// Where a text was written.
inline constexpr ResourceType APIS[] = {
    {-3, "DB_DATA", "Database data api"},
    {-2, "TOOL_INTERFACE", "Tool interface api"},
    {-1, "GAME_INTERFACE", "Game interface api"},
};

}  // namespace driftpeak::project
