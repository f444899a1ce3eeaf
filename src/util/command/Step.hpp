// One described call, for those who keep their own list of steps and their place in it.
#pragma once

#include <functional>
#include <string>

namespace util {

struct Step {
    std::function<void()> Execute;
    std::string description;

    std::string ToString() const { return "[object Step] " + description; }
};

}  // namespace util
