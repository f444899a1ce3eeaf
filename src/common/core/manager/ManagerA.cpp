/*
 * Holds the managers and their definitions for the whole process, both found by qualified name.
 * `Define` reads each manager's switch, so `Util` must be set before it; `SetManager` then fills
 * the table that the lookups use. `Dispose` empties everything, after which the service slots
 * accept new services.
 */
#include "common/core/manager/ManagerA.hpp"

#include <algorithm>
#include <map>

#include "common/core/client/Util.hpp"
#include "common/core/manager/AbstractManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace common {

using tovra::Log;

namespace {

std::vector<ManagerDefinition> definitions;
// The keys are views, so the names given to `SetManager` must outlive their entries, as constants
// like `DEFINITION` do.
std::map<std::string_view, std::shared_ptr<AbstractManager>> managers;

bool ReadSwitch(std::string_view className) {
    const std::string name = ManagerA::ClassOf(className) + "Enabled";
    const std::optional<std::string> value = ManagerA::Util->GetVar("client", name);
    Log::Report("ManagerDefinition::GetEnableSetting",
                "Util.GetVar(\"client\", \"" + name + "\") = " + value.value_or("null"), Log::INFO);
    // Only the exact text "true" switches a manager on; a missing variable leaves it off.
    return value == "true";
}

}  // namespace

void ManagerA::Define(std::span<const ManagerDefinition> added) {
    for (ManagerDefinition definition : added) {
        definition.isEnabled = ReadSwitch(definition.name);
        definitions.push_back(definition);
    }
}

const std::vector<ManagerDefinition>& ManagerA::Definitions() { return definitions; }

AbstractManager* ManagerA::GetManager(std::string_view name) {
    const auto manager = managers.find(name);
    if (manager != managers.end()) return manager->second.get();
    // The definition serves only the warning, which then names the game's own class where there is
    // one.
    const auto definition = std::ranges::find(definitions, name, &ManagerDefinition::name);
    if (definition != definitions.end()) name = definition->ClassName();
    Log::Report("ManagerA :: GetManager", "Manager: " + std::string(name) + " isn't set.", Log::WARNING);
    return nullptr;
}

std::string ManagerA::ClassOf(std::string_view definition) {
    // "a.b::ShopManager" gives "ShopManager". Without a separator the search gives `npos`, and
    // adding one wraps to 0, so the whole text is kept.
    return std::string(definition.substr(definition.find_last_of(":.") + 1));
}

bool ManagerA::HasManager(std::string_view name) { return managers.contains(name); }

void ManagerA::SetManager(std::string_view name, std::shared_ptr<AbstractManager> manager) {
    managers[name] = std::move(manager);
}

void ManagerA::Dispose() {
    // Disposed before they are removed, as they may still ask for one another.
    for (const auto& [name, manager] : managers) manager->Dispose();
    managers.clear();
    definitions.clear();
    // The services go after the managers, whose `Dispose` may still use them: an empty slot throws
    // on use.
    Engine.Clear();
    EngineCom.Clear();
    PvpEngineCom.Clear();
    Util.Clear();
    LoaderManager.Clear();
    RSA.Clear();
    VersionningDB.Clear();
}

}  // namespace common
