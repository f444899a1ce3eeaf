// Popups that otherwise show only after hours of play: the robot opens them by name.
#pragma once

#include <string>

#include "support/Screen.hpp"

namespace robot {

// False for a name that is not among them.
bool ShowSamplePopup(test::Screen& screen, const std::string& name);

}  // namespace robot
