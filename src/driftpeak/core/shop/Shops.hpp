// The shop's catalogue: shops hold groups, groups hold entries, and entries have prices.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "driftpeak/core/inventory/ItemKinds.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::core {

// What one unit costs in a currency, and what it brings when it is sold.
struct ShopItemConversion : platform::Record {
    RECORD(ShopItemConversion)
    CurrencyTypes currencyTypeId{};
    std::int32_t cost = 0;
    std::int32_t value = 0;
};

// Another price, which holds for some time only.
struct ShopItemPromotion : platform::Record {
    RECORD(ShopItemPromotion)
    CurrencyTypes currencyTypeId{};
    std::int32_t cost = 0;
    std::int32_t value = 0;
    std::optional<platform::Date> startDate;
    std::optional<platform::Date> endDate;
};

struct ShopItem : platform::Record {
    RECORD(ShopItem)
    std::int32_t itemTemplateId = 0;
    bool backorder = false;  // listed, but not for sale
    std::vector<std::shared_ptr<ShopItemConversion>> shopItemConversions;
    std::vector<std::shared_ptr<ShopItemPromotion>> shopItemPromotions;
    // The first and the last moment at which it is sold. A missing date means 1970.
    std::optional<platform::Date> startDate;
    std::optional<platform::Date> endDate;
};

struct ShopItemGroup : platform::Record {
    RECORD(ShopItemGroup)
    std::int32_t id = 0;
    double resourceNameId = platform::UNSET;
    double resourceDescriptionId = platform::UNSET;
    std::vector<std::shared_ptr<ShopItem>> shopItem;
};

struct Shop : platform::Record {
    RECORD(Shop)
    std::int32_t id = 0;
    bool open = false;
    double resourceNameId = platform::UNSET;
    double resourceDescriptionId = platform::UNSET;
    std::vector<std::shared_ptr<ShopItemGroup>> shopItemGroups;
};

// A date of the catalogue as a number, to be compared with others.
inline double ToInstant(const std::optional<platform::Date>& date) { return date ? date->time : 0; }

void RegisterShopRecords();

}  // namespace driftpeak::core
