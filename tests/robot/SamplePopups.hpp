// Popups that otherwise show only after hours of play: the robot opens them by name.
#pragma once

#include <string>

namespace robot {

// False for a name that is not among them.
bool ShowSamplePopup(const std::string& name);

}  // namespace robot
