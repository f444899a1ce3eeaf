// Every manager that the game knows, in the order in which the engine creates them.
#pragma once

#include <span>

#include "common/core/manager/ManagerDefinition.hpp"

namespace driftpeak::project {

struct EManagerDefinitionProject {
    static std::span<const common::ManagerDefinition> GetList();
};

}  // namespace driftpeak::project
