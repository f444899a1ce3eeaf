// The power-ups: which picture of "common_powerup_icons" each has, and its place in the tray of the duel.
#pragma once

#include <algorithm>
#include <cstdint>
#include <iterator>

namespace driftpeak::project {

struct EPowerup {
    std::int32_t itemTemplateId;
    std::int32_t visualFrame;
    std::int32_t customOrder;

    // Null if the item is no power-up.
    static constexpr const EPowerup* GetEPowerupByTemplateId(std::int32_t itemTemplateId);
};
inline constexpr EPowerup POWER_UPS[] = {
    {215, 7, 12},   // heal 500
    {216, 9, 1},    // heal 5000
    {217, 11, 11},  // hurt 500
    {218, 12, 0},   // hurt 5000
    {219, 5, 9},    // destroy monster
    {220, 3, 6},    // destroy all monsters
    {221, 4, 10},   // destroy spell
    {222, 2, 7},    // destroy all spells
    {223, 17, 2},   // destroy all
    {224, 14, 3},   // immunity
    {225, 16, 8},   // increased damage
    {226, 20, 13},  // boost 500
    {227, 0, 4},    // boost all 2000
    {228, 23, 14},  // cripple 500
    {229, 25, 5},   // cripple all 2000
    {391, 6, 15},   // heal 100
    {392, 10, 16},  // hurt 100
    {393, 19, 17},  // boost 100
    {394, 22, 18},  // cripple 100
};

constexpr const EPowerup* EPowerup::GetEPowerupByTemplateId(std::int32_t itemTemplateId) {
    const auto* const powerUp = std::ranges::find(POWER_UPS, itemTemplateId, &EPowerup::itemTemplateId);
    return powerUp == std::end(POWER_UPS) ? nullptr : powerUp;
}

}  // namespace driftpeak::project
