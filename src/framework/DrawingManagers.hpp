// The managers of this layer, for the engine: it creates those that the configuration switches on.
#pragma once

#include <span>

#include "common/core/manager/ManagerDefinition.hpp"

namespace framework {

std::span<const common::ManagerDefinition> DrawingManagers();

}  // namespace framework
