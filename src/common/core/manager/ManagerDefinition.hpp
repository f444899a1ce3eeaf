// One manager that the game knows: which class it is, and whether the configuration switches it on.
#pragma once

#include <memory>
#include <string_view>

namespace common {

class AbstractManager;

struct ManagerDefinition {
    // The qualified name of the class that first defined the manager. Its simple name, followed by "Enabled",
    // names the switch.
    std::string_view name;
    // The game's own class, where it replaces that of the framework.
    std::string_view gameClass = {};
    // Makes the manager; null if this game has no such manager.
    std::shared_ptr<AbstractManager> (*create)() = nullptr;
    bool isEnabled = false;

    std::string_view ClassName() const { return gameClass.empty() ? name : gameClass; }
};

}  // namespace common
