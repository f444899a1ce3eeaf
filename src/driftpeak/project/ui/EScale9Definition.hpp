// Pictures that keep their borders when they are stretched.
#pragma once

#include <string_view>

#include "platform/display/Geometry.hpp"

namespace driftpeak::project {

// Describes pictures that are cut by a grid into nine parts, so that the middle stretches while
// the corners keep their size. Scale9 joins a texture's id to its grid, and EScale9Definition
// lists the ready-made pairs. The id is only a view of its text, which the constants take from
// string literals that live as long as the program. A grid is measured in its own picture, so it
// has to be changed along with that picture.
struct Scale9 {
    std::string_view textureId;
    platform::Rectangle grid;  // the picture's middle, which stretches
};

struct EScale9Definition {
    // The numbers are x, y, width and height, not two corners: this middle runs from 14 to 67 both
    // ways, and the first 14 units at the left and top keep their size.
    static constexpr Scale9 ARENAPOPUP_STATS_BACKGROUND{"arenapopup_stats_background", {14, 14, 53, 53}};
    // With x at 0 there is no fixed border on the left; the stretched part begins at the picture's
    // very edge and ends at 55.
    static constexpr Scale9 ARENAPOPUP_STATS_TITLE{"arenapopup_stats_title", {0, 14, 55, 30}};
    static constexpr Scale9 ARENAPOPUP_LEADERBOARD_SCROLLER_BG{"arenapopup_leaderboard_scroller_bg",
                                                               {20, 25, 20, 20}};
    // Silver and gold share one grid, x 40 to 120 and y 40 to 75, so one can take the other's
    // place without moving the borders.
    static constexpr Scale9 POPUP_SILVER_BACKGROUND{"popup_silver_background", {40, 40, 80, 35}};
    static constexpr Scale9 POPUP_GOLD_BACKGROUND{"popup_gold_background", {40, 40, 80, 35}};
    static constexpr Scale9 POPUP_HEADER{"popup_header", {25, 15, 50, 20}};
    static constexpr Scale9 POPUP_BG_BLACK{"popup_bg_black", {5, 5, 10, 10}};
    static constexpr Scale9 POPUP_BG_BLUE_BOX{"popup_bg_blue_box", {15, 15, 50, 50}};
    // Unlike the blue box, whose middle is a square of 50, this one is taller than wide: y 20 to
    // 120, but x only 15 to 60.
    static constexpr Scale9 POPUP_BG_RED_BOX{"popup_bg_red_box", {15, 20, 45, 100}};
    static constexpr Scale9 DECKBUILDER_FRAME_CARDPREVIEW{"deckbuilder_frame_CardPreview", {16, 16, 32, 32}};
    // Nearly the whole width belongs to the middle, x 30 to 408. The guild's panel and panel
    // header repeat the grids of this panel and its header.
    static constexpr Scale9 DUELGROUND_PANEL{"duelground_panel", {30, 33, 378, 92}};
    static constexpr Scale9 DUELGROUND_PANEL_HEADER{"duelground_panel_header", {24, 58, 67, 14}};
    static constexpr Scale9 DUELGROUND_PANEL_BG{"duelground_panel_bg", {20, 20, 20, 20}};
    // The same grid as GUILD_SLOT_MASK: x 17 to 44, y 17 to 35.
    static constexpr Scale9 DUELGROUND_SLOT_MASK{"duelground_slot_mask", {17, 17, 27, 18}};
    static constexpr Scale9 DUELGROUND_FRIEND_SLOT{"duelground_friend_slot", {10, 15, 30, 20}};
    static constexpr Scale9 INVITEFRIENDSPOPUP_MIDDLE_BLOCK{"invitefriendspopup_middle_block",
                                                            {57, 55, 44, 45}};
    static constexpr Scale9 GUILD_PANEL_BACKGROUND{"guild_panel_background", {30, 33, 378, 92}};
    static constexpr Scale9 GUILD_PANEL_HEADER{"guild_panel_header", {24, 58, 67, 14}};
    // A middle of only 5 by 3. The id keeps its mixed case, which the constant's name doesn't
    // show.
    static constexpr Scale9 GUILD_PICHUDCASHZONE{"guild_picHudCashZone", {10, 9, 5, 3}};
    static constexpr Scale9 GUILD_PLAYER_SLOT{"guild_player_slot", {20, 20, 20, 20}};
    static constexpr Scale9 GUILD_FRIEND_SLOT{"guild_friend_slot", {20, 20, 20, 20}};
    // The plain and the gold form have the same grid, x 27 to 36 and y 25 to 32, so they are
    // interchangeable in a layout.
    static constexpr Scale9 GUILD_BG_TEAM_INFO01{"guild_bg_team_info01", {27, 25, 9, 7}};
    static constexpr Scale9 GUILD_BG_TEAM_INFO_GOLD01{"guild_bg_team_info_gold01", {27, 25, 9, 7}};
    static constexpr Scale9 GUILD_PANEL_BG{"guild_panel_bg", {20, 20, 20, 20}};
    static constexpr Scale9 GUILD_SLOT_MASK{"guild_slot_mask", {17, 17, 27, 18}};
    static constexpr Scale9 LOGINPOPUP_SYNC_DARKZONE{"loginpopup_sync_darkzone", {20, 20, 20, 20}};
    static constexpr Scale9 MAPPOPUP_BLUEBG{"mappopup_bluebg", {19, 16, 21, 20}};
    static constexpr Scale9 MAPPOPUP_CHALLENGEBG{"mappopup_challengebg", {20, 20, 15, 15}};
    // A tall middle, y 108 to 325, beneath a fixed top of 108. A drawing lower than the fixed
    // parts together leaves no room for it.
    static constexpr Scale9 MAPPOPUP_STORYTEXTBG{"mappopup_storytextbg", {30, 108, 21, 217}};
    static constexpr Scale9 MAPPOPUP_PREVIEWCONTAINER{"mappopup_previewcontainer", {25, 25, 25, 25}};
    static constexpr Scale9 POPUP_OPTION_BG_OVERLAY{"popup_option_bg_overlay", {6, 6, 13, 13}};
    // The width is a fraction, so the middle ends at x 95.5. The grid's fields must therefore stay
    // floating-point: braces don't allow 69.5 to be narrowed to an integer.
    static constexpr Scale9 SHOP_ITEM_BACKGROUND{"shop_item_background", {26, 33, 69.5, 56}};
    static constexpr Scale9 SHOP_ITEM_TOPBAR{"shop_item_TopBar", {15, 18, 20, 15}};
    static constexpr Scale9 SHOP_PREVIEW_FRAME{"shop_preview_frame", {16, 16, 32, 32}};
    // x 19 to 40 and y 26 to 46; the two blue button containers of the team popups use this grid
    // as well.
    static constexpr Scale9 SHOPPOPUP_TRANSACTION_CARD_PANEL{"shoppopup_transaction_card_panel",
                                                             {19, 26, 21, 20}};
    // The normal tab, the slot and the selected tab share the middle from 20 to 45, so choosing a
    // tab doesn't shift its borders. The panel's middle ends at 40.
    static constexpr Scale9 CURRENCYPOPUP_TABBG_NORMAL{"currencypopup_tabbg_normal", {20, 20, 25, 25}};
    static constexpr Scale9 CURRENCYPOPUP_TABBG_PANEL{"currencypopup_tabbg_panel", {20, 20, 20, 20}};
    static constexpr Scale9 CURRENCYPOPUP_TABBG_SLOT{"currencypopup_tabbg_slot", {20, 20, 25, 25}};
    static constexpr Scale9 CURRENCYPOPUP_TABSELECTED{"currencypopup_tabselected", {20, 20, 25, 25}};
    static constexpr Scale9 LEVELUPPOPUP_32_GOLD{"leveluppopup_32_gold", {22, 21, 27, 28}};
    static constexpr Scale9 POPUP_OBJECTIVE_BACKGROUND{"popup_objective_background", {10, 10, 25, 25}};
    static constexpr Scale9 POPUP_OBJECTIVE_FRAME_QUEST{"popup_objective_frame_quest", {15, 15, 25, 25}};
    // Matches POPUP_TEAMINFO_32: x 23 to 72, y 23 to 70.
    static constexpr Scale9 POPUP_JOINTEAM_32{"popup_jointeam_32", {23, 23, 49, 47}};
    static constexpr Scale9 POPUP_TEAMINFO_KORVO_BTN_CONTAINER_BLUE1{
        "popup_teaminfo_Korvo_btn_container_blue1", {19, 26, 21, 20}};
    static constexpr Scale9 POPUP_TEAMINFO_32{"popup_teaminfo_32", {23, 23, 49, 47}};
    static constexpr Scale9 POPUP_TEAMFEEDBACK_BG_TEAM_INFO_GOLD01{"popup_teamfeedback_bg_team_info_gold01",
                                                                   {23, 25, 7, 7}};
    static constexpr Scale9 POPUP_TEAMFEEDBACK_KORVO_BTN_CONTAINER_BLUE1{
        "popup_teamfeedback_Korvo_btn_container_blue1", {19, 26, 21, 20}};
    // Differs from LEVELUPPOPUP_32_GOLD only in height: this middle ends at y 40, that one at 49.
    static constexpr Scale9 POPUP_TEAMFEEDBACK_32_GOLD{"popup_teamfeedback_32_gold", {22, 21, 27, 19}};
    // A wide, low middle, x 16 to 124 but y only 16 to 26; the reward's picture below has the same
    // one.
    static constexpr Scale9 POPUP_TEAMREWARD_VEX_ZARADURO_RANK{"popup_teamreward_VEX_Zaraduro_rank",
                                                               {16, 16, 108, 10}};
    static constexpr Scale9 POPUP_TEAMREWARD_VEX_ZARADURO_REWARD{"popup_teamreward_VEX_Zaraduro_reward",
                                                                 {16, 16, 108, 10}};
    // Shares its grid with NEWS_MENU_BLUE_BG: x 20 to 40, y 26 to 46.
    static constexpr Scale9 CONTEXTUALOFFERPOPUP_BLUEBG{"contextualofferpopup_bluebg", {20, 26, 20, 20}};
    static constexpr Scale9 NEWS_MENU_BLUE_BG{"news_menu_blue_bg", {20, 26, 20, 20}};
    static constexpr Scale9 NEWS_TEXT_WHITE_BG{"news_text_white_bg", {23, 23, 48, 48}};
};

}  // namespace driftpeak::project
