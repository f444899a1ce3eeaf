// The colours of texts, as 0xRRGGBB.
#pragma once

#include <cstdint>

namespace driftpeak::project {

// Gathers the text colours as compile-time constants, so that a text takes its colour by name.
// Each holds eight bits of red, green and blue from the top down; the highest byte is 0, so an
// interface that expects an opacity there must be given one separately. Several names may share a
// value, and changing one leaves the others as they are.
struct ETextColor {
    static constexpr std::uint32_t BLACK = 0x000000;
    static constexpr std::uint32_t WHITE = 0xFFFFFF;
    static constexpr std::uint32_t BROWN = 0x321401;
    // Read byte by byte: red 0x00 = 0, green 0x23 = 35, blue 0x4A = 74.
    static constexpr std::uint32_t OUT_OF_ENERGY_BLUE = 0x00234A;
    static constexpr std::uint32_t BLUE = 0x2D5A87;
    static constexpr std::uint32_t LIGHT_BLUE = 0x7794B1;
    static constexpr std::uint32_t GIFTING_REQUEST_BROWN = 0x494036;
    static constexpr std::uint32_t GIFTING_SELECT_FRIEND_BROWN = 0x786959;
    static constexpr std::uint32_t GIFTING_SELECTED_FRIEND_BROWN = 0xA39382;
    static constexpr std::uint32_t LIGHT_BROWN = 0x853603;
    static constexpr std::uint32_t CYAN = 0x227488;
    static constexpr std::uint32_t ORANGE = 0xBC5211;
    static constexpr std::uint32_t BROWNISH_GREY = 0x2A2622;
    static constexpr std::uint32_t GREY = 0x5A5043;
    // The same value as INFO_PANNEL_GREY, yet a constant of its own: a change here doesn't reach
    // that one.
    static constexpr std::uint32_t LIGHT_GREY = 0xCCCCCC;
    // This yellow, LIGHT_YELLOW and NOTIFICATION_YELLOW differ only in blue: 0x66, 0x99 and 0x33.
    // The more blue, the paler the colour.
    static constexpr std::uint32_t YELLOW = 0xFFFF66;
    static constexpr std::uint32_t SAY_BLUE = 0x00CCFF;
    static constexpr std::uint32_t WHISPER_YELLOW = 0xFFCC00;
    static constexpr std::uint32_t LIGHT_YELLOW = 0xFFFF99;
    static constexpr std::uint32_t CUSTOMIZATION_GREY = 0xB1A69F;
    static constexpr std::uint32_t CUSTOMIZATION_DARK_YELLOW = 0xB68619;
    // Three equal bytes, 0x99 = 153 each, make a neutral grey; UNLOCK_GREY, with 114, 109 and 108,
    // leans slightly to red.
    static constexpr std::uint32_t OPTION_GREY = 0x999999;
    static constexpr std::uint32_t UNLOCK_GREY = 0x726D6C;
    static constexpr std::uint32_t RELATION_NOTIFICATION_GREY = 0xC2BBB1;
    // Very near to FREINDS_YELLOW, which has 1 less green and 4 less blue.
    static constexpr std::uint32_t RELATION_BEIGE = 0xFFF4E6;
    static constexpr std::uint32_t RELATION_PURPLE = 0x9A7DDF;
    static constexpr std::uint32_t FRIEND_FINDER_GREY = 0x706765;
    // Only red is set, at 0x23 = 35 of 255, so the text looks almost black.
    static constexpr std::uint32_t NAME_PLATE_LEVEL_DARK_RED = 0x230000;
    static constexpr std::uint32_t NAME_PLATE_PURPLE = 0xA38BD6;
    static constexpr std::uint32_t NOTIFICATION_YELLOW = 0xFFFF33;
    static constexpr std::uint32_t BOOST_CHARGE_BLUE = 0x7BF0E4;
    static constexpr std::uint32_t INFO_PANNEL_GREY = 0xCCCCCC;
    static constexpr std::uint32_t INFO_PANNEL_DARKER_GREY = 0xB6B6B6;
    static constexpr std::uint32_t GREEN = 0x00FF00;
    static constexpr std::uint32_t FRIENDSHIP_GREEN = 0x096D01;
    static constexpr std::uint32_t PINK = 0xFF66CC;
    static constexpr std::uint32_t RED = 0xFF0000;
    static constexpr std::uint32_t TREASURE_PTS_YELLOW = 0xFFCC33;
    // Pure red like RED, but at 0xCC = 204 instead of 255, hence darker.
    static constexpr std::uint32_t TREASURE_CRITICAL_DAMAGE = 0xCC0000;
    static constexpr std::uint32_t GREY_DIALOG = 0xD2D2D2;
    static constexpr std::uint32_t AVATAR_VIEWER_GREY = 0xBBBBBB;
    static constexpr std::uint32_t TRANSITION_TIP = 0x3E4661;
    static constexpr std::uint32_t WEBCODE_YELLOW = 0xFFFFCC;
    static constexpr std::uint32_t FREINDS_YELLOW = 0xFFF3E2;
    static constexpr std::uint32_t RESSURECT_PURPLE = 0x5940CA;
    static constexpr std::uint32_t FF_BROWN = 0xE59577;
    static constexpr std::uint32_t FF_GOLD = 0xFEDE01;
    static constexpr std::uint32_t FF_BLUE = 0xFFCC00;
    static constexpr std::uint32_t FF_GREEN = 0x78DB28;
    static constexpr std::uint32_t FF_PURPLE = 0xC089E9;
};

}  // namespace driftpeak::project
