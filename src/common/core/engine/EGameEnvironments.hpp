// The deployment that this game belongs to, as its configuration says. Developers' aids depend on it.
#pragma once

#include <optional>
#include <string_view>

namespace common {

enum class EGameEnvironments { DEV, QA, STABLE, STAGING, LIVE };

std::string_view NameOf(EGameEnvironments environment);

// Nothing if the configuration names none of them.
std::optional<EGameEnvironments> GetGameEnvironment();

// In DEV and QA, players have aids that nobody else may get: coins for nothing, all maps open, duels won at a
// tap.
bool IsForDevelopers();
// True in STAGING and LIVE. STABLE is neither released nor for developers.
bool IsReleased();

}  // namespace common
