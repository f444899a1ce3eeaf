// Sells the player currencies.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

enum class ECurrencyPopupContext {
    SHOP,  // offers a way back to what the player wanted to buy
    HUD,
};

struct CurrencyPopupData : PopupData {
    explicit CurrencyPopupData(ECurrencyPopupContext from) : context(from) {}

    ECurrencyPopupContext context;
};

}  // namespace driftpeak::project
