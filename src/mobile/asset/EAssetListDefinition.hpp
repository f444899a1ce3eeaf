// The lists of pictures that screens load together. Each has a file, "asset/list/FOLDER/NAME_list.xml":
//
//     <data>
//       <AssetList name="hud">
//         <Asset name="hud_all" path="asset/module/hud/hud_all.png" isSpriteSheet="true"/>
//       </AssetList>
//     </data>
//
// A list named with "_ipad" or "_iphone" behind the name is loaded with it on screens of that shape.
#pragma once

#include <algorithm>
#include <string>
#include <string_view>

namespace mobile {

// Names a list. GetRow searches ASSET_LISTS by id and doesn't use the value as an index, so the
// enum and the table need not keep the same order, but each new value needs a row.
enum class EAssetListDefinition {
    CARD_GAME_ANIM,
    CARD_GAME_TUTO,
    MAP_LIBRARY,
    CARD_GAME_COMMON,
    CARD_GAME_STAR,
    CRAFTING,
    DECK_BUILDER,
    MAP,
    HUD,
    MAIN_MENU,
    LOGIN,
    PRELAUNCHER,
    SHOP,
    FILTERS,
    ARENA,
    DUEL_GROUND,
    GUILD,
    TRANSITION,
    COMMON,
    POPUP,
    LOGIN_POPUP,
    MAP_POPUP,
    ARENA_POPUP,
    LEVELUP_POPUP,
    SHOP_POPUP,
    INVITE_FRIENDS_POPUP,
    DUEL_POPUP,
    SERIES2UNLOCKED_POPUP,
    VERSION_UPDATE,
    NEWS,
    GUILD_JOINTEAM_POPUP,
    GUILD_TEAMFEEDBACK_POPUP,
    GUILD_TEAMINFO_POPUP,
    GUILD_TEAMREWARD_POPUP,
    FONT_BITMAP,
};

// Ties a list to the two parts of its path. The views don't own their text, so it must outlive the
// row, as the string literals below do.
struct AssetListRow {
    EAssetListDefinition id;
    std::string_view folder;
    // Written out by hand, not derived from the id: GUILD_TEAMINFO_POPUP has guild_teaminfo,
    // without popup, while MAP_POPUP has mappopup, without the underscore.
    std::string_view name;

    // Puts the path together anew at each call: HUD, with module and hud, gives
    // asset/list/module/hud_list.xml. This is the plain list alone; an ending for a screen's shape
    // is not added here.
    std::string Path() const {
        return "asset/list/" + std::string(folder) + '/' + std::string(name) + "_list.xml";
    }
};
// Holds one row for each value of the enum. If an id stood here twice, the first row would win,
// since the search runs from the top.
inline constexpr AssetListRow ASSET_LISTS[] = {
    {EAssetListDefinition::CARD_GAME_ANIM, "anim", "cardbattleanim"},
    {EAssetListDefinition::CARD_GAME_TUTO, "module", "cardgametutorials"},
    {EAssetListDefinition::MAP_LIBRARY, "misc", "maplibrary"},
    {EAssetListDefinition::CARD_GAME_COMMON, "module", "cardgamecommon"},
    {EAssetListDefinition::CARD_GAME_STAR, "module", "cardgamestar"},
    {EAssetListDefinition::CRAFTING, "module", "crafting"},
    {EAssetListDefinition::DECK_BUILDER, "module", "deckbuilder"},
    {EAssetListDefinition::MAP, "module", "map"},
    {EAssetListDefinition::HUD, "module", "hud"},
    {EAssetListDefinition::MAIN_MENU, "module", "mainmenu"},
    {EAssetListDefinition::LOGIN, "module", "login"},
    {EAssetListDefinition::PRELAUNCHER, "module", "prelauncher"},
    {EAssetListDefinition::SHOP, "module", "shop"},
    {EAssetListDefinition::FILTERS, "module", "filters"},
    {EAssetListDefinition::ARENA, "module", "arena"},
    {EAssetListDefinition::DUEL_GROUND, "module", "duelground"},
    {EAssetListDefinition::GUILD, "module", "guild"},
    {EAssetListDefinition::TRANSITION, "transition", "transition"},
    {EAssetListDefinition::COMMON, "common", "common"},
    {EAssetListDefinition::POPUP, "popup", "popup"},
    {EAssetListDefinition::LOGIN_POPUP, "popup", "loginpopup"},
    {EAssetListDefinition::MAP_POPUP, "popup", "mappopup"},
    {EAssetListDefinition::ARENA_POPUP, "popup", "arenapopup"},
    {EAssetListDefinition::LEVELUP_POPUP, "popup", "leveluppopup"},
    {EAssetListDefinition::SHOP_POPUP, "popup", "shoppopup"},
    {EAssetListDefinition::INVITE_FRIENDS_POPUP, "popup", "invitefriendspopup"},
    {EAssetListDefinition::DUEL_POPUP, "popup", "duelpopup"},
    {EAssetListDefinition::SERIES2UNLOCKED_POPUP, "popup", "series2unlockedpopup"},
    {EAssetListDefinition::VERSION_UPDATE, "popup", "versionupdate"},
    {EAssetListDefinition::NEWS, "popup", "news"},
    {EAssetListDefinition::GUILD_JOINTEAM_POPUP, "popup", "guild_jointeam"},
    {EAssetListDefinition::GUILD_TEAMFEEDBACK_POPUP, "popup", "guild_teamfeedback"},
    {EAssetListDefinition::GUILD_TEAMINFO_POPUP, "popup", "guild_teaminfo"},
    {EAssetListDefinition::GUILD_TEAMREWARD_POPUP, "popup", "guild_teamreward"},
    {EAssetListDefinition::FONT_BITMAP, "font", "font"},
};

// Goes through the rows until the id fits, and gives a reference into the table, which stays valid
// for the whole run. The search result is dereferenced without a check, so every value passed in
// must have its row.
constexpr const AssetListRow& GetRow(EAssetListDefinition list) {
    return *std::ranges::find(ASSET_LISTS, list, &AssetListRow::id);
}

}  // namespace mobile
