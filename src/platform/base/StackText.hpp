// Where the program is, for the reports of a debug build.
#pragma once

#include <string>

namespace platform {

// One line for each function that is being called, innermost first, each after a line break. Begins with
// whoever called the function that asks.
std::string StackText();

}  // namespace platform
