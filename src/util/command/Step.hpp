// A function with its description, for those who keep a list of steps and their place in it.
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
