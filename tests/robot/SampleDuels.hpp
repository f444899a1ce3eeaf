// Duels that players reach only after hours of play: the robot opens them by name.
#pragma once

#include <string>

namespace robot {

// False for a name that is not among them.
bool OpenSampleDuel(const std::string& name);

}  // namespace robot
