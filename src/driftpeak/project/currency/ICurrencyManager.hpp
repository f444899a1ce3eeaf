// The player's currencies, as other domains change them.
#pragma once

#include <cstdint>
#include <string_view>

#include "driftpeak/core/inventory/ItemKinds.hpp"

namespace driftpeak::project {

class ICurrencyManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.currency::CurrencyManager";
    virtual ~ICurrencyManager() = default;

    // Adds an amount, and saves if asked to.
    virtual void AddCurrency(core::CurrencyTypes currency, std::int32_t amount, bool save) = 0;
    // Tells the screens that some amount is another one.
    virtual void NotifyChange() = 0;
};

}  // namespace driftpeak::project
