/*
 * Holds a fixed table that pairs the definition name of each manager in this layer with a function
 * that creates it, and lends that table to the caller as a span.
 */
#include "framework/DrawingManagers.hpp"

#include "framework/module/ModuleManager.hpp"
#include "framework/news/NewsManager.hpp"
#include "framework/transition/TransitionManager.hpp"
#include "framework/world/WorldManager.hpp"
#include "framework/world/actionzone/ActionZoneManager.hpp"
#include "framework/world/editing/AreaIsoManager.hpp"
#include "framework/world/interactiveobject/InteractiveObjectManager.hpp"

namespace framework {

namespace {

// Gives every manager type a creator of one and the same signature, returning the base pointer, so
// that the rows can hold plain function pointers.
template <class Manager>
std::shared_ptr<common::AbstractManager> Create() {
    return platform::Make<Manager>();
}

// Each of these managers has a row in `EManagerDefinitionProject`, too, which only gives its place in the
// order.
const common::ManagerDefinition DEFINITIONS[] = {
    {ModuleManager::DEFINITION, "", Create<ModuleManager>},
    {TransitionManager::DEFINITION, "", Create<TransitionManager>},
    {InteractiveObjectManager::DEFINITION, "", Create<InteractiveObjectManager>},
    {ActionZoneManager::DEFINITION, "", Create<ActionZoneManager>},
    {WorldManager::DEFINITION, "", Create<WorldManager>},
    {AreaIsoManager::DEFINITION, "", Create<AreaIsoManager>},
    {NewsManager::DEFINITION, "", Create<NewsManager>},
};

}  // namespace

// The span owns nothing, but the table has static storage, so it stays valid after the call.
std::span<const common::ManagerDefinition> DrawingManagers() { return DEFINITIONS; }

}  // namespace framework
