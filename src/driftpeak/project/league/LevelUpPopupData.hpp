// Tells the player of their new level.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct LevelUpPopupData : PopupData {};

}  // namespace driftpeak::project
