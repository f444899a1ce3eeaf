// The boosters that the shop sells: what they promise, and the cards that can come out of each, in the order
// in which they are shown. No card is in two of them. The loot tables decide what is really drawn, and the
// shop's catalogue what is really paid.
#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "driftpeak/core/inventory/ItemKinds.hpp"
#include "driftpeak/project/inventory/CardVocabulary.hpp"

namespace driftpeak::project {

// The last three ids have no booster yet.
enum EBoosterPackId : std::int32_t {
    BOOSTER_PACK_1 = 1,
    BOOSTER_PACK_2,
    BOOSTER_PACK_3,
    BOOSTER_PACK_4,
    BOOSTER_PACK_5,
    BOOSTER_PACK_6,
    BOOSTER_PACK_7,
    BOOSTER_PACK_8,
    BOOSTER_PACK_9,
    BOOSTER_PACK_10,
    BOOSTER_PACK_11,
};

struct EBoosterPackInfo {
    EBoosterPackId id;
    std::int32_t shopItemId;
    // The price that the shop's catalogue takes over, unless it has one of its own.
    core::CurrencyTypes moneyTypesId;
    std::int32_t cost;
    std::string_view name;  // the key of a text in the section "inventory"
    // How many common, rare, ultra rare and legendary cards to expect: "7" in every pack, or one in "1:8"
    // packs.
    std::array<std::string_view, 4> rarityTexts;
    std::int32_t guaranteedCount;  // how many of the rarities are certain; the others are a bonus
    std::span<const std::int32_t> cardTemplateIds;
    std::int32_t visualFrame;  // the picture in "shop_booster_covers"
    CardSeries seriesId;

    // The description is the key of a text, too.
    std::string Description() const { return std::string(name) + "_DESC"; }

    static std::span<const EBoosterPackInfo> GetList();
    // The cards of all boosters of a series, one booster after the other.
    static std::vector<std::int32_t> GetCardTemplateIdList(CardSeries series);
    // Null if there is no such booster.
    static const EBoosterPackInfo* GetBoosterById(std::int32_t id);
    static const EBoosterPackInfo* GetBoosterByName(std::string_view name);
    static const EBoosterPackInfo* GetBoosterByShopItemId(std::int32_t shopItemId);
    static const EBoosterPackInfo* GetBoosterByCardTemplateId(std::int32_t cardTemplateId);
    // Finds the first booster that can hold nine of these cards.
    static const EBoosterPackInfo* GetBoosterByCardTemplateIdList(
        std::span<const std::int32_t> cardTemplateIds);
};

}  // namespace driftpeak::project
