#include "framework/DrawingManagers.hpp"

#include "framework/module/ModuleManager.hpp"
#include "framework/transition/TransitionManager.hpp"

namespace framework {

namespace {

template <class Manager>
std::shared_ptr<common::AbstractManager> Create() {
    return platform::Make<Manager>();
}

// Each has a row without a class in `EManagerDefinitionProject`, which gives its place in the order.
const common::ManagerDefinition DEFINITIONS[] = {
    {ModuleManager::DEFINITION, "", Create<ModuleManager>},
    {TransitionManager::DEFINITION, "", Create<TransitionManager>},
};

}  // namespace

std::span<const common::ManagerDefinition> DrawingManagers() { return DEFINITIONS; }

}  // namespace framework
