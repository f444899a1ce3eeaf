// Sells the player energy.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

enum class EEnergyPopupContext {
    SHOP,  // offers a way back to the shop
    ENERGY_WIDGET,
    OUT_OF_ENERGY,  // the player wanted to do something that takes more energy than they have
};

struct EnergyPopupData : PopupData {
    explicit EnergyPopupData(EEnergyPopupContext from) : context(from) {}

    EEnergyPopupContext context;
};

}  // namespace driftpeak::project
