// The story is at its end, for now: congratulates the player, and counts what they have done.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct EndGamePopupData : PopupData {};

}  // namespace driftpeak::project
