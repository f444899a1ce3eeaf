/*
 * Derives the environment from the configuration anew on each call, so ManagerA::Util must be set
 * and filled before an answer means anything.
 */
#include "common/core/engine/EGameEnvironments.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "platform/base/Text.hpp"

namespace common {

namespace {

// In the order of the enumerators, since a position here is cast to an enumerator and back.
constexpr std::string_view NAMES[] = {"dev", "qa", "stable", "staging", "live"};

}  // namespace

std::string_view NameOf(EGameEnvironments environment) { return NAMES[static_cast<int>(environment)]; }

std::optional<EGameEnvironments> GetGameEnvironment() {
    const std::string configured =
        platform::ToLower(ManagerA::Util->GetVar("engine", "environment").value_or(""));
    // "Staging" arrives here as "staging", is found at position 3 and becomes STAGING.
    const auto* const name = std::ranges::find(NAMES, configured);
    if (name == std::end(NAMES)) return std::nullopt;
    return static_cast<EGameEnvironments>(name - NAMES);
}

bool IsForDevelopers() {
    const auto environment = GetGameEnvironment();
    // An empty optional equals no enumerator, so an unknown environment is neither for developers
    // nor released.
    return environment == EGameEnvironments::DEV || environment == EGameEnvironments::QA;
}

bool IsReleased() {
    const auto environment = GetGameEnvironment();
    return environment == EGameEnvironments::STAGING || environment == EGameEnvironments::LIVE;
}

}  // namespace common
