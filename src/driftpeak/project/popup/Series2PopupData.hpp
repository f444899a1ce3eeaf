// Tells that the second series has begun. Answers `LETS_SEE` when the player wants to go there.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct Series2UnlockedPopupData : PopupData {};

}  // namespace driftpeak::project
