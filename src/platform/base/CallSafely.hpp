// The net under the game: what nobody caught costs one call, not the run.
#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "platform/base/Trace.hpp"

namespace platform {

// Logs what the function throws, in the name of its caller, and gives false then.
template <class Function>
bool CallSafely(std::string_view caller, const Function& function) {
    try {
        function();
        return true;
    } catch (const std::exception& error) {
        Trace("ERROR - " + std::string(caller) + " --> " + error.what());
    } catch (...) {
        Trace("ERROR - " + std::string(caller) + " --> Something that is no exception was thrown");
    }
    return false;
}

}  // namespace platform
