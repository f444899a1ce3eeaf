// The picture behind a duel, and the colour around it.
#pragma once

#include <string>

#include "driftpeak/duel/DuelData.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

struct DuelBackground {
    std::string_view picture;
    std::uint32_t color;

    std::string Path() const { return "asset/misc/cardgamebg/" + std::string(picture); }
};

inline DuelBackground ChooseBackground(const DuelData& info) {
    if (info.arenaDuelPlayerInfo) return {"cardgamebg_arena", 0x8E1B3E};
    if (info.activedStar != 0) return {"cardgamebg_star", 0x127A7B};
    return {"cardgamebg_normal", 0x1F3159};
}

}  // namespace driftpeak::screen::cardgame
