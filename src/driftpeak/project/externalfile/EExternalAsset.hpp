// The packages in which most of the game's pictures come. Each is installed in a folder of its own below the
// player's storage, where newer ones may be downloaded.
#pragma once

#include <algorithm>
#include <string_view>

namespace driftpeak::project {

struct EExternalAsset {
    std::string_view name;
    std::string_view path;  // the package's folder; two packages share one

    // True if a picture's file comes with one of the packages.
    static constexpr bool IsExternalizedAsset(std::string_view file);
};

inline constexpr EExternalAsset EXTERNAL_ASSETS[] = {
    {"series1", "asset/cards/"},
    {"series2", "asset/cards/"},
    {"anim", "asset/anim/"},
    {"common", "asset/common/"},
    {"cardgamebg", "asset/misc/cardgamebg/"},
    {"mapbackground", "asset/misc/mapbackground/"},
    {"mapcharacter", "asset/misc/mapcharacter/"},
    {"maplibrary", "asset/misc/maplibrary/"},
    {"mappreview", "asset/misc/mappreview/"},
    {"arena", "asset/module/arena/"},
    {"cardgamecommon", "asset/module/cardgamecommon/"},
    {"crafting", "asset/module/crafting/"},
    {"deckbuilder", "asset/module/deckbuilder/"},
    {"duelground", "asset/module/duelground/"},
    {"filters", "asset/module/filters/"},
    {"hud", "asset/module/hud/"},
    {"login", "asset/module/login/"},
    {"mainmenu", "asset/module/mainmenu/"},
    {"shop", "asset/module/shop/"},
    {"transition", "asset/transition/"},
    {"world", "asset/world/"},
    {"guild", "asset/module/guild/"},
    {"menubackground", "asset/misc/menubackground/"},
    {"font", "asset/font/"},
};

constexpr bool EExternalAsset::IsExternalizedAsset(std::string_view file) {
    return std::ranges::any_of(
        EXTERNAL_ASSETS, [file](const EExternalAsset& asset) { return file.find(asset.path) != file.npos; });
}

}  // namespace driftpeak::project
