// Tells the player of his new level.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct LevelUpPopupData : PopupData {};

}  // namespace driftpeak::project
