// Sells the player energy.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

enum class EEnergyPopupContext {
    SHOP,  // with a way back there
    ENERGY_WIDGET,
    OUT_OF_ENERGY,  // he wanted to do something that takes more than he has
};

struct EnergyPopupData : PopupData {
    explicit EnergyPopupData(EEnergyPopupContext from) : context(from) {}

    EEnergyPopupContext context;
};

}  // namespace driftpeak::project
