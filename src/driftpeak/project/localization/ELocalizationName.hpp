// The sections of the game's texts, one for each screen or domain. Every localisation file has them all.
#pragma once

#include <string_view>

namespace driftpeak::project {

// Names the sections under which texts are looked up. Code that needs one section uses its
// constant, while LIST serves to go through all of them. The two are kept by hand, so a new
// constant has to be entered in LIST as well. The string values, not the constants' names, are
// what a lookup uses.
struct ELocalizationName {
    static constexpr std::string_view LOGIN = "login";
    static constexpr std::string_view INVENTORY = "inventory";
    // Written as one word, like the value of MAIN_MENU, whereas DECK_BUILDER and others keep their
    // underscore; the spelling can't be derived from the constant's name.
    static constexpr std::string_view CARD_GAME = "cardgame";
    static constexpr std::string_view CRAFTING = "crafting";
    static constexpr std::string_view DECK_BUILDER = "deck_builder";
    static constexpr std::string_view DUELSTAR = "duelstar";
    static constexpr std::string_view SHOP = "shop";
    static constexpr std::string_view HUD = "hud";
    static constexpr std::string_view QUEST = "quest";
    static constexpr std::string_view CARD_FILTERING = "card_filtering";
    static constexpr std::string_view FILTER_MODULE = "filter_module";
    static constexpr std::string_view MAIN_MENU = "mainmenu";
    // A section of its own beside those of the single story maps, which have no constants and
    // stand in LIST as literals with three digits, such as map_007.
    static constexpr std::string_view MAP = "map";
    static constexpr std::string_view WORLD_MAP = "world_map";
    static constexpr std::string_view TUTORIAL = "tutorial";
    static constexpr std::string_view DUELARENA = "duelarena";
    static constexpr std::string_view ENERGY = "energy";
    static constexpr std::string_view OPTION = "option";
    static constexpr std::string_view POPUP = "popup";
    static constexpr std::string_view DUELGROUND = "duelground";
    // The value differs from the constant's name: a text for GUILD is found under teams.
    static constexpr std::string_view GUILD = "teams";

    // All sections. Each story map has one, named after its number.
    static constexpr std::string_view LIST[] = {
        LOGIN,     INVENTORY,      CARD_GAME,     CRAFTING,  DECK_BUILDER, DUELSTAR,  SHOP,      HUD,
        QUEST,     CARD_FILTERING, FILTER_MODULE, MAIN_MENU, MAP,          "map_001", "map_002", "map_003",
        "map_004", "map_005",      "map_006",     "map_007", "map_008",    "map_009", "map_010", "map_011",
        "map_012", "map_013",      "map_014",     "map_015", "map_016",    "map_017", "map_018", "map_019",
        "map_020", "map_021",      "map_022",     "map_023", "map_024",    "map_025", "map_026", "map_027",
        "map_028", "map_029",      "map_030",     "map_031", "map_032",    "map_999", WORLD_MAP, TUTORIAL,
        DUELARENA, ENERGY,         OPTION,        POPUP,     DUELGROUND,   GUILD,
    };
};

}  // namespace driftpeak::project
