// The deals of the shop, and which picture of "shop_deals_cover" each has.
#pragma once

#include <algorithm>
#include <cstdint>
#include <iterator>

namespace driftpeak::project {

struct EDealsInfo {
    std::int32_t shopItemId;
    std::int32_t visualFrame;

    // Null if the entry is no deal.
    static constexpr const EDealsInfo* GetDealInfoByShopItemId(std::int32_t shopItemId);
};
inline constexpr EDealsInfo DEALS[] = {
    {455, 6}, {457, 10}, {458, 9}, {460, 8}, {462, 7}, {576, 5},
    {589, 4}, {649, 3},  {709, 2}, {735, 1}, {767, 0},
};

constexpr const EDealsInfo* EDealsInfo::GetDealInfoByShopItemId(std::int32_t shopItemId) {
    const auto* const deal = std::ranges::find(DEALS, shopItemId, &EDealsInfo::shopItemId);
    return deal == std::end(DEALS) ? nullptr : deal;
}

}  // namespace driftpeak::project
