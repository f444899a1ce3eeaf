/*
 * Holds the table of colour sets that are looked up by name. The table is built once, on the first
 * call, and lives until the program ends, so callers can keep the reference they get instead of
 * copying it. A name that isn't in the table ends in an exception rather than in a substitute.
 */
#include "picture/Air.hpp"

#include <map>
#include <stdexcept>

namespace painter {

const Air& AirOf(const std::string& element) {
    // NIGHT and NOON are keys too, besides the elements and the kinds of spells. Rows that name no
    // mote, such as LIGHT, get `Mote::SPARK` from the default in `Air`. Values are matched by
    // position, so a change to the order of the fields must be made in each row.
    static const std::map<std::string, Air> AIRS{
        // the fields of `Air` in this order: high, low, sun, haze, land, spark
        {"WIND",
         {Hex(0x1E7F93), Hex(0xBDEBD9), Hex(0xFFF7D9), Hex(0x8FD0C8), Hex(0x17505C), Hex(0xFFB347),
          Mote::LEAF}},
        {"WATER",
         {Hex(0x2447A8), Hex(0x8FD3F7), Hex(0xF0FCFF), Hex(0x77B4E6), Hex(0x14306B), Hex(0xFF9B6A),
          Mote::SNOW}},
        {"EARTH",
         {Hex(0x3C8A5E), Hex(0xF4E9A0), Hex(0xFFF7C8), Hex(0xA3C877), Hex(0x23452A), Hex(0xF0703A),
          Mote::LEAF}},
        {"FIRE",
         {Hex(0x6B1440), Hex(0xFF8A3A), Hex(0xFFE08A), Hex(0xDE4F38), Hex(0x43102B), Hex(0x4FD8CE),
          Mote::EMBER}},
        {"DARK",
         {Hex(0x1B1242), Hex(0x7D5CC0), Hex(0xE4D8FF), Hex(0x553F94), Hex(0x170F33), Hex(0x7CF2B5),
          Mote::FIREFLY}},
        {"LIGHT", {Hex(0xF2B04A), Hex(0xFFF8DA), Hex(0xFFFFFF), Hex(0xFBDC92), Hex(0x8A5226), Hex(0x3E8BE0)}},
        {"DIVINE",
         {Hex(0x0D4156), Hex(0xF7DC8C), Hex(0xFFF9DC), Hex(0x63B3A6), Hex(0x0B2B3D), Hex(0xF4627D)}},
        {"HARM", {Hex(0x5E0F34), Hex(0xFF6A78), Hex(0xFFE7C2), Hex(0xC23A5E), Hex(0x340A26), Hex(0x58E0D0)}},
        {"HELP", {Hex(0x4F1D74), Hex(0xEE8FDC), Hex(0xFFF0D2), Hex(0x9C4DB4), Hex(0x280F42), Hex(0x58E0D0)}},
        {"LASTING",
         {Hex(0x1D2A6B), Hex(0x3FB7B8), Hex(0xE9FFE6), Hex(0x2F78A0), Hex(0x101A45), Hex(0xFFC44F)}},
        {"NIGHT", {Hex(0x1F3159), Hex(0x6F86C4), Hex(0xD8E2FF), Hex(0x3D5490), Hex(0x14213F), Hex(0xFFB347)}},
        {"NOON", {Hex(0x2C86D1), Hex(0xD9F1FB), Hex(0xFFFFFF), Hex(0x9FD0F0), Hex(0x24507E), Hex(0xFF8A4A)}}};
    const auto found = AIRS.find(element);
    if (found == AIRS.end()) throw std::runtime_error("there is no air of \"" + element + "\"");
    return found->second;
}

}  // namespace painter
