// Which picture of "common_currencies_icon" stands for a currency.
#pragma once

#include <cstdint>

#include "driftpeak/core/inventory/ItemKinds.hpp"

namespace driftpeak::project {

struct ECurrencyTypeToCurrencyFrame {
    static constexpr std::int32_t NO_FRAME = -1;

    // `NO_FRAME`, with a log line, if the currency has no picture.
    static std::int32_t GetFrameByCurrencyTypeId(core::CurrencyTypes currency);
};

}  // namespace driftpeak::project
